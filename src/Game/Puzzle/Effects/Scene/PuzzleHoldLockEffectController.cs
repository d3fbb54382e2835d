namespace Lumo;

/// <summary>The lock that snaps shut on the clock, the fever gauge or a bomb when an item stops time.</summary>
public sealed class PuzzleHoldLockEffectController : Component
{
    public Animator Animator { get; set; } = null!;

    public void Init() => Object.Hide();

    public void Trigger(int bombLV)
    {
        Object.Hide();
        Object.Show();
        Animator.SetTrigger("start");
        Animator.Set("bombLV", bombLV);
    }
}
