namespace Lumo;

/// <summary>Shows the friend's character who visits the room, and offers a play with it and a visit in return.</summary>
public sealed class FriendCharacterDialog : BaseDialog
{
    public const string PATH = "Screens/Home/FriendCharacterDialog";

    public WebPicture UserIcon { get; set; } = null!;
    public Label UserName { get; set; } = null!;
    public Label UserLV { get; set; } = null!;
    public CharacterPicture CharacterIcon { get; set; } = null!;
    public Label CharacterName { get; set; } = null!;
    public CharacterStatus Status { get; set; } = null!;
    public SkillPanel Skill { get; set; } = null!;
    public ButtonController TrialPlayButton { get; set; } = null!;
    public ButtonController GoToFriendRoomButton { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    public IEnumerator<Wait> LoadFriendCharacterData()
    {
        TrialPlayButton.Disable(setColor: true);
        if (Data.GetFriend(Data.VisitorID) is not { } owner)
        {
            GoToFriendRoomButton.Disable(setColor: false);
            yield break;
        }
        UserIcon.Show(owner.IconURL);
        UserName.Text = owner.Name;
        // A trial play borrows the visitor. The leader in the friend's record is that of the sign-in, and may differ.
        var visitor = Data.VisitorCharacterID;
        CharacterIcon.Show(visitor);
        DBResult? reply = null;
        yield return ServerCall.Send(
            NetManager.Inst.Friend.GetFriendCharacterData(owner.UserID, visitor, result => reply = result)
        );
        if (reply is not null)
            Fill(reply);
    }

    public void TrialPlay()
    {
        var footer = HomeManager.Inst!.FooterController;
        footer.Start(footer.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.TRIAL));
    }

    public void OnButtonGoToFriendRoom() => RoomController.Inst!.VisitFriend(Data.VisitorID);

    void Fill(DBResult reply)
    {
        var character = reply.GetRecord<CharacterData>("CHARACTER") ?? new CharacterData();
        UserLV.Text = reply.GetValue("USER_LV", "");
        CharacterName.Text = character.Name;
        Status.Show(character);
        Skill.Show(character);
        if (reply.GetValue("TRIAL_PLAY", 0) != 1)
            TrialPlayButton.Enable(setColor: true);
    }
}
