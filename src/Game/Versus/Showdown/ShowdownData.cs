namespace Lumo;

/// <summary>A showdown between two teams, while it runs.</summary>
public sealed class ShowdownData : BaseData<ShowdownData>
{
    public override ShowdownData SetData(DBResult r)
    {
        NotBuilt.Warn();
        return this;
    }
}
