namespace Lumo;

/// <summary>Counts an event's points from one figure to another, evenly and with a ticking sound.</summary>
public static class EventCountUp
{
    const float Seconds = 1;
    const float SecondsBetweenTicks = 0.07f;

    /// <param name="show">Gets the figure with its fraction, for a bar that glides; and at last the goal itself.</param>
    public static IEnumerator<Wait> Run(int from, int to, Action<double> show)
    {
        var (shown, tickedAt) = (from, 0f);
        for (var time = 0f; time < Seconds; time += Time.RealDelta)
        {
            var point = from + (to - from) * (double)time / Seconds;
            show(point);
            if ((int)point != shown && time - tickedAt >= SecondsBetweenTicks)
            {
                (shown, tickedAt) = ((int)point, time);
                EventSounds.Play(EventSounds.Tick);
            }
            yield return Wait.Frame;
        }
        show(to);
    }
}
