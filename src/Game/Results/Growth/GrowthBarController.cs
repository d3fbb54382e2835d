namespace Lumo;

/// <summary>
/// A level's gauge that grows from one value to another. Values are fractional levels: 12.35 is level 12, 35% of the way
/// to level 13.
/// </summary>
public class GrowthBarController : Component
{
    protected float _start;
    protected float _end = 1;
    protected int _maxLV;

    float _progress;
    float _speed;
    float _delay;
    int _prevLV;

    public ImageBarController Bar { get; set; } = null!;
    public Label? TextLV { get; set; }
    public Label? TextPercent { get; set; }

    /// <summary>Gets the trigger "lvUp".</summary>
    public Animator? Animator { get; set; }

    /// <summary>What stands around the level's number.</summary>
    public string LVPrefix { get; set; } = "";
    public string LVSuffix { get; set; } = "";

    /// <summary>Told each level that is reached.</summary>
    public Action<int>? OnLevelUp { get; set; }

    /// <summary>Told how full the bar is, in every frame of growth.</summary>
    public Action<float>? OnGrowth { get; set; }
    public Action? OnEnd { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsDone { get; private set; }

    public void Init(float start, float end, int maxLV)
    {
        (_start, _end, _maxLV) = (start, end, maxLV);
        (IsPlaying, IsDone) = (false, false);
        ShowLevel((int)start);
        ShowRatio(start % 1);
    }

    /// <param name="speed">Levels a second.</param>
    /// <param name="delay">Seconds before the growth begins.</param>
    public virtual void Play(float speed = 0.5f, float delay = 1)
    {
        (_progress, _speed, _delay, _prevLV) = (_start, speed, delay, 0);
        IsPlaying = _start < _end;
        IsDone = !IsPlaying;
        if (IsDone)
            OnGrowthProc(_start % 1);
    }

    /// <summary>Lets the next frame complete the gauge. Of the levels that it passes, only the last is celebrated.</summary>
    public void Skip()
    {
        if (IsPlaying)
            (_delay, _progress) = (0, _end);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        if (_delay > 0)
            _delay -= Time.Delta;
        else
            Grow();
    }

    protected virtual void OnLevelUpProc(int lv)
    {
        Animator?.SetTrigger("lvUp");
        ShowLevel(lv);
        OnLevelUp?.Invoke(lv);
    }

    protected virtual void OnGrowthProc(float ratio)
    {
        if (_progress >= _maxLV)
            ratio = 1;
        ShowRatio(ratio);
        OnGrowth?.Invoke(ratio);
    }

    void Grow()
    {
        _progress = Math.Min(_progress + _speed * Time.Delta, _end);
        if (_progress == _end)
        {
            (IsPlaying, IsDone) = (false, true);
            OnEnd?.Invoke();
        }
        var lv = (int)_progress;
        if (lv != _prevLV && lv <= _maxLV && lv > _start)
            OnLevelUpProc(lv);
        OnGrowthProc(_progress % 1);
        _prevLV = lv;
    }

    void ShowLevel(int lv) => TextLV?.Text = $"{LVPrefix}{lv}{LVSuffix}";

    void ShowRatio(float ratio)
    {
        // As a float, 3.9 is a little less than that, and its fraction would read 89%.
        const float Slack = 0.01f;
        Bar.Value = ratio;
        TextPercent?.Text = $"{(int)(ratio * 100 + Slack)}%";
    }
}
