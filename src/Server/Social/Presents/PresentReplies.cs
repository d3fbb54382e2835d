using System.Globalization;

namespace Server.Features;

/// <summary>Presents as the client reads them.</summary>
static class PresentReplies
{
    /// <summary>The client puts a friend's name and picture in place of a message that begins like this.</summary>
    const string FromFriend = "mid@";

    static readonly Dictionary<PresentReason, string> Occasions = new()
    {
        [PresentReason.Mission] = "ミッションのごほうび",
        [PresentReason.Event] = "イベントのごほうび",
        [PresentReason.LevelUp] = "レベルアップのお祝い",
        [PresentReason.Ranking] = "ランキングのごほうび",
        [PresentReason.Score] = "スコアのごほうび",
        [PresentReason.Social] = "友だちを誘ったお礼",
        [PresentReason.Login] = "ログインボーナス",
        [PresentReason.FirstPlay] = "はじめましてのプレゼント",
        [PresentReason.Character] = "むにょらからの贈りもの",
        [PresentReason.Bingo] = "ビンゴのごほうび",
        [PresentReason.RegularLogin] = "ログインボーナス",
        [PresentReason.SpecialLogin] = "スペシャルログインボーナス",
        [PresentReason.Showdown] = "チームが勝ったごほうび",
    };

    /// <summary>Lists what waits in the box, the latest first.</summary>
    public static void AddPresents(this Reply reply, Call call)
    {
        var waiting = call.Player.Presents.Waiting;
        reply["PRESENT_DATA"] = Enumerable
            .Reverse(waiting)
            .Select(present => Row(call, present, present.Thing(present.Amount)))
            .ToArray();
        reply["PRESENT_NUM"] = waiting.Count;
    }

    /// <param name="thing">What the present holds, or what was taken out of it.</param>
    public static Reply Row(Call call, Present present, Reward thing)
    {
        var row = thing.AsReply();
        row["MANAGE_ID"] = present.Id;
        row["NAME"] = NameOf(call, thing);
        row["MESSAGE"] = Message(call, present, thing);
        row["DATE"] = present.When.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
        row["CTIME"] = present.When.AsText();
        row["REASON_TYPE"] = (int)present.Reason;
        if (present.IsFriendsHeart)
            row["BONUS_COIN"] = call.Master.Presents.HeartBonus;
        return row;
    }

    public static string NameOf(Call call, Reward thing) =>
        thing.Type switch
        {
            ObjectType.Beg => "お返しのハート",
            ObjectType.BegReply => "ハート",
            ObjectType.Mystery => "友だちギフト",
            _ => call.Master.NameOf(thing),
        };

    static string Message(Call call, Present present, Reward thing)
    {
        if (present.Friend != 0)
            return FromFriend + call.Friends.Find(present.Friend)?.Mid;
        var occasion = present.IsBundle
            ? "まとめて預かったよ"
            : Occasions.GetValueOrDefault(present.Reason, "プレゼントが届いたよ");
        return $"{occasion}\n{NameOf(call, thing)}";
    }
}
