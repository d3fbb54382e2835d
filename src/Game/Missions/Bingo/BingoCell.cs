namespace Lumo;

/// <summary>One of the nine missions on the bingo card.</summary>
public sealed class BingoCell : Component
{
    public Button Button { get; set; } = null!;

    /// <summary>Rests in "Close" (to do) or "Open" (done), and knows the triggers "MissionClear" and "Bingo".</summary>
    public Animator Animator { get; set; } = null!;
    public Label Text { get; set; } = null!;

    /// <summary>What turns grey while the player's level is too low, and the badge that then names the level.</summary>
    public Image[] Dimmed { get; set; } = [];
    public SceneObject LevelLock { get; set; } = null!;

    /// <summary>The arrow on a cell that leads somewhere.</summary>
    public SceneObject Shortcut { get; set; } = null!;

    /// <param name="onTap">None if the mission has no screen. Runs only while the mission can be done.</param>
    public void Show(UserBingoData.BingoMission mission, bool isStamped, Action? onTap)
    {
        Text.Text = mission.Mission;
        if (isStamped)
            Animator.Play("Open");
        else if (Common.Inst.Data.User.LV < mission.NeedLV)
            Lock(mission.NeedLV);
        else if (onTap is not null)
            LeadOn(onTap);
    }

    /// <summary>Called by the clip, so that the burst comes as the stamp lands.</summary>
    public void PlayBurst() => Effect.Play("Effects/Reward", Object);

    void LeadOn(Action onTap)
    {
        Shortcut.Show();
        Button.Clicked.Add(static () => SoundManager.Inst.PlaySE(AppDefine.SE.DICISION));
        Button.Clicked.Add(onTap);
    }

    void Lock(int level)
    {
        LevelLock.Show();
        LevelLock.Need<Label>("LV").Text = $"{level}";
        Array.ForEach(Dimmed, static image => image.Color = Color.Grey);
    }
}
