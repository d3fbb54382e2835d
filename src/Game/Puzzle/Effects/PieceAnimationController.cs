using System.Numerics;

namespace Lumo;

/// <summary>Throws a piece up beside a blast, and has it drawn in front meanwhile and while it wobbles from a tap.</summary>
public sealed class PieceAnimationController : Component
{
    const float TapTime = 0.5f;
    const int FlyOrder = 50;
    const int TapOrder = 51;

    bool _isTapping;
    float _tapTimeLeft;
    bool _isFlying;
    float _flyPower;
    float _flyHeight;

    public enum AnimationType
    {
        NONE = 0,
        TAP = 1,
        FLY = 2,
    }

    /// <summary>Told whether a tap is the reason, and by how much the piece's drawing order is to rise.</summary>
    public Action<bool, int>? OnFocusBegan { get; set; }

    public Action? OnFocusEnd { get; set; }

    /// <summary>The part of the piece that moves.</summary>
    public Place Body { get; set; } = null!;

    public AnimationType Type { get; private set; }

    static PuzzleSettings Settings => PuzzleManager.Inst!.Settings;

    public void Set(AnimationType type)
    {
        Type = type;
        if (type == AnimationType.TAP)
        {
            (_isTapping, _tapTimeLeft) = (true, TapTime);
            OnFocusBegan?.Invoke(true, TapOrder);
        }
        else if (type == AnimationType.FLY && Settings.IsExplodeFly)
        {
            (_isFlying, _flyPower) = (true, Settings.ExplodeFlyPower);
            OnFocusBegan?.Invoke(false, FlyOrder);
        }
        else if (type == AnimationType.NONE)
        {
            (_isTapping, _isFlying, _flyHeight) = (false, false, 0);
            Body.LocalPosition = Vector3.Zero;
            OnFocusEnd?.Invoke();
        }
    }

    protected override void OnStep()
    {
        if (_isFlying)
            Fly();
        if (_isTapping)
            Tap();
    }

    void Fly()
    {
        _flyPower -= Settings.ExplodeFlyDown;
        _flyHeight = MathF.Min(_flyHeight + _flyPower, Settings.ExplodeMaxFly);
        if (_flyHeight < 0)
        {
            (_flyHeight, _flyPower, _isFlying) = (0, 0, false);
            Refocus();
        }
        Body.LocalPosition = new Vector3(0, _flyHeight, 0);
    }

    void Tap()
    {
        _tapTimeLeft -= Time.Step;
        if (_tapTimeLeft >= 0)
            return;
        (_tapTimeLeft, _isTapping) = (0, false);
        Refocus();
    }

    /// <summary>One motion has ended; the other, if it still runs, keeps the piece in front.</summary>
    void Refocus()
    {
        if (_isTapping || _isFlying)
            OnFocusBegan?.Invoke(false, _isTapping ? TapOrder : FlyOrder);
        else
            OnFocusEnd?.Invoke();
    }
}
