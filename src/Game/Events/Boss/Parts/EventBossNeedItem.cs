namespace Lumo;

/// <summary>One kind of key below the lock: how many the player has of those that it wants. Enough of them glow.</summary>
public sealed class EventBossNeedItem : Component
{
    /// <summary>None before the first amounts.</summary>
    bool? _alreadyMeetsItemAmounts;

    public SceneObject ImageItem { get; set; } = null!;
    public Animator ItemEmission { get; set; } = null!;
    public Label TextNeedItemAmount { get; set; } = null!;

    /// <summary>A kind that has just become enough lights up with a flash.</summary>
    public void Show(int itemAmount, int needItemAmount)
    {
        var isMet = itemAmount >= needItemAmount;
        TextNeedItemAmount.Text = $"{itemAmount}/{needItemAmount}";
        (ImageItem.Active, ItemEmission.Object.Active) = (!isMet, isMet);
        Trigger(_alreadyMeetsItemAmounts == false ? "Emission" : "Emissioning");
        _alreadyMeetsItemAmounts = isMet;
    }

    public void AnimateItemAppearing() => Trigger("Appearing");

    public void AnimateItemFading() => Trigger("Fading");

    void Trigger(string name)
    {
        if (ItemEmission.Object.Active)
            ItemEmission.SetTrigger(name);
    }
}
