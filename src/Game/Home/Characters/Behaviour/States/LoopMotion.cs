using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>A motion that goes on for any time, with the two that lead into it and out of it.</summary>
public sealed record LoopMotion(string Start, string Loop, string End)
{
    public static readonly LoopMotion Joy = new(JOY_START, JOY_LOOP, JOY_END);
    public static readonly LoopMotion Dance = new(DANCE_START, DANCE_LOOP, DANCE_END);
    public static readonly LoopMotion Walk = new(WALK_START, WALK_LOOP, WALK_END);
    public static readonly LoopMotion Run = new(RUN_START, RUN_LOOP, RUN_END);
}
