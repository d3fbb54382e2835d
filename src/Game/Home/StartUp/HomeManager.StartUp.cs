using static Lumo.AppDefine;
using static Lumo.RoomController;

namespace Lumo;

public sealed partial class HomeManager
{
    const float UncoverSeconds = 0.25f;
    const float CoverSeconds = 0.5f;

    static readonly string[] ArrivalMusic = [BGM.HOME, BGM.RESULT];
    static readonly string[] ArrivalSounds =
    [
        SE.HEART_USE,
        SE.RESULT,
        SE.USER_LV_UP,
        SE.MISSION_CLEAR,
        SE.HIGHSCORE,
        SE.RANKING_UP,
    ];

    static readonly string[] RoomMusic = [BGM.CHARACTER];

    /// <summary>Ready on arrival: after a play, an event's guest answers touches before the room is built.</summary>
    static readonly string[] RoomSounds =
    [
        SE.RANKING_SLIDE,
        SE.COMMU_STROKE,
        SE.COMMU_PECK,
        SE.COMMU_GRAB,
        SE.COMMU_GIVE_SWEET,
        SE.COMMU_INTIMACY_UP,
        SE.COMMU_INTIMACY_MAX,
        SE.GIFT_OPEN,
        SE.COMMU_THROW,
        SE.COMMU_LANDING,
        SE.SKILL_LV_UP,
    ];

    /// <summary>The furniture that is shown is that of the player's own room.</summary>
    bool _isFurnished;

    /// <summary>The start-up has run to its end, popups included.</summary>
    public bool Initialized { get; private set; }

    static CharacterResourceManager Characters => CharacterResourceManager.Inst;

    protected override void OnStart() => Start(StartUp());

    /// <summary>The order in which home comes to life, each time that it is entered.</summary>
    IEnumerator<Wait> StartUp()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        Data.HomeTime = Data.ServerTime;
        var arrival = new HomeArrival(SceneChanger.Inst.GetParam());
        if (Data.UserFurnitureDataList.Count > 0)
            yield return Start(Furnish());
        yield return SoundManager.Inst.PreloadForScene([.. ArrivalMusic, .. ArrivalSounds, .. RoomSounds]);
        SetUpBars(arrival);
        yield return Start(Arrive(arrival));

        yield return Start(FetchPlayer());
        if (TutorialManager.IsTutorialInPuzzle())
        {
            TutorialManager.ChangePuzzleScene(Data.User.TutorialStep, isSequential: true, fadeTime: 0);
            yield break;
        }
        yield return Start(BuildRoom());
        yield return SceneChanger.Inst.End(UncoverSeconds);
        yield return Start(Data.User.IsPastIntro ? ShowPopups(arrival) : TutorialManager.OpenTutorialDialog());
        Initialized = true;
    }

    void SetUpBars(HomeArrival arrival)
    {
        if (arrival is { IsFromPlay: true, PlayEnd: { } play })
            HoldCoins(play.UserGrowth);
        HeaderController.Setup();
        FooterController.Setup();
        HeaderController.Initialize();
        RankingController.Setup();
    }

    /// <summary>Asks until the server answers: there is no home without. The player has seen each refusal by then.</summary>
    static IEnumerator<Wait> FetchPlayer()
    {
        ServerCall call;
        do
        {
            call = ServerCall.Send(NetManager.Inst.Home.GetUserData());
            yield return call;
        } while (call.Failed);
    }

    IEnumerator<Wait> BuildRoom()
    {
        if (!Characters.Is2DResourceLoaded)
            yield return Characters.Init2D(Data.CharacterDataList);
        if (!Characters.IsBaseAnimatorsLoaded)
            yield return Characters.LoadBaseAnimators();
        if (!_isFurnished)
            yield return Start(Furnish());
        HeaderController.Refresh();
        FooterController.UpdateButtonImage();
        RankingController.Show();
        yield return SoundManager.Inst.PreloadForScene(RoomMusic);

        // The bars follow the fresh state also if the mode was ROOM before.
        _displayMode = DisplayMode.NONE;
        ChangeDisplayMode(DisplayMode.ROOM);
        if (!Characters.IsMainSubResourceLoaded)
            yield return Characters.InitMainSubCharactersResource(
                Data.MainCharacter?.ID ?? 0,
                Data.SubCharacter?.ID ?? 0
            );
        yield return Start(InitRoomCharacter(RoomMode.SELF_ROOM, roomData: null));
    }

    IEnumerator<Wait> Furnish()
    {
        yield return FurnitureManager.LoadIconAsync(Data.UserFurnitureDataList);
        yield return Start(InitRoomFurniture(RoomMode.SELF_ROOM, roomData: null));
        _isFurnished = true;
    }
}
