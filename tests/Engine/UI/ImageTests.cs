using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class ImageTests : WidgetTest
{
    static readonly Texture Texture = new(64, 64);

    /// <summary>A quarter of the texture with borders of 8 pixels.</summary>
    static readonly Sprite Framed = new("framed", Texture, new Rect(0, 32, 32, 32), new Vector2(0.5f), new Vector4(8));

    static readonly Sprite Plain = Framed with { Border = default };

    [Fact]
    public void Borders_keep_their_size_while_the_middle_stretches()
    {
        var image = Picture(100, 50, Framed);
        Assert.Equal(9 * 4, image.Mesh.Vertices.Count);
        var inner = image.Mesh.Vertices.Where(v => v.UV0 == new Vector2(8, 40) / 64).ToArray();
        Assert.NotEmpty(inner);
        Assert.All(inner, v => Assert.Equal(new Vector3(-42, -17, 0), v.Position));
    }

    [Fact]
    public void Borders_share_a_rectangle_that_is_too_small_for_them()
    {
        var mesh = Picture(10, 50, Framed).Mesh;
        Assert.Equal((-5, 5), (mesh.Vertices.Min(v => v.Position.X), mesh.Vertices.Max(v => v.Position.X)));
        Assert.Equal(2 * 3 * 4, mesh.Vertices.Count);
    }

    [Fact]
    public void A_pattern_between_borders_repeats_in_whole_tiles_and_a_shadow_lies_outside()
    {
        // With the overhang it is 66 wide: two borders, and 50 for three tiles of 16.
        var vertices = Picture(58, 24, Framed with { Repeats = true, Overhang = 4 }).Mesh.Vertices;
        var edges = vertices.Select(v => MathF.Round(v.Position.X)).Distinct().Order();
        Assert.Equal([-33, -25, -8, 8, 25, 33], edges);
        Assert.Equal([0, 8, 24, 32], vertices.Select(v => v.UV0.X * 64).Distinct().Order());
    }

    [Fact]
    public void A_tiled_image_repeats_its_sprite_and_cuts_the_last()
    {
        var image = Picture(80, 32, Plain);
        image.Tiled = true;
        var lefts = image.Mesh.Vertices.Where((_, i) => i % 4 == 0).Select(v => v.Position.X);
        Assert.Equal([-40, -8, 24], lefts);
        Assert.Equal(40, image.Mesh.Vertices.Max(v => v.Position.X));
        Assert.Equal(16 / 64f, image.Mesh.Vertices[^1].UV0.X, 0.01f);
    }

    [Theory]
    [InlineData(ImageFill.Horizontal, 0, -50, -20, -50, 50)]
    [InlineData(ImageFill.Horizontal, 1, 20, 50, -50, 50)]
    [InlineData(ImageFill.Vertical, 0, -50, 50, -50, -20)]
    [InlineData(ImageFill.Vertical, 1, -50, 50, 20, 50)]
    public void A_filled_image_shows_its_share_from_one_side(
        ImageFill fill,
        int origin,
        float left,
        float right,
        float bottom,
        float top
    )
    {
        var image = Picture(100, 100, Plain);
        (image.Fill, image.FillOrigin, image.FillAmount) = (fill, origin, 0.3f);
        var places = image.Mesh.Vertices.ConvertAll(v => v.Position);
        Assert.Equal(left, places.Min(p => p.X), 0.01f);
        Assert.Equal(right, places.Max(p => p.X), 0.01f);
        Assert.Equal(bottom, places.Min(p => p.Y), 0.01f);
        Assert.Equal(top, places.Max(p => p.Y), 0.01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    [InlineData(0.9f)]
    [InlineData(1)]
    public void A_round_filling_grows_from_the_top_with_the_clock(float amount)
    {
        var image = Picture(100, 100, Plain);
        (image.Fill, image.FillOrigin, image.FillAmount) = (ImageFill.Round, 2, amount);
        var mesh = image.Mesh;
        for (var turn = 0.05f; turn < 1; turn += 0.1f)
        {
            var (x, y) = MathF.SinCos(turn * MathF.Tau);
            Assert.Equal(turn < amount, Covers(mesh, new Vector2(x, y) * 20));
        }
    }

    [Fact]
    public void The_native_size_is_the_sprites_and_a_mesh_effect_sees_every_new_mesh()
    {
        var image = Picture(100, 100, Plain);
        var effect = image.Object.Add<Shift>();
        image.MarkVerticesDirty();
        Assert.Equal(-50 + 7, image.Mesh.Vertices[0].Position.X);
        image.SetNativeSize();
        Assert.Equal(new Vector2(32), image.Place.Size);
        Assert.Equal(-16 + 7, image.Mesh.Vertices[0].Position.X);
        Assert.Equal(-16 + 7, image.Mesh.Vertices[0].Position.X);
        Assert.Equal(2, effect.Calls);
    }

    Image Picture(float width, float height, Sprite sprite)
    {
        var image = Show($"Picture size={width},{height}\n  + Image").Find("Picture")!.Get<Image>()!;
        image.Sprite = sprite;
        return image;
    }

    static bool Covers(MeshData mesh, Vector2 point)
    {
        for (var i = 0; i < mesh.Indices.Count; i += 3)
        {
            var sides = Enumerable.Range(0, 3).Select(k => Side(At(i + k), At(i + (k + 1) % 3), point)).ToArray();
            if (sides.All(s => s <= 0) || sides.All(s => s >= 0))
                return true;
        }
        return false;

        Vector2 At(int index) => mesh.Vertices[mesh.Indices[index]].Position.AsVector2();
    }

    static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);

    public sealed class Shift : Component, IMeshEffect
    {
        public int Calls { get; private set; }

        public void ModifyMesh(MeshData mesh)
        {
            Calls++;
            for (var i = 0; i < mesh.Vertices.Count; i++)
                mesh.Vertices[i] = mesh.Vertices[i] with { Position = mesh.Vertices[i].Position + Vector3.UnitX * 7 };
        }
    }
}
