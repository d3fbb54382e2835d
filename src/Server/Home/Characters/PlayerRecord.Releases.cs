namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>New actions of characters that the home screen has yet to announce.</summary>
    public List<ActionRelease> Releases { get; set; } = [];
}
