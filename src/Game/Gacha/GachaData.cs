namespace Lumo;

/// <summary>What the gacha offers.</summary>
public sealed class GachaData : BaseData<GachaData>
{
    public override GachaData SetData(DBResult r)
    {
        NotBuilt.Warn();
        return this;
    }
}
