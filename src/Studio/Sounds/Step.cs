namespace Studio.Sounds;

/// <summary>A note with its place and length in a section's steps.</summary>
readonly record struct Step(
    Part Part,
    double Start,
    double Length,
    int Pitch,
    int GlideTo,
    double Force,
    string Syllable
);
