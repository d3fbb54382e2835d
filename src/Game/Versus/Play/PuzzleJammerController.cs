namespace Lumo;

/// <summary>The jammers that the rival sends.</summary>
public sealed class PuzzleJammerController : Component
{
    /// <summary>Seconds for which the pieces stay grey.</summary>
    public float TimeLeft { get; private set; }

    /// <summary>Adds to the time that is left.</summary>
    public void Trigger(float time) => TimeLeft += time;

    protected override void OnUpdate() => TimeLeft = Math.Max(0, TimeLeft - Time.Delta);
}
