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

    void EnterAgain()
    {
        _game.Visited.Clear();
        _game.WaitFor("ButtonDoor").Tap();
        FramesUntil(() => _game.Visited.Contains("HomeMain"));
        _game.WaitForScene("HomeMain");
    }
}
