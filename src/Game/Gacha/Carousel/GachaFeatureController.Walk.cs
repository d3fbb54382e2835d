using System.Numerics;
using static Lumo.CharacterMotionController;

namespace Lumo;

public sealed partial class GachaFeatureController
{
    // The walk is a spring towards its goal, in the units of a model's own size.
    const float Stiffness = 2;
    const float TopSpeed = 2;
    const float BrakingDistance = 0.4f;
    const float ArrivalDistance = 0.03f;

    /// <summary>The share of the running motion in which it fades into the stop.</summary>
    const float BrakingBlend = 0.2f;

    // Headings in degrees; at 0 a character faces the player.
    const float DegreesPerSecond = 450;
    const float FacingRight = 270;
    const float FacingLeft = 90;

    bool _isMove;
    bool _isMoveOut;
    float _targetX;
    float _velocityX;
    float _rotateY;
    float _targetRotateY;

    protected override void OnUpdate()
    {
        if (FeatureCharaObject is not { } model)
            return;
        if (_isMove)
            Walk(model);
        var turn = MathF.IEEERemainder(_targetRotateY - _rotateY, 360);
        _rotateY += Math.Clamp(turn, -DegreesPerSecond * Time.Delta, DegreesPerSecond * Time.Delta);
        model.Place.LocalAngles = new Vector3(0, _rotateY, 0);
    }

    void MoveStart(float targetX, bool isMoveOut)
    {
        (_isMove, _isMoveOut, _targetX) = (true, isMoveOut, targetX);
        FeatureCharaObject!.GetInChildren<Animator>()!.Play(AnimationName.RUN_LOOP);
    }

    void StopWalking() => (_isMove, _isMoveOut, _velocityX, _rotateY, _targetRotateY) = (false, false, 0, 0, 0);

    void Walk(SceneObject model)
    {
        var way = _targetX - model.Place.LocalPosition.X;
        if (MathF.Abs(way) <= ArrivalDistance)
        {
            model.Place.LocalPosition = new Vector3(_targetX, 0, 0);
            (_isMove, _isMoveOut, _velocityX) = (false, false, 0);
            return;
        }
        _velocityX = Math.Clamp(_velocityX + Time.Delta * (Stiffness * way - _velocityX), -TopSpeed, TopSpeed);
        model.Place.LocalPosition += Vector3.UnitX * _velocityX * Time.Delta;
        var animator = model.GetInChildren<Animator>()!;
        if (animator.CurrentState().Name != AnimationName.RUN_LOOP)
            return;
        if (MathF.Abs(way) < BrakingDistance)
        {
            animator.CrossFadeShare(AnimationName.RUN_END, BrakingBlend);
            _targetRotateY = 0;
        }
        else
            _targetRotateY = _velocityX >= 0 ? FacingRight : FacingLeft;
    }
}
