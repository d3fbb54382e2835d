namespace Lumo;

/// <summary>Tells the install-attribution service of sessions and of the steps that count for it.</summary>
public sealed class AttributionFacade : Component
{
    /// <summary>The account at the service; it belongs to a deployment.</summary>
    const string ADVERTISER_ID = "";
    const string CURRENCY_CODE = "JPY";
    const int PlaysThatCount = 10;

    static readonly int[] LevelsThatCount = [3, 5];
    static readonly (long Score, string Event)[] ScoresThatCount =
    [
        (100_000, "score10_clear"),
        (500_000, "score50_clear"),
        (1_000_000, "score100_clear"),
    ];

    readonly InstallAttribution _service = new(PlatformHost.Settings);

    public void OnRegistration() => Measure("registration");

    public void OnTutorialClear() => Measure("tutorial_clear");

    public void OnSweetGacha() => Measure("sweet_gacha");

    public void OnPurchase(int revenue)
    {
        SetUser();
        _service.SetIsPayingUser();
        _service.MeasureRevenue("purchase", revenue, CURRENCY_CODE);
        _service.Measure("pay_user");
    }

    /// <summary>Reports each counted level from the level before to the level after, both included.</summary>
    public void OnLevelUp(int beforeLevel, int afterLevel)
    {
        SetUser();
        foreach (var level in LevelsThatCount)
        {
            if (beforeLevel <= level && level <= afterLevel)
                _service.MeasureLevel($"level{level}_clear", afterLevel);
        }
    }

    public void OnScoreRecord(long score)
    {
        SetUser();
        foreach (var (reached, name) in ScoresThatCount)
        {
            if (score >= reached)
                _service.Measure(name);
        }
    }

    /// <param name="playCount">All plays of this player, this one included.</param>
    public void OnPuzzlePlay(int playCount)
    {
        if (playCount == PlaysThatCount)
            Measure("play_10");
    }

    protected override void OnCreate()
    {
        _service.Initialize(ADVERTISER_ID);
        _service.MeasureSession();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            _service.MeasureSession();
    }

    void Measure(string name)
    {
        SetUser();
        _service.Measure(name);
    }

    void SetUser() => _service.SetUserID($"{Common.Inst.Data.User.UserID}");
}
