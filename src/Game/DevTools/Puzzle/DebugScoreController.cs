namespace Lumo;

/// <summary>The developers' log of how each score came about.</summary>
public sealed class DebugScoreController : Component
{
    public static DebugScoreController? Inst { get; private set; }

    public static void WriteFileLog(string text) { }

    public void Add(string text) => NotBuilt.Warn();
}
