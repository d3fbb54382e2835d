using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

public sealed class ScriptVariableTests : IScriptAppVariableConnector
{
    readonly ScriptVariableManager _script = new();
    int _level = 3;

    [Fact]
    public void The_same_seed_draws_the_same_lots()
    {
        Assert.Equal(Draw(1), Draw(1));
        Assert.NotEqual(Draw(1), Draw(2));

        int[] Draw(int seed)
        {
            Luck.Seed(seed);
            return [.. Enumerable.Range(0, 10).Select(_ => _script.ConvertVariableAsInt("$_MATH.RANDOM_100"))];
        }
    }

    [Theory]
    [InlineData("1 + 2 * 3", "$a(Int) = 7")]
    [InlineData("8-2+1", "$a(Int) = 7")]
    [InlineData("2*3/4", "$a(Int) = 0")]
    [InlineData("10/4%3", "$a(Int) = 10")]
    [InlineData("-2", "$a(Int) = -2")]
    [InlineData("-7 % 3", "$a(Int) = -1")]
    [InlineData("7 / 2", "$a(Int) = 3")]
    [InlineData("7.0 / 2", "$a(Float) = 3.5")]
    [InlineData("1 / 3.0", "$a(Float) = 0.3333333")]
    [InlineData("'x' + 1", "$a(String) = x1")]
    [InlineData("1 + 2 + 'x'", "$a(String) = 12x")]
    [InlineData("'a+b'", "$a(String) = a+b")]
    [InlineData("'a'-'b'", "$a(String) = a-b")]
    [InlineData("'it''s'", "$a(String) = it's")]
    [InlineData("", "$a(String) = ")]
    public void An_assignment_stores_what_its_expression_gives(string expression, string expected)
    {
        _script.AssignWithCompute("$a = " + expression);
        Assert.Equal(expected, _script.Dump().Split('\n')[0]);
    }

    [Theory]
    [InlineData("$i > 1 && $i < 3", true)]
    [InlineData("$i >= 3 && $i < 2 || $f == 1.5", true)]
    [InlineData("$i == 2 || $unknown == 1", true)]
    [InlineData("$i != 2 && $unknown == 1", false)]
    [InlineData("$i == 2.0", true)]
    [InlineData("$f > 1", true)]
    [InlineData("$i + 1 <= 2", false)]
    [InlineData("$text == 12", true)]
    public void Conditions_stop_at_the_part_that_decides(string condition, bool expected)
    {
        _script.AssignWithCompute("$i = 2");
        _script.AssignWithCompute("$f = 1.5");
        _script.AssignWithCompute("$text = '12'");
        Assert.Equal(expected, _script.VerifyConditional(condition));
    }

    [Theory]
    [InlineData("$a == 1", "代入式として解析できませんでした。$a == 1")]
    [InlineData("a = 1", "代入式として解析できませんでした。a = 1")]
    [InlineData("$a = $b", "変数$bは定義されていません。")]
    [InlineData("$a = $_FOO", "変数$_FOOは定義されていません。")]
    [InlineData("$a = $_APP.LEVEL", "AppVariableListenerが設定されていません。")]
    public void A_bad_assignment_says_what_is_wrong_and_stores_nothing(string assignment, string message)
    {
        Assert.Equal(
            message,
            Assert.Throws<ScriptVariableException>(() => _script.AssignWithCompute(assignment)).Message
        );
        Assert.DoesNotContain("$a(", _script.Dump());
    }

    [Theory]
    [InlineData("1")]
    [InlineData("1 == 1 == 1")]
    public void A_condition_needs_one_comparison(string condition) =>
        Assert.Equal(
            "条件が解析できませんでした。" + condition,
            Assert.Throws<ScriptVariableException>(() => _script.VerifyConditional(condition)).Message
        );

    [Fact]
    public void Values_take_no_sums()
    {
        Assert.Equal("hello", _script.ConvertVariableAsString(" 'hello' "));
        Assert.Throws<FormatException>(() => _script.ConvertVariableAsInt("1+2"));
        Assert.Throws<FormatException>(() => _script.ConvertVariableAsInt(""));
    }

    [Fact]
    public void Every_script_sees_global_variables_and_only_its_own_local_ones()
    {
        _script.AssignWithCompute("$$shared = 4");
        _script.SetResult(1);
        var other = new ScriptVariableManager();
        Assert.Equal(4, other.ConvertVariableAsInt("$$shared"));
        Assert.Throws<ScriptVariableException>(() => other.ConvertVariableAsInt("$RESULT"));

        _script.Clear();
        Assert.Equal("$$shared(Int) = 4\n", _script.Dump());
    }

    [Fact]
    public void The_game_answers_for_its_own_variables()
    {
        _script.SetAppVariableConnector(this);
        _script.AssignWithCompute("$_APP.LEVEL = $_APP.LEVEL + 1");
        Assert.Equal(4, _level);
        Assert.Throws<ScriptVariableException>(() => _script.AssignWithCompute("$_APP.OTHER = 1"));
        _script.AssignWithCompute("$_MATH.RANDOM_100 = 5");
        Assert.InRange(_script.ConvertVariableAsInt("$_MATH.RANDOM_100"), 0, 99);
    }

    public IScriptVariable? OnGetVariable(string key) => key == "LEVEL" ? new ScriptVariableInt(_level) : null;

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        _level = value.IntValue;
        return key == "LEVEL";
    }
}
