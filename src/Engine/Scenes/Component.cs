namespace Engine;

/// <summary>
/// A behaviour or a look that a scene object carries. Derived classes override the hooks that they need;
/// only those are called. A template sets a component's public properties and fields by name.
/// </summary>
public abstract class Component : IMortal
{
    bool _enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Place Place => Object.Place;

    public bool IsGone { get; internal set; }

    /// <summary>Whether the component wants to work. It does so only while its object is shown too.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            if (IsCreated)
                UpdateWorking();
        }
    }

    /// <summary>Enabled, on a shown object, and not destroyed: the hooks of each frame run.</summary>
    public bool IsWorking { get; private set; }

    internal bool IsCreated { get; private set; }

    internal bool HasStarted { get; set; }

    internal int[] Slots { get; } = [-1, -1, -1, -1];

    /// <summary>The routines that belong to this component.</summary>
    internal List<Routine> Running { get; } = [];

    /// <summary>Once, when the object has been made with all its children, which are told first. Hidden ones too.</summary>
    protected internal virtual void OnCreate() { }

    /// <summary>Each time the component begins to work.</summary>
    protected internal virtual void OnEnable() { }

    /// <summary>Once, in the first frame in which it works, before anything of it is drawn.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>Every frame.</summary>
    protected internal virtual void OnUpdate() { }

    /// <summary>Every frame, after all routines: where animators move things.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>Every frame, when everything has moved.</summary>
    protected internal virtual void OnLateUpdate() { }

    /// <summary>Every physics step, <see cref="Time.Step"/> apart in game time.</summary>
    protected internal virtual void OnStep() { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    /// <summary>The app went to the background (minimised) or came back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>
    /// Starts a routine that belongs to this component: it ends with it, or when the object is hidden.
    /// Its first step runs before this call returns.
    /// </summary>
    public Routine Start(IEnumerator<Wait> steps) => Routines.Start(this, steps);

    /// <summary>Ends a routine; one that stops itself still runs on to its next wait.</summary>
    public void Stop(Routine? routine) => routine?.Stop();

    public void StopAll() => Routines.StopAll(this);

    public T? Get<T>()
        where T : class => Object.Get<T>();

    internal void Create()
    {
        IsCreated = true;
        Guard.Run(this, static c => c.OnCreate());
    }

    internal void UpdateWorking()
    {
        var works = _enabled && !IsGone && Object.IsShown;
        if (works == IsWorking || !IsCreated)
            return;
        IsWorking = works;
        if (works)
        {
            HookLists.Add(this);
            Guard.Run(this, static c => c.OnEnable());
        }
        else
        {
            HookLists.Remove(this);
            Guard.Run(this, static c => c.OnDisable());
        }
    }
}
