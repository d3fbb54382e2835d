/*
 * Swaps the image's mesh for a spring grid while that grid moves. ModifyMesh builds the grid from
 * the first mesh with vertices after OnEnable, but leaves the mesh alone until AddPushForce sets
 * _isCalcVertices. From then on OnLateUpdate runs one CalcSpringModel step a frame and marks the
 * image dirty, and ModifyMesh copies the grid into the new mesh. A step in which nothing moves
 * clears the flag, which gives the drawing back to the image.
 */
using System.Numerics;

namespace Lumo;

/// <summary>
/// Makes an image soft: a grid of vertices joined by springs takes the place of its rectangle, gives way under a finger
/// and wobbles back. At rest the image draws itself.
/// </summary>
public sealed class UISpringModel : Component, IMeshEffect
{
    const float ShortestStep = 1 / 60f;
    const float LongestStep = 1 / 30f;

    /// <summary>How far the middle of the grid stands out towards the player.</summary>
    const float Bulge = 100;

    /// <summary>
    /// This list and the next three run in parallel: entry k belongs to the vertex in row k / Side
    /// and column k % Side, and _indexLink and _indices refer to the same k.
    /// </summary>
    readonly List<Vertex> _uiVertices = [];
    readonly List<Vector3> _baseVertices = [];
    readonly List<Vector3> _velocities = [];
    readonly List<Vector3> _forces = [];
    readonly List<int> _indices = [];
    readonly List<IndexLink> _indexLink = [];
    Image? _image;
    Sprite? _sprite;
    bool _isGenerated;
    bool _isCalcVertices;

    /// <summary>Cells per side.</summary>
    public int GridSize { get; set; } = 4;

    public float Stiffness { get; set; } = 300;

    public float Friction { get; set; } = 5;

    public bool IsCalcNormal { get; set; }

    public bool IsStopped => !_isCalcVertices;

    int Side => GridSize + 1;

    /// <summary>Pushes the grid away from a point of the image, and into the screen.</summary>
    public void AddPushForce(float force, Vector2 center, float radius)
    {
        // Without a grid there is nothing to push, so the push is dropped and not kept for later.
        if (!_isGenerated)
            return;
        var from = new Vector3(center, -radius / 2);
        for (var k = 0; k < _uiVertices.Count; k++)
        {
            var away = _uiVertices[k].Position - from;
            // The squared distance over the squared radius: at half the radius it is 0.25, which
            // leaves 0.75 of the force, and from the radius on there is none.
            var share = away.LengthSquared() / (radius * radius);
            away.Z = Math.Abs(away.Z);
            if (share < 1)
                _forces[k] += Direction(away) * force * (1 - share);
        }
        _isCalcVertices = true;
    }

    public void ModifyMesh(MeshData mesh)
    {
        // Comes before the check for movement, so that the grid is ready when the first push
        // arrives.
        if (!_isGenerated)
            MeshGenerate(mesh);
        if (!IsWorking || !_isCalcVertices || _image is null)
            return;
        // One vertex is enough to compare, since all are copies of the same one and UpdateColor
        // changes them together.
        if (_uiVertices[0].Color != (Color32)_image.Color)
            UpdateColor(_image.Color);
        if (_image.Shown != _sprite)
            SetSprite(_image.Shown);
        CopyUIVertices(mesh);
    }

    /// <summary>One step of the springs. Tells whether anything moved.</summary>
    public bool CalcSpringModel()
    {
        // Frame times are clamped because a long step with stiff springs would shoot past the rest
        // position and could swing ever wider.
        var step = Math.Clamp(Time.Delta, ShortestStep, LongestStep);
        // Has to run before any vertex moves, so that each spring is measured between positions of
        // the same step.
        PullLinks();
        var moves = false;
        // The operator |= calls MoveVertex each time; a short-circuiting || would leave the other
        // vertices standing once one has moved.
        for (var k = 0; k < _uiVertices.Count; k++)
            moves |= MoveVertex(k, step);
        if (IsCalcNormal)
            CalcNormals();
        return moves;
    }

    protected override void OnEnable()
    {
        _image = Get<Image>();
        // Drops the old grid; the dirty mark then asks the image for a mesh to build the new one
        // from.
        _isGenerated = false;
        _image?.MarkVerticesDirty();
    }

    protected override void OnLateUpdate()
    {
        if (!_isGenerated || !_isCalcVertices)
            return;
        // The image is marked dirty after the last step too, or the grid would stay on screen in
        // place of the image's own mesh.
        _isCalcVertices = CalcSpringModel();
        _image?.MarkVerticesDirty();
    }

    void MeshGenerate(MeshData mesh)
    {
        // _isGenerated stays false here, so the next ModifyMesh tries again.
        if (mesh.Vertices.Count == 0 || GridSize < 1)
            return;
        _uiVertices.Clear();
        _baseVertices.Clear();
        _velocities.Clear();
        _forces.Clear();
        var (size, uv) = BoundsOf(mesh);
        for (var row = 0; row < Side; row++)
        {
            for (var column = 0; column < Side; column++)
            {
                var share = new Vector2(column, row) / GridSize;
                var vertex = mesh.Vertices[0];
                vertex.Position = new Vector3(size * (share - new Vector2(0.5f)), Depth(share));
                vertex.UV0 = uv.Corner + uv.Size * share;
                _uiVertices.Add(vertex);
                _baseVertices.Add(vertex.Position);
                _velocities.Add(Vector3.Zero);
                _forces.Add(Vector3.Zero);
            }
        }
        // Needs the finished _baseVertices, from which it takes the springs' rest lengths.
        JoinVertices();
        (_sprite, _isGenerated) = (_image?.Shown, true);
    }

    static (Vector2 Size, Rect UV) BoundsOf(MeshData mesh)
    {
        // Starting from the opposite extremes lets the first vertex set both bounds.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var (lowUV, highUV) = (low, high);
        foreach (var vertex in mesh.Vertices)
        {
            var position = new Vector2(vertex.Position.X, vertex.Position.Y);
            (low, high) = (Vector2.Min(low, position), Vector2.Max(high, position));
            (lowUV, highUV) = (Vector2.Min(lowUV, vertex.UV0), Vector2.Max(highUV, vertex.UV0));
        }
        var uvSize = highUV - lowUV;
        return (high - low, new Rect(lowUV.X, lowUV.Y, uvSize.X, uvSize.Y));
    }

    /// <summary>The border lies flat; the middle bulges towards the player.</summary>
    static float Depth(Vector2 share)
    {
        // In the middle both sines are 1, which gives 70.7 - 100 = -29.3. Halfway along an edge
        // the product is 0.707 and the depth 0; at a corner it is 0.5, and Min cuts 20.7 down to
        // 0.
        var height = MathF.Sin((45 + 90 * share.X) * Angles.Degree) * MathF.Sin((45 + 90 * share.Y) * Angles.Degree);
        return Math.Min(50 * MathF.Sqrt(2) - Bulge * height, 0);
    }

    void JoinVertices()
    {
        _indices.Clear();
        _indexLink.Clear();
        // Looking only right and above joins each pair of neighbours once. A GridSize of 4 gives
        // 25 vertices, 40 springs and 16 cells; the first cell has the triangles 0, 5, 6 and 6, 1,
        // 0.
        for (var k = 0; k < _baseVertices.Count; k++)
        {
            var hasRight = k % Side < GridSize;
            var hasAbove = k + Side < _baseVertices.Count;
            if (hasRight)
                _indexLink.Add(LinkOf(k, k + 1));
            if (hasAbove)
                _indexLink.Add(LinkOf(k, k + Side));
            if (hasRight && hasAbove)
                _indices.AddRange([k, k + Side, k + Side + 1, k + Side + 1, k + 1, k]);
        }
    }

    IndexLink LinkOf(int a, int b) => new(a, b, Vector3.Distance(_baseVertices[a], _baseVertices[b]));

    void PullLinks()
    {
        foreach (var (a, b, distance) in _indexLink)
        {
            var between = _uiVertices[b].Position - _uiVertices[a].Position;
            // Negative when stretched: at stiffness 300, rest length 10 and length 12 it is -300
            // along the way from a to b, so both ends are drawn together with 300 each.
            var force = Stiffness * (distance - between.Length()) * 0.5f * Direction(between);
            _forces[a] -= force;
            _forces[b] += force;
        }
    }

    bool MoveVertex(int k, float step)
    {
        var vertex = _uiVertices[k];
        // Besides the links, each vertex has a spring of its own to its base position, which
        // brings the grid back to its place.
        var force = _forces[k] - Friction * _velocities[k] + Stiffness * (_baseVertices[k] - vertex.Position);
        var velocity = _velocities[k] + force * step;
        // At a speed of 0.1 or less the vertex is set exactly on its base and stops; otherwise the
        // swing would fade without an end and the grid would never rest.
        var moves = velocity.LengthSquared() > 0.01f;
        vertex.Position = moves ? vertex.Position + velocity * step : _baseVertices[k];
        _velocities[k] = moves ? velocity : Vector3.Zero;
        // Forces last for one step, so a push is a single impulse unless AddPushForce is called
        // again.
        _forces[k] = Vector3.Zero;
        _uiVertices[k] = vertex;
        return moves;
    }

    void CalcNormals()
    {
        for (var k = 0; k < _uiVertices.Count; k++)
        {
            var (row, column) = (k / Side, k % Side);
            // On the border the missing neighbour is replaced by the vertex itself, which leaves a
            // one-sided difference.
            var acrossRow = At(row, Math.Min(column + 1, GridSize)) - At(row, Math.Max(column - 1, 0));
            var acrossColumn = At(Math.Min(row + 1, GridSize), column) - At(Math.Max(row - 1, 0), column);
            var vertex = _uiVertices[k];
            // The order matters: up cross right gives negative Z, the side the grid bulges to.
            vertex.Normal = Direction(Vector3.Cross(acrossColumn, acrossRow));
            _uiVertices[k] = vertex;
        }
    }

    Vector3 At(int row, int column) => _uiVertices[row * Side + column].Position;

    void SetSprite(Sprite? sprite)
    {
        _sprite = sprite;
        if (sprite is null)
            return;
        var uv = sprite.Fractions;
        for (var k = 0; k < _uiVertices.Count; k++)
        {
            var vertex = _uiVertices[k];
            // Has to follow the same row and column order as MeshGenerate, or the new sprite would
            // appear turned or mirrored.
            vertex.UV0 = uv.Corner + uv.Size * new Vector2(k % Side, k / Side) / GridSize;
            _uiVertices[k] = vertex;
        }
    }

    void UpdateColor(Color32 color)
    {
        for (var k = 0; k < _uiVertices.Count; k++)
            _uiVertices[k] = _uiVertices[k] with { Color = color };
    }

    void CopyUIVertices(MeshData mesh)
    {
        mesh.Clear();
        mesh.Vertices.AddRange(_uiVertices);
        mesh.Indices.AddRange(_indices);
    }

    /// <summary>Normalizes a vector. A spring of length 0 has no direction, and so no force.</summary>
    static Vector3 Direction(Vector3 v) => v == Vector3.Zero ? v : Vector3.Normalize(v);

    /// <summary>A spring between two vertices of the grid.</summary>
    readonly record struct IndexLink(int IndexA, int IndexB, float Distance);
}
