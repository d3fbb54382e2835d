namespace Server.Features;

public sealed partial class RoomController
{
    /// <summary>Puts the day's gift into the present box. A repeat is answered and gives nothing.</summary>
    public static void SetGiftRecieved(Call call)
    {
        var player = call.Player;
        if (RoomShare.HasGift(call))
        {
            player.Presents.Add(RoomShare.GiftOfToday(call).Reward, PresentReason.Character, call.Now);
            player.RoomGiftTaken = call.Today;
            DrawCakeBonus(call);
        }
        // The day may have turned since the client was told of the gift.
        call.Reply["GIFT"] = RoomShare.Gift(call);
        call.Reply["PRESENT_NUM"] = player.Presents.Waiting.Count;
    }

    /// <summary>The gift for a stroke in a friend's room, once a friend and day. A repeat gives nothing.</summary>
    public static void TouchFriendCharacter(Call call, int friendId)
    {
        var bond = call.Player.BondWith(call.Friends.NeedListed(friendId).UserId);
        var gift = call.Master.Room.FriendGift;
        if (call.Today.IsNewSince(bond.Stroked))
        {
            call.Player.Presents.Add(gift.Reward, PresentReason.Character, call.Now);
            bond.Stroked = call.Today;
            call.Reply["FRIEND_GIFT"] = gift.AsReply();
        }
        call.Reply["PRESENT_NUM"] = call.Player.Presents.Waiting.Count;
    }

    /// <summary>What a gift for a friend costs, and how many more the player may send today.</summary>
    public static void GetMysteryGiftDialogData(Call call, int friendId)
    {
        call.Friends.NeedListed(friendId);
        var left = GiftLimit.Left(call);
        call.Reply["MYSTERY_GIFT_TIMES_CAN_SEND"] = left;
        call.Reply["MYSTERY_CAN_SEND"] = (left > 0).AsFlag();
        call.Reply["MYSTERY_GIFT_PRICE"] = call.Master.Room.MysteryGiftPrice;
        call.Reply["MYSTERY_GIFT_LIST_URL"] = call.PictureUrl(call.Master.Room.MysteryGiftPicture);
    }

    /// <summary>Moves the friends' gifts from the room into the present box, and tells who sent them.</summary>
    public static void OpenMysteryGift(Call call)
    {
        var player = call.Player;
        var gifts = player.Gifts.OpenAll();
        gifts.ForEach(player.Presents.AddGift);
        call.Reply["PRESENT_NUM"] = player.Presents.Waiting.Count;
        call.Reply["RECIEVE_DATA"] = FriendReplies.ReceivedGifts(gifts);
        call.Reply["SENDERS_HEART_DATA"] = FriendReplies.HeartRests(
            call,
            gifts.Select(gift => gift.Friend).Distinct(),
            "USER_ID"
        );
    }

    static void DrawCakeBonus(Call call)
    {
        var rules = call.Master.Room;
        if (call.Player.MayGetCakeBonus && call.Random.Next(100) < rules.CakeBonusPercent)
        {
            call.Player.Presents.Add(rules.CakeBonus.Reward, PresentReason.Character, call.Now);
            call.Reply["BONUS_GIFT"] = rules.CakeBonus.AsReply();
        }
        call.Player.MayGetCakeBonus = false;
    }
}
