namespace Studio.Sounds;

/// <summary>A player in a score: what it plays on, where it sits and how loud it is.</summary>
/// <param name="Pan">-1 is left, 1 is right.</param>
/// <param name="Reverb">How much of it is sent to the reverb.</param>
/// <param name="Octave">Where notes lie that are called by their number in the chord.</param>
/// <param name="Strum">Seconds between the notes of one chord.</param>
sealed record Part(string Name, Instrument Instrument, float Volume, float Pan, float Reverb, int Octave, float Strum);
