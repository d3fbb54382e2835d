using System.Numerics;

namespace Lumo;

/// <summary>
/// The root of a template in "Effects": layers of particles that play together whenever the object is shown. One that
/// was started with <c>Play</c> also clears itself away.
/// </summary>
public sealed class Effect : Component
{
    /// <summary>The scale below a canvas at which an effect is as large as in the world.</summary>
    const float CanvasScale = Screen.Height / 10f;

    /// <summary>The sorting order in front of everything in the world, and behind the first dialog.</summary>
    const int WorldOrder = DialogManager.DIALOG_ID_MARGIN - 10;

    /// <summary>Holds the colour of <see cref="Tint"/>. A layer's own array is shared by all copies of its template.</summary>
    readonly Color[] _tint = new Color[1];

    List<ParticleEmitter> _layers = [];
    bool _isPlayedOnce;
    (ObjectPoolManager Manager, string Name)? _pool;

    /// <summary>The layers that take the colour of <see cref="Tint"/>.</summary>
    public ParticleEmitter[] Tinted { get; set; } = [];

    /// <summary>Plays an effect once where an object is, in front of the dialog, canvas or world that it belongs to.</summary>
    public static Effect Play(string path, SceneObject at)
    {
        var template = Template.Load(path) ?? throw new ArgumentException($"there is no effect \"{path}\"");
        // On the canvas itself no list's mask cuts the effect, and it outlasts the thing that it celebrates.
        var canvas = SortingCanvasOf(at);
        var effect = template.Create(canvas?.Object).Need<Effect>();
        effect.Object.SetLayer(at.Layer);
        effect.Begin(at.Place.Position);
        return effect;
    }

    /// <summary>Plays a pool's next copy at a point of the world, and gives it back afterwards.</summary>
    public static Effect? Play(ObjectPoolManager pools, string name, Vector3 at)
    {
        if (pools.GetFromPool(name)?.Need<Effect>() is not { } effect)
            return null;
        effect._pool = (pools, name);
        effect.Begin(at);
        return effect;
    }

    /// <summary>
    /// Gives the effect a colour, such as that of the piece that pops, in the frame in which it begins. The colour is taken
    /// at its full brightness: a dark piece's own would look like soot.
    /// </summary>
    public void Tint(Color color)
    {
        _tint[0] = color.Brightest;
        foreach (var layer in Tinted)
            (layer.Colors, layer.EndColor) = (_tint, null);
    }

    /// <summary>Raises the effect above an object's canvas or world, unless it is above them already.</summary>
    internal void RaiseAbove(SceneObject thing)
    {
        var order = SortingCanvasOf(thing)?.SortingOrder + 1 ?? WorldOrder;
        foreach (var layer in _layers)
            layer.SortingOrder = Math.Max(layer.SortingOrder, order);
    }

    protected override void OnCreate() => _layers = Object.GetAll<ParticleEmitter>();

    /// <summary>Effects go by real time below a canvas, and by game time in the world.</summary>
    protected override void OnEnable()
    {
        var clock = SortingCanvasOf(Object) is null ? Clock.Game : Clock.Real;
        foreach (var layer in _layers)
            layer.Clock = clock;
    }

    protected override void OnUpdate()
    {
        if (_isPlayedOnce && _layers.TrueForAll(static layer => layer.IsOver))
            End();
    }

    /// <summary>An effect that is hidden with its screen must not play again when that comes back.</summary>
    protected override void OnDisable()
    {
        if (_isPlayedOnce)
            End();
    }

    void Begin(Vector3 at)
    {
        _isPlayedOnce = true;
        Place.Position = at;
        Place.LocalScale = new Vector3(SortingCanvasOf(Object) is null ? 1 : CanvasScale);
        RaiseAbove(Object);
    }

    void End()
    {
        _isPlayedOnce = false;
        if (_pool is var (manager, name))
            manager.RecycleToPool(Object, name);
        else
            Object.Destroy();
    }

    /// <summary>The canvas whose order counts for an object: the nearest with one of its own, or else the outermost.</summary>
    static Canvas? SortingCanvasOf(SceneObject thing)
    {
        var canvas = thing.GetInParents<Canvas>();
        while (canvas is { OwnOrder: false } && canvas.Object.Parent?.GetInParents<Canvas>() is { } outer)
            canvas = outer;
        return canvas;
    }
}
