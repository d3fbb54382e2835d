namespace Engine;

/// <summary>An interface element that is drawn: an image or a label.</summary>
public abstract class Graphic : Renderer
{
    readonly MeshData _mesh = new();
    Color _color = Color.White;

    /// <summary>Told when the element's corners are out of date, for instance after a new text.</summary>
    public event Action? VerticesChanged;

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value)
                return;
            _color = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>Whether a touch stops here, even where nothing can be seen.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>The size at which the element looks as it was made.</summary>
    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight { get; }

    /// <summary>What the mesh is cut from; none is plain white.</summary>
    public abstract Texture? Texture { get; }

    /// <summary>Multiplies all colours of the mesh when it is drawn: what groups and controls above make of it.</summary>
    public Color Tint => Color.White;

    /// <summary>The corners to draw, in the place's own space, built anew only if something has changed.</summary>
    public MeshData Mesh
    {
        get
        {
            if (!AreVerticesDirty)
                return _mesh;
            AreVerticesDirty = false;
            _mesh.Clear();
            Build(_mesh);
            foreach (var component in Object.Components)
            {
                if (component is IMeshEffect effect)
                    effect.ModifyMesh(_mesh);
            }
            return _mesh;
        }
    }

    protected bool AreVerticesDirty { get; private set; } = true;

    /// <summary>Has the mesh built again, with all its effects, before the next drawing.</summary>
    public void MarkVerticesDirty()
    {
        AreVerticesDirty = true;
        VerticesChanged?.Invoke();
    }

    /// <summary>Fills the mesh within the place's rectangle.</summary>
    protected abstract void Build(MeshData mesh);
}
