namespace Lumo;

/// <summary>A button that loads a developer's scene. It exists only in a developer's world.</summary>
public sealed class DeveloperButton : Component
{
    const float CoverSeconds = 0.25f;

    public string Scene { get; set; } = "";

    protected override void OnCreate()
    {
        if (SharedSettings.Current.Developer)
            Object.Need<Button>().Clicked.Add(Leave);
        else
            Object.Destroy();
    }

    void Leave()
    {
        if (HomeManager.Inst is { } home)
            home.NextScene(Scene, param: null, CoverSeconds, isStopBGM: true);
        else
            Scenes.Load(Scene);
    }
}
