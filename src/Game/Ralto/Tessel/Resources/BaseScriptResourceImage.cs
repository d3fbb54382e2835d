using System.Numerics;
using static Tamrin.Ralto.Tessel.ScriptResourceManager;

namespace Tamrin.Ralto.Tessel;

/// <summary>
/// A picture on the stage. Its own object stands where the script puts it; below that a root carries the focus, the scale
/// and what jumps and quakes add, and below the root hang the sprites. All of it counts in the stage panel's units, of
/// which a picture has one for every 100 pixels.
/// </summary>
public abstract class BaseScriptResourceImage : BaseScriptResource
{
    /// <summary>How far before the others a picture comes while it has the focus.</summary>
    const float FOCUS_ROOT_Z = -500;

    ScriptImageController _controller = null!;

    public Place Root { get; set; } = null!;

    public override ScriptImageController Controller => _controller;

    /// <summary>The stage's point from which <see cref="AlignPosition"/> counts.</summary>
    public string? Align { get; set; }

    /// <summary>Where the picture stands; its depth is <see cref="StageSort"/>.</summary>
    public virtual Vector3 StagePosition
    {
        get => Place.LocalPosition;
        set => Place.LocalPosition = value with { Z = StageSort };
    }

    /// <summary>Pictures with a lower value stand before the others.</summary>
    public float StageSort
    {
        get => Place.Depth;
        set => Place.Depth = value;
    }

    public Vector3 AlignPosition
    {
        get => StagePosition - ScriptEngineADV.Align.GetPosition(Align);
        set => StagePosition = ScriptEngineADV.Align.GetPosition(Align) + value;
    }

    public Vector3 RootPosition
    {
        get => Root.LocalPosition;
        set => Root.LocalPosition = value with { Z = Root.Depth };
    }

    public bool IsFocus
    {
        get => Root.Depth == FOCUS_ROOT_Z;
        set => Root.Depth = value ? FOCUS_ROOT_Z : 0;
    }

    public virtual Vector3 Scale
    {
        get => Root.LocalScale;
        set => Root.LocalScale = value;
    }

    /// <summary>Dyes all that is seen.</summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            ChangeColor(value);
        }
    } = Color.White;

    public override void Setup(ScriptResourceType type, string name)
    {
        base.Setup(type, name);
        _controller = Object.Need<ScriptImageController>();
        _controller.Setup(this);
    }

    public override void Clear()
    {
        base.Clear();
        Color = Color.White;
        Align = null;
        _controller.Clear();
    }

    protected abstract void ChangeColor(Color color);

    /// <summary>New pictures take the present colour.</summary>
    protected override void OnLoadedAll() => ChangeColor(Color);

    /// <summary>Hangs a picture up by its middle.</summary>
    protected static SpriteRenderer Hang(
        SceneObject parent,
        string name,
        Vector3 shift,
        Vector3 resize,
        Texture texture
    )
    {
        var picture = new SceneObject(name, parent);
        (picture.Place.LocalPosition, picture.Place.LocalScale) = (shift, resize);
        var whole = new Rect(0, 0, texture.Width, texture.Height);
        var renderer = picture.Add<SpriteRenderer>();
        renderer.Sprite = new Sprite(name, texture, whole, Pivot: new(0.5f), Border: default);
        return renderer;
    }
}
