/*
 * Gathers all recordings in memory as one list of alternating left and right samples, then has
 * raylib export it in one call.
 */
using Raylib_cs;

namespace Studio.Sounds;

/// <summary>Writes recordings one after another into a WAV file, which every player and editor of sounds opens.</summary>
static class WaveFile
{
    const int Pause = Recording.Rate / 2;

    public static unsafe void Write(string path, IEnumerable<Recording> recordings)
    {
        var samples = new List<float>();
        foreach (var recording in recordings)
        {
            for (var i = 0; i < recording.Length; i++)
                samples.AddRange(recording.Left[i], recording.Right[i]);
            // Half a second of silence, after the last recording too; doubled because each moment
            // takes a left and a right sample.
            samples.AddRange(new float[Pause * 2]);
        }
        // The array must stay pinned until the export returns, since raylib reads it through this
        // raw pointer.
        fixed (float* data = samples.ToArray())
        {
            var wave = new Raylib_cs.Wave
            {
                Data = data,
                SampleCount = (uint)samples.Count / 2,
                SampleRate = Recording.Rate,
                SampleSize = 32,
                Channels = 2,
            };
            if (!Raylib.ExportWave(wave, path))
                throw new IOException($"{path} can't be written.");
        }
    }
}
