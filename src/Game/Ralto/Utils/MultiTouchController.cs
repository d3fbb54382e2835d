namespace Tamrin.Ralto.Utils;

/// <summary>
/// Follows every finger that didn't come down on the interface, and tells taps, long taps, swipes and flicks.
/// </summary>
public sealed partial class MultiTouchController : Component
{
    readonly Dictionary<int, TouchInfo> _touchList = [];

    public delegate void OnTouchEvent(TouchInfo info, Touch touch);

    /// <summary>True ends the touch at once; false lets it go on.</summary>
    public delegate bool OnInputEvent(TouchInfo info, Touch touch);

    /// <summary>Whether new touches are accepted.</summary>
    public bool CanInput { get; set; } = true;

    /// <summary>Seconds after which a touch is a long tap.</summary>
    public float LongTapTime { get; set; } = 0.5f;

    /// <summary>How far a swipe or flick goes, as a share of the screen's mean side.</summary>
    public float SwipeAndFlickRatio { get; set; } = 0.05f;

    /// <summary>Writes the name of each gesture to the log.</summary>
    public bool IsDebugLogging { get; set; }

    public OnTouchEvent? OnTouchBegan { get; set; }

    /// <summary>Every frame while a finger is down.</summary>
    public OnTouchEvent? OnTouchMove { get; set; }

    public OnTouchEvent? OnTouchFinaly { get; set; }

    public Action<float>? OnWheelUpdate { get; set; }

    /// <summary>Ends all touches.</summary>
    public void Clean()
    {
        foreach (var info in _touchList.Values.ToArray())
            Finish(info, default);
    }

    /// <summary>Ends all touches: a disabled controller would miss their release.</summary>
    protected override void OnDisable() => Clean();

    protected override void OnUpdate()
    {
        foreach (var touch in Input.Touches)
            Dispatch(touch);
        if (Input.Wheel != 0)
            OnWheelUpdate?.Invoke(Input.Wheel);
    }

    void Dispatch(Touch touch)
    {
        if (!_touchList.TryGetValue(touch.Finger, out var info))
        {
            if (touch.Phase == TouchPhase.Began && CanInput && !Pointers.IsOverUI(touch.Finger))
                Begin(touch);
            return;
        }
        info.LastPos = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Canceled:
                Finish(info, touch);
                break;
            case TouchPhase.Ended:
                End(info, touch);
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                Hold(info, touch);
                break;
        }
    }

    void Begin(Touch touch)
    {
        var info = new TouchInfo(touch.Finger, touch.Position);
        _touchList.Add(touch.Finger, info);
        OnTouchBegan?.Invoke(info, touch);
    }

    /// <summary>
    /// Handles a release: a flick if the finger moved far, and a tap unless a flick handler has ended the touch.
    /// </summary>
    void End(TouchInfo info, Touch touch)
    {
        if (IsFar(info) && Ends($"OnFlick{info.Direction}", info.FlickTowards(info.Direction), info, touch))
            return;
        Ends("OnTap", info.OnTap, info, touch);
        Finish(info, touch);
    }

    void Hold(TouchInfo info, Touch touch)
    {
        OnTouchMove?.Invoke(info, touch);
        info.OnTouchMove?.Invoke(info, touch);
        if (!IsTracked(info))
            return;
        if (!info.Swiped && IsFar(info))
        {
            info.Swiped = true;
            if (
                Ends("OnSwipe", info.OnSwipe, info, touch)
                || Ends($"OnSwipe{info.Direction}", info.SwipeTowards(info.Direction), info, touch)
            )
                return;
        }
        if (info.LongTapped || info.TouchingTime <= LongTapTime)
            return;
        info.LongTapped = true;
        Ends("OnLongTap", info.OnLongTap, info, touch);
    }

    /// <summary>Tells of a gesture. True if the touch is over after that, whoever has ended it.</summary>
    bool Ends(string name, OnInputEvent? gesture, TouchInfo info, Touch touch)
    {
        if (IsDebugLogging)
            Log.Info(name);
        if (gesture is not null && gesture(info, touch))
            Finish(info, touch);
        return !IsTracked(info);
    }

    bool IsFar(TouchInfo info) =>
        Math.Max(info.TouchingDistanceRatioAvgX, info.TouchingDistanceRatioAvgY) > SwipeAndFlickRatio;

    bool IsTracked(TouchInfo info) => _touchList.GetValueOrDefault(info.FingerId) == info;

    /// <summary>Ends a touch. It is removed before the handlers run, since they may call <see cref="Clean"/>.</summary>
    void Finish(TouchInfo info, Touch touch)
    {
        if (!IsTracked(info))
            return;
        _touchList.Remove(info.FingerId);
        info.OnTouchFinaly?.Invoke(info, touch);
        OnTouchFinaly?.Invoke(info, touch);
    }
}
