namespace Engine;

/// <summary>Runs all routines, in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> All = [];
    static readonly Queue<Routine> Woken = [];
    static int _depth;

    public static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        owner.Running.Add(routine);
        if (owner.IsGone || !owner.Object.IsShown)
        {
            Log.Warning($"{routine.Describe()} doesn't run: the object isn't shown");
            routine.Stop();
            return routine;
        }
        All.Add(routine);
        Run(routine, static r => r.Step());
        return routine;
    }

    public static void StopAll(Component owner) => ForEach(owner, static r => r.Stop());

    public static void EndWithObject(Component owner) => ForEach(owner, static r => r.EndWithObject());

    /// <summary>Lets routines go on whose wait for another has just ended: now, or when the running one pauses.</summary>
    public static void Wake(List<Routine> waiting)
    {
        foreach (var routine in waiting)
            Woken.Enqueue(routine);
        if (_depth == 0)
            ContinueWoken();
    }

    /// <summary>The routines' turn in the frame.</summary>
    public static void Update()
    {
        var count = All.Count;
        for (var i = 0; i < count; i++)
            Run(All[i], static r => r.Continue());
        All.RemoveAll(static r => r.HasEnded);
    }

    /// <summary>The turn of those that wait until the frame has been drawn.</summary>
    public static void EndFrame()
    {
        var count = All.Count;
        for (var i = 0; i < count; i++)
            Run(All[i], static r => r.ContinueAfterFrame());
    }

    public static void Reset()
    {
        All.Clear();
        Woken.Clear();
    }

    static void Run(Routine routine, Action<Routine> action)
    {
        _depth++;
        try
        {
            action(routine);
        }
        finally
        {
            _depth--;
        }
        if (_depth == 0)
            ContinueWoken();
    }

    static void ContinueWoken()
    {
        while (Woken.TryDequeue(out var routine))
            Run(routine, static r => r.Continue());
    }

    static void ForEach(Component owner, Action<Routine> action)
    {
        if (owner.Running.Count == 0)
            return;
        foreach (var routine in owner.Running.ToArray())
            action(routine);
    }
}
