using System.Numerics;

namespace Engine;

public sealed partial class Painter
{
    /// <summary>
    /// Each model has its own slice of the card's depth, nearer than the last one's, so that models never cut into each
    /// other and the depth need not be cleared between them.
    /// </summary>
    const float SliceOfDepth = 2f / 512;

    /// <summary>How wide the line around a part is.</summary>
    const float LineWidth = 0.017f;

    int _solids;

    /// <summary>Paints the parts of one model: first the lines around them, then their surfaces.</summary>
    internal void Draw(List<ModelPart> parts, Color tint, Material? material)
    {
        var (near, far) = (float.MaxValue, float.MinValue);
        foreach (var part in parts)
        {
            if (!part.IsWorking || part.Mesh is not { } mesh)
                continue;
            var distance = Vector3.Transform(part.Place.Position, _toView).Z;
            var reach = mesh.Reach * MaxOf(part.Place.WorldScale);
            (near, far) = (MathF.Min(near, distance - reach), MathF.Max(far, distance + reach));
        }
        if (near >= far)
            return;
        var slice = new Vector2(near, SliceOfDepth / (far - near));
        slice.X -= (1 - ++_solids * SliceOfDepth) / slice.Y;
        foreach (var part in parts)
        {
            if (part.IsWorking && part.Mesh is { } mesh)
                Add(part, mesh, slice, new Look(tint, material ?? part.Material));
        }
    }

    /// <summary>The slice holds the distance that has depth 0, and the depth that a unit of distance takes.</summary>
    void Add(ModelPart part, ModelMesh mesh, Vector2 slice, in Look look)
    {
        var (vertices, indices) = (mesh.Vertices, mesh.Indices);
        var hasLine = vertices[0].Ink.A > 0;
        var toWorld = part.Place.ToWorld;
        var page = _drawing.PageFor(vertices.Length * 2, indices.Length * 2);
        Continue(Display.IdOf(part.Material?.Texture), Shading.Solid);
        var isMirrored = (toWorld * _toView).GetDeterminant() < 0;
        if (hasLine)
        {
            AddCorners(page, vertices, toWorld * _toClip, slice, look, LineWidth);
            AddTriangles(page, vertices.Length, indices, !isMirrored);
        }
        var first = page.VertexCount;
        AddCorners(page, vertices, toWorld * _toClip, slice, look, 0);
        Light(page.Vertices.AsSpan(first, vertices.Length), vertices, toWorld * _toView, part);
        AddTriangles(page, vertices.Length, indices, isMirrored);
    }

    static void AddCorners(
        VertexPage page,
        ModelVertex[] vertices,
        in Matrix4x4 toClip,
        Vector2 slice,
        in Look look,
        float growth
    )
    {
        var corners = page.Vertices.AsSpan(page.VertexCount, vertices.Length);
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            ref var to = ref corners[i];
            to.Position = Vector4.Transform(from.Position + from.Normal * growth, toClip);
            to.Position.Z = (to.Position.Z - slice.X) * slice.Y;
            look.Colour(growth > 0 ? from.Ink : from.Color, ref to);
            to.Effect = to.Effect with { G = 0 };
        }
        page.VertexCount += vertices.Length;
    }

    /// <summary>Tells the card how each corner lies to the viewer. Pictures on the surface keep their colours.</summary>
    static void Light(Span<CardVertex> corners, ModelVertex[] vertices, in Matrix4x4 toView, ModelPart part)
    {
        var hasPicture = part.Material?.Texture is not null;
        var offset = part.PictureOffset;
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            ref var to = ref corners[i];
            to.UV = from.UV + offset;
            if (hasPicture)
                continue;
            var normal = Vector3.Normalize(Vector3.TransformNormal(from.Normal, toView)) * 127;
            var shine = (byte)(from.IsShiny ? 255 : 0);
            to.Effect = new Color32(to.Effect.R, shine, (byte)(128.5f + normal.X), (byte)(128.5f + normal.Y));
        }
    }

    /// <summary>Adds the triangles that show one side: the outer one, or the inner one, of which a line remains.</summary>
    void AddTriangles(VertexPage page, int vertexCount, ushort[] indices, bool inner)
    {
        var first = page.VertexCount - vertexCount;
        var corners = page.Vertices.AsSpan(first, vertexCount);
        var triangles = page.Indices.AsSpan(page.IndexCount);
        var count = 0;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            if (TurnsLeft(corners[a].Position, corners[b].Position, corners[c].Position) != inner)
                continue;
            triangles[count] = (ushort)(first + a);
            triangles[count + 1] = (ushort)(first + b);
            triangles[count + 2] = (ushort)(first + c);
            count += 3;
        }
        page.IndexCount += count;
        _step.IndexCount += count;
    }

    /// <summary>Whether three corners run against the clock on the screen.</summary>
    static bool TurnsLeft(Vector4 a, Vector4 b, Vector4 c) =>
        a.X * (b.Y * c.W - c.Y * b.W) - a.Y * (b.X * c.W - c.X * b.W) + a.W * (b.X * c.Y - c.X * b.Y) > 0;

    static float MaxOf(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        return MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
    }
}
