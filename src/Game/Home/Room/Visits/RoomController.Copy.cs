using static Lumo.DialogManager;

namespace Lumo;

public sealed partial class RoomController
{
    const string CopyQuestion = "Screens/FriendRoom/Dialogs/FurnitureCopyDialog";

    /// <summary>The player's room differs from the friend's in some slot.</summary>
    bool DiffersFromFriendRoom =>
        Data.GetUserFurniturePositionData(Data.User.RoomID)?.FurnitureID.SequenceEqual(_friendRoom!.FurnitureID)
        != true;

    /// <summary>The pieces that the coins pay for, in their order, and after them the first that is too dear.</summary>
    static List<ShopFurnitureData> ListForPurse(List<ShopFurnitureData> pieces, int coins) =>
        [.. pieces.TakeWhile((_, index) => pieces.Take(index).Sum(static piece => piece.Price) <= coins)];

    IEnumerator<Wait> AskToCopy()
    {
        var question = Prompt.Open(DialogType.YES_NO, new(BaseDialog.DialogSize.AUTO), CopyQuestion);
        yield return question;
        if (question.IsYes)
            yield return Start(CopyFurnitures());
    }

    /// <summary>Asks whether to buy what the player lacks of the friend's furniture, and copies the room.</summary>
    IEnumerator<Wait> CopyFurnitures()
    {
        var (lacking, coins) = (Furniture.NewFurnitureList, Data.UserSecondCoin.Total);
        if (lacking is [var first, ..])
        {
            if (coins < first.Price)
            {
                yield return ShopLessCostDialog.OfferCoins();
                yield break;
            }
            var listed = ListForPurse(lacking, coins);
            var question = Prompt.Open<FurnitureCopyListDialog>(FurnitureCopyListDialog.PATH, DialogType.YES_NO, list =>
                list.SetContent(
                    string.Join('\n', listed.Select(static piece => piece.Name)),
                    listed.Sum(static piece => piece.Price),
                    _friendRoom!.containsNoSaleFurniture,
                    canNotBuyAll: listed.Count < lacking.Count
                )
            );
            yield return question;
            if (!question.IsYes)
                yield break;
        }
        yield return Start(CopyFurniture());
    }

    IEnumerator<Wait> CopyFurniture()
    {
        List<ShopFurnitureData> bought = [];
        var layout = Furniture.CurrentFriendFurniturePositionData!;
        yield return ServerCall.Send(NetManager.Inst.Shop.CopyFurniture(layout, bought));
        Home.HeaderController.Refresh();
        Furniture.NewFurnitureList.RemoveAll(static piece => Data.GetUserFurnitureData(piece.ID) is not null);
        yield return Furniture.LoadIconAsync(Data.UserFurnitureDataList);
        yield return new HomeDialog().Tell(
            bought.Count > 0 ? "家具を購入して\nルームをコピーしました"
            : DiffersFromFriendRoom ? "コピーできなかった家具があります"
            : "ルームをコピーしました"
        );
    }
}
