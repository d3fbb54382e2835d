using Studio.Building;

namespace Studio.Stages;

static class TrackReading
{
    public static Track Track(this Line line, string setting, string otherwise) =>
        line.ToTrack(line.Setting(setting, otherwise));

    public static Track ToTrack(this Line line, string text) =>
        Stages.Track.Parse(text) ?? throw line.Wrong($"\"{text}\" should be a number, or some such as 40>90");
}
