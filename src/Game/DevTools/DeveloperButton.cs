namespace Lumo;

/// <summary>A way to a developer's scene. Players don't have it.</summary>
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
