using System.Numerics;

namespace Game.Tests;

/// <summary>What the tests of the room share: a player at home, and a finger for the things in the room.</summary>
public abstract class RoomTest : IDisposable
{
    protected TestGame Game { get; private set; } = null!;

    protected static DataAdapter Data => Common.Inst.Data;
    protected static RoomController Room => RoomController.Inst!;
    protected static AppDefine.DisplayMode Mode => HomeManager.Inst!.GetDisplayMode();

    public void Dispose() => Game?.Dispose();

    protected void Begin(string? player = null, DateTime? date = null) => Game = TestGame.Start(player, date);

    /// <summary>Where the middle of a thing's collider is on the screen.</summary>
    protected static Vector2 PointOf(SceneObject thing)
    {
        var seen = Room.RoomCamera.ToScreen(thing.Place.ToWorldPoint(thing.Need<Collider>().Center));
        return new Vector2(seen.X, seen.Y);
    }

    /// <summary>The number of the piece that is seen in a slot.</summary>
    protected static int Shown(FurnitureSlot slot) =>
        int.Parse(FurnitureManager.Inst![slot]!.Need<SpriteRenderer>().Sprite!.Name["furniture_".Length..]);

    protected void Refuse(string command) => Game.RefuseOnce(command);

    protected void CloseRefusal()
    {
        Game.WaitForText("だめです");
        Game.WaitFor("ButtonClose").Tap();
    }

    protected void TapCenter() => Game.WaitFor("ButtonCenter").Tap();

    /// <summary>Taps the frontmost button of a name, once the text shows and closing dialogs have gone.</summary>
    protected void Answer(string text, string button)
    {
        Game.WaitForText(text);
        TestGame.Pass(0.6f);
        Game.WaitFor(button).Tap();
    }

    /// <summary>Waits for the bingo card, which comes with a cleared cell, and closes it.</summary>
    protected void CloseBingo()
    {
        FramesUntil(static () => Scenes.Get<BingoDialog>() is not null);
        TapCenter();
        FramesUntil(static () => Scenes.Get<BingoDialog>() is null);
    }

    /// <summary>Waits until no dialog is open, and checks that the room has got everything back.</summary>
    protected void WaitForRoom()
    {
        FramesUntil(static () => DialogManager.Inst.CurrentDialogNum == 0 && !NetManager.Inst.IsLoading);
        Frames(2);
        var footer = HomeManager.Inst!.FooterController;
        Xunit.Assert.Equal(AppDefine.DisplayMode.ROOM, Mode);
        Xunit.Assert.Equal(1, Time.Scale);
        Xunit.Assert.All([footer.ButtonCenter, footer.ButtonLeft, footer.ButtonRight], static button =>
            Xunit.Assert.True(button.GetCurrentStackSize() == 1 && button.Object.IsShown)
        );
    }
}
