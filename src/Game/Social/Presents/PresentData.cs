namespace Lumo;

/// <summary>One thing in the present box.</summary>
public sealed class PresentData : BaseData<PresentData>
{
    public override PresentData SetData(DBResult r)
    {
        NotBuilt.Warn();
        return this;
    }
}
