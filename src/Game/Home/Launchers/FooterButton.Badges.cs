namespace Lumo;

public sealed partial class FooterButton
{
    static DataAdapter Data => Common.Inst.Data;

    public partial void UpdateImage(string spriteName)
    {
        var isCharacters = spriteName == AppDefine.ButtonName.SideCharacter;
        _charaObject.Active = isCharacters && ShowLeader();
        _gachaObject.Active = isCharacters;

        var isPastIntro = Data.User.IsPastIntro;
        var isMissions = spriteName == AppDefine.ButtonName.SideMission;
        var showsEvent =
            isPastIntro && Data.IsEventOpen && (isMissions || spriteName == AppDefine.ButtonName.SideEvent);
        _eventOpenObject.Active = showsEvent;
        _tutorialMissionObject.Active = isPastIntro && isMissions && !showsEvent && HasOpenTutorialMission();
    }

    static bool HasOpenTutorialMission() =>
        Array.Exists(Data.Mission.TutorialMissionList, static mission => mission.Status != MissionStatus.STATUS_CLEAR);

    bool ShowLeader()
    {
        if (Data.MainCharacter is not { ID: > 0 } leader)
            return false;
        var sprite = CharacterResourceManager.Inst.GetCharacterSprite(leader.ID, CharacterResource.SpriteType.HOME);
        _charaObject.Need<Image>().Sprite = sprite;
        return sprite is not null;
    }
}
