using static Lumo.DialogManager;

namespace Lumo;

/// <summary>The last question before opals go for a friend's gift.</summary>
public sealed class MysteryGiftConfirmDialog : BaseDialog
{
    const string PATH = "Screens/Shop/Dialogs/MysteryConfirmDialog";

    /// <param name="onYes">Gets the dialog, which stays until it is deleted. No closes it.</param>
    public static void Ask(int price, Action<BaseDialog> onYes)
    {
        var param = new DialogParams(DialogSize.AUTO)
        {
            OnInit = dialog => ((MysteryGiftConfirmDialog)dialog).SetPrice(price),
            OnResult = (answer, dialogID, dialog) =>
            {
                if (answer == InputType.YES)
                    onYes(dialog);
                else
                    DialogManager.Inst.DeleteDialog(dialogID);
            },
        };
        DialogManager.Inst.CreateDialogAsync(PATH, DialogType.YES_NO, param);
    }

    public void SetPrice(int price) => Object.Need<Label>("TextPrice").Text = $"{price}";
}
