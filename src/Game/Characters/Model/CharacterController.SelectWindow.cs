using System.Numerics;
using static Lumo.CharacterMotionController;

namespace Lumo;

public sealed partial class CharacterController
{
    /// <summary>Where the companion sits while it is chosen; the leader sits opposite.</summary>
    static readonly Vector3 SelectedPosition = new(0.85f, 1.1f, -30);

    Vector3 _tempPosition;
    Quaternion _tempRotation;

    /// <summary>The screen where leader and companion are chosen is open: the character does nothing by itself.</summary>
    public bool OnSelectWindow { get; set; }

    /// <summary>Leader and companion take their seats on that screen, and those of the room make way.</summary>
    public void OnCharacterSelectWindow()
    {
        _animator.ResetTriggers();
        OnBackToSelectWindow();
    }

    /// <summary>The same again, after something else has covered that screen.</summary>
    public void OnBackToSelectWindow()
    {
        (_tempPosition, _tempRotation) = (Place.Position, Place.Rotation);
        if (CharacterType is Type.MAIN or Type.SUB)
        {
            Object.Show();
            var x = CharacterType == Type.MAIN ? -SelectedPosition.X : SelectedPosition.X;
            (Place.Position, Place.Rotation) = (SelectedPosition with { X = x }, Quaternion.Identity);
        }
        else if (CharacterType != Type.EVENT)
            Object.Hide();
        _animator.Play(AnimationName.SIT_LOOP);
        ChangeEyesMode(EyeType.DEFAULT);
        OnSelectWindow = true;
    }

    public void OnCharacterSelectWindowEnd()
    {
        // One that has come into the room since that screen opened has no place to go back to.
        if (OnSelectWindow)
            (Place.Position, Place.Rotation) = (_tempPosition, _tempRotation);
        OnSelectWindow = false;
        if (CharacterType != Type.EVENT)
            Object.Active = CharacterType is not (Type.MAIN or Type.SUB);
    }
}
