namespace Lumo;

/// <summary>Lets a developers' button be heard, as <see cref="ButtonController"/> does for the game's own.</summary>
public sealed class ClickSound : Component, IPointerTarget
{
    public void OnPointerClick(Pointer pointer) => SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
}
