namespace Lumo;

/// <summary>One day's panel on a stamp card.</summary>
public sealed class StampCardDay : Component
{
    const string StampSound = "Sounds/SE/se_stamp";

    public Label NumberText { get; set; } = null!;
    public Image Item { get; set; } = null!;
    public Label ItemText { get; set; } = null!;
    public SceneObject GetIcon { get; set; } = null!;

    /// <summary>The light behind today's panel.</summary>
    public SceneObject Glow { get; set; } = null!;
    public SceneObject Burst { get; set; } = null!;

    public void Show(int number, UserLoginBonusData.LoginBonus reward, bool isStamped)
    {
        NumberText.Text = $"{number}にちめ";
        Item.Sprite = ResourceManager.Inst.GetIcon(reward.ObjectType, reward.ObjectID, ResourceManager.Size.M);
        Item.SetNativeSize();
        ItemText.Text = reward.Message;
        GetIcon.Active = isStamped;
    }

    public void MarkAsToday()
    {
        SoundManager.Inst.PreloadSE(StampSound, parmanent: false, isLocal: true);
        Glow.Show();
        // The stamp comes down from above the neighbours.
        Object.SiblingIndex = int.MaxValue;
    }

    public IEnumerator<Wait> Stamp()
    {
        GetIcon.Show();
        var animator = Object.Need<Animator>();
        animator.SetTrigger("Get");
        yield return Wait.Frame;
        yield return new WaitForAnimation(animator);
    }

    /// <summary>Called by the stamp's clip.</summary>
    public void OnStampLands()
    {
        SoundManager.Inst.PlaySE(StampSound);
        Burst.Show();
    }
}
