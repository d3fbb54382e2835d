namespace Lumo;

/// <summary>The stamp card of a campaign, which brings its backdrop and its panels in a package.</summary>
public sealed class SpecialLoginBonusDialog : StampCardDialog
{
    public const string PATH = "Screens/LoginBonus/SpecialLoginBonusDialog";

    /// <summary>From the back to the front.</summary>
    static readonly string[] PartNames = ["BG", "Bottom", "DaysRoot"];

    /// <summary>Holds the campaign's parts, behind the leader.</summary>
    public SceneObject Root { get; set; } = null!;

    protected override UserLoginBonusData.LoginBonus? Tomorrow =>
        Bonuses.SpecialLoginBonusList.ElementAtOrDefault(Bonuses.SpecialLoginBonusContinueDay);

    /// <summary>Lays out the card and stamps it, with the leader's cheer if it has come by itself. An empty one can still be left.</summary>
    public IEnumerator<Wait> Init(bool isOpenedByButton)
    {
        var parts = new PackageParts($"specialloginbonus_{Bonuses.SpecialLoginBonusID:000}");
        yield return Start(parts.Load(PartNames));
        if (parts.Has(PartNames))
        {
            Array.ForEach(PartNames, name => parts.Create(name, Root));
            Bottom = Root.GetInChildren<StampCardBottom>();
            ShowDays(Bonuses.SpecialLoginBonusList, Bonuses.SpecialLoginBonusContinueDay, isOpenedByButton);
        }
        else
        {
            Log.Error("AssetBundle LoadAssetAsync failed");
        }
        yield return Start(isOpenedByButton ? StampToday() : LoginBonusPerformance());
    }
}
