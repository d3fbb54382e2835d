using Xunit;
using static Lumo.PieceScript;

namespace Game.Tests;

public sealed class ScriptParserTests
{
    [Fact]
    public void A_block_keeps_the_indent_and_all_words_of_its_lines()
    {
        var block = Assert.Single(
            Build("a note\r\n---TAP IGNORE_SKILL\r\nSE  se_0001\r\n\r\n  DELAY 0.5\r\n$a = 1").Values
        );
        Assert.Equal(Event.TAP, block.Event);
        Assert.Equal(
            [(0, Command.SE, "SE||se_0001"), (2, Command.DELAY, "DELAY|0.5"), (0, Command.VAR, "$a|=|1")],
            block.CmdLineList.Select(line => (line.Indent, line.Command, string.Join('|', line.Args)))
        );
    }

    [Theory]
    [InlineData("---tap")]
    [InlineData("--- TAP")]
    [InlineData("---3")]
    public void A_block_without_an_event_is_dropped(string header)
    {
        ExpectError("定義されていないイベントが指定されました。 > " + header);
        var blocks = Build($"---FIRE\nDELAY 1\n{header}\nDELAY 2\n---SPARK");
        Assert.Equal(
            [(Event.FIRE, 1), (Event.SPARK, 0)],
            blocks.Select(block => (block.Key, block.Value.CmdLineList.Count))
        );
    }

    [Fact]
    public void A_later_layer_replaces_whole_blocks()
    {
        var blocks = Build(
            "---TAP\nbase\nbase\n---FIRE\nbase\n---SKILL\nbase",
            "---TAP\npiece\n---SKILL\npiece",
            "---SKILL\nskill"
        );
        Assert.Equal(["piece", "base", "skill"], blocks.Values.Select(block => $"{Assert.Single(block.CmdLineList)}"));
    }

    [Fact]
    public void One_text_may_not_answer_an_event_twice() =>
        Assert.Throws<ScriptException>(() => Build("---TAP\n---TAP"));
}
