using System.Numerics;
using Engine.Characters;

namespace Engine;

/// <summary>Makes the surfaces of a character's parts, markings and face.</summary>
sealed class Sculptor(CharacterShape shape)
{
    /// <summary>Markings and faces lie this far above the skin.</summary>
    const float Lift = 0.004f;

    readonly List<ModelVertex> _vertices = [];
    readonly List<ushort> _indices = [];

    /// <summary>All parts and markings that move with a bone.</summary>
    public static ModelMesh Body(CharacterShape shape, string bone) =>
        new(() =>
        {
            var sculptor = new Sculptor(shape);
            foreach (var part in shape.Parts.Where(part => part.Bone == bone))
                sculptor.Add(part);
            return ([.. sculptor._vertices], [.. sculptor._indices]);
        });

    /// <summary>The face, with the first picture of its sheet on it.</summary>
    public static ModelMesh Face(CharacterShape shape) =>
        new(() =>
        {
            var sculptor = new Sculptor(shape);
            sculptor.AddFace();
            return ([.. sculptor._vertices], [.. sculptor._indices]);
        });

    void Add(ShapePart part)
    {
        if (part.IsMarking)
            AddMarking(part, Under(part));
        else
            AddSkin(part);
    }

    /// <summary>What a marking lies on: the last part before it on the same bone, or else the part with the face.</summary>
    ShapePart Under(ShapePart marking) =>
        shape
            .Parts.TakeWhile(part => part != marking)
            .LastOrDefault(part => !part.IsMarking && part.Bone == marking.Bone) ?? shape.Parts[shape.Face.Part];

    void AddSkin(ShapePart part)
    {
        var size = MathF.Max(part.Size.X, part.Size.Y);
        var (rings, sides) = size > 0.2f ? (18, 32) : (10, 18);
        var surface = new PartSurface(part);
        var isMain = part == shape.Parts[shape.Face.Part];
        var color = ColorOf(part.Colour);
        var ink = Color.Mix(ColorOf(shape.Ink), Inked(color), 0.5f);
        AddGrid(rings, sides, (row, column) =>
        {
            var point = part.PointAt(2 * row - 1, column);
            return new ModelVertex(point, surface.NormalAt(point)) { Color = color, Ink = ink, IsShiny = isMain };
        });
    }

    /// <summary>A marking is an oval, seen from the front and laid on the skin. What would hang over stops at the edge.</summary>
    void AddMarking(ShapePart marking, ShapePart skin)
    {
        var surface = new PartSurface(skin);
        var color = ColorOf(marking.Colour);
        var (sin, cos) = MathF.SinCos(marking.Turn.Z * Angles.Degree);
        AddGrid(5, 28, (row, column) =>
        {
            // The narrowing of a marking shows in its outline, as on a part.
            var (up, aside) = MathF.SinCos(column * MathF.Tau);
            var oval = new Vector2(aside * (1 - marking.Taper * (up + 1) / 2), up) * row;
            oval *= new Vector2(marking.Size.X, marking.Size.Y);
            var turned = new Vector2(oval.X * cos - oval.Y * sin, oval.X * sin + oval.Y * cos);
            var point = surface.FrontNear(turned + new Vector2(marking.Place.X, marking.Place.Y));
            var normal = surface.NormalAt(point);
            return new ModelVertex(point + normal * Lift, normal) { Color = color };
        });
    }

    void AddFace()
    {
        var face = shape.Face;
        var surface = new PartSurface(shape.Parts[face.Part]);
        AddGrid(12, 16, (row, column) =>
        {
            var share = new Vector2(column, row);
            var point = surface.FrontNear(face.Place + (share - new Vector2(0.5f)) * face.Size);
            // A corner that had to give way takes its part of the picture from where it is now.
            share = (new Vector2(point.X, point.Y) - face.Place) / face.Size + new Vector2(0.5f);
            var normal = surface.NormalAt(point);
            var picture = new Vector2(share.X / 4, 0.5f + share.Y / 2);
            return new ModelVertex(point + normal * Lift * 2, normal) { Color = Color.White, UV = picture };
        });
    }

    /// <summary>Adds a net of so many meshes. The corners are told their row and column as fractions.</summary>
    void AddGrid(int rows, int columns, Func<float, float, ModelVertex> corner)
    {
        var first = _vertices.Count;
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
                _vertices.Add(corner((float)row / rows, (float)column / columns));
        }
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var at = first + row * (columns + 1) + column;
                AddTriangle(at, at + columns + 1, at + 1);
                AddTriangle(at + 1, at + columns + 1, at + columns + 2);
            }
        }
    }

    /// <summary>Adds a triangle so that its front is on the side to which its normals point; one without an area is left out.</summary>
    void AddTriangle(int a, int b, int c)
    {
        var (first, second, third) = (_vertices[a], _vertices[b], _vertices[c]);
        var facing = Vector3.Cross(second.Position - first.Position, third.Position - first.Position);
        if (facing.LengthSquared() < 1e-14f)
            return;
        if (Vector3.Dot(facing, first.Normal + second.Normal + third.Normal) < 0)
            (b, c) = (c, b);
        _indices.AddRange([(ushort)a, (ushort)b, (ushort)c]);
    }

    static Color ColorOf(int rgb) => new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    static Color Inked(Color color) => Color.Mix(color, ColorOf(0x5a3b52), 0.5f);
}
