using static Lumo.AppDefine;

namespace Lumo;

/// <summary>An entry of the developers' menu.</summary>
public sealed class DeveloperEntry : Component
{
    const float CoverSeconds = 0.25f;

    public string Scene { get; set; } = "";

    /// <summary>The buttons that are pressed when home has come to rest.</summary>
    public string[] Press { get; set; } = [];

    public void OnTap()
    {
        if (Scene is SceneName.Home or SceneName.Puzzle)
            Start(EnterGame());
        else
            Scenes.Load(Scene);
    }

    /// <summary>The game's own scenes rely on what the title has done before.</summary>
    IEnumerator<Wait> EnterGame()
    {
        using var busy = new Busy();
        yield return PackageAccess.Open();
        var param = new Dictionary<string, object?> { [DeveloperErrand.Param] = Press };
        SceneChanger.Inst.Begin(Scene, param, CoverSeconds, isForce: true);
    }
}
