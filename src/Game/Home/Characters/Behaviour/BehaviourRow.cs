namespace Lumo;

/// <summary>A row of a behaviour table: a number for each thing that a character does of its own accord.</summary>
public abstract class BehaviourRow<T> : BaseData<T>
    where T : BehaviourRow<T>
{
    public int Stand { get; set; }
    public int Sit { get; set; }
    public int Sleep { get; set; }
    public int Dance { get; set; }
    public int Walk { get; set; }
    public int Run { get; set; }
    public int Joy { get; set; }
    public int Angry { get; set; }

    public override T SetData(DBResult r)
    {
        Stand = r.GetValue("STAND", 0);
        Sit = r.GetValue("SIT", 0);
        Sleep = r.GetValue("SLEEP", 0);
        Dance = r.GetValue("DANCE", 0);
        Walk = r.GetValue("WALK", 0);
        Run = r.GetValue("RUN", 0);
        Joy = r.GetValue("JOY", 0);
        Angry = r.GetValue("ANGRY", 0);
        return (T)this;
    }
}
