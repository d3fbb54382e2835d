using static Lumo.EventDataBoss;

namespace Lumo;

/// <summary>The lock on the gate, and the keys that it wants. A tap on it with enough of them leads to a fight.</summary>
public sealed class EventBossLockManager : Component, IEventBossObserver
{
    EventPackage _package = null!;
    EventBossDialog _bossDialog = null!;
    EventDataBoss _eventDataBoss = null!;
    Button _buttonLock = null!;
    Animator _animatorLock = null!;

    /// <summary>Until the lock has moved, the record says whether it hangs on the gate.</summary>
    bool _isBeforeAnimate = true;

    /// <summary>One for each kind of key.</summary>
    public EventBossNeedItem[] NeedItems { get; set; } = [];

    public void Initialize(EventPackage package, EventBossDialog bossDialog)
    {
        (_package, _bossDialog) = (package, bossDialog);
        var padlock = package.Create("lock", Object)!;
        padlock.Name = "lock";
        (_buttonLock, _animatorLock) = (padlock.Need<Button>(), padlock.Need<Animator>());
        _buttonLock.Clicked.Add(() => Start(OnButtonLock()));
    }

    public void UpdateByEventData(EventDataBoss data)
    {
        _eventDataBoss = data;
        Object.Active = !data.IsAlreadyCompleted;
        _buttonLock.Interactable = data.Mode == EventMode.EventPage;
        if (_isBeforeAnimate)
            _buttonLock.Object.Active = !data.IsAfterBossBattle;
        _animatorLock.Set("ready", _buttonLock.Interactable && data.SatisfyNeedItemAmounts && !data.IsStop);
        foreach (var (kind, item) in NeedItems.Index())
            item.Show(data.ItemAmounts[kind], data.NeedItemAmounts[kind]);
    }

    public IEnumerator<Wait> AnimateLocking() => Animate("Locking", static item => item.AnimateItemAppearing());

    public IEnumerator<Wait> AnimateUnlocking() => Animate("Unlocking", static item => item.AnimateItemFading());

    IEnumerator<Wait> Animate(string trigger, Action<EventBossNeedItem> animateItem)
    {
        _isBeforeAnimate = false;
        _buttonLock.Object.Show();
        Array.ForEach(NeedItems, animateItem);
        _animatorLock.SetTrigger(trigger);
        yield return Wait.Frame;
        yield return new WaitForAnimation(_animatorLock);
    }

    IEnumerator<Wait> OnButtonLock()
    {
        if (!_eventDataBoss.SatisfyNeedItemAmounts)
            yield break;
        var question = Prompt.Open<EventBossUnlockConfirmDialog>(
            EventBossUnlockConfirmDialog.PATH,
            DialogManager.DialogType.YES_NO,
            dialog => dialog.Initialize(_package, _eventDataBoss.NeedItemAmounts)
        );
        yield return question;
        if (question.IsYes)
            _bossDialog.Start(_bossDialog.AnimateGateOpen());
    }
}
