namespace Lumo;

/// <summary>The developers' gallery of everything that the engine and the shared widgets can do.</summary>
public sealed class Gallery : Component
{
    public Template Screen { get; set; } = null!;

    /// <summary>The gallery can be the first scene of all, so that the title has never been seen.</summary>
    public void OnButtonBack() => Scenes.Load(AppDefine.SceneName.Title);

    protected override void OnStart() => Start(Open());

    /// <summary>The game's buttons need the managers of the hub.</summary>
    IEnumerator<Wait> Open()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        yield return SoundManager.Inst.PreloadClicks();
        Screen.Create(Object);
    }
}
