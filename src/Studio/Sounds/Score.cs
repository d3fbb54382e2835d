namespace Studio.Sounds;

/// <summary>A piece of music or an effect, ready to be played.</summary>
/// <param name="Place">The folder of the built-in sounds that it belongs to; none for one in a package of its own.</param>
/// <param name="Passages">The sections in the order in which they are played.</param>
/// <param name="Length">Seconds until the last bar ends; sounds may ring on.</param>
/// <param name="IsLoop">Whether it begins again when it ends, with what still rings.</param>
/// <param name="Loudness">
/// The loudness that it is brought to, in LUFS: that of the whole if it is a loop, otherwise that of its loudest 100 ms.
/// </param>
sealed record Score(
    string Name,
    string? Place,
    Note[] Notes,
    Passage[] Passages,
    double Length,
    bool IsLoop,
    float Loudness
);
