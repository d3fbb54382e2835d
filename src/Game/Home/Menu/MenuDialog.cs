using static Lumo.DialogManager;

namespace Lumo;

/// <summary>The eight entries of the menu. The header opens what they stand for.</summary>
public sealed class MenuDialog : BaseDialog
{
    public const string PATH = "Dialogs/MenuDialog";

    static readonly Dictionary<string, InputType> Entries = new()
    {
        ["ButtonRoom"] = InputType.MENU_ROOM,
        ["ButtonGift"] = InputType.MENU_GIFT,
        ["ButtonNotice"] = InputType.MENU_NOTICE,
        ["ButtonHowToPlay"] = InputType.MENU_HOW_TO_PLAY,
        ["ButtonPurchaseInfo"] = InputType.MENU_PURCHASE_INFO,
        ["ButtonHelp"] = InputType.MENU_HELP,
        ["ButtonUserProfile"] = InputType.MENU_USER_PROFILE,
        ["ButtonSetting"] = InputType.MENU_SETTING,
    };

    static UserData User => Common.Inst.Data.User;

    public override void Open(DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        var isRoomLocked = User.LV < AppDefine.LV_SYSTEM_RELEASE_NOTICE_ROOM;
        _window.Need("ImageMask").Active = isRoomLocked;
        if (isRoomLocked)
            _window.Need<ButtonController>("ButtonRoom").Disable(setColor: false);
        foreach (var (button, entry) in Entries)
            _window.Need<Button>(button).Clicked.Add(() => Choose(entry));
    }

    void Choose(InputType entry)
    {
        Answer(entry);
        if (entry == InputType.MENU_ROOM && User.TutorialStep == TutorialManager.TUTORIAL_STEP_FIRST_END)
            HomeManager.Inst!.TutorialManager.OnOpenRoom();
    }
}
