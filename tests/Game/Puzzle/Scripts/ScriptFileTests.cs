using Xunit;

namespace Game.Tests;

public sealed class ScriptFileTests : IDisposable
{
    /// <summary>Scripts whose last line is wrong, and a part of what is said of it.</summary>
    static readonly (string Script, string Complaint)[] Mistakes =
    [
        ("---TAP|ANIME TAP|---tap", "no event tap"),
        ("---TAP|---TAP", "already"),
        ("---TAP|IF 1 == 1|    SPARK_START", "never runs"),
        ("---TAP|SPARK_START|  SPARK_START", "never runs"),
        ("---TAP|SPARK_START ", "blank"),
        ("---TAP|SPARK_STAT", "代入式"),
        ("---TAP|DELAY", "doesn't take 0"),
        ("---TAP|DELAY soon", "soon"),
        ("---TAP|IF 1 == 2 && $NOBODY == 1", "$NOBODY"),
        ("---TAP|IF $RESULT", "条件"),
        ("---TAP|$_APP.SCORE_UP_RATIO = 2", "存在しません"),
        ("---SKILL|IF $_APP.IS_BOMB == 1", "IS_BOMB"),
        ("---TAP|SET BOOM", "no event BOOM"),
        ("---TAP|SET SPARK FRE(1)", "FRE(1)"),
        ("---TAP|SET SPARK 1 -1 -1 aslink", "aslink"),
        ("---TAP|UNION_START 0 RING", "word 2"),
        ("---TAP|EXTRA_COIN $RESULT", "plain number"),
        ("---SKILL|MOTION cutin3", "no motion"),
        ("---TAP|EFFECT Blast1", "no ADD_EFFECT"),
        ("---TAP|ADD_EFFECT Blast4", "no template"),
        ("---TAP|SE se_skill_score", "no ADD_SE"),
        ("---TAP|ADD_SE se_nothing", "no sound"),
    ];

    readonly TestPlay _play = TestPlay.Start();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_scripts_have_no_mistakes() => ScriptChecker.CheckFolder("content/master/scripts");

    [Fact]
    public void A_mistake_is_named_with_file_and_line()
    {
        AllowError("se_nothing");
        AllowError("Blast4");
        Assert.All(Mistakes, static wrong => ScriptChecker.CheckMistake(wrong.Script, wrong.Complaint));
    }
}
