namespace Server.Features;

/// <summary>Takes the player out of an event whose week is over.</summary>
sealed class EventLapse : ICatchUp
{
    public void CatchUp(Call call)
    {
        if (call.Player.StandingIn(WeeklyEvent.At(call.Now)) is null)
            call.Player.JoinedEvent = 0;
    }
}
