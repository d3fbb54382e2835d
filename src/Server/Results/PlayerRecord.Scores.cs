namespace Server.Features;

public sealed partial class PlayerRecord
{
    public Scores Scores { get; set; } = new();
}
