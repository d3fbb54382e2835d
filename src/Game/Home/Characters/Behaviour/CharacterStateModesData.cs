namespace Lumo;

/// <summary>How strongly a character of one personality reacts to each behaviour of its companion.</summary>
public sealed class CharacterStateModesData : BaseData<CharacterStateModesData>
{
    public int Personality { get; set; }
    public int Stand { get; set; }
    public int Sit { get; set; }
    public int Sleep { get; set; }
    public int Dance { get; set; }
    public int Walk { get; set; }
    public int Run { get; set; }
    public int Joy { get; set; }
    public int Angry { get; set; }

    public override CharacterStateModesData SetData(DBResult r)
    {
        Personality = r.GetValue("PERSONALITY", 0);
        Stand = r.GetValue("STAND", 0);
        Sit = r.GetValue("SIT", 0);
        Sleep = r.GetValue("SLEEP", 0);
        Dance = r.GetValue("DANCE", 0);
        Walk = r.GetValue("WALK", 0);
        Run = r.GetValue("RUN", 0);
        Joy = r.GetValue("JOY", 0);
        Angry = r.GetValue("ANGRY", 0);
        return this;
    }
}
