using Xunit;
using static Game.Tests.Scripting;
using static Game.Tests.TestPlay;
using Event = Lumo.PieceScript.Event;

namespace Game.Tests;

public sealed class ScriptRunnerTests : IDisposable
{
    /// <summary>Scripts in which "+a" notes that the line has run, and what they note.</summary>
    static readonly (string Script, string Notes)[] Branches =
    [
        ("IF 1 == 2|  +a|ELSE|  +b|+c", "bc"),
        ("IF 1 == 1|  +a|ELSE|  +b|+c", "ac"),
        ("IF 1 == 1|    +a|  +b", "b"),
        ("IF 1 == 1|  IF 1 == 2|    +a|ELSE|  +b|+c", "c"),
        ("IF 1 == 2|  IF 1 == 1|    +a|  ELSE|    +b|ELSE|  IF 1 == 2|    +c|  ELSE|    +d", "d"),
    ];

    readonly TestPlay _play = Start();
    readonly PieceController _piece;

    public ScriptRunnerTests()
    {
        Lay("13");
        _piece = PieceAt(0, 0);
        Run(_piece, "$notes =");
    }

    string Notes => Read(_piece, "$notes");

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Indents_choose_the_branch() => Assert.All(Branches, branch =>
        {
            Run(_piece, Noting("$notes =|" + branch.Script));
            Assert.Equal(branch.Notes, Notes);
        });

    [Fact]
    public void Delays_count_whole_steps_and_an_interrupt_waits_while_its_condition_holds()
    {
        Run(_piece, Noting("+a|DELAY 0|+b|DELAY 0.05|+c|INTERRUPT $_APP.IS_UNION == 1|+d"));
        _piece.SetUnionLock(1);
        Assert.Equal([(true, "ab"), (false, "ab"), (true, "abc"), (true, "abc")], [Step(), Step(), Step(), Step()]);
        _piece.CancelUnionLock();
        Assert.Equal([(true, "abcd"), (false, "abcd")], [Step(), Step()]);
        Assert.False(_piece.Script.IsActive);
    }

    [Fact]
    public void Waiting_events_run_in_order_also_behind_one_without_a_block()
    {
        Teach(Noting("---TAP|+t|---FIRE|+f|---FINISH|+e|---SETUP|+s|---TUTORIAL|+u"));
        Run(_piece, Noting("DELAY 0|+a"));
        foreach (
            var raised in new[]
            {
                Event.FIRE,
                Event.LONG_TAP,
                Event.FINISH,
                Event.FINISH,
                Event.SETUP,
                Event.TUTORIAL,
                Event.TAP,
            }
        )
            _piece.Script.SetEvent(raised, null);
        Assert.Equal((true, "afet"), Step());
        Assert.False(_piece.Script.IsActive);
    }

    [Fact]
    public void An_open_skill_takes_the_events_that_it_has_blocks_for()
    {
        Teach(Noting("---TAP|+t|---SKILL_TAP|+T|---SPARK|+s"));
        Run(_piece, "SET TAP");
        Board.ActiveSkill.OpenActiveSkill(1);
        Run(_piece, "SET TAP|SET SPARK");
        Assert.Equal("tTs", Notes);
    }

    [Fact]
    public void A_piece_knows_from_which_side_an_event_came()
    {
        Teach("---UNION|$notes = $notes + $_APP.FROM");
        Run(PieceAt(1, 0), "SET UNION 6");
        Step();
        Run(_piece, "SET UNION");
        Assert.Equal("3-1", Notes);
    }

    [Fact]
    public void A_condition_that_fails_is_logged_once_and_counts_as_false()
    {
        var errors = ErrorsOf(() => Run(_piece, Noting("IF $x == 1|  +a|ELSE|  +b|INTERRUPT 1 / 0 == 1|IF|  +c|+d")));
        Assert.Equal("bd", Notes);
        Assert.Equal(3, errors.Count);
        Assert.StartsWith("Lumo.PieceScript Error ---FINISH_FUNC4(line:1)> 変数$xは定義されていません。\n", errors[0]);
        Assert.Contains("パラメータが不足しています。", errors[2]);
    }

    [Fact]
    public void A_script_that_raises_events_on_itself_gives_the_step_back_and_is_reported_once()
    {
        Teach("---TAP|SET TAP 0,0");
        var errors = ErrorsOf(() =>
        {
            Run(_piece, "SET TAP");
            Frames(10);
        });
        Assert.Contains("without end", Assert.Single(errors));
        Assert.True(_piece.Script.IsActive);
    }

    static string Noting(string script) =>
        System.Text.RegularExpressions.Regex.Replace(script, @"\+(\w)", "$$notes = $$notes + '$1'");

    (bool HasActed, string Notes) Step() => (_piece.Script.OnFixedUpdate(At(0, 0)), Notes);
}
