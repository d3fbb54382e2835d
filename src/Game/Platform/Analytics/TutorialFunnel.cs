namespace Lumo;

/// <summary>Tells the analytics how far a new player has come.</summary>
public static class TutorialFunnel
{
    public static void Send(SequentialValue step)
    {
        SequentialKpiData.Send(step);
        var profile = new UserInfoKpiData();
        profile.SetTutorialCode((int)step);
        profile.Send();
    }
}
