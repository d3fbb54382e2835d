namespace Engine;

/// <summary>
/// Draws all parts and marks of the model on its object and below as one solid thing: whatever else is drawn lies wholly
/// behind it or wholly before it.
/// </summary>
public sealed class ModelRenderer : Renderer
{
    readonly List<ModelPart> _parts = [];
    readonly List<ModelMark> _marks = [];
    int _treeVersion = -1;
    int? _order;

    /// <summary>Below a canvas a model has the canvas's order until it is given another.</summary>
    public override int SortingOrder
    {
        get => _order ?? Sorter?.SortingOrder ?? 0;
        set => _order = value;
    }

    /// <summary>Multiplies all colours.</summary>
    public Color Color { get; set; } = Color.White;

    protected internal override void Paint(Painter painter)
    {
        if (_treeVersion != TreeOrder.Version)
            FindParts();
        painter.DrawModel(_parts, _marks, Place.WorldScale.Y, Color, Material?.HueOffset ?? 0);
    }

    void FindParts()
    {
        _treeVersion = TreeOrder.Version;
        _parts.Clear();
        _marks.Clear();
        FindParts(Object);
    }

    /// <summary>Runs after every change of any tree, so it allocates nothing.</summary>
    void FindParts(SceneObject bone)
    {
        for (var i = 0; i < bone.Components.Count; i++)
        {
            if (bone.Components[i] is ModelPart { IsGone: false } part)
                _parts.Add(part);
            else if (bone.Components[i] is ModelMark { IsGone: false } mark)
                _marks.Add(mark);
        }
        for (var i = 0; i < bone.Children.Count; i++)
            FindParts(bone.Children[i]);
    }
}
