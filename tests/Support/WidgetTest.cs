using System.Numerics;
using static Testing.FrameLoop;

namespace Testing;

/// <summary>A test with widgets on a canvas, whose middle is the screen point (360, 640).</summary>
public abstract class WidgetTest : FrameTest
{
    /// <summary>Shows the elements of a template's lines and gives back the canvas that holds them.</summary>
    protected SceneObject Show(string elements)
    {
        new SceneObject("Camera").Add<Camera>().IsMain = true;
        Write("Canvas.tmpl", "Canvas\n  + Canvas\n  " + elements.ReplaceLineEndings("\n").Replace("\n", "\n  "));
        var canvas = Template.Load("Canvas")!.Create();
        Frame();
        return canvas;
    }

    /// <summary>Puts a finger down, moves it by each step in a frame of its own, and lifts it.</summary>
    protected static void Drag(Vector2 from, params ReadOnlySpan<Vector2> steps)
    {
        Press(from);
        foreach (var step in steps)
            Move(from += step);
        Release(from);
    }

    protected static void Tap(Vector2 point) => Drag(point);

    protected static void Tap(float x, float y) => Tap(new Vector2(x, y));

    protected static void Press(Vector2 point) => Do(Input.Press, point);

    protected static void Press(float x, float y) => Press(new Vector2(x, y));

    protected static void Move(Vector2 point) => Do(Input.Move, point);

    protected static void Move(float x, float y) => Move(new Vector2(x, y));

    protected static void Release(Vector2 point) => Do(Input.Release, point);

    protected static void Release(float x, float y) => Release(new Vector2(x, y));

    static void Do(Action<Vector2, int> report, Vector2 point)
    {
        report(point, Input.Mouse);
        Frame();
    }
}
