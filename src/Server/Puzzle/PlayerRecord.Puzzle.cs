namespace Server.Features;

public sealed partial class PlayerRecord
{
    public OpenPlay? Play { get; set; }
}
