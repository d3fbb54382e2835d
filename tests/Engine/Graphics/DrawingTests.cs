using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class DrawingTests : FrameTest, IDisposable
{
    static readonly Texture Sheet = new(100, 100);

    readonly TestCard _card = new();

    public DrawingTests() => Display.Card = _card;

    public void Dispose() => Display.Card = null;

    [Fact]
    public void Everything_is_drawn_by_camera_order_distance_and_place_in_the_tree()
    {
        Eye("Camera");
        var late = Eye("Late");
        (late.Order, late.Layers) = (1, Layer.Room);
        Show("RoomThing").Object.Layer = Layer.Room;
        Show("Near", z: 1);
        Show("Raised", z: 9).SortingOrder = 2;
        Show("Far", z: 5);
        Show("FirstOfTwins", z: 3);
        Show("SecondOfTwins", z: 3);
        Show("Hidden").Object.Hide();
        Assert.Equal(["Far", "FirstOfTwins", "SecondOfTwins", "Near", "RoomThing", "Raised", "RoomThing"], Order());
        Scenes.Find("SecondOfTwins")!.SiblingIndex = 0;
        late.Object.Destroy();
        Assert.Equal(["Far", "SecondOfTwins", "FirstOfTwins", "Near", "RoomThing", "Raised"], Order());
    }

    [Fact]
    public void A_canvas_carries_its_elements_and_one_within_it_leaves_the_row_only_when_told_to()
    {
        Eye("Camera");
        var (back, front) = (Sheetlike("Back", null), Sheetlike("Front", null));
        front.PlaneDistance = 50;
        Element("B", front.Object);
        var inner = Sheetlike("Inner", back.Object);
        inner.SortingOrder = 7;
        Element("A1", inner.Object);
        Element("A2", back.Object);
        var model = new SceneObject("Model", back.Object).Add<ModelRenderer>();
        Assert.Equal(["A1", "A2", "Model", "B"], Order());
        inner.OwnOrder = true;
        Assert.Equal(["A2", "Model", "B", "A1"], Order());
        back.SortingOrder = 3;
        Assert.Equal(["B", "A2", "Model", "A1"], Order());
        model.SortingOrder = 1;
        Assert.Equal(["B", "Model", "A2", "A1"], Order());
    }

    [Fact]
    public void A_large_picture_goes_to_the_card_over_several_frames_but_is_whole_when_it_is_drawn()
    {
        const int side = 1024;
        var texture = Texture.Read(EmptyPicture(side))!;
        Frame();
        Assert.InRange(_card.Rows[1], 1, side - 1);
        Eye("Camera");
        Show("Thing").Sprite = new Sprite("", texture, new Rect(0, 0, side, side), default, default);
        Frame();
        Frame();
        Assert.Equal(side, _card.Rows[1]);
    }

    [Fact]
    public void A_picture_that_has_reached_the_card_is_freed_when_nobody_holds_it()
    {
        var texture = ReadAndLetGo();
        Frame();
        Assert.Single(_card.Rows);
        GC.Collect();
        Assert.False(texture.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference ReadAndLetGo() => new(Texture.Read(EmptyPicture(1)));
    }

    [Fact]
    public void A_card_gets_no_pictures_that_were_waiting_for_an_earlier_one()
    {
        Texture.Read(EmptyPicture(1024));
        Frame();
        var next = new TestCard();
        Display.Card = next;
        Frame();
        Assert.Empty(next.Rows);
    }

    [Fact]
    public void In_a_large_window_a_picture_is_shown_by_a_copy_with_more_pixels()
    {
        Eye("Camera");
        var (picture, written) = (Show("Picture"), Show("Written"));
        picture.Sprite = picture.Sprite! with { Texture = Texture.Read(EmptyPicture(1024))! };
        written.Sprite = written.Sprite! with { Texture = new Texture(8, 8) };
        Frame();
        var own = Textures();
        Screen.Density = 1.5f;
        FramesUntil(() => Textures()[0] != own[0]);
        Assert.Equal((1536, 1536), (_card.Targets[^1].Width, _card.Targets[^1].Height));
        Assert.Equal(own[1], Textures()[1]);
        Screen.Density = 1;
        Frames(2);
        Assert.Equal(own, Textures());
        Assert.Single(_card.Removed);

        uint[] Textures() => [.. _card.Steps.Select(static shown => shown.Step.Texture)];
    }

    [Fact]
    public void A_window_that_is_made_large_twice_has_each_copy_drawn_once()
    {
        Eye("Camera");
        foreach (var name in (string[])["First", "Second", "Third"])
        {
            var picture = Show(name);
            picture.Sprite = picture.Sprite! with { Texture = Texture.Read(EmptyPicture(8))! };
        }
        foreach (var density in (float[])[1.5f, 1, 1.5f])
        {
            Screen.Density = density;
            Frame();
        }
        Frames(9);
        Assert.Distinct(_card.Targets);
    }

    [Fact]
    public void A_picture_that_no_card_could_hold_is_none()
    {
        var file = EmptyPicture(1);
        Assert.NotNull(Texture.Read(file));
        // The number of its bytes would begin anew at 0 and seem small.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(16), 1 << 15);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(20), (1 << 15) + 1);
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(29), Checksum(file.AsSpan(12, 17)));
        Assert.Null(Texture.Read(file));

        static uint Checksum(ReadOnlySpan<byte> bytes)
        {
            var sum = ~0u;
            foreach (var b in bytes)
            {
                sum ^= b;
                for (var bit = 0; bit < 8; bit++)
                    sum = sum >> 1 ^ (sum & 1) * 0xEDB88320;
            }
            return ~sum;
        }
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(25, 0.25f, 0.5f)]
    public void Points_go_to_the_screen_and_back(float yaw, float corner, float size)
    {
        var camera = Eye("Camera");
        camera.Viewport = new Rect(corner, corner, size, size);
        camera.Place.LocalAngles = new Vector3(10, yaw, 0);
        var middle = camera.ToScreen(camera.Place.ToWorldPoint(new Vector3(0, 0, 20)));
        Assert.Equal((corner + size / 2) * Screen.Width, middle.X, 0.01f);
        Assert.Equal(20, middle.Z, 0.001f);
        var edge = camera.ToScreen(camera.Place.ToWorldPoint(new Vector3(0, camera.Height / 2, 20)));
        Assert.Equal((corner + size) * Screen.Height, edge.Y, 0.01f);
        var point = new Vector3(200, 900, 33);
        Assert.Equal(0, Vector3.Distance(point, camera.ToScreen(camera.ToWorld(point))), 0.01f);
        var ray = camera.RayThrough(new Vector2(200, 900));
        Assert.Equal(0, Vector3.Cross(camera.ToWorld(point) - ray.Origin, ray.Direction).Length(), 0.01f);
    }

    [Fact]
    public void Masks_confine_to_what_all_of_them_leave_and_the_shape_follows_the_inner_one()
    {
        Eye("Camera");
        var canvas = Sheetlike("Canvas", null);
        var outer = Masking("Outer", canvas.Object, new Vector2(360, 640));
        var inner = Masking("Inner", outer.Object, new Vector2(360, 640));
        inner.Place.AnchoredPosition = new Vector2(180, 0);
        inner.Sprite = Picture(new Rect(50, 0, 50, 50));
        Element("Shown", inner.Object);
        Element("Beside", canvas.Object);
        Frame();
        Assert.Equal(2, _card.Steps.Count);
        Assert.Null(_card.Steps[1].Clip);
        var clip = _card.Steps[0].Clip!.Value;
        Assert.Equal(0, Vector2.Distance(new Vector2(0, -0.5f), new Vector2(clip.Area.X, clip.Area.Y)), 0.001f);
        Assert.Equal(0, Vector2.Distance(new Vector2(0.5f, 1), clip.Area.Size), 0.001f);
        Assert.NotEqual(0u, clip.Picture);
        // The inner mask's lower left corner shows the lower left of its sprite.
        var corner = Vector2.Transform(new Vector2(0, -0.5f), clip.ToPicture);
        Assert.Equal(0, Vector2.Distance(new Vector2(0.5f, 0), corner), 0.001f);
        // Of the 100 points that both elements are wide, the masks leave half of the one.
        var widths = _card.Steps.Select(static step => step.Extent.Width * Screen.Width / 2);
        Assert.Equal([50, 100], widths.Select(static width => MathF.Round(width)));
    }

    [Fact]
    public void A_mask_that_is_switched_off_confines_nothing()
    {
        Eye("Camera");
        var canvas = Sheetlike("Canvas", null);
        var outermost = Masking("Outermost", canvas.Object, new Vector2(720, 640));
        var outer = Masking("Outer", outermost.Object, new Vector2(360, 640));
        Element("Shown", Masking("Inner", outer.Object, new Vector2(720, 1280)).Object);
        outer.Enabled = false;
        Frame();
        var size = _card.Steps[0].Clip!.Value.Area.Size;
        Assert.Equal(0, Vector2.Distance(new Vector2(2, 1), size), 0.001f);
    }

    [Fact]
    public void Sprites_of_one_sheet_are_one_step_however_many_and_cost_no_memory()
    {
        Eye("Camera");
        for (var i = 0; i < 20_000; i++)
            Show("Same");
        Frame();
        // Two-byte indices hold 16,384 sprites.
        Assert.Equal([16_384 * 6, (20_000 - 16_384) * 6], _card.Steps.Select(s => s.Step.IndexCount));
        Show("Other").Sprite = new Sprite("", new Texture(8, 8), new Rect(0, 0, 8, 8), default, default);
        Show("Same");
        Frame();
        Assert.Equal(4, _card.Steps.Count);
        Display.Card = new SilentCard();
        Frames(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(3);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_large_opaque_picture_covers_what_was_painted_before_it()
    {
        Eye("Camera");
        var canvas = Sheetlike("Canvas", null);
        Element("Below", canvas.Object);
        var window = new SceneObject("Window", canvas.Object).Add<Image>();
        window.Place.Size = new Vector2(400, 1000);
        window.Sprite = Picture(new Rect(0, 0, 50, 50)) with
        {
            Border = new Vector4(20),
            Overhang = 10,
            SolidFrom = 15,
        };
        Element("Above", canvas.Object);
        Frame();
        var (step, area) = Assert.Single(_card.Covers);
        Assert.Equal(1, step);
        Assert.Equal(0, Vector2.Distance(new Vector2(390, 990), area.Size / 2 * Screen.Size), 0.01f);

        AssertNoCover(() => window.Color = new Color(1, 1, 1, 0.99f), () => window.Color = Color.White);
        AssertNoCover(() => window.Fill = ImageFill.Horizontal, () => window.Fill = ImageFill.None, amount: 0.9f);
        AssertNoCover(() => window.Material = new Material(), () => window.Material = null);
        AssertNoCover(
            () => window.Place.LocalAngles = new Vector3(0, 0, 3),
            () => window.Place.LocalAngles = Vector3.Zero
        );
        var group = window.Object.Add<CanvasGroup>();
        AssertNoCover(() => group.Alpha = 0.99f, () => group.Alpha = 1);
        AssertNoCover(() => window.Place.Size = new Vector2(200, 1000), () => { });

        void AssertNoCover(Action change, Action undo, float amount = 1)
        {
            Frame();
            Assert.Equal(1, Assert.Single(_card.Covers).Step);
            window.FillAmount = amount;
            change();
            Frame();
            Assert.Empty(_card.Covers);
            window.FillAmount = 1;
            undo();
        }
    }

    [Fact]
    public void What_lies_between_two_covers_is_hidden_by_the_upper_one()
    {
        var drawing = new Drawing();
        var window = new Cover(2, new Rect(-1, -1, 2, 2));
        var well = new Cover(4, new Rect(-0.5f, -0.5f, 1, 1));
        drawing.Covers.AddRange([window, well]);
        Assert.Equal([window, window, well, well, null], Enumerable.Range(0, 5).Select(drawing.CoverOf));
    }

    [Fact]
    public void Materials_colour_what_they_are_given_to()
    {
        Eye("Camera");
        var sprite = Show("Thing");
        sprite.Color = new Color(1, 1, 1, 0.5f);
        sprite.Material = new Material { Color = new Color(1, 0, 0), HueOffset = 1.25f };
        Frame();
        var step = Assert.Single(_card.Steps);
        Assert.Equal(Shading.Changed, step.Step.Shading);
        Assert.All(step.Corners, c => Assert.Equal((new Color32(128, 0, 0, 128), 64), (c.Color, c.Effect.R)));
        sprite.Material = new Material { IsGlow = true, Cutoff = 1 };
        Frame();
        Assert.Empty(_card.Steps);
        sprite.Material.Cutoff = 0.5f;
        Frame();
        Assert.All(_card.Steps[0].Corners, c => Assert.Equal(0, c.Color.A));
        // Half a turn from the top has been cut away, so only the left half is left.
        Assert.Equal(0, _card.Steps[0].Corners.Max(c => c.Position.X), 0.001f);
    }

    [Fact]
    public void A_camera_can_draw_into_a_texture_and_a_texture_goes_with_its_owner()
    {
        Eye("Camera").Layers = Layer.Default;
        var copier = Eye("Copier");
        (copier.Target, copier.Layers) = (new Texture(30, 40), Layer.Room);
        var sprite = Show("Thing");
        sprite.Sprite = new Sprite("", new Texture(8, 8), new Rect(0, 0, 8, 8), default, default);
        Frame();
        Assert.Equal([copier.Target], _card.Targets);
        Assert.Single(_card.Steps);
        var id = _card.Steps[0].Step.Texture;
        sprite.Sprite.Texture.Dispose();
        Frame();
        Assert.Empty(_card.Steps);
        Assert.Equal([id], _card.Removed);
    }

    [Fact]
    public void A_softened_camera_takes_its_turn_as_one_picture()
    {
        Eye("Back");
        var soft = Eye("Soft");
        (soft.Order, soft.Layers, soft.Smoothing) = (1, Layer.Room, 2);
        var front = Eye("Front");
        (front.Order, front.Layers) = (2, Layer.Common);
        Show("Behind");
        Show("Softened").Object.Layer = Layer.Room;
        Show("Before").Object.Layer = Layer.Common;
        Frame();
        Assert.Equal([Shading.Plain, Shading.Softened, Shading.Plain], _card.Steps.Select(s => s.Step.Shading));
        Assert.Equal((720, 1280), (_card.Targets[0].Width, _card.Targets[0].Height));
    }

    static byte[] EmptyPicture(int side)
    {
        using var empty = new SKBitmap(side, side);
        return empty.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    static string[] Order()
    {
        var names = new List<string>();
        foreach (var entry in DrawOrder.Current)
            names.Add(entry.Renderer.Object.Name);
        return [.. names];
    }

    static Camera Eye(string name)
    {
        var eye = new SceneObject(name);
        eye.Place.LocalPosition = new Vector3(0, 0, -10);
        return eye.Add<Camera>();
    }

    static SpriteRenderer Show(string name, float z = 0)
    {
        var thing = new SceneObject(name);
        thing.Place.LocalPosition = new Vector3(0, 0, z);
        var renderer = thing.Add<SpriteRenderer>();
        renderer.Sprite = Picture(new Rect(0, 0, 50, 50));
        return renderer;
    }

    static Canvas Sheetlike(string name, SceneObject? parent) => new SceneObject(name, parent).Add<Canvas>();

    static void Element(string name, SceneObject parent)
    {
        var element = new SceneObject(name, parent);
        element.Place.Size = new Vector2(100, 100);
        element.Add<Image>();
    }

    static Mask Masking(string name, SceneObject parent, Vector2 size)
    {
        var mask = new SceneObject(name, parent);
        mask.Place.Size = size;
        return mask.Add<Mask>();
    }

    static Sprite Picture(Rect region) => new("", Sheet, region, new Vector2(0.5f), default);

    /// <summary>Remembers nothing, so that all memory that is taken is the engine's.</summary>
    sealed class SilentCard : IGraphicsCard
    {
        public uint AddTexture(int width, int height) => 1;

        public void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

        public void RemoveTexture(uint texture) { }

        public void Show(Drawing drawing, Texture? target) { }
    }
}
