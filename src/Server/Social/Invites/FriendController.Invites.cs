namespace Server.Features;

public sealed partial class FriendController
{
    /// <summary>Who can still be invited, and what invitations are rewarded with.</summary>
    public static void GetInviteUserData(Call call)
    {
        var (invites, table) = (call.Player.Invites, call.Master.Invitations);
        call.Reply["INVITE_COUNT"] = invites.Count;
        call.Reply["INVITE_COUNT_TODAY"] = call.Today.IsNewSince(invites.Day) ? 0 : invites.CountToday;
        call.Reply["INVITE_LIST"] = table
            .People.Where(person => !invites.Invited.Contains(person.Id))
            .Select(person => person.AsReply(call))
            .ToArray();
        call.Reply["INVITE_REWARD"] = table.Milestones.Select(milestone => milestone.AsReply()).ToArray();
    }
}
