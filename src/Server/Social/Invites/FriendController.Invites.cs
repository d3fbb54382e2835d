namespace Server.Features;

public sealed partial class FriendController
{
    static readonly ResultCode CannotInvite = new(601);

    /// <summary>Who can still be invited, and what invitations are rewarded with.</summary>
    public static void GetInviteUserData(Call call)
    {
        AddInviteProgress(call);
        call.Reply["INVITE_LIST"] = call
            .Master.Invitations.People.Where(person => !call.Player.Invites.Invited.Contains(person.Id))
            .Select(person => person.AsReply(call))
            .ToArray();
    }

    /// <summary>Puts an invitation's rewards into the present box. The counts that the client posts are ignored.</summary>
    public static void Invite(Call call, string providerKey, int inviteCount, int inviteCountToday)
    {
        var (player, table) = (call.Player, call.Master.Invitations);
        var person = table.People.FirstOrDefault(person => person.Key() == providerKey);
        if (person is null || !player.Invites.TryAdd(person.Id, call.Today))
            throw new CommandFailure(CannotInvite, "この友だちは招待できません");
        player.Presents.Add(Reward.Coins(table.Coins), PresentReason.Social, call.Now);
        var prize = table.Milestones.FirstOrDefault(milestone => milestone.Count == player.Invites.Count)?.Reward;
        if (prize is not null)
            player.Presents.Add(prize, PresentReason.Social, call.Now);
        AddInviteProgress(call);
        call.Reply["COIN"] = table.Coins;
        call.Reply["PRESENT"] = prize?.AsReply() ?? new Reply { ["OBJECT_TYPE"] = 0 };
        call.Reply["PRESENT_NUM"] = player.Presents.Waiting.Count;
    }

    static void AddInviteProgress(Call call)
    {
        call.Reply["INVITE_COUNT"] = call.Player.Invites.Count;
        call.Reply["INVITE_COUNT_TODAY"] = call.Player.Invites.CountOn(call.Today);
        call.Reply["INVITE_REWARD"] = call.Master.Invitations.Milestones.Select(step => step.AsReply()).ToArray();
    }
}
