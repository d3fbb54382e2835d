using Engine;
using Lumo;
using Testing;

namespace Bench.Sound;

/// <summary>
/// Counts the effects of a recorded play, and how many are cut off while they are still loud, because their channel takes
/// up the next.
/// </summary>
sealed class CutEffects
{
    /// <summary>An effect that has fallen so far below its loudest moment may end unnoticed.</summary>
    const float Unnoticed = 0.1f;

    readonly Dictionary<SoundPlayer, (SoundClip Clip, float Position)> _sounding = [];
    readonly Dictionary<string, float[]> _levels = [];
    readonly List<(string Name, bool IsCut)> _ended = [];

    /// <summary>The share of all effects that were cut off.</summary>
    public double Share => _ended.Average(static effect => effect.IsCut ? 1.0 : 0);

    /// <summary>How often each effect was heard, and how often it was cut off; the most cut come first.</summary>
    public IEnumerable<(string Name, int Count, int Cut)> Effects =>
        _ended
            .GroupBy(static effect => effect.Name)
            .Select(static effect => (effect.Key, effect.Count(), Cut: effect.Count(static one => one.IsCut)))
            .OrderByDescending(static effect => effect.Cut);

    /// <summary>Compares all channels with the frame before.</summary>
    public void Look()
    {
        // The manager's first player is that of the music.
        foreach (var player in SoundManager.Inst.Object.GetAll<SoundPlayer>().Skip(1))
        {
            var now = player.IsPlaying ? (Clip: player.Clip!, player.Position) : default;
            if (_sounding.Remove(player, out var last) && (now.Clip != last.Clip || now.Position < last.Position))
                _ended.Add((last.Clip.Name, player.IsPlaying && LevelAt(last.Clip.Name, last.Position) > Unnoticed));
            if (player.IsPlaying)
                _sounding[player] = now;
        }
    }

    /// <summary>How loud an effect is from a moment on, where 1 is its loudest frame.</summary>
    float LevelAt(string name, float position)
    {
        if (!_levels.TryGetValue(name, out var levels))
            _levels[name] = levels = LevelsOf(name);
        return levels[Math.Min((int)(position / FrameLoop.FrameTime), levels.Length - 1)] / levels.Max();
    }

    static float[] LevelsOf(string name)
    {
        var file = Directory.GetFiles(
            Path.Combine(Workshop.Root, "build/content"),
            name + ".ogg",
            SearchOption.AllDirectories
        )[0];
        return
        [
            .. SoundClip
                .Unpack(File.ReadAllBytes(file))
                .Chunk((int)(FrameLoop.FrameTime * Mixer.Rate) * 2)
                .Select(static frame => MathF.Sqrt(frame.Average(static sample => (float)sample * sample))),
        ];
    }
}
