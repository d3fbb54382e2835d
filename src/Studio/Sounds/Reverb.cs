namespace Studio.Sounds;

/// <summary>The reverb of a small wooden room: feedback delays, then diffusion, slightly different on each side.</summary>
static class Reverb
{
    static readonly int[] Echoes = [1557, 1617, 1491, 1422, 1277, 1356];
    static readonly int[] Blurs = [225, 556, 341];

    /// <summary>How much later the right side's echoes come, in samples.</summary>
    const int StereoSpread = 23;

    const float Liveliness = 0.8f;
    const float Softness = 0.35f;

    public static void Add(Recording recording, float[] sent)
    {
        Add(recording.Left, sent, 0);
        Add(recording.Right, sent, StereoSpread);
    }

    static void Add(float[] side, float[] sent, int later)
    {
        var wet = new float[side.Length];
        foreach (var echo in Echoes)
            Echo(sent, wet, echo + later);
        foreach (var blur in Blurs)
            Blur(wet, blur + later);
        for (var i = 0; i < side.Length; i++)
            side[i] += wet[i];
    }

    /// <summary>A feedback delay whose echoes get softer and duller.</summary>
    static void Echo(float[] sent, float[] wet, int delay)
    {
        var (line, dull) = (new float[delay], 0f);
        for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 < delay ? at + 1 : 0)
        {
            var back = line[at];
            wet[i] += back / Echoes.Length;
            dull = back + (dull - back) * Softness;
            line[at] = sent[i] + dull * Liveliness;
        }
    }

    static void Blur(float[] wet, int delay)
    {
        var line = new float[delay];
        for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 < delay ? at + 1 : 0)
        {
            var back = line[at];
            line[at] = wet[i] + back * 0.5f;
            wet[i] = back - wet[i] * 0.5f;
        }
    }
}
