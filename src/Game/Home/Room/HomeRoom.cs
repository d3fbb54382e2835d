namespace Lumo;

/// <summary>The furniture of the player's room.</summary>
static class HomeRoom
{
    /// <summary>What is seen through the window, by the time of day.</summary>
    static readonly Dictionary<AppDefine.DailyTimeZone, string> Views = new()
    {
        [AppDefine.DailyTimeZone.MORNING] = "51001",
        [AppDefine.DailyTimeZone.EVENING] = "51002",
        [AppDefine.DailyTimeZone.NIGHT] = "51003",
    };

    /// <summary>Numbers of ornaments, which stand on the furniture at the right, begin with this.</summary>
    const string Ornaments = "58";

    /// <summary>Puts everything that a new account owns into its place.</summary>
    public static IEnumerator<Wait> Furnish()
    {
        var room = Scenes.Need("FurnitureSet");
        var view = Views[Common.Inst.Data.ServerDailyTimeZone];
        foreach (var id in AppDefine.FurnitureIDNameRomaMap.Keys.Prepend(view))
        {
            var package = $"furniture_{id}";
            var load = AssetBundleManager.Instance.LoadAssetAsync<Template>(package, package);
            yield return load;
            var place = id.StartsWith(Ornaments) ? room.Find("AttachPos") ?? room : room;
            load.GetAsset<Template>()?.Create(place);
        }
    }
}
