namespace Lumo;

/// <summary>
/// The hub that lives as long as the app: everybody finds the player's state and the managers here. It is the first
/// object of the scene "Common", which is loaded next to the first scene. Each feature adds its members in a file of
/// its own folder.
/// </summary>
public sealed partial class Common : Component
{
    public const int FrameRate = 60;

    /// <summary>The managers that the hub waits for at start-up, each as the test that it is ready.</summary>
    static readonly Func<bool>[] Managers =
    [
        () => Scenes.Get<NetManager>() is { Initialized: true },
        () => Scenes.Get<SceneChanger>() is { Initialized: true },
        () => Scenes.Get<LoadingIconManager>() is { Initialized: true },
        () => Scenes.Get<CharacterResourceManager>() is { Initialized: true },
        () => Scenes.Get<DialogManager>() is { Initialized: true },
        () => Scenes.Get<ErrorDialogManager>() is { Initialized: true },
        () => Scenes.Get<ResourceManager>() is { Initialized: true },
        () => Scenes.Get<AssetBundleManager>() is not null,
        () => Scenes.Get<TipsManager>() is not null,
        () => Scenes.Get<SoundManager>() is not null,
    ];

    SceneObject? _blockScreen;
    string _appDataKey = "";

    /// <summary>The hub, from the moment the scene "Common" has been loaded.</summary>
    public static Common Inst { get; private set; } = null!;

    /// <summary>All managers are there, and the settings have been read.</summary>
    public bool Initialized { get; private set; }

    public DataAdapter Data { get; private set; } = null!;

    public AppData AppData { get; private set; } = null!;

    /// <summary>The notice board may still open by itself since the app started.</summary>
    public bool ShowInformationThisStartup { get; set; } = true;

    public NetManager NetManager => NetManager.Inst;
    public SceneChanger SceneChanger => SceneChanger.Inst;
    public LoadingIconManager LoadingIconManager => LoadingIconManager.Inst;
    public CharacterResourceManager CharacterResourceManager => CharacterResourceManager.Inst;
    public DialogManager DialogManager => DialogManager.Inst;
    public ErrorDialogManager ErrorDialogManager => ErrorDialogManager.Inst;
    public ResourceManager ResourceManager => ResourceManager.Inst;
    public AssetBundleManager AssetBundleManager => AssetBundleManager.Instance;
    public TipsManager TipsManager => TipsManager.Inst;
    public AttributionFacade Attribution { get; private set; } = null!;

    /// <summary>Called once, when the first scene has been loaded.</summary>
    public static void OnRuntimeInit()
    {
        Inst = null!;
        Log.Info("Load Common-Scene.");
        Scenes.LoadBeside(AppDefine.SceneName.Common);
    }

    /// <summary>Saves the settings. If the disk is full, the game goes on and they are lost when it ends.</summary>
    public void SaveAppData() => Prefs.Save(_appDataKey, AppData);

    /// <summary>Blocks all touches. With <paramref name="hasSkipAction"/>, a tap anywhere runs the callback.</summary>
    public void OpenBlockScreen(bool hasSkipAction = false, Action? callback = null)
    {
        _blockScreen.OrNone()?.Show();
        if (!hasSkipAction || callback is null || _blockScreen.OrNone()?.Get<Button>() is not { } button)
            return;
        button.Clicked.Clear();
        button.Clicked.Add(callback);
    }

    public void CloseBlockScreen()
    {
        _blockScreen.OrNone()?.Get<Button>()?.Clicked.Clear();
        _blockScreen.OrNone()?.Hide();
    }

    protected override void OnCreate()
    {
        if (Inst.Exists())
        {
            Object.Destroy();
            return;
        }
        Inst = this;
        Object.Survive();
        Time.TargetFrameRate = FrameRate;
        Prefs.Prepare<AppData>();
    }

    protected override void OnStart() => Start(StartUp());

    protected override void OnDestroy()
    {
        if (Inst == this)
            Inst = null!;
    }

    IEnumerator<Wait> StartUp()
    {
        foreach (var isThere in Managers)
            yield return Wait.Until(isThere);
        NetManager.Host = new NetHost(this);
        NetManager.IsUseEncrypt = SharedSettings.Current.Enciphered;
        AssetBundleManager.OpenStorageDialog = onClosed => OpenConfirmStorageDialog(onClosed);
        Attribution = Object.Add<AttributionFacade>();
        LoadAppData();
        Data = new DataAdapter();
        SoundManager.Inst.UpdateVolume();
        _blockScreen = Scenes.Find("BlockScreen");
        CloseBlockScreen();
        Initialized = true;
    }

    /// <summary>Reads the settings of the last run, or makes and saves those of a first run.</summary>
    void LoadAppData()
    {
        _appDataKey = App.Environment.AppDataKey;
        var stored = ReadAppData();
        AppData = stored ?? new AppData();
        if (stored is not null)
            return;
        AppData.Initialize();
        SaveAppData();
    }

    AppData? ReadAppData()
    {
        try
        {
            return Prefs.Load<AppData>(_appDataKey);
        }
        catch (InvalidOperationException error)
        {
            Log.Exception(error, "the app settings begin anew");
            Prefs.PutAside(_appDataKey);
            return null;
        }
    }
}
