namespace Plexon.Local;

/// <summary>The failure of a request, with the code that the game is told.</summary>
sealed class PlatformException(Enum code, string message) : Exception(message)
{
    public int Code { get; } = Convert.ToInt32(code);
}
