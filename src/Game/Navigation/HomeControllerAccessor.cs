namespace Lumo;

/// <summary>The commands of the home screen.</summary>
public sealed class HomeControllerAccessor() : ControllerAccessor("Home")
{
    /// <summary>Fetches everything that the home screen shows into <see cref="DataAdapter"/>.</summary>
    public int GetUserData(Action<DBResult?>? callback = null) => Send("index", [], Data.TakeHomeIndex, callback);

    /// <param name="missionConditions">The tutorial mission that the step clears; 0 for none.</param>
    public int SetTutorialStep(int tutorialStep, int missionConditions = 0, Action<DBResult?>? callback = null)
    {
        PostTable post = new() { ["TUTORIAL_STEP"] = tutorialStep };
        if (missionConditions > 0)
            post["MISSION_CONDITIONS"] = missionConditions;
        return Send("setTutorialStep", post, take: null, result =>
        {
            Data.User.TutorialStep = tutorialStep;
            callback?.Invoke(result);
        });
    }

    /// <summary>Allows or refuses the platform's notices. The choice holds here even if the server never gets it.</summary>
    public int SetEnableDorvNotice(bool isEnable)
    {
        Data.User.EnableDorvNotice = isEnable;
        PostTable post = new() { ["ENABLE_NOTICE"] = isEnable ? 1 : 0 };
        return Send("setEnableDorvNotice", post, take: null, callback: null, NetManager.ConnectionOptions.None);
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public HomeControllerAccessor Home => net.GetAccessor<HomeControllerAccessor>();
    }
}
