using System.Numerics;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>A lesson on the board, and a new player in it who knows only what it shows.</summary>
sealed class Lesson : IDisposable
{
    /// <summary>A tap each second.</summary>
    const int FramesBetweenTaps = 60;

    /// <summary>The player's own chance.</summary>
    readonly Random _whims;

    Lesson(TestGame game, int seed) => (Game, _whims) = (game, new Random(seed));

    public TestGame Game { get; }

    static TutorialPuzzleManager Teacher => TutorialPuzzleManager.Inst!;

    /// <summary>Enters the puzzle scene as home does for the lesson of a step, or of a mission.</summary>
    public static Lesson Start(
        int step = 0,
        bool isSequential = false,
        int mission = 0,
        int seed = 1,
        string player = "newcomer"
    )
    {
        var game = TestGame.Start(player, scene: AppDefine.SceneName.Empty);
        var signIn = PackageAccess.Open();
        FramesUntil(() => signIn.HasEnded);
        Luck.Seed(seed);
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
        Dictionary<string, object?> param =
            mission > 0
                ? new() { ["TUTORIAL_MISSION_ID"] = mission }
                : new() { ["TUTORIAL_STEP"] = step, ["TUTORIAL_SEQUENTIAL"] = isSequential };
        SceneChanger.Inst.Begin(AppDefine.SceneName.Puzzle, param, fadeTime: 0, isForce: false);
        FramesUntil(static () => TutorialPuzzleManager.Inst is not null && Board is { IsInited: true });
        return new Lesson(game, seed);
    }

    /// <summary>Does what the lesson shows until something is true, and otherwise nothing.</summary>
    public void FollowUntil(Func<bool> isDone)
    {
        var frame = 0;
        FramesUntil(
            () =>
            {
                if (!isDone() && ++frame % FramesBetweenTaps == 0 && Shown() is { } point)
                    ShownObject.Touch(point);
                return isDone();
            },
            () => $"The lesson says \"{Teacher.Message}\" over {string.Join('/', Picture())}."
        );
    }

    /// <summary>Taps anywhere, as often as said.</summary>
    public void TapAround(int taps)
    {
        for (var i = 0; i < taps; i++)
        {
            ShownObject.Touch(new(_whims.Next((int)Screen.Width), _whims.Next((int)Screen.Height)));
            Frames(FramesBetweenTaps / 3);
        }
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Where the lesson wants a tap now.</summary>
    internal static Vector2? Shown()
    {
        if (TutorialPuzzleManager.Inst is not { } teacher)
            return null;
        if (Scenes.Get<HowToPlayDialog>() is { } page)
            return ShownObject.PointToTouch(page.Object.Need("ButtonNextStep"));
        if (teacher.WaitScreenTap)
            return Screen.Size / 2;
        var finger = teacher.TargetMask.Object.Need("Finger");
        return finger.IsShown ? Camera.Main!.ToScreen(finger.Place.Position).AsVector2() : null;
    }
}
