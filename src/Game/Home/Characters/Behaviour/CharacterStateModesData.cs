namespace Lumo;

/// <summary>How strongly a character of one personality reacts to each behaviour of its companion.</summary>
public sealed class CharacterStateModesData : BehaviourRow<CharacterStateModesData>
{
    public int Personality { get; set; }

    public override CharacterStateModesData SetData(DBResult r)
    {
        Personality = r.GetValue("PERSONALITY", 0);
        return base.SetData(r);
    }
}
