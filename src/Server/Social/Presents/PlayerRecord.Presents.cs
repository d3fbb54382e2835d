namespace Server.Features;

public sealed partial class PlayerRecord
{
    public PresentBox Presents { get; set; } = new();
}
