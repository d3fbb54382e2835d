namespace Lumo;

public sealed partial class FooterController
{
    public IEnumerator<Wait> OpenBegFriendDialog()
    {
        DBResult? info = null;
        yield return ServerCall.Send(NetManager.Inst.Friend.GetBegInfo(result => info = result));
        if (info is null)
            yield break;
        var rests = info.GetNestResult("BEG_FRIEND_LIST") ?? new DBResult([]);
        var restsUntil = rests.Keys.ToDictionary(int.Parse, friend => Time.Date.AddSeconds(rests.GetValue(friend, 0)));
        yield return new HomeDialog().Open<SendBegDialog>(SendBegDialog.PATH, dialog => dialog.Setup(restsUntil));
    }
}
