namespace Lumo;

/// <summary>Tells the clock's animator how many "seconds" are left, so that it can sound the alarm.</summary>
public sealed class PuzzleClockAlarm : Component
{
    protected override void OnUpdate()
    {
        var play = PuzzleManager.Inst!;
        Object.Need<Animator>().Set("seconds", play.IsOpened ? play.GameTime.Value : float.MaxValue);
    }
}
