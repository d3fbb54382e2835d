namespace Lumo;

/// <summary>
/// Presses the buttons at home for which the developers' menu has sent somebody there. It exists only in a developer's
/// world.
/// </summary>
public sealed class DeveloperErrand : Component
{
    /// <summary>Under this name the buttons' are handed to the scene.</summary>
    internal const string Param = "press";

    protected override void OnCreate()
    {
        if (!SharedSettings.Current.Developer)
            Object.Destroy();
    }

    protected override void OnStart()
    {
        if (SceneChanger.Inst.GetParam().GetValueOrDefault(Param) is string[] { Length: > 0 } buttons)
            Start(Press(buttons));
    }

    /// <summary>A new player's tutorial comes first.</summary>
    IEnumerator<Wait> Press(string[] buttons)
    {
        yield return Wait.Until(static () =>
            HomeManager.Inst is { Initialized: true } && Common.Inst.Data.User.IsPastIntro
        );
        foreach (var button in buttons)
            Pointers.Click(Object.Need(button));
    }
}
