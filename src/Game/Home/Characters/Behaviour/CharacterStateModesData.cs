namespace Lumo;

/// <summary>How a personality takes each state of another, as a <see cref="StateTransition.StateSelectPattern"/>.</summary>
public sealed class CharacterStateModesData : BehaviourRow<CharacterStateModesData>
{
    public int Personality { get; set; }

    public override CharacterStateModesData SetData(DBResult r)
    {
        Personality = r.GetValue("PERSONALITY", 0);
        return base.SetData(r);
    }
}
