namespace Lumo;

/// <summary>How much the stage's boss can still take.</summary>
public sealed class EventBossHPGauge : Component, IEventBossObserver
{
    public void Initialize(EventPackage package) => package.Create("hpgauge", Object);

    public void UpdateByEventData(EventDataBoss data)
    {
        var (hp, maxHP) = (data.BossStatus.HP, data.BossStatus.MaxHP);
        Object.Active = !data.IsAlreadyCompleted;
        Object.Need<Image>("ImageGauge").FillAmount = maxHP == 0 ? 0 : (float)hp / maxHP;
        if (maxHP != 0)
            Object.Need<Label>("TextHP").Text = $"{hp} / {maxHP}";
    }
}
