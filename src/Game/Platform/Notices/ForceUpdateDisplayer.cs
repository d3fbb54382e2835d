using Plexon;

namespace Lumo;

/// <summary>The game is too old to go on. Its dialog stays, and each tap leads to the store.</summary>
sealed class ForceUpdateDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        if (Find(NotificationInfo.Type.TypeForceupdate) is not { } notice)
            yield break;
        CoverHome();
        yield return Show(notice, DialogManager.DialogType.OK, (_, _) => OpenStore());
        yield return Forever;
    }
}
