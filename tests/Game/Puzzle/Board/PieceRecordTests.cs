using Xunit;

namespace Game.Tests;

public sealed class PieceRecordTests
{
    [Theory]
    [InlineData(5, 9, true, true)]
    [InlineData(5, 8, false, false)]
    [InlineData(2, 18, false, true)]
    [InlineData(3, 17, false, true)]
    [InlineData(9, 9, false, false)]
    [InlineData(1, 3, false, false)]
    public void A_place_is_on_the_board_above_it_or_nowhere(int x, int y, bool isValid, bool isCreatable) =>
        Assert.Equal((isValid, isCreatable), (PiecePlaceKey.CheckValid(x, y), PiecePlaceKey.CheckCreate(x, y)));

    [Fact]
    public void Delays_add_up_until_the_countdown_has_run_out()
    {
        var countdown = new PieceDestroyTimeLeft();
        Assert.False(countdown.OnFxiedUpdate());
        countdown.SetTimeLeft(0.03f);
        countdown.SetTimeLeft(0.02f);
        Assert.Equal(
            [false, false, false, true],
            Enumerable.Range(0, 4).Select(_ => countdown.OnFxiedUpdate()).ToArray()
        );
        countdown.SetTimeLeft(1);
        Assert.True(countdown.OnFxiedUpdate());
    }

    [Theory]
    [InlineData(1, false, PassiveSkillValueType.TotalCoin, 50, 30)]
    [InlineData(3, false, PassiveSkillValueType.TotalCoin, 0, 30)]
    [InlineData(3, true, PassiveSkillValueType.PieceScore, 4 + 62, 30)]
    [InlineData(3, false, PassiveSkillValueType.PieceScore, 4, 30)]
    [InlineData(3, true, PassiveSkillValueType.PieceEXP, 50, 4 + 37)]
    public void Owned_kinds_score_and_the_companion_raises_every_kind(
        int number,
        bool isOwned,
        PassiveSkillValueType passive,
        int score,
        int exp
    )
    {
        var leader = new CharacterData { ActiveSkillStatusDict = { [0] = new() } };
        var companion = new CharacterData
        {
            PassiveSkillValueType = (int)passive,
            PassiveSkillValueAdd = 4,
            PassiveSkillValueRatio = 250,
        };
        var kind = new PieceProfile().Init(number, leader, companion, new() { Point = 50, IsOwner = isOwned }, "", 0);
        kind.ErasePieceCount = 30;
        Assert.Equal((score, exp), (kind.Score, kind.EXP));
    }

    [Fact]
    public void A_copy_of_the_settings_keeps_what_belongs_to_its_own_play()
    {
        var copy = new PuzzleSettings { IsGameOverByTimeUp = false, PieceEnchantedTypeCount = 4 };
        new PuzzleSettings { FeverTime = 20, SkillAutoUnion = true }.CopyTo(copy);
        Assert.Equal(
            (20f, true, false, 4),
            (copy.FeverTime, copy.SkillAutoUnion, copy.IsGameOverByTimeUp, copy.PieceEnchantedTypeCount)
        );
    }
}
