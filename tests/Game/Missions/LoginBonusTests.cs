using Xunit;

namespace Game.Tests;

public sealed class LoginBonusTests
{
    const string Tomorrow = "明日はこちらをプレゼント";

    [Fact]
    public void Ten_days_with_a_gap_stamp_both_cards_day_by_day()
    {
        (int Day, string Regular, string Next, string? Special, string? NextSpecial)[] visits =
        [
            (1, "アメ3つぶ", "スコアチケット", "ハート10こ", "コイン2,000まい"),
            (2, "スコアチケット", "コイン1,000まい", "コイン2,000まい", "ノーマルチケット"),
            (3, "コイン1,000まい", "スキルカード", "ノーマルチケット", "タイムチケット"),
            (6, "スキルカード", "ケーキひとつ", "タイムチケット", "スキルカード"),
            (7, "ケーキひとつ", "オパール5こ", "スキルカード", "オパール5こ"),
            // The week's card begins again, and the campaign's has no further day.
            (8, "オパール5こ", "コイン500まい", "オパール5こ", "スイーツチケット"),
            (9, "コイン500まい", "アメ3つぶ", "スイーツチケット", "スイーツチケット"),
            (10, "アメ3つぶ", "スコアチケット", "ノーマルチケット", "タイムチケット"),
            (11, "スコアチケット", "コイン1,000まい", "タイムチケット", "スキルカード"),
            (19, "コイン1,000まい", "スキルカード", null, null),
        ];
        using var game = TestGame.Start(player: "beginner");
        foreach (var (day, regular, next, special, nextSpecial) in visits)
        {
            ComeBack(game, FreshStart.UsualDate.AddDays(day));
            ReadCard(game, "Days", regular, next);
            if (special is not null)
                ReadCard(game, "DaysRoot(Clone)", special, nextSpecial!);
            game.WaitForRoom();
        }
        Assert.False(Common.Inst.Data.UserLoginBonusData.isSpecialLoginBonusOpenning);
    }

    [Fact]
    public void The_profile_shows_the_campaigns_card_again_with_tomorrows_reward()
    {
        using var game = TestGame.Start();
        game.GoHome();
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonUserProfile").Tap();
        game.WaitFor("LoginBonusButton").Tap();

        game.WaitForText(Tomorrow);
        game.WaitFor("Day1/Stamp");
        Assert.Null(TestGame.Find("Day2/Stamp"));
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => TestGame.Find("Day1") is null);
    }

    [Fact]
    public void A_campaign_without_its_pictures_can_be_left()
    {
        using var game = TestGame.Start(player: "beginner");
        ComeBack(game, FreshStart.UsualDate.AddDays(1));
        Common.Inst.Data.UserLoginBonusData.SpecialLoginBonusID = 12;
        AllowError("specialloginbonus_012");
        ExpectError("AssetBundle LoadAssetAsync failed");
        game.WaitForRoom();
    }

    static void ComeBack(TestGame game, DateTime date)
    {
        FreshStart.SetDate(date);
        game.Restart();
        game.GoHomeUntil("Days");
    }

    static void ReadCard(TestGame game, string days, string today, string tomorrow)
    {
        game.WaitFor(days);
        var message = game.Find<Label>("MessageText");
        var stamps = CountStamps();
        // Until the stamp is down there is no way on.
        ShownObject.Touch(new(360, 700));
        Assert.Null(TestGame.Find("ButtonCenter"));
        game.WaitFor("ButtonCenter");
        Assert.Equal((today, stamps + 1), (message.Text, CountStamps()));
        game.WaitFor("ButtonCenter").Tap();
        Assert.Equal(tomorrow, message.Text);
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => !message.Exists());

        static int CountStamps() => Scenes.ListShown().Count(static thing => thing.Name == "GetIcon");
    }
}
