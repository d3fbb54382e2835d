using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>A new player who can't read, and does nothing but what a page or the pointing finger asks for.</summary>
static class GuidedPlayer
{
    const int MaxTouches = 1000;

    /// <summary>Buttons that lead on, where there is no choice.</summary>
    static readonly string[] Consents =
    [
        "ButtonYes",
        "ButtonOk",
        "ButtonNo",
        "ButtonClose",
        "ButtonCloseBanner",
        "CanvasSkip",
    ];

    static int Step => Common.Inst.Data.User.TutorialStep;

    static GuideDialog? Hint => Scenes.Get<GuideDialog>();

    /// <summary>Goes on until something is so.</summary>
    public static void FollowUntil(Func<bool> isThere)
    {
        for (var touches = 0; !isThere(); touches++)
        {
            if (touches == MaxTouches)
                Assert.Fail($"The tutorial leads nowhere at step {Step}. {DescribeScreen()}");
            ScreenWatch.Current?.LookBeforeLeaving();
            Touch();
            TestGame.Pass(0.5f);
        }
    }

    public static void FollowTo(int step) => FollowUntil(() => Step >= step);

    /// <summary>Through the guided part to its last choice, and on until the way home begins.</summary>
    public static void FollowHome()
    {
        FollowTo(AppDefine.LastIntroStep + 1);
        FollowUntil(static () => SceneChanger.Inst.IsLoading);
    }

    static void Touch()
    {
        var plain = Lesson.Shown()
            ?? Consents.Select(TestGame.PointOf).FirstOrDefault(static point => point is not null);
        if (plain is { } point)
            ShownObject.Touch(point);
        else if (Hint is Tutorial0060Dialog stroke)
            LivingRoom.Rub(TipOf(stroke), reach: 20, framesPerWay: 10);
        else if (Hint is Tutorial0070Dialog)
            GiveCandy();
        else if (Hint is { } hint && IsFrontmost(hint))
            ShownObject.Touch(TipOf(hint));
        else if ((TestGame.PointOf("ButtonCenter") ?? TestGame.PointOf("ButtonLeft")) is { } next)
            ShownObject.Touch(next);
    }

    /// <summary>A notice may lie before a hint, and is closed first.</summary>
    static bool IsFrontmost(GuideDialog hint) =>
        Scenes.ListShown().FindLast(static thing => thing.Get<BaseDialog>() is not null) == hint.Object;

    /// <summary>Just where the fingertip is.</summary>
    static Vector2 TipOf(GuideDialog hint) => hint.Object.Need("ImageFinger").Place.AnchoredPosition + Screen.Size / 2;

    static void GiveCandy()
    {
        var dish = RoomController.Inst!.CandySet.Need("CandyRoot").Need("Dish");
        var from = Camera.Showing(dish)!.ToScreen(dish.Place.Position);
        Input.Press(new Vector2(from.X, from.Y));
        Frames(2);
        LivingRoom.Slide(new Vector2(from.X, from.Y), LivingRoom.PointOf(LivingRoom.First), frames: 90);
        Input.Release(LivingRoom.PointOf(LivingRoom.First));
        Frames(2);
    }
}
