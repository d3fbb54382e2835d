namespace Lumo;

/// <summary>The package with an event's pictures.</summary>
public sealed class EventPackage(int id) : PackageParts($"event{id:D4}")
{
    /// <summary>The event's number as it stands in the names of the package and of some assets.</summary>
    public string ID => $"{id:D4}";

    public string BannerName(bool isStarted) => isStarted ? $"banner_{ID}_started" : $"banner_{ID}";
}
