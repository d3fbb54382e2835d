namespace Lumo;

/// <summary>What the leader says below a stamp card: which reward has come, or which comes next.</summary>
public sealed class StampCardBottom : Component
{
    const float MessageSize = 28;
    const float LongMessageSize = 20;

    public Label Caption { get; set; } = null!;
    public Image Icon { get; set; } = null!;
    public Label Message { get; set; } = null!;

    /// <summary>A message wider than this is written smaller.</summary>
    public float WidestMessage { get; set; } = float.MaxValue;

    public void Show(UserLoginBonusData.LoginBonus reward)
    {
        Icon.Sprite = ResourceManager.Inst.GetIcon(reward.ObjectType, reward.ObjectID, ResourceManager.Size.M);
        Icon.SetNativeSize();
        Message.FontSize = MessageSize;
        Message.Text = reward.Message.ReplaceLineEndings("");
        if (Message.PreferredWidth > WidestMessage)
            Message.FontSize = LongMessageSize;
        RewardLine.Center(Icon, Message);
    }

    /// <summary>Says something new, with a bounce.</summary>
    public void Turn(string caption, UserLoginBonusData.LoginBonus reward)
    {
        if (Caption.Text == caption)
            return;
        Caption.Text = caption;
        Show(reward);
        Object.Need<Animator>().SetTrigger("turn");
    }
}
