using Xunit;
using static Game.Tests.Scripting;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class ScriptCommandTests : IDisposable
{
    /// <summary>Lines of the piece at the lower left of the row "1133B4", and what they leave in $RESULT.</summary>
    static readonly (string Line, int Result)[] Results =
    [
        ("SET LONG_TAP", 1),
        ("SET LONG_TAP 3,3,1", 2),
        ("SET LONG_TAP ALL(0)", 6),
        ("SET LONG_TAP ALL(0) 3,4", 4),
        ("SET LONG_TAP FREE(0) 0", 2),
        ("SET LONG_TAP ALL(2) -1", 2),
        ("SET LONG_TAP ALL(0) -1 BALL(3,1)", 3),
        ("SET LONG_TAP ALL(0) -1 -1 onlyBomb", 1),
        ("SET LONG_TAP ALL(0) -1 -1 onlyFree onlyFree", 5),
        ("DRAW_LOTS 2,4,9", 4),
        ("RANDOM 1 10", 10),
        ("UNION_START", 0),
        ("UNION_START 3 LINE", 0),
        ("UNION_START 3", 3),
    ];

    static readonly (string Line, string Error)[] Errors =
    [
        ("DELAY 1 2", "パラメータ数が正しくありません。"),
        ("SKILL_START 1 yes", "パラメータ数が正しくありません。"),
        ("GUIDE_RESET now", "パラメータ数が正しくありません。"),
        ("SPARK_START yes", "パラメータが正しくありません。"),
        ("UNION_START 0 RING", "パラメータが正しくありません。"),
        ("SET WAIT", "イベント名が正しくありません。"),
        ("SET TAP 0 -1 -1 onlyBomb onlyFree", "パラメータが正しくありません。:onlyFree"),
        ("SET TAP 1,-1", "パラメータが正しくありません。"),
        ("SET TAP -2", "パラメータが正しくありません。:-2"),
        ("SET TAP top()", "パラメータが正しくありません。:top()"),
        ("SET TAP FREE()", "FREE()のパラメータ数が正しくありません。"),
        ("SET TAP FREE(1,2)", "パラメータが正しくありません。:FREE()"),
        ("SET TAP 1,BALL(0,4)", "指定されたサイズは使用できません。:1,BALL(0,4)"),
        ("SET TAP 0 3,-1", "複数指定時に-1は指定できません。"),
        ("VOICE 4", "VOICE番号が正しくありません。"),
        ("EXTRA_JAMMER", "マルチプレイ専用コマンドのため使用できません。"),
        ("EXTRA_GUARD 5", "shields"),
        ("DRAW_LOTS 9", "no kind"),
        ("MARKER counter 1", "marker"),
        ("CHARGE_START 1 9", "パラメータが正しくありません。"),
        ("$a = $_APP.IS_BOMB", "IS_BOMBは指定された場所では使用できません。"),
    ];

    /// <summary>Lists of cells from the middle: how many they name, and the columns and rows of those on the board.</summary>
    static readonly (string List, int Count, int Left, int Right, int Bottom, int Top)[] Cells =
    [
        ("12", 1, 6, 6, 12, 12),
        ("7,44,44", 3, 5, 5, 5, 9),
        ("BALL(0,1)", 7, 4, 6, 7, 11),
        ("BALL(11,2),0", 20, 3, 7, 9, 16),
        ("BALL(0,3)", 37, 2, 8, 3, 15),
        ("TOP()", 18, 2, 8, 12, 16),
        ("MIDDLE()", 25, 2, 8, 6, 12),
        ("BOTTOM()", 18, 2, 8, 3, 6),
        ("LEFT()", 23, 2, 4, 3, 16),
        ("CENTER()", 23, 4, 6, 3, 16),
        ("RIGHT()", 23, 6, 8, 3, 16),
    ];

    readonly TestPlay _play = Start();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_play_without_items_or_an_event_lets_scripts_ask_for_them()
    {
        Lay("1");
        Board.DataAdapter.Piece.ExtraItemList.Clear();
        Run(PieceAt(0, 0), "CHANGE_EXTRA_START|$hp = $_APP.EVENT_PIECE_MAX_HP");
        Assert.Equal(["1"], Picture());
        Assert.Equal("0", Read(PieceAt(0, 0), "$hp"));
    }

    [Fact]
    public void Commands_say_what_came_of_them()
    {
        Lay("1133B4");
        Assert.All(Results, row =>
        {
            Run(PieceAt(0, 0), row.Line);
            Assert.Equal($"{row.Result}", Read(PieceAt(0, 0), "$RESULT"));
        });
    }

    [Fact]
    public void A_wrong_line_is_logged_and_the_block_goes_on()
    {
        Assert.All(Errors, row =>
        {
            var error = Assert.Single(ErrorsOf(() => RunOnSkill($"$done = 0|{row.Line}|$done = 1")));
            Assert.StartsWith("Lumo.PieceScript Error ---FINISH_FUNC4(line:2)> ", error);
            Assert.Contains(row.Error, error.Split('\n')[0]);
            Assert.Equal("1", Read(Board.ActiveSkill, "$done"));
        });
        Assert.Equal((false, 0), (Board.ActiveSkill.IsOpened, Board.Status.ExtraItemUsedCount));
    }

    [Fact]
    public void Lists_name_their_cells() => Assert.All(Cells, row =>
        {
            var cells = Board.ActiveSkill.Script.Text2PlaceKeyList(row.List, Middle, null, null)!;
            var seen = cells.FindAll(cell => PiecePlaceKey.CheckValid(cell));
            Assert.Equal(
                row,
                (row.List, cells.Count, seen.Min(c => c.X), seen.Max(c => c.X), seen.Min(c => c.Y), seen.Max(c => c.Y))
            );
        });

    [Fact]
    public void Items_apply_only_with_a_plain_number()
    {
        RunOnSkill("EXTRA_SCORE abc|EXTRA_COIN 1.5|EXTRA_SCORE 0.25|EXTRA_COIN 20|EXTRA_TIME 2|TUTORIAL_START 1 2 3");
        var clock = Board.GameTime.Value;
        TestGame.Pass(1.5f);
        Assert.Equal((3, 20, "25%"), (Board.Status.ExtraItemUsedCount, Board.Coin.Value, Board.Score.BoostText!.Text));
        Assert.Equal(clock, Board.GameTime.Value);
    }

    [Fact]
    public void Pieces_are_changed_marked_and_destroyed()
    {
        Lay("1111");
        Run(PieceAt(0, 0), "CHANGE_START 4|MARKER counter 3");
        Run(PieceAt(1, 0), "CHANGE_EXTRA_START 9902");
        Run(PieceAt(2, 0), "DESTROY_START 0.1");
        TestGame.Pass(0.3f);
        Assert.Equal(["4*.1"], Picture());
        Assert.Equal((3, 9902, 0), (PieceAt(0, 0).Marker.Value, PieceAt(1, 0).Profile.ID, Board.Score.Value));
    }

    [Fact]
    public void Charged_pieces_wait_for_room_and_fall_in_order()
    {
        Lay("1");
        RunOnSkill("CHARGE_START 3 4|CHARGE_START 9901 4|CHARGE_START 99 4|CHARGE_START 5 3 6");
        Assert.True(Board.ActiveSkill.Script.IsActive);
        TestGame.Pass(2);
        Assert.Equal(["...*", "1.53"], Picture());
    }

    [Fact]
    public void Only_a_list_that_says_so_reaches_above_the_board()
    {
        Settle();
        RunOnSkill("SET LONG_TAP 1111|$path = $RESULT|SET LONG_TAP 1111,OUTSIDE(0)");
        Assert.Equal(("0", "8"), (Read(Board.ActiveSkill, "$path"), Read(Board.ActiveSkill, "$RESULT")));
    }

    [Fact]
    public void An_event_piece_takes_one_blast_a_second()
    {
        Lay("3");
        var piece = PieceAt(0, 0);
        Teach(File.ReadAllText(Path.Combine(Folders.Above("content/master/scripts"), "event.txt")));
        Run(piece, "$HP = 2|$NEXT = 0.0|SET SPARK 0,0");
        TestGame.Pass(1.1f);
        Assert.Equal((1, false), (piece.Marker.Value, piece.IsSparked));
        Run(piece, "SET SPARK");
        Assert.True(piece.IsSparked);
    }
}
