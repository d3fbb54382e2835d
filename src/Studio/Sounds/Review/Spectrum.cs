using System.Numerics;

namespace Studio.Sounds;

/// <summary>How a recording's power is spread over the octaves.</summary>
static class Spectrum
{
    const int Size = 8192;

    /// <summary>Where the lowest octave begins, in Hz; nine octaves reach up to what an ear still hears.</summary>
    public const double Lowest = 31;

    public const int Octaves = 9;

    /// <summary>The share of each octave in the whole, in dB.</summary>
    public static double[] Of(Recording recording)
    {
        var powers = new double[Octaves];
        for (var start = 0; start < recording.Length; start += Size / 2)
        {
            var waves = new Complex[Size];
            for (var i = 0; i < Math.Min(Size, recording.Length - start); i++)
            {
                // Both sides at once: one as the real part, the other as the imaginary one.
                var window = 0.5 - 0.5 * Math.Cos(Math.Tau * i / Size);
                waves[i] = new Complex(recording.Left[start + i], recording.Right[start + i]) * window;
            }
            Transform(waves);
            for (var i = 1; i < Size / 2; i++)
            {
                var octave = (int)Math.Floor(Math.Log2((double)i * Recording.Rate / Size / Lowest));
                if (octave is >= 0 and < Octaves)
                    powers[octave] += Power(waves[i]) + Power(waves[Size - i]);
            }
        }
        return Array.ConvertAll(powers, power => 10 * Math.Log10(power / powers.Sum()));
    }

    static double Power(Complex wave) => wave.Real * wave.Real + wave.Imaginary * wave.Imaginary;

    /// <summary>The fast Fourier transform, in place.</summary>
    static void Transform(Span<Complex> waves)
    {
        if (waves.Length == 1)
            return;
        var half = waves.Length / 2;
        var (even, odd) = (new Complex[half], new Complex[half]);
        for (var i = 0; i < half; i++)
            (even[i], odd[i]) = (waves[2 * i], waves[2 * i + 1]);
        Transform(even);
        Transform(odd);
        for (var i = 0; i < half; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.PI * i / half);
            (waves[i], waves[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }
}
