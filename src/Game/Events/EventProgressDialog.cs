namespace Lumo;

/// <summary>
/// What the pages of the grow, map and gauge events share: a banner, the three buttons, the next prize, and an
/// animation after each play, during which the page can't be closed.
/// </summary>
public abstract class EventProgressDialog : EventPageDialog
{
    /// <summary>The rest between two steps of an animation.</summary>
    protected const float PauseSeconds = 1;

    static readonly Color Dimmed = new(0.7f, 0.7f, 0.7f, 1);

    public SceneObject BannerRoot { get; set; } = null!;
    public SceneObject ButtonStart { get; set; } = null!;
    public SceneObject ButtonStop { get; set; } = null!;
    public SceneObject ButtonResume { get; set; } = null!;

    /// <summary>The mark of a player who takes part.</summary>
    public SceneObject Challenge { get; set; } = null!;
    public EventRewardRow Reward { get; set; } = null!;

    /// <summary>Particles, which don't fade with the window.</summary>
    public SceneObject Effects { get; set; } = null!;

    protected static FooterButton ButtonCenter => HomeManager.Inst!.FooterController.ButtonCenter;

    protected EventPackage Package { get; private set; } = null!;

    /// <summary>What the page loads from the event's package for the record on show.</summary>
    protected abstract string[] Assets { get; }

    /// <summary>Names the kind in the analytics records.</summary>
    protected abstract string Category { get; }

    protected bool IsRunning => _eventData is { NotStarted: false, DataByType.IsStop: false };

    /// <summary>What white looks like on the page: dimmed while the player doesn't take part.</summary>
    protected Color Light => IsRunning ? Color.White : Dimmed;

    public sealed override IEnumerator<Wait> SetEventData(EventData eventData)
    {
        using var busy = new Busy();
        _eventData = eventData;
        Package ??= new(eventData.BannerID);
        yield return Start(Package.Load(Assets));
        Draw();
    }

    public sealed override IEnumerator<Wait> SetDataFromPuzzleEndData(PuzzleEndData endData)
    {
        EventSounds.Preload();
        HoldCloseButton();
        try
        {
            yield return Start(SetEventData(RecordOf(endData, StandingBefore(endData))));
            ButtonStop.Hide();
            yield return Start(Animate(endData));
        }
        finally
        {
            // Also after a mistake in the animation: the button is the only way on.
            if (HomeManager.Inst is { IsLeaving: false })
                ReleaseCloseButton();
        }
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        Effects.Hide();
        return base.Close(closeType);
    }

    /// <summary>Lays the page out for the record on show, whose assets are loaded.</summary>
    protected abstract void Draw();

    protected abstract EventDataByType StandingBefore(PuzzleEndData endData);

    /// <summary>Leads from the standing before a play, which is on show, to the one after it.</summary>
    protected abstract IEnumerator<Wait> Animate(PuzzleEndData endData);

    protected virtual void HoldCloseButton() => ButtonCenter.ResetSortOrder();

    protected virtual void ReleaseCloseButton() => ButtonCenter.ReinStateSortOrder();

    /// <summary>Opens a dialog in the middle of the animation. The routine ends when it has gone.</summary>
    protected Routine Announce<T>(string path, Action<T> fill)
        where T : EventNewsDialog => new HomeDialog { OnClosing = HoldCloseButton }.Open(path, fill);

    /// <summary>Offers the one button that fits the player's standing; none once everything is done.</summary>
    protected void ShowButtons(bool isCompleted)
    {
        ButtonStart.Active = _eventData.NotStarted;
        ButtonResume.Active = !_eventData.NotStarted && !IsRunning && !isCompleted;
        ButtonStop.Active = Challenge.Active = IsRunning && !isCompleted;
    }

    /// <summary>Darkens pictures while the player doesn't take part.</summary>
    protected void Tint(params SceneObject[] parts)
    {
        foreach (var image in parts.SelectMany(static part => part.GetAll<Image>()))
            image.Color = Light with { A = image.Color.A };
    }

    protected void SendAllClear() => AchievementKpiData.Send(record => record.SetDataForEventAllClear(Category));
}
