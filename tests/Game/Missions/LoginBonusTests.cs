using Server.Features;
using Xunit;

namespace Game.Tests;

public sealed class LoginBonusTests
{
    const string Tomorrow = "明日はこちらをプレゼント";

    [Fact]
    public void Ten_days_with_a_gap_stamp_both_cards_day_by_day()
    {
        var table = TestGame.Tables.LoginBonus;
        var (welcome, returning) = (table.Special[0].Days, table.Special[1].Days);
        (int Day, DayReward[]? Campaign, int Stamp)[] visits =
        [
            (1, welcome, 0),
            (2, welcome, 1),
            (3, welcome, 2),
            (6, welcome, 3),
            (7, welcome, 4),
            (8, welcome, 5),
            (9, welcome, 6),
            (10, returning, 0),
            (11, returning, 1),
            (19, null, 0),
        ];
        using var game = TestGame.Start(player: "beginner");
        foreach (var (visit, (day, campaign, stamp)) in visits.Index())
        {
            ComeBack(game, FreshStart.UsualDate.AddDays(day));
            // The week's card begins again. The campaign's last day has no other to announce.
            ReadCard(game, "Days", table.Regular[(visit + 1) % 7], table.Regular[(visit + 2) % 7]);
            if (campaign is not null)
                ReadCard(game, "DaysRoot(Clone)", campaign[stamp], campaign[Math.Min(stamp + 1, campaign.Length - 1)]);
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

    static void ReadCard(TestGame game, string days, DayReward today, DayReward tomorrow)
    {
        game.WaitFor(days);
        var message = game.Find<Label>("MessageText");
        var stamps = CountStamps();
        // Until the stamp is down there is no way on.
        ShownObject.Touch(new(360, 700));
        Assert.Null(TestGame.Find("ButtonCenter"));
        game.WaitFor("ButtonCenter");
        Assert.Equal((TextOf(today), stamps + 1), (message.Text, CountStamps()));
        game.WaitFor("ButtonCenter").Tap();
        Assert.Equal(TextOf(tomorrow), message.Text);
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => !message.Exists());

        static int CountStamps() => Scenes.ListShown().Count(static thing => thing.Name == "GetIcon");

        static string TextOf(DayReward reward) => reward.Message.Replace("\n", "");
    }
}
