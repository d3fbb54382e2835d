using System.Numerics;

namespace Engine;

/// <summary>An interface element that is drawn: an image or a label.</summary>
public abstract class Graphic : Renderer
{
    readonly MeshData _mesh = new();
    Rect _builtFor;
    bool _isDirty = true;
    bool _hasEffects;
    Color _color = Color.White;

    /// <summary>Told when the element's corners are out of date, for instance after a new text.</summary>
    public event Action? VerticesChanged;

    public Color Color
    {
        get => _color;
        set => Change(ref _color, value);
    }

    /// <summary>Whether a touch stops here, even where nothing can be seen.</summary>
    public bool Touchable { get; set; }

    /// <summary>The size at which the element looks as it was made.</summary>
    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight { get; }

    /// <summary>The corners to draw, in the place's own space. They are rebuilt only after a change.</summary>
    public MeshData Mesh
    {
        get
        {
            if (_isDirty || _builtFor != Place.Rect || IsOutdated)
                Rebuild();
            return _mesh;
        }
    }

    /// <summary>What a control makes of the colours while it is pressed or out of use.</summary>
    internal Color StateTint { get; set; } = Color.White;

    /// <summary>Whether the mesh shows its texture as it is, neither faded nor reshaped.</summary>
    protected bool IsOpaque =>
        _color.A >= 1 && StateTint.A >= 1 && !_hasEffects && Material is null && CanvasGroup.AlphaOf(Object) >= 1;

    /// <summary>What the mesh is cut from; none is plain white.</summary>
    protected abstract Texture? Texture { get; }

    /// <summary>Takes the mesh to the world.</summary>
    protected virtual Matrix4x4 DrawnAt => Place.ToWorld;

    /// <summary>Whether the mesh no longer fits for a reason that lies outside the element.</summary>
    protected virtual bool IsOutdated => false;

    /// <summary>Interface elements are sorted by the canvas that they lie on.</summary>
    protected internal sealed override int EffectiveOrder => Sorter?.SortingOrder ?? 0;

    /// <summary>Has the mesh built again, with all its effects, before the next drawing.</summary>
    public void MarkVerticesDirty()
    {
        _isDirty = true;
        VerticesChanged?.Invoke();
    }

    protected internal override void Paint(Painter painter)
    {
        var tint = StateTint with { A = StateTint.A * CanvasGroup.AlphaOf(Object) };
        if (tint.A <= 0 || _color.A <= 0 || Mesh.Indices.Count == 0)
            return;
        painter.Draw(_mesh, DrawnAt, Texture, tint, Material);
    }

    protected internal sealed override float DistanceFrom(Camera camera) =>
        Canvas?.PlaneDistance ?? base.DistanceFrom(camera);

    /// <summary>Fills the mesh within the place's rectangle.</summary>
    protected abstract void Build(MeshData mesh);

    /// <summary>Sets a field, and has the mesh rebuilt if the value is new.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkVerticesDirty();
    }

    /// <summary>Sets a field, and has the mesh rebuilt and the layout run if the value is new.</summary>
    protected void ChangeSize<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        SizeChanged();
        MarkVerticesDirty();
    }

    /// <summary>Lets the layouts know that the element wants another size than before.</summary>
    protected virtual void SizeChanged()
    {
        if (Object is null)
            return;
        Place.ContentChanged();
        Object.Parent?.Place.ContentChanged();
    }

    void Rebuild()
    {
        _isDirty = false;
        _builtFor = Place.Rect;
        _hasEffects = false;
        _mesh.Clear();
        Build(_mesh);
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is not IMeshEffect effect)
                continue;
            _hasEffects = true;
            effect.ModifyMesh(_mesh);
        }
    }
}
