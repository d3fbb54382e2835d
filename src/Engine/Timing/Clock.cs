namespace Engine;

/// <summary>What a wait, an animator or an emitter counts its time by.</summary>
public enum Clock
{
    /// <summary>Game time, which <see cref="Time.Scale"/> slows and stops.</summary>
    Game,

    /// <summary>Time as the player feels it; dialogs and loading signs live by it.</summary>
    Real,
}
