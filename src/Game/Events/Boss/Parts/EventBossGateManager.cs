namespace Lumo;

/// <summary>The pantry's gate, and the boss who sits behind it.</summary>
public sealed class EventBossGateManager : Component, IEventBossObserver
{
    Animator _animatorGate = null!;

    /// <summary>Until the gate has moved, the record says whether it stands open.</summary>
    bool _isBeforeAnimate = true;

    public void Initialize(EventPackage package) => _animatorGate = package.Create("gate", Object)!.Need<Animator>();

    public void UpdateByEventData(EventDataBoss data)
    {
        Object.Need("Glutton").Active = data.BossStatus.HP > 0 && !data.IsAlreadyCompleted;
        Object.Need("Cleared").Active = data.IsAlreadyCompleted;
        if (data.IsAlreadyCompleted || _isBeforeAnimate && data.IsAfterBossBattle)
            _animatorGate.Play("GateAjar");
    }

    public IEnumerator<Wait> AnimateGateOpen()
    {
        Move("Open");
        yield return Wait.Frame;
        yield return new WaitForAnimation(_animatorGate);
    }

    public void AnimateGateClose() => Move("Close");

    void Move(string trigger)
    {
        _isBeforeAnimate = false;
        _animatorGate.SetTrigger(trigger);
    }
}
