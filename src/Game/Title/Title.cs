using System.Numerics;

namespace Lumo;

/// <summary>
/// The title screen: from the opening movie over sign-in, download and account to the home scene. It is one chain of
/// steps; each step ends by changing the state, which starts the next.
/// </summary>
public sealed partial class Title : Component
{
    /// <summary>What begins with each state.</summary>
    static readonly Dictionary<State, Action<Title>> Steps = new()
    {
        [State.FADEIN] = static title => title.Start(title.Fadein()),
        [State.LOAD_MOVIE] = static title => title.LoadMovie(),
        [State.PLAY_MOVIE] = static title => title.PlayMovie(),
        [State.LOGO_ANIMATE] = static title => title.Start(title.LogoAnimate()),
        [State.GET_START_CODE] = static title => title.Start(title.GetStartCode()),
        [State.INITIALIZE_SDK] = static title => title.Start(title.InitializeSDK()),
        [State.CHECK_DORV_LOGIN] = static title => title.Start(title.CheckDorvLogin()),
        [State.SHOW_DORV_LOGIN] = static title => title._dorvButtonRoot.Show(),
        [State.TRY_DORV_LOGIN] = static title => title.Start(title.TryDorvLogin()),
        [State.CHECK_DORV_NOTICE] = static title => title.Start(title.CheckDorvNotice()),
        [State.SHOW_START] = static title => title.ShowStart(),
        [State.CHECK_GAME_DATA] = static title => title.Start(title.CheckGameData()),
        [State.DOWNLOAD_GAME_DATA] = static title => title.Start(title.DownloadGameData()),
        [State.GET_USER_INFO] = static title => title.Start(title.GetUserInfo()),
        [State.NEXT_SCENE] = static _ => NextScene(),
    };

    readonly List<ButtonController> _buttons = [];

    State _state;
    bool _initialized;
    SceneObject _uiPanel = null!;
    Image _fade = null!;
    SceneObject _dorvButtonRoot = null!;

    public enum State
    {
        NONE = 0,
        FADEIN = 1,
        CHECK_MOVIE = 2,
        DOWNLOAD_MOVIE = 3,
        LOAD_MOVIE = 4,
        PLAY_MOVIE = 5,
        LOGO_ANIMATE = 6,
        GET_START_CODE = 7,
        INITIALIZE_SDK = 8,
        CHECK_DORV_LOGIN = 9,
        SHOW_DORV_LOGIN = 10,
        TRY_DORV_LOGIN = 11,
        CHECK_DORV_NOTICE = 12,
        SHOW_START = 13,
        CHECK_GAME_DATA = 14,
        DOWNLOAD_GAME_DATA = 15,
        GET_USER_INFO = 16,
        NEXT_SCENE = 17,
    }

    public Sprite? TapToStart { get; set; }
    public Sprite? TapToStartPress { get; set; }
    public Sprite? CacheClear { get; set; }
    public Sprite? CacheClearPress { get; set; }
    public Template ButtonTemplate { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    static AppData AppData => Common.Inst.AppData;

    /// <summary>Enters a state. One that is already there starts again only if forced.</summary>
    public void ChangeState(State state, bool isForce = false)
    {
        if (state == _state && !isForce)
            return;
        _state = state;
        Log.Info($"title {state}");
        ShowStatusOf(state);
        if (Steps.TryGetValue(state, out var begin))
            begin(this);
    }

    protected override void OnCreate()
    {
        _uiPanel = Scenes.Need("TitleCanvas").Need("PanelScreen");
        _fade = _uiPanel.Need<Image>("ImageFade");
        _fade.Object.Show();
        _dorvButtonRoot = _uiPanel.Need("DorvButtonRoot");
        _uiPanel.Need("ButtonDorvLogout").Hide();
        FindLogo();
        FindStatus();
        FindMovie();
    }

    protected override void OnStart() => Start(Prepare());

    protected override void OnUpdate()
    {
        if (!_initialized)
            return;
        WatchMovie();
        UpdateText();
    }

    IEnumerator<Wait> Prepare()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        yield return Start(PreloadSoundData());
        BindSkipButton();
        CreateButton(AppDefine.ButtonName.TapToStart, new Vector2(0, -444), new Vector2(440, 220), OnTapButtonStart);
        CreateButton(AppDefine.ButtonName.CacheClear, new Vector2(260, 600), new Vector2(186, 51), OnButtonCacheClear);
        BindSignInButtons();
        CharacterResourceManager.Inst.ResetAllResource();
        Common.Inst.InitPuzzleSetupInfo();
        Data.IsAfterLogin = false;
        // A download that was broken off on the last visit begins again.
        AppData.NewAssetBundleVersion = null;
        InitializeTitle();
        ChangeState(Data.IsSkipMovie ? State.FADEIN : State.LOAD_MOVIE);
        _initialized = true;
    }

    static IEnumerator<Wait> PreloadSoundData()
    {
        var sounds = SoundManager.Inst;
        yield return sounds.PreloadBGM(AppDefine.BGM.TITLE, parmanent: false, isLocal: true);
        yield return sounds.ClicksLoaded;
    }

    /// <summary>Makes a hidden button of the title's own template.</summary>
    void CreateButton(string text, Vector2 position, Vector2 size, Action action)
    {
        var made = ButtonTemplate.Create(_uiPanel);
        made.Name = "Button_" + text;
        made.Need<Button>().Clicked.Add(action);
        var button = made.Need<ButtonController>();
        var (normal, press) =
            text == AppDefine.ButtonName.TapToStart ? (TapToStart, TapToStartPress) : (CacheClear, CacheClearPress);
        button.SetSprite(normal, press, null);
        button.SortOrder = 10;
        made.Place.LocalPosition = new Vector3(position, 0);
        made.Place.Size = size;
        made.Hide();
        _buttons.Add(button);
    }

    void ShowStart()
    {
        Data.BelongTo(DorvAuthApi.MID);
        Data.IsAfterLogin = true;
        if (DorvAuthApi.MID.Length > 0)
        {
            AppData.MID = DorvAuthApi.MID;
            Common.Inst.SaveAppData();
        }
        foreach (var button in _buttons)
        {
            button.Object.Show();
            button.Enable(setColor: false);
        }
    }

    void OnTapButtonStart()
    {
        foreach (var button in _buttons)
        {
            button.Disable(setColor: false);
            button.Object.Hide();
        }
        ChangeState(State.CHECK_GAME_DATA);
    }

    void OnButtonCacheClear() => Start(ClearCache());

    static IEnumerator<Wait> ClearCache()
    {
        var question = Prompt.Ask("キャッシュをクリアします\nよろしいですか？");
        yield return question;
        if (!question.IsYes)
            yield break;
        AssetBundleManager.Instance.DeleteAllAssetBundleFiles();
        AppData.AssetBundleVersion = "";
        Common.Inst.SaveAppData();
        yield return Prompt.Tell("キャッシュをクリアしました");
    }

    static void NextScene() => SceneChanger.Inst.Begin(AppDefine.SceneName.Home, null, 0.5f, isForce: false);
}
