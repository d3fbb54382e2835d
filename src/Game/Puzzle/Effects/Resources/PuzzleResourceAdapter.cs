namespace Lumo;

/// <summary>Loads and holds the pictures and sounds that a play needs beyond those of its scene.</summary>
public sealed class PuzzleResourceAdapter : Component
{
    public static ReservedResource Reserved { get; } = new();

    public PuzzleResource Puzzle => Object.Need<PuzzleResource>();

    public PieceResource Piece => Object.Need<PieceResource>();

    public EventResource Event { get; } = new();

    public MultiPlayResource MultiPlay { get; } = new();

    public bool IsLoaded { get; private set; }

    /// <summary>Loads all that the play's start record asks for.</summary>
    public IEnumerator<Wait> Load(PuzzleDataAdapter dataAdapter) => NotBuilt.Steps();

    public IEnumerator<Wait> PrelaodSoundData(
        CharacterData mainCharacter,
        Dictionary<string, AudioResource> additionalSEList
    ) => NotBuilt.Steps();
}
