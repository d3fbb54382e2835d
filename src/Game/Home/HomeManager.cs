using System.Numerics;

namespace Lumo;

/// <summary>The home scene: fetches the player's state, and lets the characters live in the room.</summary>
public sealed partial class HomeManager : Component
{
    const string Standing = "action_01_loop";

    static HomeManager? _inst;

    /// <summary>None outside the home scene.</summary>
    public static HomeManager? Inst => _inst.OrNone();

    public AppDefine.DisplayMode DisplayMode { get; set; } = AppDefine.DisplayMode.ROOM;

    /// <summary>Where the room's characters stand.</summary>
    public SceneObject[] Places { get; set; } = [];

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>The door leads into the same room anew.</summary>
    public void OnTapDoor()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        Scenes.Find("Door")?.Get<Animator>()?.SetTrigger("Open");
        SceneChanger.Inst.Begin(AppDefine.SceneName.Home, null, 0.5f, isForce: true);
    }

    protected override void OnCreate() => _inst = this;

    protected override void OnStart()
    {
        Start(PlayMusic());
        Start(Open());
    }

    /// <summary>Parks all models: they outlive the scene and would show in the next one.</summary>
    protected override void OnDestroy()
    {
        if (Common.Inst.Exists())
            CharacterResourceManager.Inst.SaveAllResource();
    }

    static IEnumerator<Wait> PlayMusic()
    {
        var sounds = SoundManager.Inst;
        yield return sounds.PreloadBGM(AppDefine.BGM.HOME, parmanent: false, isLocal: false);
        sounds.PlayBGM(AppDefine.BGM.HOME, 0, fromTimeKept: false);
    }

    IEnumerator<Wait> Open()
    {
        var call = ServerCall.Send(NetManager.Inst.Home.GetUserData());
        yield return call;
        if (call.Failed)
        {
            Start(Open());
            yield break;
        }
        yield return FurnitureManager.Inst!.InitUserFurniture(Data.User.RoomID);
        yield return Start(LoadCharacters());
        ShowCharacters();
        yield return SceneChanger.Inst.End(0.5f);
    }

    static IEnumerator<Wait> LoadCharacters()
    {
        var characters = CharacterResourceManager.Inst;
        if (!characters.Is2DResourceLoaded)
            yield return characters.Init2D(Data.CharacterDataList);
        if (!characters.IsBaseAnimatorsLoaded)
            yield return characters.LoadBaseAnimators();
        if (!characters.IsMainSubResourceLoaded)
        {
            var (main, sub) = (Data.MainCharacter?.ID ?? 0, Data.SubCharacter?.ID ?? 0);
            yield return characters.InitMainSubCharactersResource(main, sub);
        }
        yield return characters.SetRoomCharacterResource();
        characters.DestroyRedundant3DResource();
    }

    void ShowCharacters()
    {
        var characters = CharacterResourceManager.Inst;
        CharacterResource?[] inRoom = [characters.RoomCharcter1, characters.RoomCharcter2];
        foreach (var (character, place) in inRoom.Zip(Places))
        {
            if (character?.Object.OrNone() is not { } model)
                continue;
            model.SetLayer(Layer.Room);
            model.Show();
            model.Place.Position = place.Place.Position;
            model.Place.Rotation = Quaternion.Identity;
            model.GetInChildren<Animator>()?.Play(Standing, from: Luck.Decoration.NextSingle());
        }
    }
}
