namespace Lumo;

/// <summary>How likely each behaviour is, given the companion's.</summary>
public sealed class CharacterStateModesMatrixData : BaseData<CharacterStateModesMatrixData>
{
    public int Mode { get; set; }
    public int Reference { get; set; }
    public string ReferenceState { get; set; } = "";
    public int NormalValue { get; set; }
    public int Stand { get; set; }
    public int Sit { get; set; }
    public int Sleep { get; set; }
    public int Dance { get; set; }
    public int Walk { get; set; }
    public int Run { get; set; }
    public int Joy { get; set; }
    public int Angry { get; set; }
    public int None { get; set; }

    public override CharacterStateModesMatrixData SetData(DBResult r)
    {
        Mode = r.GetValue("MODE", 0);
        Reference = r.GetValue("REFERENCE", 0);
        ReferenceState = r.GetValue("REFERENCE_STATE", "");
        NormalValue = r.GetValue("NORMAL_VALUE", 0);
        Stand = r.GetValue("STAND", 0);
        Sit = r.GetValue("SIT", 0);
        Sleep = r.GetValue("SLEEP", 0);
        Dance = r.GetValue("DANCE", 0);
        Walk = r.GetValue("WALK", 0);
        Run = r.GetValue("RUN", 0);
        Joy = r.GetValue("JOY", 0);
        Angry = r.GetValue("ANGRY", 0);
        None = r.GetValue("USE_MODE1", 0);
        return this;
    }
}
