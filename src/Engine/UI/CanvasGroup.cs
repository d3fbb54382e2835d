namespace Engine;

/// <summary>Fades everything below its object as one, and can take it out of use.</summary>
public sealed class CanvasGroup : Component
{
    static int _working;

    bool _interactable = true;

    public float Alpha { get; set; } = 1;

    /// <summary>Whether the controls below react; if not, they still stop touches.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            ShowState();
        }
    }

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

    internal static bool IsInteractable(SceneObject thing)
    {
        for (var at = _working == 0 ? null : thing; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsWorking: true, Interactable: false })
                return false;
        }
        return true;
    }

    protected internal override void OnEnable()
    {
        _working++;
        ShowState();
    }

    protected internal override void OnDisable()
    {
        _working--;
        if (Object.IsShown)
            ShowState();
    }

    void ShowState()
    {
        if (Object is null)
            return;
        foreach (var control in Object.GetAll<Control>())
            control.ShowState();
    }
}
