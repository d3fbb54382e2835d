using static Lumo.AppDefine;

namespace Lumo;

// The score counts up; then the coins and the experience appear and fly to the header. A skip jumps to the end of it all.
public sealed partial class ResultDialog
{
    /// <summary>Seconds of the count-up.</summary>
    const float MAX_PROGRESS = 3;
    const float HIGH_SCORE_PROGRESS = 2.5f;
    const float TickInterval = 0.07f;
    const string TickSound = "se_count_tick";

    /// <summary>The ticks climb the scale of the results' music to its keynote, on which the score lands. In semitones.</summary>
    static readonly int[] TickHeights = [-12, -10, -8, -5, -3, 0];

    /// <summary>Seconds from the final score to the end of the step.</summary>
    const float GainsTime = 2;
    const float CampaignDelay = 0.5f;

    const int FlyingCoins = 10;
    const int FlyingStars = 7;

    readonly List<Flight> _flights = [];
    CampaignValueUpController? _campaignValue;
    float _progress;
    bool _skipped;

    public BigNumber TotalScore { get; set; } = null!;
    public Label CoinGain { get; set; } = null!;
    public Label ExpGain { get; set; } = null!;

    /// <summary>The signs that a passive skill has raised a gain.</summary>
    public SceneObject CoinSkillUp { get; set; } = null!;
    public SceneObject ExpSkillUp { get; set; } = null!;
    public SceneObject ExpCampaign { get; set; } = null!;
    public Button ButtonSkip { get; set; } = null!;

    long GainedCoins => Growth.After.Coin - Growth.Before.Coin;

    /// <summary>What happens when, in seconds from the final score.</summary>
    (float Time, Action Happen)[] Cues =>
        [(0.25f, ShowCoins), (0.5f, ShowExp), (0.7f, ShowSkillUps), (0.8f, FlyGains), (1.7f, Header.Refresh)];

    public void OnButtonSkip()
    {
        _skipped = true;
        ButtonSkip.Object.Hide();
        SoundManager.Inst.PlaySE(SE.DICISION);
        SkipDialogEffects();
    }

    void PrepareGains()
    {
        CoinGain.Text = $"{GainedCoins:N0}";
        ExpGain.Text = $"{Growth.After.DeltaEXPWithoutCampaign:N0}";
        if (!_endData.IsInCampaignExpUser)
            return;
        _campaignValue = ExpGain.Object.Add<CampaignValueUpController>();
        _campaignValue.Init($"{Growth.After.DeltaEXPWithCampaign}", "Screens/Campaign/UserFinalValue");
        ExpCampaign.Need<Label>("Rate").Text = $"{_endData.CampaignExpUserRate}";
        ExpCampaign.Show();
    }

    IEnumerator<Wait> ScoreUp()
    {
        yield return new WaitForAnimation(_animator);
        yield return Start(CountUp());
        TotalScore.Value = Growth.Score;
        TotalScore.Object.Need<Animator>().SetTrigger("land");
        Effect.Play("Screens/Result/Parts/ScoreBurst", TotalScore.Object);
        SoundManager.Inst.PlaySE(SE.RESULT);
        yield return Start(PresentGains());
        if (_campaignValue is null)
            yield break;
        yield return Wait.Until(() => _skipped || _campaignValue.Finished && !_flights.Exists(static f => f.Exists()));
        BookExp();
        Header.Refresh();
    }

    IEnumerator<Wait> CountUp()
    {
        var length = Growth.IsHighScore ? HIGH_SCORE_PROGRESS : MAX_PROGRESS;
        var nextTick = 0f;
        for (_progress = Growth.Score <= 0 ? length : 0; _progress < length; _progress += Time.Delta)
        {
            var rest = 1 - _progress / length;
            TotalScore.Value = (long)((1 - Math.Pow(rest, 4)) * Growth.Score);
            if (_progress >= nextTick)
            {
                // The ticks slow down with the digits.
                nextTick = _progress + TickInterval / Math.Max(rest, 0.3f);
                SoundManager.Inst.PlaySE(
                    TickSound,
                    semitones: TickHeights[(int)(_progress / length * TickHeights.Length)]
                );
            }
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> PresentGains()
    {
        var began = Time.RealNow;
        foreach (var (time, happen) in Cues)
        {
            yield return Until(time);
            if (_skipped)
                yield break;
            happen();
        }
        yield return Until(GainsTime);

        Wait Until(float time) => Wait.Until(() => _skipped || Time.RealNow - began >= time);
    }

    void ShowCoins()
    {
        CoinGain.Object.Show();
        SoundManager.Inst.PlaySE(SE.COIN_GET, SoundManager.SEType.PieceUnion);
        Home.BookCoins();
    }

    void ShowExp()
    {
        ExpGain.Object.Show();
        SoundManager.Inst.PlaySE(SE.COIN_GET, SoundManager.SEType.PieceUnion);
        if (_campaignValue is not null)
            Start(_campaignValue.Play(CampaignDelay, FlyExp));
    }

    void ShowSkillUps()
    {
        CoinSkillUp.Active = Growth.PassiveSkillCoinBonus > 0;
        ExpSkillUp.Active = Growth.PassiveSkillEXPBonus > 0;
    }

    void FlyGains()
    {
        Fly("Effects/FlyingCoins", CoinGain, "IconCoin", Math.Min(GainedCoins, FlyingCoins));
        if (_campaignValue is not null)
            return;
        FlyExp();
        BookExp();
    }

    void FlyExp() =>
        Fly("Effects/FlyingStars", ExpGain, "UserLV", Math.Min(Growth.After.DeltaEXPWithoutCampaign, FlyingStars));

    void Fly(string effect, Label from, string headerPart, long count)
    {
        if (_skipped || count <= 0)
            return;
        var flight = Flight.Play(effect, from.Object, Header.Object.Need(headerPart), (int)count);
        flight.Arrived.Add(static _ => SoundManager.Inst.PlaySE(TickSound));
        _flights.Add(flight);
    }

    void SkipDialogEffects()
    {
        _progress = MAX_PROGRESS;
        foreach (var gain in (SceneObject[])[CoinGain.Object, ExpGain.Object])
        {
            gain.Show();
            gain.Need<Animator>().SetTrigger("skip");
        }
        _flights.ForEach(static flight => flight.OrNone()?.Object.Destroy());
        _campaignValue?.Skip();
        Home.BookCoins();
        BookExp();
        Header.Refresh();
    }

    void BookExp() => (Data.User.LV, Data.User.ExpRate) = (Growth.After.LV, Growth.After.EXPRate);
}
