using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The graphics card behind the open window. All calls come from the thread that opened it.</summary>
sealed unsafe class RaylibCard : IGraphicsCard
{
    /// <summary>
    /// The screen's viewport is this much wider and higher than the view, and the scissors cut it. A software renderer is slow
    /// to clip what reaches beyond a viewport, and then draws all else of the step as slowly.
    /// </summary>
    const int ViewportGrowth = 3;

    /// <summary>Pictures are drawn head down, since their rows begin at the top, and nothing reaches beyond them.</summary>
    static readonly Vector2 PictureShare = new(1, -1);

    readonly Dictionary<(Shading, bool), CardShader> _shaders = [];
    readonly PageBuffers<CardVertex> _flat = new([2, 2, -4, -4]);
    readonly PageBuffers<SolidVertex> _solid = new([2, 3, 3, 4, 2, 4, 4, 4, -4, -4, -4]);
    readonly Dictionary<uint, PictureBuffer> _targets = [];
    readonly uint _white = Rlgl.GetTextureIdDefault();

    /// <summary>Raylib remembers the blend mode of an earlier window, and would skip setting the same one for this.</summary>
    public RaylibCard() => Rlgl.SetBlendMode(BlendMode.Alpha);

    /// <summary>The part of the window that shows the game, in pixels from the bottom left.</summary>
    public Rect Frame { get; set; }

    public uint AddTexture(int width, int height)
    {
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, MagFilter, Linear);
        Rlgl.TextureParameters(texture, MinFilter, Linear);
        Rlgl.TextureParameters(texture, WrapX, Clamp);
        Rlgl.TextureParameters(texture, WrapY, Clamp);
        return texture;
    }

    public void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* start = pixels)
            Rlgl.UpdateTexture(texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, start);
    }

    public void RemoveTexture(uint texture)
    {
        if (_targets.Remove(texture, out var target))
            target.Unload();
        Rlgl.UnloadTexture(texture);
    }

    public void Show(Drawing drawing, Texture? target)
    {
        var area = Begin(target, drawing);
        var (firstFlat, firstSolid) = (_flat.Fill(drawing.Flat), _solid.Fill(drawing.Solid));
        var toPixels = ToPixels(area, target is not null);
        Span<Rect> parts = stackalloc Rect[Cover.MaxParts];
        CardShader? last = null;
        Rlgl.EnableScissorTest();
        for (var number = 0; number < drawing.Steps.Count; number++)
        {
            var step = drawing.Steps[number];
            var clip = step.Clip < 0 ? default : drawing.Clips[step.Clip];
            var shader = ShaderFor(step.Shading, clip.Picture != 0);
            if (shader != last)
                shader.Use(target is null ? new Vector2(1f / ViewportGrowth) : PictureShare);
            last = shader;
            if (clip.Picture != 0)
                SetMask(shader, clip, toPixels);
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(step.Texture == 0 ? _white : step.Texture);
            var count = FindSeen(drawing, number, toPixels, parts);
            foreach (var part in parts[..count])
            {
                Rlgl.Scissor((int)part.X, (int)part.Y, (int)part.Width, (int)part.Height);
                if (step.Shading < Shading.Skin)
                    _flat[firstFlat + step.Page].Draw(step.FirstIndex, step.IndexCount);
                else
                    _solid[firstSolid + step.Page].Draw(step.FirstIndex, step.IndexCount);
            }
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        if (target is not null)
            Rlgl.DisableFramebuffer();
        else
            EndFrame();
    }

    /// <summary>Shaders are made when they are first needed, so that the first frame needn't wait for all.</summary>
    CardShader ShaderFor(Shading shading, bool isMasked)
    {
        if (isMasked && shading == Shading.Plain)
            shading = Shading.Changed;
        if (!_shaders.TryGetValue((shading, isMasked), out var shader))
            _shaders[(shading, isMasked)] = shader = new CardShader(shading, isMasked);
        return shader;
    }

    /// <summary>The screen is what is drawn last.</summary>
    void EndFrame()
    {
        _flat.EndFrame();
        _solid.EndFrame();
    }

    /// <summary>Clears what is drawn to, and gives back its part that is filled.</summary>
    Rect Begin(Texture? target, Drawing drawing)
    {
        var area = Frame;
        if (target is not null)
        {
            area = new Rect(0, 0, target.Width, target.Height);
            BufferOf(target).Use();
        }
        Rlgl.DisableScissorTest();
        if (target is null && area.Size != new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()))
        {
            Rlgl.ClearColor(Bars.R, Bars.G, Bars.B, 255);
            Rlgl.ClearScreenBuffers();
            Rlgl.EnableScissorTest();
            Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        }
        var ground = drawing.Ground;
        Rlgl.ClearColor(ground.R, ground.G, ground.B, target is null ? (byte)255 : ground.A);
        if (drawing.IsPatch)
            Rlgl.DisableColorBlend();
        else
        {
            Rlgl.ClearScreenBuffers();
            Rlgl.EnableColorBlend();
        }
        SetViewport(area, target is null ? ViewportGrowth : 1);
        // Nothing has a back, but cards are faster when they know that they won't see any. Upside down, fronts are backs.
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(target is null ? Back : Front);
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        return area;
    }

    /// <summary>Has the view fill an area, in the middle of a viewport that is so many times as wide and high.</summary>
    static void SetViewport(Rect area, int growth)
    {
        var (width, height) = ((int)area.Width, (int)area.Height);
        var margin = growth / 2;
        Rlgl.Viewport((int)area.X - width * margin, (int)area.Y - height * margin, width * growth, height * growth);
    }

    PictureBuffer BufferOf(Texture target)
    {
        var texture = target.IdOn(this);
        if (!_targets.TryGetValue(texture, out var buffer))
            _targets[texture] = buffer = new PictureBuffer(texture);
        return buffer;
    }

    /// <summary>The way from the view, -1 to 1, to pixels. Pictures stand on their heads.</summary>
    static Matrix3x2 ToPixels(Rect area, bool intoPicture) =>
        Matrix3x2.CreateScale(area.Width / 2, (intoPicture ? -area.Height : area.Height) / 2)
        * Matrix3x2.CreateTranslation(area.Center);

    /// <summary>The pixels that a part of the view covers for the most part.</summary>
    static Rect PixelsOf(Rect view, Matrix3x2 toPixels)
    {
        var a = Vector2.Transform(new Vector2(view.X, view.Y), toPixels);
        var b = Vector2.Transform(new Vector2(view.Right, view.Top), toPixels);
        var (corner, other) = (Vector2.Round(Vector2.Min(a, b)), Vector2.Round(Vector2.Max(a, b)));
        return new Rect(corner.X, corner.Y, other.X - corner.X, other.Y - corner.Y);
    }

    /// <summary>Finds the rectangles of pixels in which a step can be seen, and gives their number.</summary>
    static int FindSeen(Drawing drawing, int number, Matrix3x2 toPixels, Span<Rect> parts)
    {
        var step = drawing.Steps[number];
        if (drawing.CoverOf(number) is { } cover)
            return Cover.CutOut(PixelsOf(cover.Area, toPixels), PixelsOf(drawing.ExtentOf(step), toPixels), parts);
        parts[0] = PixelsOf(drawing.LimitsOf(step), toPixels);
        return 1;
    }

    static void SetMask(CardShader shader, in Clip clip, Matrix3x2 toPixels)
    {
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(clip.Picture);
        Matrix3x2.Invert(toPixels, out var fromPixels);
        shader.SetMask(fromPixels * clip.ToPicture);
    }

    // The numbers by which the card's interface knows these things.
    const int Front = 0;
    const int Back = 1;
    const int MagFilter = 0x2800;
    const int MinFilter = 0x2801;
    const int WrapX = 0x2802;
    const int WrapY = 0x2803;
    const int Linear = 0x2601;
    const int Clamp = 0x812F;

    /// <summary>What fills a window of another form beside the picture.</summary>
    static readonly Color32 Bars = new(0x8c, 0x3a, 0x78);
}
