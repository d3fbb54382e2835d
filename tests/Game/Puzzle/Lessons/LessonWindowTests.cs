using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>
/// Lessons for players who tap just where the hand points, and for those who tap anywhere in the bright window, its rim
/// included.
/// </summary>
public sealed class LessonWindowTests
{
    /// <summary>With this seed the player follows the hand.</summary>
    const int Obedient = 1;

    /// <summary>With this seed the player follows the hand so fast that a tap also meets what still falls.</summary>
    const int Hasty = 4;

    static readonly int[] Seeds = [Obedient, 2, 3, Hasty];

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
    public void A_missions_lesson_clears_it_whatever_the_seed(int mission)
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        TakeWithEachSeed(game, "TUTORIAL_MISSION_ID", mission);
        Assert.Contains(mission, game.Stored.Missions.Cleared);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    public void A_lesson_of_the_first_tutorial_ends_whatever_the_seed(int step)
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        TakeWithEachSeed(game, "TUTORIAL_STEP", step);
    }

    static void TakeWithEachSeed(TestGame game, string kind, int number)
    {
        foreach (var seed in Seeds)
        {
            Luck.Seed(seed);
            Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
            var param = new Dictionary<string, object?> { [kind] = number };
            HomeManager.Inst!.NextScene(AppDefine.SceneName.Puzzle, param, fadeTime: 0, isStopBGM: true);
            FramesUntil(static () => Teacher is not null);
            TapUntilHome(seed);
            game.WaitForRoom();
        }
    }

    static void TapUntilHome(int seed)
    {
        var (frame, whims) = (0, new Random(seed));
        var framesBetweenTaps = seed == Hasty ? 8 : 20;
        FramesUntil(
            () =>
            {
                if (
                    ++frame % framesBetweenTaps == 0
                    && Teacher is { } teacher
                    && (seed is Obedient or Hasty ? Lesson.Shown() : Aim(teacher, whims)) is { } point
                )
                    ShownObject.Touch(point);
                return HomeManager.Inst is not null;
            },
            () => $"The lesson says \"{Teacher?.Message}\"."
        );
    }

    /// <summary>Somewhere in the window, or on the screen while there is none.</summary>
    static Vector2 Aim(TutorialPuzzleManager teacher, Random whims)
    {
        var mask = teacher.TargetMask;
        var (middle, size) = mask.Object.Need("Finger").IsShown
            ? (new Vector2(mask.X, mask.Y), new Vector2(mask.Width, mask.Height))
            : (Vector2.Zero, Screen.Size);
        return Screen.Size / 2 + middle + size * new Vector2(whims.NextSingle() - 0.5f, whims.NextSingle() - 0.5f);
    }
}
