/*
 * Carries a float through script expressions and converts it on request.
 */
using System.Globalization;

namespace Tamrin.Ralto.Tessel;

public sealed class ScriptVariableFloat(float value) : IScriptVariable
{
    public VariableType VariableType => VariableType.Float;

    /// <summary>
    /// The cast cuts the fraction off: 2.9 gives 2, -2.9 gives -2.
    /// </summary>
    public int IntValue => (int)value;

    public float FloatValue => value;

    public string StringValue => value.ToString("G7", CultureInfo.InvariantCulture);
}
