namespace Lumo;

/// <summary>Lets a plain button be heard, as <see cref="ButtonController"/> does for the game's soft ones.</summary>
public sealed class ClickSound : Component, IPointerTarget
{
    public void OnPointerClick(Pointer pointer) => SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
}
