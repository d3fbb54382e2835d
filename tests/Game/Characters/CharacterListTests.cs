using System.Text.Json.Nodes;
using Xunit;
using static Game.Tests.CharacterScreens;

namespace Game.Tests;

/// <summary>The list of characters, and what is done with one in its detail.</summary>
public sealed class CharacterListTests : IDisposable
{
    const int Leader = 1027;
    const int Companion = 1001;
    const int Other = 1002;

    readonly TestGame _game = TestGame.Start(player: "regular");

    public CharacterListTests() => _game.GoHome();

    static DataAdapter Data => Common.Inst.Data;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_list_begins_with_the_players_own_marks_them_and_leaves_out_who_is_still_to_come()
    {
        Data.GetCharacterData(Leader)!.IsNew = 1;
        Data.GetCharacterData(Other)!.IsNew = 1;
        var all = Data.AllCharacterBaseDataList;
        all[^1].EnableTime = DateText.Format(Data.ServerTime.AddSeconds(1));
        all[^2].EnableTime = DateText.Format(Data.ServerTime);
        _game.OpenList();

        Assert.Equal(all.Count - 1, Scenes.ListShown().Count(static thing => thing.Get<CharacterButton>() is not null));
        Assert.Null(Scenes.Find($"Set{all[^1].ID}"));
        var own = Data.CharacterDataList.ConvertAll(static character => character.ID);
        Assert.Equal(own.Order(), all.Take(own.Count).Select(static character => character.ID).Order());
        Assert.Equal("ImageIsEXPMax ImageIsMain", MarksOf(Leader));
        Assert.Equal("ImageIsSub", MarksOf(Companion));
        Assert.Equal("ImageIsNew", MarksOf(Other));
        Assert.Equal("", MarksOf(1003));
        Assert.False(_game.Find<Button>("Set1003/Button").Interactable);

        _game.OpenDetail(Other);
        Assert.Equal("", MarksOf(Other));
    }

    [Theory]
    [InlineData(Other, "ButtonSetMain", "リーダーに設定しました", Other, Companion, "1027 OWN, 1002 EQUIP")]
    [InlineData(Other, "ButtonSetSub", "おともに設定しました", Leader, Other, "1001 OWN, 1002 EQUIP")]
    [InlineData(Companion, "ButtonSetMain", "入れ替えました", Companion, Leader, "1027 EQUIP, 1001 EQUIP")]
    [InlineData(Leader, "ButtonSetSub", "入れ替えました", Companion, Leader, "1001 EQUIP, 1027 EQUIP")]
    public void A_new_role_reaches_server_list_and_room(
        int chosen,
        string button,
        string notice,
        int leader,
        int companion,
        string reported
    )
    {
        _game.OpenList();
        _game.OpenDetail(chosen);
        _game.WaitFor(button).Tap();
        _game.WaitForText(notice);
        _game.CloseDialog<CharacterDetailDialog>();

        Assert.Equal((leader, companion), (_game.Stored.Leader, _game.Stored.Companion));
        Assert.Equal(Data.GetCharacterData(leader)!.Name, _game.TextOf("TextMainName"));
        Assert.Equal(Data.GetCharacterData(companion)!.PassiveSkillDetail, _game.TextOf("TextSubDetail"));
        Assert.Equal((leader, companion), (Posing("MainCharacter"), Posing("SubCharacter")));
        var record = JsonNode.Parse(PlatformTest.ReadAnalytics()[^1].Split(' ', 2)[1])!["L_CHAR"]!.AsArray();
        Assert.Equal(reported, string.Join(", ", record.Select(static c => $"{c!["L_CID"]} {c["L_STAT"]}")));

        _game.WaitFor("ButtonLeft").Tap();
        TestGame.Pass(2);
        _game.AssertInRoom();
        Assert.True(FurnitureManager.Inst!.FurnitureRoot.IsShown);
        Assert.Equal((leader, companion), (LivingRoom.First.CharacterID, LivingRoom.Second.CharacterID));
        LivingRoom.CheckResidents();

        int Posing(string name) => _game.Find<CharacterController>(name).CharacterID;
    }

    [Fact]
    public void A_new_leader_and_companion_are_played_with_straight_from_the_list()
    {
        _game.OpenList();
        foreach (var (id, button) in ((int, string)[])[(1010, "ButtonSetMain"), (1029, "ButtonSetSub")])
        {
            _game.OpenDetail(id);
            _game.WaitFor(button).Tap();
            _game.WaitForText("設定しました");
            _game.CloseDialog<CharacterDetailDialog>();
        }
        _game.WaitFor("ButtonCenter").Tap();
        _game.PlayRound(atGo: static () => Assert.Equal(1010, LeaderOnBoard()));
        _game.LeaveResult("ButtonNo");
        _game.WaitForRoom();
        _game.WaitFor("ButtonCloseRanking").Tap();

        Assert.True(_game.Stored.Find(1029)!.Exp > 0);
        Assert.Equal((1010, 1029), (Data.MainCharacter!.ID, Data.SubCharacter!.ID));
        _game.AssertInRoom();
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void Who_has_no_companion_any_more_can_still_choose_a_leader()
    {
        _game.Prepare(
            new()
            {
                Characters = [new() { Id = Leader }],
                Things = [new() { Type = Server.Features.ObjectType.Character, Id = Other }],
            }
        );
        _game.Restart();
        _game.GoHome();
        _game.OpenList();
        _game.OpenDetail(Leader);
        Assert.False(_game.Find<Button>("ButtonSetSub").Interactable);
        _game.CloseDialog<CharacterDetailDialog>();
        _game.OpenDetail(Other);
        _game.WaitFor("ButtonSetMain").Tap();
        _game.WaitForText("リーダーに設定しました");
        Assert.Equal((Other, Leader), (_game.Stored.Leader, _game.Stored.Companion));
    }

    [Fact]
    public void A_refused_change_leaves_everything_as_it_was_and_can_be_tried_again()
    {
        _game.OpenList();
        _game.OpenDetail(Other);
        _game.TapRefused("ButtonSetMain", "Character/change");
        Assert.Equal(Leader, Data.MainCharacter!.ID);
        Assert.Equal(Leader, CharacterResourceManager.Inst.MainCharacter!.CharacterID);

        _game.WaitFor("ButtonSetMain").Tap();
        _game.WaitForText("リーダーに設定しました");
    }

    [Fact]
    public void A_favourite_is_set_and_cleared_on_the_page_of_the_description()
    {
        _game.OpenList();
        _game.OpenDetail(Other);
        _game.WaitFor("ButtonChangeInfo").Tap();
        _game.WaitForText(Data.GetCharacterData(Other)!.Detail.Replace("<br>", "\n"));
        foreach (var (notice, isFavourite) in ((string, bool)[])[("に設定しました", true), ("を解除しました", false)])
        {
            _game.WaitFor("ButtonAppearHome").Tap();
            _game.WaitForText("お気に入り" + notice);
            _game.WaitFor("ButtonCenter").Tap();
            TestGame.WaitForDialogs(2);
            Assert.Equal(isFavourite, _game.Stored.Find(Other)!.IsFavourite);
            Assert.Equal(isFavourite, Shows($"Set{Other}/ImageAppearHome"));
            Assert.True(Shows("NodeDetail"));
        }
    }

    [Fact]
    public void A_cap_is_released_for_coins_and_too_few_lead_to_the_shop()
    {
        var price = TestGame.Tables.Levels.Caps.Single(static cap => cap.Level == 15).Price;
        var coins = Data.UserSecondCoin.Total;
        _game.OpenList();
        _game.WaitFor("ButtonMainDetail").Tap();
        _game.WaitFor("ButtonReleaseLV").Tap();
        _game.WaitFor("TextLVNext");
        Assert.Equal(("20", $"{price:N0}"), (_game.TextOf("TextLVNext"), _game.TextOf("Price/TextCoin")));

        Data.UserSecondCoin.Total = price - 1;
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitForText("コインが不足しています");
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitFor("Row1/ButtonBuy");
        _game.CloseDialog<ShopSecondDialog>();
        Assert.Equal(coins, _game.Stored.Coins.Total);

        Data.UserSecondCoin.Total = price;
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitForText("レベル開放しました");
        FramesUntil(static () => Scenes.Get<BingoDialog>() is not null);
        _game.TapUntil(["ButtonCenter"], static () => TestGame.CanTouch("ButtonOk"));
        _game.WaitFor("ButtonOk").Tap();
        Assert.Equal((coins - price, coins - price), (_game.Stored.Coins.Total, Data.UserSecondCoin.Total));
        Assert.Same(Data.GetCharacterData(Leader), Data.MainCharacter);
        Assert.Equal("/20", _game.TextOf("SpriteFontLVMax"));
        Assert.False(Shows("ButtonReleaseLV") || Shows($"Set{Leader}/ImageIsEXPMax"));
    }

    [Fact]
    public void During_the_tutorial_the_leader_cannot_be_chosen_and_no_skill_be_raised()
    {
        Data.User.TutorialStep = 110;
        _game.OpenList();
        Assert.False(_game.Find<Button>($"Set{Leader}/Button").Interactable);
        _game.OpenDetail(Other);
        Assert.False(Shows("ButtonReinforce"));
    }

    static string MarksOf(int characterID) =>
        string.Join(
            " ",
            Scenes
                .Need($"Set{characterID}")
                .Need("Button")
                .Children.Where(static mark => mark.Active && mark.Name.StartsWith("ImageIs"))
                .Select(static mark => mark.Name)
        );
}
