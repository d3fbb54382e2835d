using System.Numerics;
using static Lumo.CharacterMotionController;

namespace Lumo;

public sealed partial class CharacterController
{
    /// <summary>Seconds for which a voice counts as speaking, and the least gap between two ordinary ones.</summary>
    public const float CHARACTER_VOICE_PLAY_TIME_SPAN = 5;
    const float VoiceVolume = 0.7f;

    /// <summary>How many semitones a voice strays either way.</summary>
    const float VoiceSway = 0.7f;

    /// <summary>Seconds for which a blink closes the eyes, and the shortest and longest time between two.</summary>
    const float BlinkLength = 0.1f;
    const float ShortestBlinkGap = 1.5f;
    const float LongestBlinkGap = 5;

    /// <summary>The columns and rows of the eyes' sheet.</summary>
    const int EyesInRow = 4;
    const int EyeRows = 2;

    EyeType _eyes = EyeType.DEFAULT;
    float _untilBlinkEnds = LongestBlinkGap;
    float _curentVoiceTimeSpan;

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

    /// <summary>Eyes and voice follow the motions.</summary>
    public bool AutoEyeChange { get; set; } = true;

    /// <summary>The model sits or lies.</summary>
    public bool IsCharacterSitting { get; private set; }

    public SoundManager.SEType SeType { get; set; }
    public bool Speaking { get; private set; }

    /// <summary>Shows another expression, on the eyes that the game steers instead of those that the motions move.</summary>
    public void ChangeEyesMode(EyeType type)
    {
        if (!Enum.IsDefined(type))
            return;
        _eyes = type;
        ShowAnimatedEyes(isAnimated: false);
        ShowEyes(type);
    }

    /// <summary>Says something that goes with an expression. A touch is always answered; otherwise they take turns.</summary>
    public void PlayVoice(EyeType eyeType)
    {
        var mode = HomeManager.Inst?.GetDisplayMode();
        if (!IsRoomCharacter || mode is not (AppDefine.DisplayMode.ROOM or AppDefine.DisplayMode.FRIEND_ROOM))
            return;
        var answersTouch =
            CurrentState is State.PECK or State.STROKE
            || CurrentState == State.GRAB && eyeType is EyeType.SURPRISE or EyeType.PAIN;
        if (!answersTouch && !TakeTurnToSpeak())
            return;
        // Nobody says a thing twice in quite the same way.
        var mood = VoiceSway * (2 * Luck.Decoration.NextSingle() - 1);
        var voice = Resource!.getVoiceName(Expression.DrawVoice(eyeType));
        SoundManager.Inst.PlaySE(voice, SeType, VoiceVolume, semitones: mood);
    }

    /// <summary>Forgets the postures that were asked for, and stands.</summary>
    public void ResetAnimation()
    {
        _animator.ResetTriggers();
        MotionController.PlayImmediately(AnimationName.STAND_LOOP);
    }

    void OnAnimationStateEnter(AnimatorState motion)
    {
        ShowAnimatedEyes(isAnimated: false);
        if (!AutoEyeChange)
            return;
        var expression = Expression.Of(motion.Name);
        IsCharacterSitting = expression.IsSitting ?? IsCharacterSitting;
        ChangeEyesMode(expression.DrawEyes(CharacterStatus.IsFull));
        ShowAnimatedEyes(expression.HasAnimatedEyes);
        PlayVoice(_eyes);
    }

    void UpdateFace()
    {
        _curentVoiceTimeSpan += Time.Delta;
        if (_curentVoiceTimeSpan > CHARACTER_VOICE_PLAY_TIME_SPAN)
            Speaking = false;
        if (IsRoomCharacter && AutoEyeChange)
            Blink();
    }

    /// <summary>Closes the eyes for a moment now and then, if they are open.</summary>
    void Blink()
    {
        if (_eyes is not (EyeType.DEFAULT or EyeType.STARE))
            return;
        _untilBlinkEnds -= Time.Delta;
        if (_untilBlinkEnds <= 0)
            _untilBlinkEnds = float.Lerp(ShortestBlinkGap, LongestBlinkGap, Luck.Decoration.NextSingle());
        ShowEyes(_untilBlinkEnds < BlinkLength ? EyeType.SLEEP : _eyes);
    }

    void ShowEyes(EyeType type)
    {
        var (row, column) = Math.DivRem((int)type - 1, EyesInRow);
        Resource
            ?.EyeMeshRenderer.OrNone()
            ?.Material?.TextureOffset = new Vector2((float)column / EyesInRow, -(float)row / EyeRows);
    }

    void ShowAnimatedEyes(bool isAnimated)
    {
        if (Resource?.EyeMeshRenderer.OrNone() is not { } steered)
            return;
        Resource.AnimationEye.OrNone()?.Active = isAnimated;
        steered.Object.Active = !isAnimated;
    }
}
