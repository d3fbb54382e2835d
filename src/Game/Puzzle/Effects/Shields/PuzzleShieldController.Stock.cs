using System.Numerics;

namespace Lumo;

// The stock: a rival's attacks that have arrived and will become shields, and the guard that holds them back.
public sealed partial class PuzzleShieldController
{
    const int PointsOfLargeIcon = 5;

    /// <summary>Points by which a small icon covers the one before it.</summary>
    const float SmallIconOverlap = 25;

    // Seconds.
    const float BreakTime = 1 / 3f;
    const float GuardFadeTime = 0.2f;
    const float GuardWarningTime = 0.5f;
    const float BlinkPeriod = 0.2f;

    /// <summary>For each point that has been hit, the seconds until its icon goes.</summary>
    readonly List<float> _cancelStockTimeList = [];

    int _receiveStock;

    /// <summary>Points that are broken already, but still shown.</summary>
    int _cancelStock;
    int _smallStock;
    int _gaugeBlinkCount;
    float _guardTimeLeft;
    float _guardColorProgress;

    public Image[] ImageReceiveStockSmallList { get; set; } = [];
    public Image[] ImageReceiveStockLargeList { get; set; } = [];

    /// <summary>Holds the large icons, and makes room for the small ones.</summary>
    public SceneObject StockLargeRoot { get; set; } = null!;
    public Image ImageReceiveStockLock { get; set; } = null!;
    public Animator AnimatorExtraItemGuard { get; set; } = null!;
    public Label TextExtraItemGuardSec { get; set; } = null!;

    public bool IsGuard => _guardTimeLeft > 0;

    Vector3 StockPosition => ImageReceiveStockSmallList[0].Place.Position;

    public void AddStock(int value) => SetReceiveStock(_receiveStock + value);

    public void SetReceiveStock(int stock)
    {
        var (small, large) = (ImageReceiveStockSmallList, ImageReceiveStockLargeList);
        _receiveStock = stock;
        var shown = Math.Min(stock + _cancelStock, small.Length + PointsOfLargeIcon * large.Length);
        (var largeStock, _smallStock) = Math.DivRem(shown, PointsOfLargeIcon);
        ShowFirst(small, _smallStock);
        ShowFirst(large, largeStock);
        var row = StockLargeRoot.Place;
        row.AnchoredPosition = row.AnchoredPosition with
        {
            X = _smallStock * (small[0].Place.Size.X - SmallIconOverlap),
        };
    }

    /// <summary>Lets the icons of so many points blink, because they are about to land.</summary>
    public void SetGaugeBlink(int value) => _gaugeBlinkCount = value;

    public void AddGuardTime(float seconds) => (_guardTimeLeft, _guardColorProgress) = (_guardTimeLeft + seconds, 0);

    static void ShowFirst(Image[] icons, int count)
    {
        for (var i = 0; i < icons.Length; i++)
            icons[i].Object.Active = i < count;
    }

    static void FadeFirst(Image[] icons, int count, float alpha)
    {
        for (var i = 0; i < icons.Length; i++)
            icons[i].Color = Color.White.WithAlpha(i < count ? alpha : 1);
    }

    static bool IsLit(double time) => time % BlinkPeriod < BlinkPeriod / 2;

    void CancelStock(int points)
    {
        if (Play.IsMultiPlay)
            Play.MultiPlay.CancelUnconsumedPoint(points);
        _cancelStock += points;
        SetReceiveStock(_receiveStock - points);
    }

    void OnStockHit(PuzzleEffectController ball)
    {
        _cancelStockTimeList.Add(BreakTime);
        Effects?.InvokeEffect(ball.Pos, StockBreakEffect);
    }

    void FinishBreaks()
    {
        for (var i = _cancelStockTimeList.Count - 1; i >= 0; i--)
        {
            if ((_cancelStockTimeList[i] -= Time.Delta) > 0)
                continue;
            _cancelStockTimeList.RemoveAt(i);
            _cancelStock--;
            SetReceiveStock(_receiveStock);
        }
    }

    /// <summary>The icons give way to a lock, which blinks before they come back.</summary>
    void RunGuard()
    {
        var left = _guardTimeLeft = Math.Max(0, _guardTimeLeft - Time.Delta);
        _guardColorProgress += Time.Delta;
        var alpha = Math.Max(0, 1 - (left > GuardFadeTime ? _guardColorProgress : left) / GuardFadeTime);
        FadeFirst(ImageReceiveStockSmallList, int.MaxValue, alpha);
        FadeFirst(ImageReceiveStockLargeList, int.MaxValue, alpha);
        ImageReceiveStockLock.Enabled = IsGuard && (left > GuardWarningTime || IsLit(left));
        TextExtraItemGuardSec.Text = $"{left:F0}";
        AnimatorExtraItemGuard.Set("sec", left);
    }

    void BlinkStock()
    {
        var points = IsLit(Time.Now) ? _gaugeBlinkCount : 0;
        var small = Math.Min(points, _smallStock);
        FadeFirst(ImageReceiveStockSmallList, small, alpha: 0);
        FadeFirst(ImageReceiveStockLargeList, (points - small + PointsOfLargeIcon - 1) / PointsOfLargeIcon, alpha: 0);
    }
}
