namespace Lumo;

/// <summary>The score of a play.</summary>
public sealed class PuzzleScoreController : BasePuzzleValueController
{
    public enum SettingsType
    {
        SERVER,
        PLAYER_PREFS,
    }

    /// <summary>Shows the boost that items have earned; its parameter "ratio" is above 0 while there is one.</summary>
    public Animator? BoostAnimator { get; set; }

    public Label? BoostText { get; set; }

    public bool HasScoreBall => false;

    public bool HasScoreBallAsFever => false;

    public void ChangeScoreSettings(SettingsType type) { }
}
