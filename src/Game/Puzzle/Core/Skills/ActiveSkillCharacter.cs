namespace Lumo;

/// <summary>The leader beside the board, who sits there, dances when the skill is ready, and leaps up for the cut-in.</summary>
public sealed class ActiveSkillCharacter : PuzzleCharacterObject
{
    const float FadeTime = 0.1f;

    const string Standing = "action_01_loop";
    const string Resting = "action_02_loop";
    const string Happy = "action_06_loop";
    const string Dancing = "action_07_loop";
    const string DanceEnd = "action_07_end";
    const string Walking = "action_09_loop";
    const string SkillTrigger = "AnyState_to_skill";

    // The stage's moods, of which one at a time is asked for.
    const string Sleep = "sleep";
    const string Dance = "dance";

    /// <summary>The motions that the play and its scripts ask for by name.</summary>
    static readonly Dictionary<string, Action<ActiveSkillCharacter>> Motions = new()
    {
        ["stage"] = static leader => leader.Enter(),
        ["start"] = static leader => leader.Act(leader.IsBoostStart ? null : Resting),
        ["sleep"] = static leader => leader.Act(Resting, Sleep),
        ["full"] = static leader => leader.Act(Happy, Dance),
        ["cutin1-1"] = static leader => leader.UseSkill("inFocus"),
        ["cutin1-2"] = static leader => leader.Act(DanceEnd),
        ["cutin1-3"] = static leader => leader.Act(null, "outFocus"),
        ["cutin2"] = static leader => leader.UseSkill(Dance),
        ["pause"] = static leader => leader.AnimatorBody.Speed = 0,
        ["play"] = static leader => leader.AnimatorBody.Speed = 1,
        ["last"] = static leader => leader.Act(Standing, Dance),
        ["lastBonusStart"] = static leader => leader.Act(Dancing),
        ["lastBonusEnd"] = static leader => leader.Act(Standing),
        ["end"] = static leader => leader.Act(Walking, "end"),
    };

    public ActiveSkillCharacter(SceneObject stage, int profileID)
        : base(stage, profileID)
    {
        AnimatorStage.StateLeft += OnStageStateLeft;
    }

    /// <summary>The play begins with a full gauge.</summary>
    public bool IsBoostStart { get; private set; }

    /// <summary>The seconds until the body's motion has played once.</summary>
    public float MotionTimeLeft
    {
        get
        {
            var state = AnimatorBody.CurrentState();
            return state.Length * (1 - Math.Clamp(state.NormalizedTime, 0, 1));
        }
    }

    public static bool Knows(string motion) => Motions.ContainsKey(motion);

    public void PrepareBoost()
    {
        Act(null, Dance);
        IsBoostStart = true;
    }

    protected override void OnSetMotion(string motion) => Motions.GetValueOrDefault(motion)?.Invoke(this);

    void Enter()
    {
        Clone.Show();
        AnimatorBody.Play(Walking);
        AnimatorStage.SetTrigger("start");
        AnimatorStage.SetTrigger(Sleep);
    }

    void UseSkill(string stageTrigger)
    {
        AnimatorBody.SetTrigger(SkillTrigger);
        Act(null, stageTrigger);
    }

    void Act(string? bodyMotion, string? stageTrigger = null)
    {
        if (bodyMotion is not null)
            AnimatorBody.CrossFade(bodyMotion, FadeTime);
        if (stageTrigger is Sleep or Dance)
        {
            AnimatorStage.ResetTrigger(Sleep);
            AnimatorStage.ResetTrigger(Dance);
        }
        if (stageTrigger is not null)
            AnimatorStage.SetTrigger(stageTrigger);
    }

    /// <summary>The leader stops walking when it has reached its place.</summary>
    void OnStageStateLeft(AnimatorState state)
    {
        if (state.Name == "Start")
            Act(Standing);
    }
}
