namespace Server.Master;

public sealed partial class MasterData
{
    public Invitations Invitations => field ??= ReadInvitations();

    Invitations ReadInvitations()
    {
        var file = Open<Invitations>("invitations.json");
        var ids = new HashSet<int>();
        file.CheckAll<Invitee>(person => ids.Add(person.Id), ".id", "somebody else has this number");
        file.CheckAll<Invitee>(
            person => Characters.ContainsKey(person.Picture),
            ".picture",
            "there is no such character"
        );
        return file.Content;
    }
}
