using System.Numerics;

namespace Lumo;

/// <summary>The home scene: fetches the player's state, and lets the characters live in the room.</summary>
public sealed partial class HomeManager : Component
{
    const string Standing = "action_01_loop";

    static HomeManager? _inst;

    /// <summary>None outside the home scene.</summary>
    public static HomeManager? Inst => _inst.OrNone();

    AppDefine.DisplayMode _displayMode;

    public HeaderController HeaderController { get; private set; } = null!;
    public FooterController FooterController { get; private set; } = null!;
    public RankingController RankingController { get; private set; } = null!;
    public ObjectPoolManager ObjectPoolManager { get; private set; } = null!;
    public TutorialManager TutorialManager { get; private set; } = null!;
    public RoomController RoomController => Scenes.Get<RoomController>()!;
    public RoomCharacterManager RoomCharacterManager => Scenes.Get<RoomCharacterManager>()!;
    public FurnitureManager FurnitureManager => Scenes.Get<FurnitureManager>()!;

    /// <summary>The dialogs that have borrowed the footer or the mode, the oldest first.</summary>
    internal List<HomeDialog> OpenDialogs { get; } = [];

    /// <summary>Which screen is in front.</summary>
    public AppDefine.DisplayMode GetDisplayMode() => _displayMode;

    public void ChangeDisplayMode(AppDefine.DisplayMode displayMode)
    {
        if (displayMode == _displayMode)
            return;
        Start(HeaderController.ChangeDisplayMode(displayMode));
        _displayMode = displayMode;
    }

    /// <summary>A picture of the home screen's sheet, or none.</summary>
    public Sprite? GetSprite(string spriteName) => ResourceManager.Inst.GetSprite(spriteName);

    /// <summary>Leaves home, and stops all that was going on in it.</summary>
    public void NextScene(string sceneName, IReadOnlyDictionary<string, object?>? param, float fadeTime, bool isStopBGM)
    {
        Common.Inst.OpenBlockScreen();
        SceneChanger.Inst.Reset();
        SceneChanger.Inst.Begin(sceneName, param, fadeTime, isForce: false);
        if (isStopBGM)
            SoundManager.Inst.StopBGM(0.5f);
        StopAll();
    }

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

    protected override void OnCreate()
    {
        _inst = this;
        HeaderController = Object.Need<HeaderController>("Header");
        FooterController = Object.Need<FooterController>("Footer");
        RankingController = Object.Need<RankingController>("Ranking");
        ObjectPoolManager = Object.GetInChildren<ObjectPoolManager>()!;
        TutorialManager = Object.Need<TutorialManager>();
    }

    protected override void OnStart()
    {
        HeaderController.Setup();
        FooterController.Setup();
        HeaderController.Initialize();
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
        HeaderController.Refresh();
        FooterController.UpdateButtonImage();
        ChangeDisplayMode(AppDefine.DisplayMode.ROOM);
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
