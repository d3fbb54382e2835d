using Engine;
using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Home;

/// <summary>A guest's visit to the home room, in a window, and what it costs this machine.</summary>
sealed class HomeVisit
{
    public HomeVisit()
    {
        FreshStart.Begin();
        using var game = TestGame.Start();
        using var window = new GameWindow("home");
        window.Frame();
        game.GoHome();
        KeepMoving(RoomCharacterManager.Inst!);
        TestGame.Pass(seconds: 5);
        Room = FrameCosts.Measure();
        TapToDialog = TapDelay.Measure(game);
        BoardDialog.Create("おしらせ", string.Concat(Enumerable.Repeat("<p>むにょらと いっしょに あそぼう</p>", 20)));
        Dialog = FrameCosts.Measure();
    }

    public FrameCosts Room { get; }

    /// <summary>Milliseconds from a tap on "play" to the first frame of the setup.</summary>
    public double TapToDialog { get; }

    /// <summary>A large one full of text, from the moment when it is asked for.</summary>
    public FrameCosts Dialog { get; }

    /// <summary>A sleeper costs less than one who moves, so nobody may rest while the frames are measured.</summary>
    static void KeepMoving(RoomCharacterManager room)
    {
        foreach (var character in room.Residents)
        {
            var gait =
                character == room.RoomCharacter1 ? CharacterController.State.RUN : CharacterController.State.WALK;
            character.DebugForceTransition = gait;
            character.RestartStateTransitionWithSpecifcState(gait);
        }
    }
}
