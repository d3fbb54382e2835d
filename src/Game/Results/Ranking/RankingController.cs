namespace Lumo;

/// <summary>The weekly ranking's board at home.</summary>
public sealed class RankingController : Component
{
    public SceneObject InvitationButton { get; set; } = null!;

    public void Setup() => Object.Show();

    public IEnumerator<Wait> Open() => NotBuilt.Steps();

    public IEnumerator<Wait> Close() => NotBuilt.Steps();

    public void Show() { }

    public void Hide() { }
}
