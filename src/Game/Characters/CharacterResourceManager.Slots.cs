namespace Lumo;

public sealed partial class CharacterResourceManager
{
    /// <summary>Loads the leader and the companion, which stay hidden until somebody shows them.</summary>
    public Routine InitMainSubCharactersResource(int mainID, int subID) => Start(LoadPair(mainID, subID));

    public Routine InitMainCharactcerResource(int mainID) => Start(LoadLeader(mainID));

    /// <summary>Makes another character the leader, in the pose of the selection screen.</summary>
    public Routine SetMainCharacter(int characterID) => Start(ChangeLeader(characterID));

    public Routine SetSubCharacter(int characterID) => Start(ChangeCompanion(characterID));

    /// <summary>Loads the characters of the player's own room, and a visitor if there is one.</summary>
    public Routine SetRoomCharacterResource() => Start(LoadRoom());

    /// <summary>Loads the characters of a friend's room.</summary>
    public Routine SetFriendRoomCharacterResource(int mainID, int subID) => Start(LoadFriendRoom(mainID, subID));

    public Routine SetEventCharacterResource(int eventCharacterID) => Start(LoadForEvent(eventCharacterID));

    /// <summary>Lets the room follow a change of leader or sub, if it shows these two.</summary>
    public Routine ResetRoomCharacterResource() => Start(FollowLeaderAndCompanion());

    private partial IEnumerator<Wait> FollowLeaderAndCompanion();

    private partial void TellRoomOfLeader();

    private partial void TellRoomOfCompanion();

    IEnumerator<Wait> LoadPair(int mainID, int subID)
    {
        yield return InitMainCharactcerResource(mainID);
        SubCharacter = new CharacterResource { CharacterID = subID };
        yield return LoadCharacterEssentialResource(SubCharacter, CharacterController.Type.SUB, checkCache: true);
        if (subID == 0)
            yield break;
        NameAndHide(SubCharacter, "SubCharacter");
        IsMainSubResourceLoaded = MainCharacter!.Object.Exists() && SubCharacter.Object.Exists();
    }

    IEnumerator<Wait> LoadLeader(int mainID)
    {
        MainCharacter = new CharacterResource { CharacterID = mainID };
        yield return LoadCharacterEssentialResource(MainCharacter, CharacterController.Type.MAIN, checkCache: true);
        NameAndHide(MainCharacter, "MainCharacter");
    }

    IEnumerator<Wait> ChangeLeader(int characterID)
    {
        if (characterID == MainCharacter?.CharacterID)
            yield break;
        RecycleCharacterResource(MainCharacter);
        MainCharacter = new CharacterResource { CharacterID = characterID };
        yield return Start(LoadSelected(MainCharacter, CharacterController.Type.MAIN, "MainCharacter"));
        TellRoomOfLeader();
    }

    IEnumerator<Wait> ChangeCompanion(int characterID)
    {
        if (characterID == SubCharacter?.CharacterID)
            yield break;
        RecycleCharacterResource(SubCharacter);
        SubCharacter = new CharacterResource { CharacterID = characterID };
        yield return Start(LoadSelected(SubCharacter, CharacterController.Type.SUB, "SubCharacter"));
        TellRoomOfCompanion();
    }

    IEnumerator<Wait> LoadRoom()
    {
        _resetRoomCharacter = false;
        RoomCharcter1 = CachedOrNobody(Data.RoomAppearCharacter1);
        yield return Start(LoadForRoom(RoomCharcter1, "MyCharacter1"));
        RoomCharcter2 = CachedOrNobody(Data.RoomAppearCharacter2);
        yield return Start(LoadForRoom(RoomCharcter2, "MyCharacter2"));
        if (!Data.User.IsPastIntro)
            Data.VisitorID = 0;
        if (Data.VisitorID != 0)
            yield return Start(LoadVisitor());
    }

    IEnumerator<Wait> LoadFriendRoom(int mainID, int subID)
    {
        RoomCharcter1 = new CharacterResource { CharacterID = mainID };
        yield return Start(LoadForRoom(RoomCharcter1, "MyCharacter1"));
        RoomCharcter2 = new CharacterResource { CharacterID = subID };
        yield return Start(LoadForRoom(RoomCharcter2, "MyCharacter2"));
        _resetRoomCharacter = false;
    }

    IEnumerator<Wait> LoadForEvent(int eventCharacterID)
    {
        EventCharacter = new CharacterResource { CharacterID = eventCharacterID };
        yield return LoadCharacterEssentialResource(EventCharacter, CharacterController.Type.EVENT, checkCache: true);
        NameAndHide(EventCharacter, "MyCharacter1");
    }

    IEnumerator<Wait> LoadSelected(CharacterResource resource, CharacterController.Type type, string name)
    {
        yield return LoadCharacterEssentialResource(resource, type, checkCache: true);
        if (resource.Object.OrNone() is { } model)
        {
            model.Name = name;
            model.Need<CharacterController>().OnCharacterSelectWindow();
            model.Need<CharacterShadow>().Enabled = true;
        }
        _resetRoomCharacter = true;
    }

    IEnumerator<Wait> LoadForRoom(CharacterResource resource, string name)
    {
        yield return LoadCharacterEssentialResource(resource, CharacterController.Type.ROOM, checkCache: false);
        if (resource.CharacterID != 0)
            NameAndHide(resource, name);
    }

    IEnumerator<Wait> LoadVisitor()
    {
        FriendCharacter = new CharacterResource { CharacterID = Data.VisitorCharacterID };
        yield return LoadCharacterEssentialResource(
            FriendCharacter,
            CharacterController.Type.FRIEND,
            checkCache: false
        );
        NameAndHide(FriendCharacter, "FriendCharacter");
    }

    /// <summary>
    /// A room character's cached resource. If the server names one that isn't loaded, the room does without it.
    /// </summary>
    CharacterResource CachedOrNobody(int id)
    {
        if (_characterResourceList.TryGetValue(id, out var resource))
            return resource;
        Log.Error($"the room's character {id} isn't loaded");
        return new CharacterResource();
    }

    static void NameAndHide(CharacterResource resource, string name)
    {
        if (resource.Object.OrNone() is not { } model)
            return;
        model.Name = name;
        model.Hide();
    }
}
