using System.Numerics;

namespace Game.Tests;

/// <summary>Something on the screen that the player can touch.</summary>
public sealed class ShownObject(string path)
{
    static readonly Rect OnScreen = new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Touches its middle, as soon as it rests and nothing stands before it any more.</summary>
    /// <returns>Where that was on the screen.</returns>
    public Vector2 Tap()
    {
        WaitForPointToTouch();
        ScreenWatch.Current?.LookBeforeLeaving();
        var point = WaitForPointToTouch();
        Touch(point);
        return point;
    }

    /// <summary>A tap on whatever is there now.</summary>
    public static void Touch(Vector2 point)
    {
        Input.Press(point);
        Frames(2);
        Input.Release(point);
        Frames(2);
    }

    /// <summary>Five taps a second at one place, whatever comes there.</summary>
    public static void Hammer(Vector2 point, float seconds)
    {
        for (var taps = 0; taps < seconds * 5; taps++)
        {
            Touch(point);
            Frames(8);
        }
    }

    /// <summary>Touches one of several things of the same name, as soon as nothing stands before it.</summary>
    public static void Tap(SceneObject thing)
    {
        FramesUntil(() => PointToTouch(thing) is not null, () => Complaint(thing.Path, thing));
        Touch(PointToTouch(thing)!.Value);
    }

    /// <summary>Where a finger would meet a thing now, or none.</summary>
    internal static Vector2? PointToTouch(SceneObject thing)
    {
        var point = MiddleOf(thing);
        var isReached =
            thing.Get<Button>() is not { Interactable: false }
            && OnScreen.Contains(point)
            && FrontmostAt(point)?.IsWithin(thing) == true;
        return isReached ? point : null;
    }

    static string Complaint(string name, SceneObject? thing) =>
        thing is null
            ? $"{name} has gone."
            : $"{name} can't be touched: a finger meets {FrontmostAt(MiddleOf(thing))?.Path ?? "nothing"} there.";

    static Vector2 MiddleOf(SceneObject thing)
    {
        var camera = Camera.Showing(thing) ?? Camera.Main!;
        var seen = camera.ToScreen(thing.Place.ToWorldPoint(new Vector3(thing.Place.Rect.Center, 0)));
        return new Vector2(seen.X, seen.Y);
    }

    static SceneObject? FrontmostAt(Vector2 point) => Pointers.HitsAt(point).FirstOrDefault()?.Object;

    Vector2 WaitForPointToTouch()
    {
        Vector2? point = null;
        FramesUntil(() => IsSteady(ref point), () => Complaint(path, TestGame.Find(path)));
        return point!.Value;
    }

    bool IsSteady(ref Vector2? point)
    {
        var last = point;
        point = TestGame.PointOf(path);
        return point is { } now && last is { } before && Vector2.Distance(now, before) < 1;
    }
}
