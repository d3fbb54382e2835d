using System.Numerics;

namespace Lumo;

/// <summary>Taps the screen by itself, where its pointer's picture stands.</summary>
public sealed class AutoPointer : Component
{
    const float ShownSeconds = 0.5f;
    const float FadeSeconds = 0.4f;

    Place _rtf = null!;
    Image _image = null!;

    /// <summary>How long the picture still shows.</summary>
    float _timeLeft;

    /// <summary>Seconds until the next tap; 0 when there is none to come.</summary>
    public float Delay { get; set; } = 5;

    /// <summary>The taps that are still to come; there is always one.</summary>
    public int Count { get; set; } = 1;

    /// <summary>Seconds between the taps.</summary>
    public float Interval { get; set; } = 0.01f;

    /// <summary>The pointer hangs from the screen's lower left corner, so its place is a point of the screen.</summary>
    public Vector2 PointPos => _rtf.AnchoredPosition;

    public void Init()
    {
        _image.Object.Show();
        SetAlpha(1);
        _timeLeft = ShownSeconds;
        OnTap(PointPos);
    }

    public void Release()
    {
        _image.Object.Hide();
        _timeLeft = 0;
    }

    /// <summary>Clicks the frontmost button at a point of the screen, also through what lies on it.</summary>
    public static void OnTap(Vector2 position)
    {
        var buttons = Pointers.HitsAt(position).Select(static hit => hit.Object.GetInParents<Button>());
        if (buttons.FirstOrDefault(static button => button is not null) is { } button)
            Pointers.Click(button.Object);
    }

    protected override void OnCreate()
    {
        _image = Object.Need<Image>("ImagePointer");
        _rtf = _image.Place;
        _image.Object.Hide();
    }

    protected override void OnUpdate()
    {
        CountToTap();
        Fade();
    }

    void CountToTap()
    {
        if (Delay <= 0)
            return;
        Delay -= Time.Delta;
        if (Delay > 0)
            return;
        Init();
        Delay = Count >= 2 ? Interval : 0;
        Count--;
    }

    void Fade()
    {
        if (_timeLeft <= 0)
            return;
        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0)
            Release();
        else if (_timeLeft < FadeSeconds)
            SetAlpha(_timeLeft / FadeSeconds);
    }

    void SetAlpha(float alpha) => _image.Color = _image.Color with { A = alpha };
}
