using System.Globalization;
using Plexon.Local;

namespace Plexon;

/// <summary>
/// Takes the milestones by which an attribution service tells what brought a player. None is reached from here: they go
/// into a file beside the player's other things.
/// </summary>
public sealed class Attribution
{
    readonly BoundedLog log;

    internal Attribution(BoundedLog log) => this.log = log;

    public string UserId { get; set; } = "";

    /// <summary>The player has bought something for money.</summary>
    public bool IsPaying { get; set; }

    public void MeasureSession() => Write("session");

    public void Measure(string name) => Write(name);

    public void Measure(string name, int level) => Write(name, $"level={level}");

    public void Measure(string name, double revenue, string currency) =>
        Write(name, string.Create(CultureInfo.InvariantCulture, $"revenue={revenue}"), currency);

    void Write(params ReadOnlySpan<string> parts) =>
        log.Write([$"user={UserId}", IsPaying ? "paying" : "free", .. parts]);
}
