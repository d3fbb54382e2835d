using Plexon;

namespace Lumo;

/// <summary>The game is too old to go on. Its dialog stays, and each tap leads to the store.</summary>
sealed class ForceUpdateDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        if (Find(Payload, NotificationInfo.Type.TypeForceupdate) is not { } notice)
            yield break;
        var store = Payload.getAppInfo().getMarketAppLink() ?? "";
        CoverHome();
        yield return Run(Show(notice, DialogManager.DialogType.OK, (_, _) => OutsideLinks.Open(store)));
        yield return WaitForEver;
    }
}
