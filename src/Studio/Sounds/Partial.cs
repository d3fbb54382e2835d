namespace Studio.Sounds;

/// <summary>One partial of a sound: its frequency and level relative to the fundamental, and how long it rings.</summary>
readonly record struct Partial(double Ratio, double Level, double Ring);
