using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class ModelTests : EngineTest, IDisposable
{
    /// <summary>A body with an arm before it, a tail behind it, a belly and a face.</summary>
    const string Shape = """
        body A #5a3b52
        bone body - 0 0.4 0
        bone head body 0 0.1 0
        bone arm body 0 0 -0.5
        bone tail body 0 0 0.5
        part body 0 0 0 0.4 0.4 0.4 0 0 0 0 2 #ff0000
        part arm 0 0 0 0.1 0.1 0.1 0 0 0 0 2 #00ff00
        part tail 0 0 0 0.1 0.1 0.1 0 0 0 0 2 #0000ff
        marking body 0 -0.1 -0.3 0.2 0.2 0.1 0 0 0 0 2 #ffffff
        face head 0 0 0 0.4 0.2
        """;

    static readonly Color32 Body = new(255, 0, 0);
    static readonly Color32 Arm = new(0, 255, 0);
    static readonly Color32 Tail = new(0, 0, 255);
    static readonly Color32 Mark = new(255, 255, 255);

    readonly TestCard _card = new();

    public ModelTests()
    {
        Display.Card = _card;
        Write("Character7.shape", Shape);
        using var faces = new SKBitmap(8, 4);
        using var data = faces.Encode(SKEncodedImageFormat.Png, 100);
        Write("cha_a_1_7_eye.png", data.ToArray());
        var eye = new SceneObject("Camera");
        eye.Place.LocalPosition = new Vector3(0, 0, -10);
        eye.Add<Camera>();
    }

    public void Dispose() => Display.Card = null;

    [Fact]
    public void Parts_lie_before_or_behind_each_other_as_the_model_turns_and_marks_stay_on_theirs()
    {
        var model = Resources.Load<Model>("Character7")!.Create();
        Frame();
        Assert.Equal([Tail, Body, Mark, Mark, Arm], _card.Solids.Select(s => s.Color));
        model.Place.LocalAngles = new Vector3(0, 180, 0);
        Frame();
        Assert.Equal([Arm, Body, Mark, Mark, Tail], _card.Solids.Select(s => s.Color));
        model.Find("tail")!.Place.LocalScale = new Vector3(1, 0, 1);
        Frame();
        Assert.Equal([Arm, Body, Mark, Mark], _card.Solids.Select(s => s.Color));
    }

    [Fact]
    public void Eyes_show_the_expression_that_their_own_material_chooses()
    {
        var model = Resources.Load<Model>("Character7")!.Create();
        var eyes = model.Find("cha_a_eye")!;
        var overlay = eyes.Copy(eyes.Parent).Get<ModelMark>()!;
        eyes.Hide();
        overlay.Material = overlay.Material!.Copy();
        overlay.Material.TextureOffset = new Vector2(0.25f, -0.5f);
        Frame();
        Assert.Equal(new Vector2(0.25f, 0), _card.Solids[3].PictureCorner);
        Assert.Single(_card.Steps, s => s.Step.Shading == Shading.Face);
        eyes.Show();
        overlay.Object.Hide();
        Frame();
        Assert.Equal(new Vector2(0, 0.5f), _card.Solids[3].PictureCorner);
    }
}
