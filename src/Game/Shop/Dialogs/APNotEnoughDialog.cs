namespace Lumo;

/// <summary>Asks a player without hearts how to get one. The footer acts on the answer.</summary>
public sealed class APNotEnoughDialog : BaseDialog
{
    public const string PATH = "Dialogs/APNotEnoughDialog";

    public override void SetWindow(DialogParams param) { }

    public void OnButtonExchange() => Answer(DialogManager.InputType.AP_NOT_ENOUGH_EXCHANGE);

    public void OnButtonBeg() => AnswerUnlessGuest(DialogManager.InputType.AP_NOT_ENOUGH_BEG);

    public void OnButtonVisit() => AnswerUnlessGuest(DialogManager.InputType.AP_NOT_ENOUGH_VISIT);

    void AnswerUnlessGuest(DialogManager.InputType answer)
    {
        if (!MigrationConfirmDialog.OfferToGuest(this))
            Answer(answer);
    }
}
