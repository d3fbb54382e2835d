using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class SpringModelTests : WidgetTest
{
    readonly Image _image;
    readonly UISpringModel _model;

    public SpringModelTests()
    {
        var button = Show("Button size=100,100\n  + Image color=#ff0000\n  + UISpringModel").Find("Button")!;
        (_image, _model) = (button.Get<Image>()!, button.Get<UISpringModel>()!);
        _ = _image.Mesh;
    }

    [Fact]
    public void A_pushed_image_becomes_a_grid_that_swings_back_to_rest()
    {
        _model.AddPushForce(10000, Vector2.Zero, 150);
        Frame();
        var mesh = _image.Mesh;
        Assert.Equal((25, 96), (mesh.Vertices.Count, mesh.Indices.Count));
        // The middle of the grid rests 29.3 units before the image.
        Assert.InRange(mesh.Vertices[12].Position.Z, -29, -20);
        Assert.True(mesh.Vertices[0].Position.X < -50 && mesh.Vertices[24].Position.Y > 50);
        for (var frames = 0; !_model.IsStopped; frames++)
        {
            Assert.True(frames < 600);
            Frame();
        }
        Assert.Equal(4, _image.Mesh.Vertices.Count);
    }

    [Fact]
    public void A_push_beside_the_image_ends_with_the_next_frame()
    {
        _model.AddPushForce(10000, new Vector2(500, 0), 150);
        Assert.False(_model.IsStopped);
        Frame();
        Assert.True(_model.IsStopped);
    }

    [Fact]
    public void A_moving_image_can_change_its_colour()
    {
        _model.AddPushForce(10000, Vector2.Zero, 150);
        _image.Color = new Color(0, 1, 0);
        Frame();
        Assert.All(_image.Mesh.Vertices, v => Assert.Equal((Color32)_image.Color, v.Color));
    }

    [Fact]
    public void A_moving_image_shows_its_own_sprite_whichever_it_was_first_drawn_with()
    {
        var sheet = new Texture(16, 8);
        var (left, right) = (SpriteAt(0, sheet), SpriteAt(8, sheet));
        _image.Sprite = left;
        _image.Object.Hide();
        _image.Object.Show();
        _image.Sprite = right;
        _ = _image.Mesh;

        _image.Sprite = left;
        _model.AddPushForce(10000, Vector2.Zero, 150);
        Frame();

        Assert.All(_image.Mesh.Vertices, static v => Assert.InRange(v.UV0.X, 0, 0.5f));
    }

    [Fact]
    public void A_moving_image_shows_the_picture_of_a_pressed_button()
    {
        var sheet = new Texture(16, 8);
        _image.Sprite = SpriteAt(0, sheet);
        var button = _image.Object.Add<Button>();
        (button.Transition, button.PressedSprite) = (Transition.Sprite, SpriteAt(8, sheet));
        _ = _image.Mesh;

        Press(new Vector2(360, 640));
        _model.AddPushForce(10000, Vector2.Zero, 150);
        Frame();

        Assert.All(_image.Mesh.Vertices, static v => Assert.InRange(v.UV0.X, 0.5f, 1));
    }

    [Fact]
    public void A_model_that_comes_later_works_at_once()
    {
        var plain = new SceneObject("Plain", _image.Object.Parent);
        plain.Place.Size = new Vector2(100);
        var image = plain.Add<Image>();
        _ = image.Mesh;
        var late = plain.Add<UISpringModel>();
        _ = image.Mesh;
        late.AddPushForce(10000, Vector2.Zero, 150);
        Assert.False(late.IsStopped);
    }

    static Sprite SpriteAt(int x, Texture sheet) => new($"{x}", sheet, new Rect(x, 0, 8, 8), default, default);
}
