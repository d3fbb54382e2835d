namespace Lumo;

/// <summary>A button that loads a developer's scene. It exists only in a developer's world.</summary>
public sealed class DeveloperButton : Component
{
    public string Scene { get; set; } = "";

    protected override void OnCreate()
    {
        if (SharedSettings.Current.Developer)
            Object.Need<Button>().Clicked.Add(() => Scenes.Load(Scene));
        else
            Object.Destroy();
    }
}
