namespace Lumo;

/// <summary>Leads from one sample scene to the other, and writes to the log when the app pauses and goes on.</summary>
public sealed class ButtonManager : Component
{
    public void OnNextScene() => Scenes.Load("SecondScene");

    public void OnBackScene() => Scenes.Load("FirstScene");

    protected override void OnPause(bool paused) => Log.Info(paused ? "pause" : "resume");
}
