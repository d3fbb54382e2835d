namespace Lumo;

/// <summary>The banners on the room's wall: what each opens, and its picture. The two lists are parallel.</summary>
public sealed class RoomBannerData : BaseData<RoomBannerData>
{
    public List<string> NameList { get; private set; } = [];
    public List<string> URLList { get; private set; } = [];

    public override RoomBannerData SetData(DBResult list)
    {
        NameList = [];
        URLList = [];
        foreach (var row in list.Keys)
        {
            var banner = list.GetNestResult(row);
            NameList.Add(banner?.GetValue("NAME", "") ?? "");
            URLList.Add(banner?.GetValue("URL", "") ?? "");
        }
        return this;
    }
}
