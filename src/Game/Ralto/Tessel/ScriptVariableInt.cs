/*
 * Carries an integer through script expressions and converts it on request.
 */
using System.Globalization;

namespace Tamrin.Ralto.Tessel;

public sealed class ScriptVariableInt(int value) : IScriptVariable
{
    public VariableType VariableType => VariableType.Int;

    public int IntValue => value;

    /// <summary>
    /// Rounds beyond 24 bits: 16777217 becomes 16777216.
    /// </summary>
    public float FloatValue => value;

    public string StringValue => value.ToString(CultureInfo.InvariantCulture);
}
