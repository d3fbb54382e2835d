using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class SoftBodyTests : FrameTest
{
    readonly MeshRenderer _renderer;
    readonly PieceVertexController _body;
    readonly Vector3[] _rest;

    public SoftBodyTests()
    {
        _renderer = new SceneObject("Body").Add<MeshRenderer>();
        _body = _renderer.Object.Add<PieceVertexController>();
        _body.SetSprite(NewPicture());
        _rest = Shape;
        Bodies.ThreadStart();
    }

    static PieceVertexManager Bodies => PieceVertexManager.Inst;

    Vector3[] Shape => [.. _renderer.Mesh.Vertices.Select(static corner => corner.Position)];

    [Fact]
    public void A_push_shows_at_the_third_step_and_dies_away_wholly()
    {
        Poke();
        Steps(2);
        Assert.Equal(_rest, Shape);
        Steps(1);
        Assert.True(Shape[0].X < _rest[0].X && Shape[^1].X > _rest[^1].X);

        Steps(500);
        Assert.Equal(_rest, Shape);
    }

    [Fact]
    public void A_new_picture_takes_the_rest_shape_and_keeps_the_tint()
    {
        _body.SetColor(new Color(0.2f, 0.3f, 0.4f, 0));
        Poke();
        Steps(5);
        var picture = NewPicture();
        _body.SetSprite(picture);
        Steps(3);

        Assert.Equal(_rest, Shape);
        Assert.Same(picture.Texture, _renderer.Material?.Texture);
        _body.SetColor(PieceVertexController.VERTEX_COLOR_DEFAULT);
        Assert.Null(_renderer.Material);
    }

    [Fact]
    public void The_mesh_leaves_out_blank_margins_without_moving_the_picture()
    {
        _body.SetSprite(NewPicture() with { Blank = new Vector4(12, 22, 2, 0) });

        foreach (var corner in _renderer.Mesh.Vertices)
        {
            var seenAt = _renderer.Place.ToWorldPoint(corner.Position).AsVector2();
            Assert.Equal(0, Vector2.Distance((corner.UV0 - new Vector2(0.5f)) * 1.44f, seenAt), tolerance: 1e-4);
        }
        Assert.Equal(new Vector2(12, 22) / 144, _renderer.Mesh.Vertices[0].UV0);
    }

    [Fact]
    public void A_push_while_time_stands_still_is_dropped()
    {
        Time.Scale = 0;
        Poke();
        Time.Scale = 1;
        Steps(5);
        Assert.Equal(_rest, Shape);
    }

    [Fact]
    public void The_frames_go_on_while_the_worker_is_late_and_lose_no_push()
    {
        Steps(1);
        // Background work is only done between the frames of a test, so these find the worker busy.
        Runtime.Frame(Time.Step);
        Poke();
        for (var i = 0; i < 10; i++)
            Runtime.Frame(Time.Step);
        Assert.Equal(_rest, Shape);

        Steps(4);
        Assert.NotEqual(_rest, Shape);
    }

    static Sprite NewPicture() =>
        new("piece", new Texture(144, 144), new Rect(0, 0, 144, 144), new Vector2(0.5f), default);

    static void Poke() => Bodies.AddForce(id: 0, force: 1_000, -Vector3.UnitZ, radius: 1.5f);

    static void Steps(int count) => Frames(count, Time.Step);
}
