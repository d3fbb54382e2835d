namespace Lumo;

/// <summary>How much the stage's boss can still take.</summary>
public sealed class EventBossHPGauge : Component, IEventBossObserver
{
    /// <summary>Seconds for which the old amount stays, so that the player sees it fall.</summary>
    const float RestTime = 0.4f;

    EventDataBossStatus _boss = new();

    public void Initialize(EventPackage package) => package.Create("hpgauge", Object);

    public void UpdateByEventData(EventDataBoss data)
    {
        _boss = data.BossStatus;
        Object.Active = !data.IsAlreadyCompleted;
        Show(_boss.HP);
    }

    /// <summary>Lets the gauge fall to what a fight has left.</summary>
    public IEnumerator<Wait> FallFrom(int hp)
    {
        Show(hp);
        yield return Wait.Seconds(RestTime);
        yield return Start(EventCountUp.Run(hp, _boss.HP, Show));
    }

    void Show(double hp)
    {
        Object.Need<Image>("ImageGauge").FillAmount = _boss.MaxHP == 0 ? 0 : (float)(hp / _boss.MaxHP);
        if (_boss.MaxHP != 0)
            Object.Need<Label>("TextHP").Text = $"{Math.Ceiling(hp)} / {_boss.MaxHP}";
    }
}
