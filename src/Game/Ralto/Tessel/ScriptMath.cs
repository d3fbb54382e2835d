using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>What the operators of script expressions do.</summary>
static class ScriptMath
{
    /// <summary>
    /// Joins the parts of a sum from the left. The result has the highest <see cref="VariableType"/> among them.
    /// </summary>
    public static IScriptVariable Combine(char op, List<IScriptVariable> parts) =>
        parts.Max(part => part.VariableType) switch
        {
            VariableType.Int => new ScriptVariableInt(
                parts.Select(part => part.IntValue).Aggregate((a, b) => Compute(a, op, b))
            ),
            VariableType.Float => new ScriptVariableFloat(
                parts.Select(part => part.FloatValue).Aggregate((a, b) => Compute(a, op, b))
            ),
            _ => new ScriptVariableString(
                parts.Select(part => part.StringValue).Aggregate((a, b) => op == '+' ? a + b : a + op + b)
            ),
        };

    /// <summary>Texts are compared by the integers that they hold.</summary>
    public static bool Compare(IScriptVariable a, string op, IScriptVariable b) =>
        a.VariableType == VariableType.Float || b.VariableType == VariableType.Float
            ? Compare(a.FloatValue, op, b.FloatValue)
            : Compare(a.IntValue, op, b.IntValue);

    static T Compute<T>(T a, char op, T b)
        where T : INumber<T> =>
        op switch
        {
            '+' => a + b,
            '-' => a - b,
            '*' => a * b,
            '/' => a / b,
            _ => a % b,
        };

    static bool Compare<T>(T a, string op, T b)
        where T : INumber<T> =>
        op switch
        {
            "==" => a == b,
            "!=" => a != b,
            ">=" => a >= b,
            "<=" => a <= b,
            ">" => a > b,
            _ => a < b,
        };
}
