namespace Lumo;

/// <summary>What a boss play loads beside the rest.</summary>
public sealed class EventResource
{
    public string AssetBundleName { get; set; } = "";

    public AssetData ImageBossSheet { get; } = new();

    public sealed class AssetData
    {
        public string Name { get; set; } = "";

        public Template? Template { get; set; }
    }
}
