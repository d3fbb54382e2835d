namespace Server.Features;

/// <summary>Takes the player out of an event whose week is over.</summary>
sealed class EventLapse : ICatchUp
{
    public void CatchUp(Call call)
    {
        var standing = call.Player.StandingIn(WeeklyEvent.At(call.Now));
        if (standing is not { IsCompleted: false } || standing.Id != call.Player.JoinedEvent)
            call.Player.JoinedEvent = 0;
    }
}
