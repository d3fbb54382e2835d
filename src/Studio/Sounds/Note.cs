namespace Studio.Sounds;

/// <summary>One note of a score, in seconds and half tones. It may glide to another height.</summary>
readonly record struct Note(Part Part, double Start, double Length, double Pitch, double GlideTo, double Force);
