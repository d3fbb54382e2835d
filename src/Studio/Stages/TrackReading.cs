using Studio.Building;

namespace Studio.Stages;

static class TrackReading
{
    public static Track Track(this Line line, string setting, string otherwise) =>
        line.ToTrack(line.Setting(setting, otherwise));

    /// <summary>A place on the stage, written as 360,900.</summary>
    public static (Track X, Track Y) Place(this Line line, string setting, string otherwise) =>
        line.Setting(setting, otherwise).Split(',') is [var x, var y]
            ? (line.ToTrack(x), line.ToTrack(y))
            : throw line.Wrong($"{setting}= should look like 360,900");

    static Track ToTrack(this Line line, string text) =>
        Stages.Track.Parse(text) ?? throw line.Wrong($"\"{text}\" should be a number, or some such as 40>90");
}
