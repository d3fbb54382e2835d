using System.Numerics;

namespace Lumo;

/// <summary>A character's role in the scene, and its expression.</summary>
public sealed partial class CharacterController : Component
{
    /// <summary>The columns and rows of the eyes' sheet.</summary>
    const int EyesInRow = 4;
    const int EyeRows = 2;

    static readonly Vector3 SelectedPosition = new(0.85f, 1.1f, -30);

    Vector3 _savedPosition;
    Quaternion _savedRotation;

    public enum Type
    {
        NONE = 0,
        MAIN = 1,
        SUB = 2,
        ROOM = 3,
        FRIEND = 4,
        EVENT = 5,
        UNKKNOW_VISITOR = 6,
    }

    public enum EyeType
    {
        DEFAULT = 1,
        ANGRY = 2,
        SLEEP = 3,
        STARE = 4,
        LAUGH = 5,
        SAD = 6,
        SURPRISE = 7,
        PAIN = 8,
    }

    /// <summary>The numbers of the five voice clips.</summary>
    public enum VoiceType
    {
        COMFORT = 1,
        JOY = 2,
        ANGRY = 3,
        SAD = 4,
        HAPPY = 5,
    }

    public int CharacterID { get; set; }
    public Type CharacterType { get; set; }
    public CharacterResource? Resource { get; set; }
    public bool IsRoomCharacter { get; set; }
    public bool OnSelectWindow { get; private set; }

    /// <summary>Shows another expression, on the eyes that the game steers instead of those that the motions move.</summary>
    public void ChangeEyesMode(EyeType type)
    {
        if (!Enum.IsDefined(type) || Resource?.EyeMeshRenderer.OrNone() is not { Material: { } material } eyes)
            return;
        Resource.AnimationEye.OrNone()?.Hide();
        eyes.Object.Show();
        var (row, column) = Math.DivRem((int)type - 1, EyesInRow);
        material.TextureOffset = new Vector2((float)column / EyesInRow, -(float)row / EyeRows);
    }

    /// <summary>Stops the character's own behaviour.</summary>
    public void StopStateTransition() => StopAll();

    /// <summary>Takes the pose of the screen where leader and sub are chosen.</summary>
    public void OnCharacterSelectWindow()
    {
        (_savedPosition, _savedRotation) = (Place.Position, Place.Rotation);
        switch (CharacterType)
        {
            case Type.MAIN:
                ShowSelected(SelectedPosition with { X = -SelectedPosition.X });
                break;
            case Type.SUB:
                ShowSelected(SelectedPosition);
                break;
            case Type.EVENT:
                break;
            default:
                Object.Hide();
                break;
        }
        var animator = Object.GetInChildren<Animator>();
        animator?.ResetTriggers();
        animator?.Play("action_02_loop");
        ChangeEyesMode(EyeType.DEFAULT);
        OnSelectWindow = true;
    }

    /// <summary>Clears role, expression and routines when the model is parked.</summary>
    internal void Park()
    {
        CharacterType = Type.NONE;
        ChangeEyesMode(EyeType.DEFAULT);
        (IsRoomCharacter, OnSelectWindow) = (false, false);
        Enabled = false;
        StopStateTransition();
    }

    void ShowSelected(Vector3 position)
    {
        Object.Show();
        Place.Position = position;
        Place.Rotation = Quaternion.Identity;
    }
}
