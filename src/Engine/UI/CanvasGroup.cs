namespace Engine;

/// <summary>Fades everything below its object as one.</summary>
public sealed class CanvasGroup : Component
{
    static int _working;

    public float Alpha { get; set; } = 1;

    /// <summary>Whether the elements below stop touches at all.</summary>
    public bool Blocks { get; set; } = true;

    /// <summary>The opacity that all groups around an object give it together.</summary>
    public static float AlphaOf(SceneObject thing)
    {
        var alpha = 1f;
        for (var at = _working == 0 ? null : thing; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsWorking: true } group)
                alpha *= group.Alpha;
        }
        return alpha;
    }

    protected internal override void OnEnable() => _working++;

    protected internal override void OnDisable() => _working--;
}
