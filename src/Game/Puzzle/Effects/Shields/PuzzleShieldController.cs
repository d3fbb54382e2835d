namespace Lumo;

/// <summary>The shields that a boss or a rival puts on the board, and the gauge that attacks back.</summary>
public sealed class PuzzleShieldController : Component
{
    public bool IsPause { get; set; }

    public void Init() => NotBuilt.Warn();

    public void AddAttackGauge(int value) => NotBuilt.Warn();

    public void AddGuardTime(float seconds) => NotBuilt.Warn();

    /// <summary>Waits until no shield is in flight.</summary>
    public IEnumerator<Wait> WaitForShieldWork() => NotBuilt.Steps();
}
