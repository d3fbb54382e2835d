using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class RoomSelectDialog
{
    public void OnButtonShopFurniture() => OpenShopFurnitureDialog(callback: null);

    /// <summary>Opens the furniture shop over the editor. It ends, and calls back, once the shop is there or has failed.</summary>
    public Routine OpenShopFurnitureDialog(Action? callback) => Start(OpenShop(callback));

    public void ShowRefurnishedRoom(int roomID)
    {
        Furniture.InitUserFurniture(roomID);
        SetCurrentFurnitureData(roomID);
    }

    static void OpenSetShop(ShopFurnitureDialog parent)
    {
        var shop = new HomeDialog();
        shop.Open<ShopFurnitureSetDialog>(ShopFurnitureSetDialog.PATH, dialog =>
            dialog.InitData(parent, actionClose: () => shop.Close())
        );
    }

    IEnumerator<Wait> OpenShop(Action? callback)
    {
        yield return Start(FetchAndShowShop());
        callback?.Invoke();
    }

    IEnumerator<Wait> FetchAndShowShop()
    {
        using var busy = new Busy();
        List<ShopFurnitureData> pieces = [];
        List<ShopFurnitureSetData> sets = [];
        var call = ServerCall.Send(NetManager.Inst.Shop.GetShopFurnitureData(pieces, sets));
        yield return call;
        if (call.Failed)
            yield break;
        yield return Furniture.LoadIconAsync(
            pieces.Select(static piece => piece.ID).Concat(sets.Select(static set => set.ID))
        );
        var shop = new HomeDialog { Mode = DisplayMode.FURNITURE_SHOP, OnClosing = ShowPurchases };
        shop.Right = new(ButtonName.SideRoomSet, () => OpenSetShop((ShopFurnitureDialog)shop.Dialog!));
        var showing = shop.Open<ShopFurnitureDialog>(ShopFurnitureDialog.PATH, dialog =>
            dialog.InitData(pieces, sets, actionClose: () => shop.Close())
        );
        yield return Wait.Until(() => shop.Dialog is not null || showing.HasEnded);
    }

    void ShowPurchases()
    {
        if (!_isEnd && _selectedFurnitureType != FurnitureSlot.None)
            Rebuild(AddFurniturePages, page: 0);
    }
}
