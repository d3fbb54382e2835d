namespace Studio.Sounds;

/// <summary>One note of a score, in seconds and semitones. It may glide to another pitch.</summary>
/// <param name="Syllable">What a creature says to it; nothing for an instrument.</param>
readonly record struct Note(
    Part Part,
    double Start,
    double Length,
    double Pitch,
    double GlideTo,
    double Force,
    string Syllable
);
