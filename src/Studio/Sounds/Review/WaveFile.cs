using System.Text;

namespace Studio.Sounds;

/// <summary>Writes recordings one after another into a WAV file, which every player and editor of sounds opens.</summary>
static class WaveFile
{
    const int Frame = 4;
    const int Pause = Recording.Rate / 2;

    public static void Write(string path, IEnumerable<Recording> recordings)
    {
        using var samples = new MemoryStream();
        foreach (var recording in recordings)
        {
            if (samples.Length > 0)
                samples.Write(new byte[Pause * Frame]);
            for (var i = 0; i < recording.Length; i++)
            {
                samples.Write(BitConverter.GetBytes(ToShort(recording.Left[i])));
                samples.Write(BitConverter.GetBytes(ToShort(recording.Right[i])));
            }
        }
        using var file = new BinaryWriter(File.Create(path));
        file.Write(Encoding.ASCII.GetBytes("RIFF"));
        file.Write(36 + (int)samples.Length);
        file.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Recording.Rate);
        file.Write(Recording.Rate * Frame);
        file.Write((short)Frame);
        file.Write((short)16);
        file.Write(Encoding.ASCII.GetBytes("data"));
        file.Write((int)samples.Length);
        samples.WriteTo(file.BaseStream);
    }

    static short ToShort(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
