using System.Text.Json.Nodes;
using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>What the tests about friends and presents share: a player with things in the box, and the ways through it.</summary>
public abstract class SocialTest : RoomTest
{
    protected static string[] RowTexts =>
        [.. Scenes.ListShown().Select(static thing => thing.Get<PresentRow>()?.TextPresent.Text).OfType<string>()];

    protected static Reward Thing(ObjectType type, int id = 0, int amount = 1) =>
        new()
        {
            Type = type,
            Id = id,
            Amount = amount,
        };

    /// <summary>Begins in the room, without hearts, and with a complete bingo card that interrupts nothing.</summary>
    protected void BeginWith(params Reward[] presents)
    {
        Begin();
        PreparedPlayer player = new()
        {
            Name = "なじみ",
            WasHomeToday = true,
            Hearts = 0,
            Coins = 1000,
            Opals = 10,
            Presents = presents,
            ClearedBingoCells = [.. Enumerable.Range(1, 9)],
        };
        Game.Prepare(player);
        Game.GoHome();
    }

    protected static void WaitForReply(int connectID)
    {
        var call = ServerCall.Send(connectID);
        FramesUntil(() => call.IsOver);
        Assert.False(call.Failed);
    }

    protected void Tap(string path) => Game.WaitFor(path).Tap();

    protected void OpenBox()
    {
        Tap("ButtonPresent");
        Game.WaitFor("PresentScrollView");
    }

    /// <summary>Taps the button of the first row that has a text in it.</summary>
    protected void TapRow(string text, string button = "ButtonReceive")
    {
        Game.WaitForText(text);
        var row = Scenes.ListShown().Find(thing => thing.Get<PresentRow>()?.TextPresent.Text.Contains(text) == true)!;
        var list = row.GetInParents<ScrollView>()!;
        var lowest = Math.Max(list.Content!.Rect.Height - list.Place.Rect.Height, 0);
        list.Content.AnchoredPosition = list.Content.AnchoredPosition with
        {
            Y = Math.Min(-row.Place.AnchoredPosition.Y, lowest),
        };
        row.Name = "Chosen";
        Tap($"Chosen/{button}");
        row.Name = "Row";
    }

    /// <summary>Says yes to the open question, and closes the word of what was received.</summary>
    protected void Accept(string result)
    {
        Tap("ButtonYes");
        Game.WaitForText(result);
        Tap("ButtonOk");
        TestGame.WaitForDialogs(1);
    }

    /// <summary>Client and server agree on all that presents can change.</summary>
    protected void AssertAsStored()
    {
        Assert.Empty(Belongings.Differences(Game));
        Assert.Equal(Game.Stored.Presents.Waiting.Count, Data.User.MailNum);
    }

    /// <summary>Some members of the analytics records that have a text in them.</summary>
    internal static string[] Analytics(string text, params string[] members)
    {
        return
        [
            .. from line in PlatformTest.ReadAnalytics()
            where line.Contains(text)
            let record = JsonNode.Parse(line.Split(' ', 2)[1])!
            select string.Join(' ', members.Select(member => record[member]).OfType<object>()),
        ];
    }
}
