namespace Server.Master;

public sealed partial class MasterData
{
    public Invitations Invitations => field ??= ReadInvitations();

    Invitations ReadInvitations()
    {
        var file = Open<Invitations>("invitations.json");
        var ids = new HashSet<int>();
        file.CheckAll<Invitee>(person => ids.Add(person.Id), ".id", "somebody else has this number");
        CheckCharacter(file, (Invitee person) => person.Picture, ".picture");
        return file.Content;
    }
}
