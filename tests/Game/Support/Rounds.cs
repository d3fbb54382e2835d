using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

/// <summary>A round of the game's loop: through setup and play to the result, and back into the room.</summary>
static class Rounds
{
    /// <summary>From the room through the setup into a play that has begun.</summary>
    public static void StartPlay(this TestGame game)
    {
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Scenes.Get<PuzzleManager>() is { IsOpened: true });
    }

    /// <summary>From the open setup to the result.</summary>
    /// <param name="player">None: somebody who taps anywhere.</param>
    public static void PlayRound(this TestGame game, IPlayer? player = null, Action? atGo = null)
    {
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
        ShownObject.Touch(game.WaitFor("ButtonCenter").Tap());
        FramesUntil(static () => Scenes.Get<PuzzleManager>() is { IsOpened: true });
        atGo?.Invoke();
        new TestPlay(game).Finish(new Thrifty(player ?? new RandomTapper(tapsPerSecond: 2, seed: 1)));
        game.TapUntil(["ButtonOk"], static () => Scenes.Get<ResultDialog>() is not null);
    }

    /// <summary>From the result back into the room, closing whatever the result celebrates.</summary>
    /// <param name="beforeClosing">Called while each of those dialogs is in front.</param>
    public static void ReturnToRoom(this TestGame game, Action beforeClosing)
    {
        string[] closers = ["DialogRoot2/ButtonNo", "ButtonCenter"];
        var home = Scenes.Get<ResultDialog>()!.Object.Need("ButtonNo");
        while (true)
        {
            FramesUntil(() => ShownObject.PointToTouch(home) is not null || closers.Any(TestGame.CanTouch));
            if (closers.FirstOrDefault(TestGame.CanTouch) is not { } closer)
                break;
            beforeClosing();
            game.WaitFor(closer).Tap();
        }
        game.WaitFor("DialogRoot1/ButtonNo").Tap();
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();
        game.AssertInRoom();
    }

    /// <summary>Closes whatever the result celebrates, and answers it.</summary>
    public static void LeaveResult(this TestGame game, string answer)
    {
        var button = Scenes.Get<ResultDialog>()!.Object.Need(answer);
        game.TapUntil(["DialogRoot2/ButtonNo", "ButtonCenter"], () => ShownObject.PointToTouch(button) is not null);
        game.WaitFor($"DialogRoot1/{answer}").Tap();
    }

    public static void AssertInRoom(this TestGame game)
    {
        var home = HomeManager.Inst!;
        FramesUntil(() => !home.HeaderController.IsCounting);
        Assert.Equal(DisplayMode.ROOM, home.GetDisplayMode());
        Assert.Equal(1, home.FooterController.ButtonCenter.GetCurrentStackSize());
        Assert.True(home.RoomCharacterManager.RoomCharacterInitialized);
        Assert.Equal($"{game.Stored.Coins.Total:#,0}", game.Find<Label>("TextCoin").Text);
        Assert.Equal(game.Stored.Hearts.Count, Common.Inst.Data.User.AP);
    }
}
