namespace Lumo;

// The boss of a play against one.
public sealed partial class PuzzleEventController
{
    /// <summary>The call that the fight is decided.</summary>
    public SceneObject ObjectFinish { get; set; } = null!;

    public PuzzleEventBossController? Boss { get; private set; }

    /// <summary>Set during a skill's cut-in.</summary>
    public bool IsPause
    {
        get;
        set
        {
            field = value;
            Boss?.IsPause = value;
        }
    }

    public void AttachImageBossSheet(SceneObject imageBossSheet, PuzzleStartData.EventData eventData)
    {
        Boss = imageBossSheet.Add<PuzzleEventBossController>();
        Boss.Init(eventData);
    }

    /// <summary>Calls that the fight is over, in place of what the clock may be calling.</summary>
    public void PlayFinish()
    {
        PuzzleManager.Inst!.GameTime.Clean();
        ObjectFinish.Show();
    }
}
