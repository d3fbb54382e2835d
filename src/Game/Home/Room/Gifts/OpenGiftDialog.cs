using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>Shows the gift that a character has handed over, and in its wider template a bonus beside it.</summary>
public sealed class OpenGiftDialog : BaseDialog
{
    public const string PATH = "Screens/Home/OpenGiftDialog";
    public const string DoublePath = "Screens/Home/OpenGiftDoubleDialog";

    /// <summary>Other kinds keep the template's title.</summary>
    static readonly Dictionary<int, string> Titles = new()
    {
        [ObjectType.SecondCoin] = "コイン",
        [ObjectType.AP] = "ハート",
        [ObjectType.Character] = "ギフト",
        [ObjectType.Item] = "アイテム",
    };

    public void SetContent(UserGiftData giftData)
    {
        Show(giftData, suffix: "");
        _window.Need("TutorialMessage").Active = !Common.Inst.Data.User.IsPastIntro;
    }

    public void SetSecondContent(UserGiftData data) => Show(data, suffix: "2");

    void Show(UserGiftData gift, string suffix)
    {
        _window.Need<Label>($"TextAmount{suffix}").Text = $"× {gift.Amount}";
        var icon = _window.Need<Image>($"ImageGift{suffix}");
        icon.Sprite = ResourceManager.Inst.GetIcon(gift.ObjectType, gift.ObjectID, Size.L) ?? icon.Sprite;
        icon.SetNativeSize();
        if (Titles.TryGetValue(gift.ObjectType, out var title))
            _window.Need<Label>($"BoxTitle{suffix}").Text = title;
        _window.Need<Label>($"BoxContent{suffix}").Text = gift.Message;
    }
}
