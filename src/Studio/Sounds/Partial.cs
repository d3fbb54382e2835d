namespace Studio.Sounds;

/// <summary>One of the tones that make up a sound: its height and loudness against the lowest, and how long it rings.</summary>
readonly record struct Partial(double Ratio, double Level, double Ring);
