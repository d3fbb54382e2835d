using System.Numerics;

namespace Engine.Tests;

/// <summary>A test with interface elements on a canvas, whose middle is the screen point (360, 640).</summary>
public abstract class InterfaceTest : EngineTest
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

    protected static void Press(float x, float y) => Do(Input.Press, x, y);

    protected static void Move(float x, float y) => Do(Input.Move, x, y);

    protected static void Release(float x, float y) => Do(Input.Release, x, y);

    protected static void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    static void Do(Action<Vector2, int> report, float x, float y)
    {
        report(new Vector2(x, y), Input.Mouse);
        Frame();
    }
}
