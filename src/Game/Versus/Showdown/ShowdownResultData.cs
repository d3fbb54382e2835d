namespace Lumo;

/// <summary>How a showdown has ended.</summary>
public sealed class ShowdownResultData : BaseData<ShowdownResultData>
{
    public override ShowdownResultData SetData(DBResult r)
    {
        NotBuilt.Warn();
        return this;
    }
}
