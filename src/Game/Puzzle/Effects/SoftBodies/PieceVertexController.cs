using System.Numerics;
using System.Runtime.InteropServices;

namespace Lumo;

/// <summary>Shows a piece's picture on a soft mesh, and turns what happens to the piece into pushes on it.</summary>
public sealed class PieceVertexController : Component
{
    /// <summary>The colour that leaves the picture as it is.</summary>
    public static readonly Color VERTEX_COLOR_DEFAULT = new(0.5f, 0.5f, 0.5f);

    /// <summary>Corners on each side of the grid.</summary>
    const int GridSide = 5;

    /// <summary>What the forces of the settings are multiplied by.</summary>
    const float ForceUnit = 10;

    // How far each push reaches.
    const float TapRadius = 1.5f;
    const float SlideStopRadius = 3;
    const float BombRadius = 1.2f;
    const float ExplodeRadius = 10;

    MeshRenderer _renderer = null!;
    Sprite? _sprite;
    Vector2 _gridSize;
    Color _color = VERTEX_COLOR_DEFAULT;
    int _id = -1;

    public enum Division
    {
        /// <summary>The sprite's own two triangles.</summary>
        SPRITE_MESH = 0,
        GRID = 1,
    }

    public Division DivisionMode { get; set; } = Division.GRID;

    /// <summary>Whether the piece gives way to pushes.</summary>
    public bool IsPuni { get; set; } = true;

    /// <summary>How much of a tap's force the piece takes. With all of it, it swells over its neighbours.</summary>
    public float TapShare { get; set; } = 1;

    public int OrderInLayer
    {
        get => _renderer.SortingOrder;
        set => _renderer.SortingOrder = value;
    }

    static PuzzleSettings Settings => PuzzleManager.Inst!.Settings;

    /// <summary>Shows a picture, in the rest shape.</summary>
    public void SetSprite(Sprite? sprite)
    {
        if (sprite is null)
            return;
        var side = DivisionMode == Division.GRID ? GridSide : 2;
        if (_sprite is null)
        {
            _gridSize = sprite.Area.Size;
            _id = PieceVertexManager.Inst.Register(_renderer.Mesh, SetupGrid(_renderer.Mesh, _gridSize, side));
        }
        else
        {
            PieceVertexManager.Inst.MeshReset(_id);
        }
        (_sprite, _renderer.Texture) = (sprite.Trimmed(), sprite.Texture);
        UpdateUV(_renderer.Mesh, _sprite, side);
        Cover(_sprite.Area);
        SetColor(_color);
    }

    /// <summary>Tints the piece; with the fourth channel at 0 only its shape is left. False while it has no picture.</summary>
    public bool SetColor(Color color)
    {
        if (_sprite is null)
            return false;
        _color = color;
        // The tint's shader costs half as much again, so a piece without a tint goes without it.
        var isPlain = color == VERTEX_COLOR_DEFAULT;
        _renderer.Material = isPlain ? null : PieceVertexManager.Inst.GetSpriteMaterial(_sprite);
        foreach (ref var corner in CollectionsMarshal.AsSpan(_renderer.Mesh.Vertices))
            corner.Color = isPlain ? Color.White : color;
        return true;
    }

    /// <summary>Bulges, pushed from behind.</summary>
    public void Tap() => Push(Settings.PuniForceTap * TapShare, -Vector3.UnitZ, TapRadius);

    /// <summary>Bounces, pushed from below.</summary>
    public void SlideStop() => Push(Settings.PuniForceSlideStop, -Vector3.UnitY, SlideStopRadius);

    /// <summary>Leans away from a bomb beside it.</summary>
    public void AddBombForce(Vector3 bombPos, bool isBomb, float scale)
    {
        var force = isBomb ? Settings.PuniForceBombToBomb : Settings.PuniForceBombToPiece;
        if (force != 0)
            Push(force, Place.FromWorldPoint(bombPos), BombRadius * scale);
    }

    public void Explode(Vector3 explodePos) =>
        Push(Settings.PuniForceExplode, Place.FromWorldPoint(explodePos), ExplodeRadius);

    protected override void OnCreate() => _renderer = Object.Need<MeshRenderer>();

    /// <summary>Lays corners row by row from the bottom left, each with a spring to its right and its upper neighbour.</summary>
    static IndexLink[] SetupGrid(MeshData mesh, Vector2 size, int side)
    {
        for (var i = 0; i < side * side; i++)
            mesh.AddCorner(ShareAt(i, side) * size - size / 2, Vector2.Zero, Color.White);
        var links = new List<IndexLink>();
        for (var a = 0; a < side * side; a++)
        {
            var (hasRight, hasUpper) = (a % side < side - 1, a / side < side - 1);
            if (hasRight)
                links.Add(IndexLink.Between(mesh, a, a + 1));
            if (hasUpper)
                links.Add(IndexLink.Between(mesh, a, a + side));
            if (!hasRight || !hasUpper)
                continue;
            mesh.AddTriangle(a, a + side, a + side + 1);
            mesh.AddTriangle(a + side + 1, a + 1, a);
        }
        return [.. links];
    }

    static void UpdateUV(MeshData mesh, Sprite sprite, int side)
    {
        var region = sprite.Fractions;
        var corners = CollectionsMarshal.AsSpan(mesh.Vertices);
        for (var i = 0; i < corners.Length; i++)
            corners[i].UV0 = new Vector2(region.X, region.Y) + ShareAt(i, side) * region.Size;
    }

    static Vector2 ShareAt(int index, int side) => new Vector2(index % side, index / side) / (side - 1);

    /// <summary>The grid keeps its springs for all pictures, and is squeezed over what each has drawn.</summary>
    void Cover(Rect area)
    {
        Place.LocalPosition = new Vector3(new Vector2(area.X, area.Y) + area.Size / 2, 0);
        Place.LocalScale = new Vector3(area.Size / _gridSize, 1);
    }

    void Push(float force, Vector3 from, float radius)
    {
        if (_id >= 0 && IsPuni)
            PieceVertexManager.Inst.AddForce(_id, force * ForceUnit, from, radius);
    }
}
