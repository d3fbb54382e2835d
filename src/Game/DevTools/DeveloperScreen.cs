namespace Lumo;

/// <summary>Builds the screen of a developers' scene, which may have been the first scene of all.</summary>
public sealed class DeveloperScreen : Component
{
    const float UncoverSeconds = 0.25f;

    public Template? Screen { get; set; }

    /// <summary>The scene that the arrow leads to.</summary>
    public string Back { get; set; } = "DeveloperMenu";

    /// <summary>Whether the screen needs an account, packages and master data.</summary>
    public bool SignsIn { get; set; }

    public void OnButtonBack() => Scenes.Load(Back);

    protected override void OnStart() => Start(Open());

    /// <summary>Waits for the hub, whose managers the buttons need.</summary>
    IEnumerator<Wait> Open()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        // The title's music would play over a story's own.
        SoundManager.Inst.StopBGM(UncoverSeconds);
        if (SceneChanger.Inst.IsLoading)
            SceneChanger.Inst.End(UncoverSeconds);
        if (SignsIn)
            yield return Start(SignIn());
        Screen!.Create(Object);
    }

    static IEnumerator<Wait> SignIn()
    {
        using var busy = new Busy();
        yield return PackageAccess.Open();
    }
}
