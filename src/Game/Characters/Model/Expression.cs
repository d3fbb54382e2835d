using static Lumo.CharacterController;
using static Lumo.CharacterController.EyeType;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>The face that goes with a motion: the eyes that it may show, each with its weight.</summary>
sealed record Expression(params (EyeType Eyes, float Weight)[] Weights)
{
    /// <summary>The tutorial's step at which a host looks about beside the first page, and is to look friendly.</summary>
    const int HostStep = 10;

    static readonly Expression Plain = new((DEFAULT, 100));
    static readonly Expression Content = new((DEFAULT, 70), (LAUGH, 30)) { LaughsWhenFull = true };
    static readonly Expression Idle = new((DEFAULT, 70), (STARE, 30)) { LaughsWhenFull = true };

    static readonly Dictionary<string, Expression> ByMotion = Index(
        ([STAND_START], Idle),
        ([STAND_LOOP, WALK_START, WALK_LOOP, WALK_END], Content),
        ([SLEEP_END], new((DEFAULT, 20), (SLEEP, 30), (STARE, 30), (SAD, 20))),
        ([SIT_START], Idle with { IsSitting = true }),
        ([SIT_LOOP], Content with { IsSitting = true }),
        ([SLEEP_START, SLEEP_LOOP], new((SLEEP, 100)) { IsSitting = true }),
        ([JOY_START, JOY_LOOP, JOY_END], new((LAUGH, 100))),
        ([DANCE_START, DANCE_LOOP, DANCE_END], new((DEFAULT, 30), (LAUGH, 70)) { LaughsWhenFull = true }),
        ([RUN_START, RUN_LOOP, RUN_END], new((DEFAULT, 20), (EyeType.ANGRY, 40), (PAIN, 40))),
        ([NO_EMOTION], new((DEFAULT, 30), (STARE, 35), (SURPRISE, 35))),
        ([RESIST, PECK], new((SURPRISE, 50), (PAIN, 50))),
        ([MEEK], new((DEFAULT, 60), (SLEEP, 40)) { LaughsWhenFull = true }),
        ([SWEET, GREETING, PRESENT], Plain),
        ([SPECIAL, SKILL], Plain with { HasAnimatedEyes = true }),
        ([CharacterMotionController.AnimationName.ANGRY], new((EyeType.ANGRY, 100))),
        ([FALL_DOWN_START, FALL_DOWN_LOOP, FALL_DOWN_END], new((PAIN, 100)) { IsSitting = true })
    );

    /// <summary>None for a motion that says nothing about it.</summary>
    public bool? IsSitting { get; init; } = false;

    public bool LaughsWhenFull { get; init; }

    /// <summary>The motion moves the eyes itself.</summary>
    public bool HasAnimatedEyes { get; init; }

    public static Expression Of(string motion) =>
        motion == NO_EMOTION && Common.Inst.Data.User.TutorialStep == HostStep
            ? Plain
            : ByMotion.GetValueOrDefault(motion) ?? Plain with { IsSitting = null };

    public static VoiceType DrawVoice(EyeType eyes) =>
        eyes switch
        {
            EyeType.ANGRY or SURPRISE => VoiceType.ANGRY,
            STARE => Either(VoiceType.COMFORT, VoiceType.SAD),
            LAUGH => Either(VoiceType.JOY, VoiceType.HAPPY),
            SAD => VoiceType.SAD,
            PAIN => Either(VoiceType.ANGRY, VoiceType.SAD),
            _ => VoiceType.COMFORT,
        };

    public EyeType DrawEyes(bool isFull) =>
        isFull && LaughsWhenFull ? LAUGH : WeightedDraw.Pick(Weights, Luck.Decoration.Next(1, 101), DEFAULT);

    static VoiceType Either(VoiceType one, VoiceType other) => Luck.Decoration.Next(2) == 0 ? one : other;

    static Dictionary<string, Expression> Index(params (string[] Motions, Expression Expression)[] rows) =>
        rows.SelectMany(static row => row.Motions.Select(motion => (motion, row.Expression))).ToDictionary();
}
