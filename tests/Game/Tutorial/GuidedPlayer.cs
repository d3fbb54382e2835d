using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>A new player who can't read, and does nothing but what a page or the pointing finger asks for.</summary>
sealed class GuidedPlayer(TestGame game)
{
    const int MostTouches = 400;

    static int Step => Common.Inst.Data.User.TutorialStep;

    static GuideDialog? Hint => Scenes.Get<GuideDialog>();

    /// <summary>Goes on until something is so.</summary>
    public void FollowUntil(Func<bool> isThere)
    {
        for (var touches = 0; !isThere(); touches++)
        {
            if (touches == MostTouches)
                Assert.Fail($"The tutorial leads nowhere at step {Step}. {game.Describe()}");
            ScreenWatch.Current?.LookBeforeLeaving();
            Touch();
            TestGame.Pass(0.5f);
        }
    }

    public void FollowTo(int step) => FollowUntil(() => Step >= step);

    static void Touch()
    {
        if (
            (
                TestGame.PointOf("ButtonYes") ?? TestGame.PointOf("ButtonCloseBanner") ?? TestGame.PointOf("CanvasSkip")
            ) is
            { } consent
        )
            ShownObject.Touch(consent);
        else if (Hint is Tutorial0060Dialog)
            LivingRoom.Rub(LivingRoom.First, reach: 60, framesAWay: 10);
        else if (Hint is Tutorial0070Dialog)
            GiveCandy();
        else if (IsCovered("ButtonCenter") && IsCovered("ButtonLeft") && LightOf(Hint) is { } light)
            ShownObject.Touch(light);
        else if ((TestGame.PointOf("ButtonCenter") ?? TestGame.PointOf("ButtonLeft")) is { } next)
            ShownObject.Touch(next);
    }

    static bool IsCovered(string button) => !TestGame.CanTouch(button);

    static Vector2? LightOf(GuideDialog? hint) =>
        hint?.Object.Find("Hole") is { IsShown: true } hole ? hole.Place.AnchoredPosition + Screen.Size / 2 : null;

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
