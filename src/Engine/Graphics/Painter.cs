using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What renderers paint with. It gathers triangles in the order in which they come.</summary>
public sealed partial class Painter
{
    const int OutlineCopies = 10;

    readonly Drawing _drawing = new();
    readonly ClipFinder _clips;
    readonly MeshData _scratch = new();
    Matrix4x4 _toClip;
    Matrix4x4 _toView;
    Matrix4x4 _projection;
    int _clip = -1;
    DrawStep _step;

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
        Add(mesh, toClip, id, look);
    }

    /// <summary>Paints a sprite at its size in the world, hung up by its pivot.</summary>
    public void Draw(Sprite sprite, in Matrix4x4 toWorld, Color tint, Material? material = null)
    {
        var area = sprite.Area;
        _scratch.Clear();
        if (material is { Cutoff: > 0 })
            RoundMesh.Build(_scratch, area, sprite.Fractions, Color.White, 1 - material.Cutoff, 2, clockwise: false);
        else
            _scratch.AddQuad(area, sprite.Fractions, Color.White);
        Draw(_scratch, toWorld, sprite.Texture, tint, material);
    }

    internal void Begin()
    {
        _drawing.Clear();
        _clips.Clear();
        _step = default;
    }

    internal void Look(Camera camera)
    {
        (_toView, _projection) = (camera.FromWorld, camera.Projection);
        _toClip = _toView * _projection;
        _clip = _clips.Of(camera, null);
        if (camera.Background.A > 0)
            Fill(camera);
    }

    internal void Paint(Camera camera, Renderer renderer)
    {
        _clip = _clips.Of(camera, renderer.Mask);
        renderer.Paint(this);
    }

    void Fill(Camera camera)
    {
        var view = camera.Viewport;
        _scratch.Clear();
        _scratch.AddQuad(
            new Rect(view.X * 2 - 1, view.Y * 2 - 1, view.Width * 2, view.Height * 2),
            new Rect(0, 0, 1, 1),
            Color.White
        );
        var flat = Matrix4x4.Identity;
        (flat.M33, flat.M34, flat.M44) = (0, 0, 1);
        Add(_scratch, flat, Display.IdOf(null), new Look(camera.Background, null));
    }

    /// <summary>The line round a shape is the plain shape itself, shifted to all sides.</summary>
    void DrawOutline(MeshData mesh, in Matrix4x4 toWorld, uint texture, Material material)
    {
        var look = new Look(material.OutlineColor, material) { Effect = new Color32(0, 255, 0, 0) };
        for (var i = 0; i < OutlineCopies; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / OutlineCopies);
            var shift = new Vector3(cos, sin, 0) * material.OutlineDepth * Material.UnitsPerDepth;
            Add(mesh, toWorld * Matrix4x4.CreateTranslation(shift) * _toClip, texture, look);
        }
    }

    void Add(MeshData mesh, in Matrix4x4 toClip, uint texture, in Look look)
    {
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        var indices = CollectionsMarshal.AsSpan(mesh.Indices);
        var page = _drawing.Flat.PageFor(vertices.Length, indices.Length);
        var shading = look.HasEffects ? Shading.Changed : Shading.Plain;
        Continue(texture, shading, _drawing.Flat.Count - 1, page.IndexCount);
        var first = page.VertexCount;
        var corners = page.Vertices.AsSpan(first, vertices.Length);
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            ref var to = ref corners[i];
            var at = Vector4.Transform(from.Position, toClip);
            to.Position = at;
            to.UV = from.UV0 + look.Offset;
            look.Colour(from.Color, ref to);
        }
        var triangles = page.Indices.AsSpan(page.IndexCount, indices.Length);
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = (ushort)(first + indices[i]);
        page.VertexCount += vertices.Length;
        page.IndexCount += indices.Length;
        _step.IndexCount += indices.Length;
    }

    /// <summary>Goes on with the open step if the card can draw the next triangles along with it.</summary>
    void Continue(uint texture, Shading shading, int page, int firstIndex)
    {
        var fits = _step.Texture == texture && _step.Clip == _clip && _step.Page == page;
        if (fits && _step.IndexCount > 0 && _step.Shading == Shading.Solid == (shading == Shading.Solid))
        {
            _step.Shading = (Shading)Math.Max((int)_step.Shading, (int)shading);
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
