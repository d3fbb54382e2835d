/*
 * Carries a text through script expressions, parsing it anew whenever a number is asked for.
 */
using System.Globalization;

namespace Tamrin.Ralto.Tessel;

public sealed class ScriptVariableString(string value) : IScriptVariable
{
    public VariableType VariableType => VariableType.String;

    /// <summary>
    /// Throws a FormatException on "1.5", which FloatValue reads.
    /// </summary>
    public int IntValue => int.Parse(value, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public float FloatValue => float.Parse(value, NumberStyles.Float, CultureInfo.InvariantCulture);

    public string StringValue => value;
}
