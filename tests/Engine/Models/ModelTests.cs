using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class ModelTests : FrameTest, IDisposable
{
    /// <summary>A body with an arm before it, a tail behind it, a belly and a face.</summary>
    const string Shape = """
        body A
        bone body - 0 0.4 0
        bone head body 0 0.1 0
        bone arm body 0 0 -0.5
        bone tail body 0 0 0.5
        part body 0 0 0 0.4 0.4 0.4 0 0 0 0 2 #ff0000 #5a3b52
        part arm 0 0 0 0.1 0.1 0.1 0 0 0 0 2 #00ff00 #5a3b52
        part tail 0 0 0 0.1 0.1 0.1 0 0 0 0 2 #0000ff #5a3b52
        marking body 0 -0.1 -0.3 0.2 0.2 0.1 0 0 0 0 2 #ffffff #5a3b52 0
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

    [Theory]
    [InlineData(0, 0)]
    [InlineData(15, 0)]
    [InlineData(0, 90)]
    [InlineData(-30, 180)]
    public void A_hat_covers_the_head_from_every_side(float pitch, float yaw)
    {
        Write("Character7.shape", Shape + "\nhat head 0 0.25 -0.02 0.3 0.1 0.3 0 0 0 0 2 #ffff00 #5a3b52");
        Resources.Load<Model>("Character7")!.Create().Place.LocalAngles = new Vector3(pitch, yaw, 0);
        Frame();
        var order = _card.Solids.Select(s => s.Color).ToList();
        Assert.True(order.IndexOf(new Color32(255, 255, 0)) > order.IndexOf(Body));
    }

    [Fact]
    public void A_joined_part_shares_its_hosts_outline_and_light()
    {
        Write("Character7.shape", Shape + "\njoined body 0.4 0 0 0.2 0.2 0.2 0 0 0 0 2 #ff0000 #5a3b52 0");
        Resources.Load<Model>("Character7")!.Create();
        Frame();
        Assert.Equal([Tail, Body, Body, Body, Mark, Mark, Arm], _card.Solids.Select(s => s.Color));
        Assert.Equal([255, 255, 0], _card.Solids[1..4].Select(s => (int)s.Ink.A));
        // Its left edge lies nearly half the body's radius to the right of the body's middle.
        Assert.InRange(_card.Solids[3].OnDisc.X, 0.4f, 0.5f);
    }

    [Fact]
    public void A_mark_is_worked_out_within_its_own_bounds()
    {
        Resources.Load<Model>("Character7")!.Create();
        Frame();
        // The lower left corners, in radii of the body: the belly reaches half a radius around a point a quarter down.
        Assert.InRange(_card.Solids[1].OnDisc.X, -1.2f, -1);
        Assert.InRange(_card.Solids[2].OnDisc.X, -0.6f, -0.5f);
        Assert.InRange(_card.Solids[2].OnDisc.Y, -0.85f, -0.75f);
    }

    [Fact]
    public void What_lies_beneath_a_model_is_drawn_before_it_wherever_it_is()
    {
        var model = Resources.Load<Model>("Character7")!.Create().Need<ModelRenderer>();
        var floor = new SceneObject("Floor").Add<SpriteRenderer>();
        var shadow = new SceneObject("Shadow", model.Object).Add<SpriteRenderer>();
        shadow.Place.LocalPosition = new Vector3(0, 0, -1);
        shadow.Beneath = model;
        (floor.SortingOrder, model.SortingOrder) = (4, 5);
        Assert.Equal([floor, shadow, model], DrawOrder.Current.ToArray().Select(entry => entry.Renderer));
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
