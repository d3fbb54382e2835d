using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class FooterController
{
    const float SceneFadeSeconds = 0.5f;
    const float QuickFadeSeconds = 0.2f;

    /// <summary>Builds the three buttons with the entries that they have in the room.</summary>
    public void Setup() =>
        _buttons = [
            Build("ButtonCenter", BUTTON_POS_FOODER_CENTER, AppDefine.ButtonName.CenterPlay, OnPlayButton),
            Build("ButtonLeft", BUTTON_POS_FOODER_LEFT, AppDefine.ButtonName.SideMission, OnMissionButton),
            Build("ButtonRight", BUTTON_POS_FOODER_RIGHT, AppDefine.ButtonName.SideCharacter, OnCharacterButton),
        ];

    public void OnMissionButton()
    {
        Log.Info("ミッションダイアログ");
        Start(OpenMissionDialog());
    }

    public void OnCharacterButton()
    {
        Log.Info("キャラ選択ダイアログ");
        Start(OpenCharacterDialog());
    }

    public void OnFurnitureButton()
    {
        Log.Info("家具選択ダイアログ");
        Start(OpenFurnitureTypeDialog(openShop: false));
    }

    /// <summary>The room's editor.</summary>
    /// <param name="openShop">Goes on into the furniture shop, behind a short cover.</param>
    public IEnumerator<Wait> OpenFurnitureTypeDialog(bool openShop)
    {
        if (openShop)
            yield return SceneChanger.Inst.FadeOut(QuickFadeSeconds);
        Home.RoomController.SetRoomCharacterUnactive();
        var editor = InPlaceOfRoom(DisplayMode.FURNITURE);
        yield return editor.Open<RoomSelectDialog>(RoomSelectDialog.PATH, dialog =>
        {
            editor.Set(ButtonCenter, new(ButtonName.CenterRoomDecide, () => dialog.CloseDialog(isSaveFurniture: true)));
            editor.Set(ButtonRight, new(ButtonName.SideRoomShop, dialog.OnButtonShopFurniture));
            editor.Set(ButtonLeft, new(ButtonName.SideReset, dialog.GiveUpFurnitureEdit));
            if (openShop)
                Start(GoOnToShop(dialog));
        });
    }

    public IEnumerator<Wait> OpenCharacterDialog()
    {
        SoundManager.Inst.PlayBGM(BGM.CHARACTER, QuickFadeSeconds, fromTimeKept: false);
        var list = InPlaceOfRoom(DisplayMode.CHARACTER);
        list.Center = new(ButtonName.CenterPlay, OnPlayButton);
        list.Left = FooterEntry.SideBack;
        list.Right = new(ButtonName.SideGacha, () => Start(OpenGachaDialog()));
        list.OnClosing += static () => SoundManager.Inst.PlayBGM(BGM.HOME, QuickFadeSeconds, fromTimeKept: true);
        yield return list.Open<CharacterDialog>(CharacterDialog.PATH, dialog => Start(FillCharacters(dialog)));
    }

    public IEnumerator<Wait> OpenGachaDialog()
    {
        DBResult? info = null;
        yield return ServerCall.Send(NetManager.Inst.Gacha.GetGachaData(result => info = result));
        if (info is null)
            yield break;
        var param = new Dictionary<string, object?> { [GachaManager.CatalogueKey] = new GachaData().SetData(info) };
        Home.NextScene(SceneName.GachaTop, param, SceneFadeSeconds, isStopBGM: false);
    }

    public IEnumerator<Wait> OpenMissionDialog()
    {
        var list = InPlaceOfRoom(DisplayMode.MISSION);
        list.Center = FooterEntry.Back;
        yield return list.Open<MissionDialog>(MissionDialog.PATH, dialog =>
        {
            list.Set(ButtonLeft, new(ButtonName.SideEvent, () => Start(OpenEventDialog(dialog.DialogID))));
            list.Set(ButtonRight, new(ButtonName.SideHowToPlay, () => Start(dialog.OpenHowToPlayDialog())));
        });
    }

    /// <summary>A dialog during which the ranking's tab is away, and after which the player is in the room.</summary>
    static HomeDialog InPlaceOfRoom(DisplayMode mode)
    {
        Home.RankingController.Hide();
        return new HomeDialog
        {
            Mode = mode,
            ModeAfter = DisplayMode.ROOM,
            OnClosing = Home.RankingController.Show,
        };
    }

    /// <summary>The cover goes also if the shop doesn't open.</summary>
    static IEnumerator<Wait> GoOnToShop(RoomSelectDialog editor)
    {
        yield return editor.OpenShopFurnitureDialog(callback: null);
        yield return SceneChanger.Inst.FadeIn(QuickFadeSeconds);
    }

    static IEnumerator<Wait> FillCharacters(CharacterDialog dialog)
    {
        using var busy = new Busy();
        yield return dialog.Start(dialog.InitContents());
    }
}
