using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Tamrin.Ralto.Tessel;

/// <summary>
/// The variables of one script runner, and the expressions that scripts write with them. "$name" belongs to this runner,
/// "$$name" to all of them, "$_APP.KEY" to the game, and "$_MATH.RANDOM_100" is a random number below 100.
/// </summary>
public sealed class ScriptVariableManager : Component
{
    const char Quote = '\'';
    const string AppPrefix = "$_APP.";

    /// <summary>From the loosest to the tightest. There are no brackets and no signs: "-5" is the text "" minus 5.</summary>
    const string Operators = "+-*/%";

    static readonly string[] ComputeSigns = ["+", "-", "*", "/", "%"];
    static readonly string[] EscapedComputeSigns = ["__ad__", "__su__", "__mu__", "__di__", "__re__"];
    static readonly string[] CompareSigns = ["==", "!=", ">=", "<=", ">", "<"];
    static readonly string[] EscapedCompareSigns = ["__eq__", "__ne__", "__ge__", "__le__", "__gt__", "__lt__"];

    static readonly Dictionary<string, IScriptVariable> Globals = [];

    readonly Dictionary<string, IScriptVariable> _locals = [];
    IScriptAppVariableConnector? _appVariables;

    /// <summary>Logs every step of every evaluation.</summary>
    public bool IsDebugLogging { get; set; }

    public void SetAppVariableConnector(IScriptAppVariableConnector connector) => _appVariables = connector;

    /// <summary>Forgets this runner's variables; those of all runners stay.</summary>
    public void Clear() => _locals.Clear();

    /// <summary>Keeps what the last command answered as "$RESULT".</summary>
    public void SetResult(int result) => _locals["$RESULT"] = new ScriptVariableInt(result);

    public int ConvertVariableAsInt(string expression) => ConvertVariable(expression).IntValue;

    public float ConvertVariableAsFloat(string expression) => ConvertVariable(expression).FloatValue;

    public string ConvertVariableAsString(string expression) => ConvertVariable(expression).StringValue;

    /// <summary>The value of one variable, number or quoted text. Sums are for <see cref="ComputeVariable"/>.</summary>
    public IScriptVariable ConvertVariable(ReadOnlySpan<char> expression)
    {
        Trace(expression);
        expression = expression.Trim();
        return expression switch
        {
            [] => new ScriptVariableString(""),
            ['$', ..] => GetVariable(expression)
                ?? throw new ScriptVariableException($"変数{expression}は定義されていません。"),
            [Quote, .. var text, Quote] => new ScriptVariableString(text.ToString()),
            _ when expression.Contains('.') => new ScriptVariableFloat(
                float.Parse(expression, NumberStyles.Float, CultureInfo.InvariantCulture)
            ),
            _ => new ScriptVariableInt(int.Parse(expression, NumberStyles.Integer, CultureInfo.InvariantCulture)),
        };
    }

    /// <summary>The value of an expression such as "$a + 2 * 3".</summary>
    public IScriptVariable ComputeVariable(ReadOnlySpan<char> expression)
    {
        if (!expression.Contains(Quote))
            return Compute(expression, 0);

        var escaped = Escape(expression, ComputeSigns, EscapedComputeSigns);
        var value = Compute(escaped, 0);
        return value.VariableType == VariableType.String
            ? new ScriptVariableString(
                ScriptEngineUtil.UnEscapeSpecialString(value.StringValue, EscapedComputeSigns, ComputeSigns)
            )
            : value;
    }

    /// <summary>Carries out an assignment such as "$a = $b + 1".</summary>
    public void AssignWithCompute(string expression)
    {
        Trace(expression);
        if (expression.Split('=', StringSplitOptions.TrimEntries) is not [['$', ..] name, var value])
            throw new ScriptVariableException("代入式として解析できませんでした。" + expression);

        // Expressions have no unary minus, so "-5" is computed as "0-5".
        if (value.StartsWith('-'))
            value = "0" + value;
        if (name.StartsWith(AppPrefix))
        {
            if (!AppVariables.OnSetVariable(name[AppPrefix.Length..], ComputeVariable(value)))
                throw new ScriptVariableException("指定された変数は存在しません。" + expression);
        }
        else if (!name.StartsWith("$_"))
        {
            VariablesOf(name)[name] = ComputeVariable(value);
        }
    }

    /// <summary>Whether a condition such as "$a >= 3 &amp;&amp; $b != 0 || $c == 1" holds.</summary>
    public bool VerifyConditional(string expression)
    {
        Trace(expression);
        ReadOnlySpan<char> escaped = Escape(expression, CompareSigns, EscapedCompareSigns);
        foreach (var part in escaped.Split("||"))
        {
            if (JudgeAnd(escaped[part]))
                return true;
        }
        return false;
    }

    /// <summary>All variables, a line each, for the log.</summary>
    public string Dump()
    {
        var text = new StringBuilder();
        foreach (var (name, value) in _locals.Concat(Globals))
            text.Append($"{name}({value.VariableType}) = {value.StringValue}\n");
        return text.ToString();
    }

    IScriptAppVariableConnector AppVariables =>
        _appVariables ?? throw new ScriptVariableException("AppVariableListenerが設定されていません。");

    IScriptVariable? GetVariable(ReadOnlySpan<char> name) =>
        name switch
        {
            _ when name.StartsWith(AppPrefix) => AppVariables.OnGetVariable(name[AppPrefix.Length..].ToString()),
            "$_MATH.RANDOM_100" => new ScriptVariableInt(Luck.Rules.Next(100)),
            _ => VariablesOf(name).GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var value)
                ? value
                : null,
        };

    Dictionary<string, IScriptVariable> VariablesOf(ReadOnlySpan<char> name) =>
        name.StartsWith("$$") ? Globals : _locals;

    IScriptVariable Compute(ReadOnlySpan<char> text, int level)
    {
        if (level == Operators.Length)
            return ConvertVariable(text);
        var op = Operators[level];
        if (!text.Contains(op))
            return Compute(text, level + 1);

        Trace(text);
        var parts = new List<IScriptVariable>();
        foreach (var part in text.Split(op))
            parts.Add(Compute(text[part], level + 1));
        return ScriptMath.Combine(op, parts);
    }

    bool JudgeAnd(ReadOnlySpan<char> expression)
    {
        foreach (var part in expression.Split("&&"))
        {
            if (!VerifyEqual(expression[part]))
                return false;
        }
        return true;
    }

    /// <summary>A condition is always a comparison; a bare value is none.</summary>
    bool VerifyEqual(ReadOnlySpan<char> expression)
    {
        Trace(expression);
        foreach (var op in CompareSigns)
        {
            if (expression.Count(op) != 1)
                continue;
            var place = expression.IndexOf(op);
            var left = ComputeVariable(expression[..place]);
            return ScriptMath.Compare(left, op, ComputeVariable(expression[(place + op.Length)..]));
        }
        throw new ScriptVariableException($"条件が解析できませんでした。{expression}");
    }

    static string Escape(ReadOnlySpan<char> expression, string[] signs, string[] escapedSigns) =>
        ScriptEngineUtil.EscapeSpecialString(expression.ToString(), Quote, signs, escapedSigns, removeQuotes: false);

    void Trace(ReadOnlySpan<char> expression, [CallerMemberName] string operation = "")
    {
        if (IsDebugLogging)
            Log.Info($"UnitScriptVariableManager:{operation}({expression})");
    }
}
