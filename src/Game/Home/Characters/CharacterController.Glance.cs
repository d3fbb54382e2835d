namespace Lumo;

// A character at rest that has its back to the player looks round now and then, and turns over in its sleep. That is only
// how it is seen: its heading stays, and with it all that a touch from behind does.
public sealed partial class CharacterController
{
    /// <summary>From here on a heading hides the face, in degrees.</summary>
    const float FarthestFace = 75;

    /// <summary>Where the face of one that looks round is seen.</summary>
    const float GlanceYaw = 50;

    /// <summary>Degrees a second.</summary>
    const float GlanceSpeed = 360;

    /// <summary>Seconds from one look round to the next, and how long it lasts.</summary>
    const float GlanceInterval = 6.5f;
    const float GlanceLength = 4.5f;

    /// <summary>Nobody sees a difference of so few degrees.</summary>
    const float GlanceTolerance = 0.5f;

    /// <summary>Not all look round at once.</summary>
    bool IsTimeToGlance => (Time.Now + CharacterID * GlanceLength) % GlanceInterval < GlanceLength;

    void LookRound()
    {
        var yaw = Yaw;
        var isAtRest = !Moving && !Interrupting && CurrentState is State.STAND or State.SIT or State.JOY or State.DANCE;
        var hidesFace = MathF.Abs(yaw) > FarthestFace && (CurrentState == State.SLEEP || isAtRest && IsTimeToGlance);
        var wanted = hidesFace ? MathF.CopySign(GlanceYaw, yaw) - yaw : 0;
        if (MathF.Abs(wanted - _glance) < GlanceTolerance)
            return;
        var step = GlanceSpeed * Time.Delta;
        _glance += Math.Clamp(wanted - _glance, -step, step);
        Yaw = yaw;
    }
}
