using Plexon;
using Plexon.Local;

namespace Lumo;

/// <summary>
/// Stands in for the install-attribution service: it only writes the events to a log in the player's folder.
/// </summary>
sealed class InstallAttribution(PlatformSettings? settings)
{
    readonly BoundedLog? _log = settings is null
        ? null
        : new BoundedLog(Path.Combine(settings.PlayerFolder, "attribution.log"), settings.Clock);

    public void Initialize(string advertiserID) => Note("initialize", advertiserID);

    public void MeasureSession() => Note("session");

    public void SetUserID(string id) => Note("user", id);

    public void SetIsPayingUser() => Note("paying");

    public void Measure(string name) => Note("event", name);

    public void MeasureLevel(string name, int level) => Note("event", name, $"level={level}");

    public void MeasureRevenue(string name, double revenue, string currency) =>
        Note("event", name, $"revenue={revenue}", $"currency={currency}");

    void Note(params ReadOnlySpan<string?> parts) => _log?.Write(parts);
}
