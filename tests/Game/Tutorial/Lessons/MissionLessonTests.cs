using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>The lessons of the mission list, for a player who taps anywhere in the bright window.</summary>
public sealed class MissionLessonTests
{
    const int FramesBetweenTaps = 20;

    static TutorialPuzzleManager? Teacher => TutorialPuzzleManager.Inst;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    public void A_lesson_ends_whatever_the_seed_and_wherever_the_window_is_tapped(int mission)
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        foreach (var seed in (int[])[1, 2, 3])
        {
            Luck.Seed(seed);
            Enter(mission);
            TapUntilHome(game, new Random(seed));
            game.WaitForRoom();
        }
        Assert.Contains(mission, game.Stored.Missions.Cleared);
    }

    static void Enter(int mission)
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
        var param = new Dictionary<string, object?> { ["TUTORIAL_MISSION_ID"] = mission };
        HomeManager.Inst!.NextScene(AppDefine.SceneName.Puzzle, param, fadeTime: 0, isStopBGM: true);
        FramesUntil(static () => Teacher is not null);
    }

    static void TapUntilHome(TestGame game, Random whims)
    {
        var frame = 0;
        FramesUntil(
            () =>
            {
                if (++frame % FramesBetweenTaps == 0 && Teacher is { } teacher)
                    ShownObject.Touch(Aim(teacher, whims));
                return HomeManager.Inst is not null;
            },
            () => $"The lesson says \"{Teacher?.Message}\". {game.Describe()}"
        );
    }

    /// <summary>Somewhere in the window, or on the screen while there is none.</summary>
    static Vector2 Aim(TutorialPuzzleManager teacher, Random whims)
    {
        var mask = teacher.TargetMask;
        var size = mask.Object.Need("Finger").IsShown ? new Vector2(mask.Width, mask.Height) : Screen.Size;
        var middle = mask.Object.Need("Finger").IsShown ? new Vector2(mask.X, mask.Y) : Vector2.Zero;
        return Screen.Size / 2 + middle + size * new Vector2(whims.NextSingle() - 0.5f, whims.NextSingle() - 0.5f);
    }
}
