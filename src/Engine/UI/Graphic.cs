namespace Engine;

/// <summary>An interface element that is drawn: an image or a label.</summary>
public abstract class Graphic : Renderer
{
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
