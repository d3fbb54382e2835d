using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What renderers paint with. It gathers triangles in the order in which they come.</summary>
public sealed partial class Painter
{
    const int OutlineCopies = 10;

    /// <summary>The smallest area that is worth leaving out: a quarter of the view, which is 2 wide and 2 high.</summary>
    const float MinCover = 1;

    readonly Drawing _drawing = new();
    readonly ClipFinder _clips;
    readonly MeshData _scratch = new();
    Matrix4x4 _toClip;
    Matrix4x4 _toView;
    Matrix4x4 _projection;
    int _clip = -1;
    DrawStep _step;
    Texture? _lastTexture;
    uint _lastId;

    internal Painter() => _clips = new ClipFinder(_drawing);

    internal Drawing Drawing
    {
        get
        {
            EndStep();
            return _drawing;
        }
    }

    /// <summary>
    /// Paints a flat mesh. Without a texture it is plain colour. The tint multiplies the mesh's own colours.
    /// </summary>
    public void Draw(MeshData mesh, in Matrix4x4 toWorld, Texture? texture, Color tint, Material? material = null)
    {
        if (mesh.Indices.Count == 0)
            return;
        texture = material?.Texture ?? texture;
        if (texture is { IsDisposed: true })
            return;
        var look = new Look(tint, material);
        var toClip = toWorld * _toClip;
        var id = Display.IdOf(texture);
        if (material is { OutlineDepth: > 0, OutlineColor.A: > 0 })
            DrawOutline(mesh, toWorld, id, material);
        Add(mesh, toClip, id, look, look.HasEffects ? Shading.Changed : Shading.Plain);
    }

    /// <summary>Paints a sprite at its size in the world, hung up by its pivot.</summary>
    public void Draw(Sprite sprite, in Matrix4x4 toWorld, Color tint, Material? material = null)
    {
        if (material is null)
        {
            DrawQuad(sprite, toWorld, Shading.Plain, tint.Multiplied, effect: default);
            return;
        }
        _scratch.Clear();
        if (material.Cutoff > 0)
            RoundMesh.Build(
                _scratch,
                sprite.Area,
                sprite.Fractions,
                Color.White,
                1 - material.Cutoff,
                2,
                clockwise: false
            );
        else
            _scratch.AddQuad(sprite.Area, sprite.Fractions, Color.White);
        Draw(_scratch, toWorld, sprite.Texture, tint, material);
    }

    /// <summary>Tells that the picture that was painted last is opaque in a rectangle.</summary>
    internal void Cover(Rect area, in Matrix4x4 toWorld)
    {
        var toClip = toWorld * _toClip;
        var (corner, other) = (ToView(area.X, area.Y), ToView(area.Right, area.Top));
        var (least, most) = (Vector2.Min(corner, other), Vector2.Max(corner, other));
        var cover = new Cover(_drawing.Steps.Count, new Rect(least.X, least.Y, most.X - least.X, most.Y - least.Y));
        var isUpright = toClip is { M12: 0, M21: 0 };
        if (isUpright && _clip < 0 && cover.Size >= MinCover)
            _drawing.Covers.Add(cover);

        Vector2 ToView(float x, float y) =>
            Vector2.Clamp(Vector2.Transform(new Vector2(x, y), toClip), -Vector2.One, Vector2.One);
    }

    internal void Begin()
    {
        _drawing.Clear();
        _clips.Clear();
        (_step, _lastTexture) = (default, null);
    }

    internal void Look(Camera camera)
    {
        (_toView, _projection) = (camera.FromWorld, camera.Projection);
        _toClip = _toView * _projection;
        _clip = _clips.Of(camera, null);
        // An opaque background of the first camera becomes the clear colour, which saves drawing a full-screen quad.
        if (camera.Background.A >= 1 && _clip < 0 && _step.IndexCount == 0 && _drawing.Steps.Count == 0)
            _drawing.Ground = camera.Background;
        else if (camera.Background.A > 0)
            Fill(camera);
    }

    /// <summary>Lays a picture of the whole screen over all that was painted, with softer edges.</summary>
    internal void Soften(Texture picture, int smoothing)
    {
        _clip = -1;
        _scratch.Clear();
        _scratch.AddQuad(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Color.White);
        var look = new Look(Color.White, null) { Effect = new Color32((byte)smoothing, 0, 0, 0) };
        Add(_scratch, Matrix4x4.Identity, Display.IdOf(picture), look, Shading.Softened);
    }

    /// <summary>Draws a part of a picture that fills the view, which has more pixels, and leaves the rest as it is.</summary>
    internal void Enlarge(Texture picture, Rect part)
    {
        _drawing.IsPatch = true;
        _drawing.Clips.Add(new Clip(part, 0, default));
        _clip = 0;
        _scratch.Clear();
        _scratch.AddQuad(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Color.White);
        Add(_scratch, Matrix4x4.Identity, picture.IdOn(Display.Card!), new Look(Color.White, null), Shading.Enlarged);
    }

    internal void Paint(Camera camera, Renderer renderer)
    {
        _clip = _clips.Of(camera, renderer.Mask);
        renderer.Paint(this);
    }

    /// <summary>The fast path for plain sprites, which are drawn most often.</summary>
    void DrawQuad(Sprite sprite, in Matrix4x4 toWorld, Shading shading, Color32 color, Color32 effect)
    {
        if (sprite.Texture.IsDisposed)
            return;
        var page = _drawing.Flat.PageFor(4, 6);
        Continue(IdOf(sprite.Texture), shading, _drawing.Flat.Count - 1, page.IndexCount);
        var (area, texture) = (sprite.Area, sprite.Fractions);
        var across = OnCard(Vector4.Transform(toWorld.X * area.Width, _toClip));
        var up = OnCard(Vector4.Transform(toWorld.Y * area.Height, _toClip));
        var corner = OnCard(Vector4.Transform(toWorld.W + toWorld.X * area.X + toWorld.Y * area.Y, _toClip));
        var corners = page.Vertices.AsSpan(page.VertexCount, 4);
        corners[0] = new CardVertex(corner, texture.Corner, color, effect);
        corners[1] = new CardVertex(corner + up, new Vector2(texture.X, texture.Top), color, effect);
        corners[2] = new CardVertex(corner + up + across, texture.Corner + texture.Size, color, effect);
        corners[3] = new CardVertex(corner + across, new Vector2(texture.Right, texture.Y), color, effect);
        JoinCorners(page, clockwise: Vector2.Cross(up, across) <= 0);
    }

    /// <summary>The card's id of a texture. It is looked up once for many things in a row that show the same.</summary>
    uint IdOf(Texture texture)
    {
        if (texture != _lastTexture)
            (_lastTexture, _lastId) = (texture, Display.IdOf(texture));
        return _lastId;
    }

    /// <summary>Leaves out the depth, which the card doesn't need.</summary>
    static Vector2 OnCard(Vector4 clip) => clip.AsVector2();

    void Fill(Camera camera)
    {
        var view = camera.Viewport;
        _scratch.Clear();
        _scratch.AddQuad(
            new Rect(view.X * 2 - 1, view.Y * 2 - 1, view.Width * 2, view.Height * 2),
            new Rect(0, 0, 1, 1),
            Color.White
        );
        Add(_scratch, Matrix4x4.Identity, 0, new Look(camera.Background, null), Shading.Plain);
    }

    /// <summary>The line round a shape is the plain shape itself, shifted to all sides.</summary>
    void DrawOutline(MeshData mesh, in Matrix4x4 toWorld, uint texture, Material material)
    {
        var look = new Look(material.OutlineColor, material) { Effect = new Color32(0, 255, 0, 0) };
        for (var i = 0; i < OutlineCopies; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / OutlineCopies);
            var shift = new Vector3(cos, sin, 0) * material.OutlineDepth * Material.UnitsPerDepth;
            Add(mesh, toWorld * Matrix4x4.CreateTranslation(shift) * _toClip, texture, look, Shading.Changed);
        }
    }

    void Add(MeshData mesh, in Matrix4x4 toClip, uint texture, in Look look, Shading shading)
    {
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        var indices = CollectionsMarshal.AsSpan(mesh.Indices);
        var page = _drawing.Flat.PageFor(vertices.Length, indices.Length);
        Continue(texture, shading, _drawing.Flat.Count - 1, page.IndexCount);
        var first = page.VertexCount;
        var corners = page.Vertices.AsSpan(first, vertices.Length);
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            ref var to = ref corners[i];
            to.Position = OnCard(Vector4.Transform(from.Position, toClip));
            to.UV = from.UV0 + look.Offset;
            look.Colour(from.Color, ref to);
        }
        AddTriangles(page, first, indices);
        page.VertexCount += vertices.Length;
    }

    /// <summary>Adds triangles so that their corners run against the clock, which the card draws twice as fast.</summary>
    void AddTriangles(VertexPage<CardVertex> page, int first, ReadOnlySpan<int> indices)
    {
        var corners = page.Vertices;
        var triangles = page.Indices.AsSpan(page.IndexCount, indices.Length);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (first + indices[i], first + indices[i + 1], first + indices[i + 2]);
            var isLeft = TurnsLeft(corners[a].Position, corners[b].Position, corners[c].Position);
            triangles[i] = (ushort)a;
            triangles[i + 1] = (ushort)(isLeft ? b : c);
            triangles[i + 2] = (ushort)(isLeft ? c : b);
        }
        page.IndexCount += indices.Length;
        _step.IndexCount += indices.Length;
    }

    /// <summary>Adds the two triangles between a page's next four corners, in the same direction.</summary>
    void JoinCorners<T>(VertexPage<T> page, bool clockwise)
        where T : unmanaged
    {
        var triangles = page.Indices.AsSpan(page.IndexCount, 6);
        var first = page.VertexCount;
        var (next, last) = clockwise ? (first + 3, first + 1) : (first + 1, first + 3);
        triangles[0] = triangles[5] = (ushort)first;
        triangles[1] = (ushort)next;
        triangles[2] = triangles[3] = (ushort)(first + 2);
        triangles[4] = (ushort)last;
        page.VertexCount += 4;
        page.IndexCount += triangles.Length;
        _step.IndexCount += triangles.Length;
    }

    static bool TurnsLeft(Vector2 a, Vector2 b, Vector2 c) => Vector2.Cross(b - a, c - a) > 0;

    /// <summary>Continues the current batch if the next triangles can be drawn with it, or starts a new one.</summary>
    void Continue(uint texture, Shading shading, int page, int firstIndex)
    {
        var fits = _step.Texture == texture && _step.Clip == _clip && _step.Page == page && _step.IndexCount > 0;
        if (fits && _step.Shading == shading)
            return;
        // Plain triangles can also be drawn by the shader for changed colours, so the two share a batch.
        if (fits && _step.Shading <= Shading.Changed && shading <= Shading.Changed)
        {
            _step.Shading = Shading.Changed;
            return;
        }
        EndStep();
        _step = new DrawStep
        {
            Page = page,
            FirstIndex = firstIndex,
            Texture = texture,
            Clip = _clip,
            Shading = shading,
        };
    }

    void EndStep()
    {
        if (_step.IndexCount > 0)
            _drawing.Steps.Add(_step);
        _step = default;
    }
}
