namespace Server.Features;

public sealed partial class PlayerRecord
{
    public int GachaPoints { get; set; }

    public List<GachaBox> GachaBoxes { get; set; } = [];
}
