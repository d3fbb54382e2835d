namespace Lumo;

/// <summary>Lets the clips of the animator beside it play sounds, with a line like "0.3 PlaySound se_boss_roar".</summary>
public sealed class ClipSounds : Component
{
    /// <summary>All that the clips call for; they are loaded when the object is made.</summary>
    public string[] Names { get; set; } = [];

    public void PlaySound(string name) => SoundManager.Inst.PlaySE(name);

    protected override void OnCreate() => SoundManager.Inst.PreloadForScene(Names);
}
