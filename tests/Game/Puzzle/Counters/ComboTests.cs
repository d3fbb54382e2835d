using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class ComboTests : IDisposable
{
    readonly TestPlay _play = Start();

    public ComboTests() => Board.DataAdapter.StartData.ComboTimeList = [new(1, 3), new(5, 4), new(10, 2)];

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Length_misses_and_blasts_decide_how_long_a_combo_lasts()
    {
        (int Unions, int Misses, float Bonus, float Seconds)[] cases =
        [
            (4, 0, 0, 3),
            (5, 0, 0, 4),
            (12, 0, 0, 2),
            (5, 1, 0, 3),
            (5, 2, 0, 1.5f),
            (5, 6, 0, 0),
            (1, 0, 0.5f, 3.5f),
        ];
        foreach (var (unions, misses, bonus, seconds) in cases)
        {
            Repeat(unions, Board.Combo.Add);
            Repeat(misses, Board.Combo.Miss);
            Board.Combo.SetExplodeBonusTime(bonus);
            var start = Time.Now;
            FramesUntil(() => Board.Combo.Value == 0);
            Assert.Equal(seconds, Time.Now - start, tolerance: 0.04);
        }
        Assert.Equal(
            (37, 12, 7),
            (Board.Combo.TotalComboCount, Board.Combo.MaxComboCount, Board.Combo.FirstComboCount)
        );
    }

    [Fact]
    public void A_fever_keeps_the_combo()
    {
        Board.Combo.Add();
        Board.Fever.OpenFever(isTimeAdd: false);
        TestGame.Pass(seconds: 8);
        Assert.Equal((1, 1f), (Board.Combo.Value, Board.Combo.Alpha));
    }

    [Fact]
    public void A_union_in_a_skills_pause_shows_its_number_at_once()
    {
        Board.Combo.IsPause = true;
        Board.Combo.Add();
        TestGame.Pass(seconds: 0.1f);
        Assert.Equal("1", Board.Combo.TextCombo.Text);
    }

    [Fact]
    public void A_combo_marker_counts_down_to_zero_until_another_replaces_it()
    {
        var (counting, replaced) = (Board.FindPiece(At(0, 0))!.Marker, Board.FindPiece(At(1, 0))!.Marker);
        counting.SetMarker(PieceMarkerController.PieceMarkerType.COMBO, 5);
        replaced.SetMarker(PieceMarkerController.PieceMarkerType.COMBO, 5);
        replaced.SetMarker(PieceMarkerController.PieceMarkerType.COUNTER, 12);
        Board.Settings.SkillComboUpCount = 2;

        Board.Combo.Add();
        Assert.Equal((3, 2), (Board.Combo.Value, counting.Value));
        Board.Combo.Add();
        Assert.Equal((0, "ui_marker_combo_0"), (counting.Value, counting.Sub2.Sprite?.Name));
        Assert.Equal((9, "ui_marker_counter_9"), (replaced.Value, replaced.Main.Sprite?.Name));
    }

    static void Repeat(int times, Action action)
    {
        for (var i = 0; i < times; i++)
            action();
    }
}
