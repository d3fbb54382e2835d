using System.Numerics;

namespace Lumo;

/// <summary>
/// Squashes a piece under the finger, throws it up beside a blast, and has it drawn in front meanwhile. A piece that
/// falls is a little tall, and flat for an instant when it lands.
/// </summary>
public sealed class PieceAnimationController : Component
{
    const float TapTime = 0.5f;
    const int FlyOrder = 50;
    const int TapOrder = 51;

    /// <summary>The piece's height through a tap. The soft body answers three steps later, and this at once.</summary>
    static readonly Curve Squash = Curve.Read("0:0.76 smooth 0.1:1.1 0.2:0.96 0.3:1");

    /// <summary>A falling piece stops for a step at each place that it passes. One that stops for so many has landed.</summary>
    const int StepsToLand = 2;

    const float FallingHeight = 1.08f;

    /// <summary>From a piece's middle to the ground.</summary>
    const float Radius = 0.55f;

    /// <summary>The piece's height after it has landed.</summary>
    static readonly Curve Thud = Curve.Read("0:0.9 smooth 0.1:1.05 0.2:0.98 0.28:1");

    bool _isTapping;
    float _tapTimeLeft;
    bool _isFlying;
    float _flyPower;
    float _flyHeight;
    int _stepsToLand;
    float _thudTime = Thud.End;

    public enum AnimationType
    {
        NONE = 0,
        TAP = 1,
        FLY = 2,
    }

    /// <summary>Told whether a tap is the reason, and by how much the piece's drawing order is to rise.</summary>
    public Action<bool, int>? OnFocusBegan { get; set; }

    public Action? OnFocusEnd { get; set; }

    public Action? OnLanded { get; set; }

    /// <summary>The part of the piece that moves.</summary>
    public Place Body { get; set; } = null!;

    /// <summary>The piece slides into a place. It may go on from there.</summary>
    public bool IsFalling
    {
        get;
        set
        {
            if (value)
                (_thudTime, _stepsToLand) = (Thud.End, 0);
            else if (field)
                _stepsToLand = StepsToLand;
            field = value;
            ShowShape();
        }
    }

    public AnimationType Type { get; private set; }

    static PuzzleSettings Settings => PuzzleManager.Inst!.Settings;

    public void Set(AnimationType type)
    {
        Type = type;
        if (type == AnimationType.TAP)
        {
            (_isTapping, _tapTimeLeft) = (true, TapTime);
            ShowShape();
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
            (IsFalling, _stepsToLand, _thudTime) = (false, 0, Thud.End);
            (Body.LocalPosition, Body.LocalScale) = (Vector3.Zero, Vector3.One);
            OnFocusEnd?.Invoke();
        }
    }

    protected override void OnStep()
    {
        if (_isFlying)
            Fly();
        if (_isTapping)
            Tap();
        if (_stepsToLand > 0 && --_stepsToLand == 0)
            Land();
        else if (_thudTime < Thud.End)
            Wobble();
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
        ShowShape();
    }

    void Tap()
    {
        ShowShape();
        _tapTimeLeft -= Time.Step;
        if (_tapTimeLeft >= 0)
            return;
        (_tapTimeLeft, _isTapping) = (0, false);
        Refocus();
    }

    void Land()
    {
        _thudTime = 0;
        ShowShape();
        OnLanded?.Invoke();
    }

    void Wobble()
    {
        _thudTime = MathF.Min(_thudTime + Time.Step, Thud.End);
        ShowShape();
    }

    /// <summary>A tap presses the piece from the front, and the ground from below.</summary>
    void ShowShape()
    {
        var height = IsFalling || _stepsToLand > 0 ? FallingHeight : Thud.At(_thudTime);
        Body.LocalPosition = new Vector3(0, _flyHeight - (1 - height) * Radius, 0);
        if (_isTapping)
            height *= Squash.At(TapTime - _tapTimeLeft);
        Body.LocalScale = new Vector3(2 - height, height, 1);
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
