using Server;
using Xunit;

namespace Game.Tests;

public sealed class RoomCharacterTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    static CharacterResourceManager Characters => CharacterResourceManager.Inst;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_characters_of_the_room_are_loaded_once()
    {
        _game.GoHome();
        EnterAgain();
        var models = Characters.CommonResourceRoot.Children.Count;
        EnterAgain();
        EnterAgain();
        Assert.Equal(models, Characters.CommonResourceRoot.Children.Count);
        Assert.All([Characters.RoomCharcter1, Characters.RoomCharcter2], static c => Assert.True(c!.Object!.IsShown));
    }

    [Fact]
    public void A_room_whose_packages_do_not_come_opens_empty_and_fills_later()
    {
        ExpectError("package ");
        ExpectError("LoadAssetAsync failed");
        ExpectError("家具をロードできませんでした");
        ExpectError("指定したキャラはまだロードされてない");
        _game.WaitFor("Button_ui_title_start").Tap();
        FramesUntil(static () => Common.Inst.InitializedAssetBundleManager);
        Directory.Delete(Path.Combine(Folders.Cache, "ab"), recursive: true);
        _game.Server!.Trouble = new Trouble { CutsDownloads = true };
        _game.WaitForScene("HomeMain");
        Assert.False(Characters.RoomCharcter1!.Object.Exists());
        _game.Server.Trouble = null;
        EnterAgain();
        Assert.All([Characters.RoomCharcter1, Characters.RoomCharcter2], static character =>
            Assert.NotNull(character!.Object!.GetInChildren<Animator>()!.Controller)
        );
    }

    [Fact]
    public void A_picture_that_did_not_come_is_fetched_at_the_next_request()
    {
        ExpectError("character_1002_2d");
        _game.GoHome();
        var stranger = Common.Inst.Data.AllCharacterBaseDataList.First(static c => !Characters.IsLoaded2D(c.ID)).ID;
        Directory.Delete(Path.Combine(Folders.Cache, "ab"), recursive: true);
        _game.Server!.Trouble = new Trouble { CutsDownloads = true };
        Finish(Characters.LoadCharacterSpriteDirectly(stranger));
        Assert.False(Characters.IsLoaded2D(stranger));
        _game.Server.Trouble = null;
        Finish(Characters.LoadCharacterSpriteDirectly(stranger));
        Assert.NotNull(Characters.GetCharacterSprite(stranger, CharacterResource.SpriteType.PUZZLE));
    }

    [Fact]
    public void A_model_that_comes_from_the_room_is_as_good_as_a_new_one()
    {
        _game.GoHome();
        var inRoom = Characters.RoomCharcter1!;
        var actor = inRoom.Object!.Need<CharacterController>();
        actor.OnCharacterSelectWindow();
        Characters.SaveResource();
        Finish(Characters.SetEventCharacterResource(inRoom.CharacterID));
        Assert.Same(actor.Object, Characters.EventCharacter!.Object);
        Assert.Equal((Layer.Default, false), (actor.Object.Need("hip").Layer, actor.OnSelectWindow));
    }

    [Fact]
    public void A_play_finds_the_leader_parked()
    {
        _game.GoHome();
        var leader = Characters.MainCharacter!;
        Characters.ClearAndSaveResourceForPuzzle();
        Assert.Equal((true, false), (Characters.IsPuzzleCharacterResourceCached, Characters.IsMainSubResourceLoaded));
        Assert.Same(leader.Object, Characters.GetCharacter(leader.CharacterID));
    }

    static void Finish(Routine routine) => FramesUntil(() => routine.HasEnded);

    void EnterAgain()
    {
        _game.ReloadHome();
        _game.WaitForRoom();
    }
}
