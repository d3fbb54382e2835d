namespace Lumo;

/// <summary>The developers' gallery of everything that the engine and the shared widgets can do.</summary>
public sealed class Gallery : Component
{
    public Template Screen { get; set; } = null!;

    /// <summary>Loads the title directly: the gallery may have been the first scene.</summary>
    public void OnButtonBack() => Scenes.Load(AppDefine.SceneName.Title);

    protected override void OnStart() => Start(Open());

    /// <summary>Builds the gallery once the hub is ready, whose managers the buttons need.</summary>
    IEnumerator<Wait> Open()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        yield return SoundManager.Inst.PreloadClicks();
        Screen.Create(Object);
    }
}
