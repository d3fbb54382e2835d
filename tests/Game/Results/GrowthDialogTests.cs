using Xunit;

namespace Game.Tests;

public sealed class GrowthDialogTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_rows_end_the_same_whether_skipped_or_not(bool skips)
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        var play = new PuzzleEndData
        {
            IsInCampaignExpCharacter = skips,
            CampaignExpCharacterRate = 2,
            CharacterGrowthList =
            [
                Growth(1027, from: 5.3f, to: 7.25f, cap: 10),
                Growth(1001, from: 3.4f, to: 3.9f, cap: 10),
                Growth(1002, from: 9.5f, to: 10, cap: 10),
                Growth(1010, from: 49.5f, to: 50, cap: 50),
                Growth(1025, from: 15, to: 15, cap: 15),
            ],
        };
        ResultGrowthPieceDialog? dialog = null;
        Prompt.Open<ResultGrowthPieceDialog>(ResultGrowthPieceDialog.PATH, DialogManager.DialogType.OK, opened =>
            (dialog = opened).Init(play)
        );
        game.WaitFor("PieceItemHolder");
        TestGame.Pass(0.5f);
        Assert.False(dialog!.IsDone);
        if (skips)
            dialog.SkipDialogEffects();
        TestGame.Pass(skips ? 0.1f : 2.7f);

        Assert.True(dialog.IsDone);
        Assert.Equal(
            [
                "7 0.25 ScoreChange",
                "3 0.90 Score",
                "10 0.00 Lock ScoreChange",
                "50 0.00 Max ScoreChange",
                "15 0.00 Lock Score",
            ],
            dialog.Object.GetAll<GrowthPieceController>().Select(Describe)
        );
        // An impatient player taps on one spot until home's own button is there.
        var spot = game.WaitFor("ButtonOk").Tap();
        TestGame.WaitForDialogs(0);
        Assert.Equal(spot, game.WaitFor("ButtonCenter").Tap());
    }

    static string Describe(GrowthPieceController row)
    {
        SceneObject[] signs = [row.LockMark, row.MaxMark, row.TextScore.Object, row.ScoreChange];
        var shown = signs.Where(static sign => sign.IsShown).Select(static sign => sign.Name);
        return $"{row.TextLV!.Text} {row.Bar.Value:0.00} {string.Join(' ', shown)}";
    }

    static PuzzleEndData.CharacterGrowthBox Growth(int id, float from, float to, int cap)
    {
        var sprite = CharacterResourceManager.Inst.GetCharacterSprite(id, CharacterResource.SpriteType.PUZZLE);
        return new()
        {
            Profile = new() { Sprite = sprite, ErasePieceCount = id - 900 },
            Before = At(from),
            After = At(to),
        };

        CharacterData At(float level) =>
            new()
            {
                Name = Common.Inst.Data.GetCharacterData(id)!.Name,
                LV = (int)level,
                EXPRate = level % 1,
                MaxLV = cap,
                IsReleaseLVMax = cap == 50,
                Point = 50 + 8 * (int)level,
            };
    }
}
