namespace Lumo;

/// <summary>The hub that lives as long as the app: everybody finds the player's state and the managers here.</summary>
public sealed class Common : Component
{
    /// <summary>The hub, from the moment the scene "Common" has been loaded.</summary>
    public static Common Inst { get; private set; } = null!;

    public DataAdapter Data { get; private set; } = null!;

    public AppData AppData { get; private set; } = null!;

    public PuzzleSetupInfo PuzzleSetupInfo { get; private set; } = new();

    /// <summary>The notice board may still open by itself since the app started.</summary>
    public bool ShowInformationThisStartup { get; set; } = true;

    /// <summary>Puts the next play back to an ordinary one without boosts.</summary>
    public void InitPuzzleSetupInfo() => PuzzleSetupInfo = new PuzzleSetupInfo();

    public void SaveAppData() => Prefs.Save(App.Environment.AppDataKey, AppData);

    protected override void OnCreate()
    {
        if (Inst.Exists())
        {
            Object.Destroy();
            return;
        }
        Inst = this;
        Object.Survive();
        AppData = LoadAppData();
        Data = new DataAdapter();
    }

    protected override void OnDestroy()
    {
        if (Inst == this)
            Inst = null!;
    }

    /// <summary>The settings of the last run, or new ones, which are kept at once.</summary>
    AppData LoadAppData()
    {
        var key = App.Environment.AppDataKey;
        try
        {
            if (Prefs.Load<AppData>(key) is { } stored)
                return stored;
        }
        catch (InvalidOperationException error)
        {
            Log.Exception(error, "the app settings begin anew");
            Prefs.PutAside(key);
        }
        var first = new AppData();
        first.Initialize();
        Prefs.Save(key, first);
        return first;
    }
}
