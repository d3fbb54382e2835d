namespace Lumo;

/// <summary>One of the nine missions on the bingo card.</summary>
public sealed class BingoCell : Component
{
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    public Button Button { get; set; } = null!;

    /// <summary>Knows the triggers "Close" (to do), "Open" (done), "MissionClear" and "Bingo".</summary>
    public Animator Animator { get; set; } = null!;
    public Label Text { get; set; } = null!;

    /// <summary>What turns grey while the player's level is too low, and the badge that then names the level.</summary>
    public Image[] Dimmed { get; set; } = [];
    public SceneObject LevelLock { get; set; } = null!;

    /// <param name="onTap">Runs only for a mission that can be done now.</param>
    public void Show(UserBingoData.BingoMission mission, bool isStamped, Action onTap)
    {
        Text.Text = mission.Mission;
        Animator.SetTrigger(isStamped ? "Open" : "Close");
        if (isStamped)
            return;
        if (Common.Inst.Data.User.LV >= mission.NeedLV)
            Button.Clicked.Add(onTap);
        else
            Lock(mission.NeedLV);
    }

    void Lock(int level)
    {
        LevelLock.Show();
        LevelLock.Need<Label>("LV").Text = $"{level}";
        Array.ForEach(Dimmed, static image => image.Color = Grey);
    }
}
