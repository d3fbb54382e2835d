using static Lumo.DialogManager;

namespace Lumo;

public sealed partial class CharacterDetailDialog
{
    const string NoTicketText =
        "スキルカードを\n持っていません\n<size=20>\nスキルカードはミッションやイベントなどで手に入ります</size>";

    public SceneObject ButtonReinforce { get; set; } = null!;

    public void OnButtonReinforce() => Start(Reinforce());

    /// <summary>Lets the player choose how many skill tickets to spend.</summary>
    IEnumerator<Wait> Reinforce()
    {
        DBResult? offer = null;
        yield return ServerCall.Send(Commands.SkillUp(_characterID, result => offer = result));
        if (offer?.GetRecord<CharacterData>("CHARACTER_DATA") is not { } before)
            yield break;
        var tickets = offer.GetValue("TICKET_AMOUNT", 0);
        if (tickets <= 0)
        {
            new HomeDialog().Tell(NoTicketText);
            yield break;
        }
        var plan = new SkillUpPlan(before, tickets, offer.GetValue("TICKET_EXP", 0));
        var question = new HomeDialog();
        yield return question.Open<SkillUpDialog>(
            SkillUpDialog.PATH,
            dialog => dialog.Init(plan),
            buttons: DialogType.YES_NO
        );
        if (question.Answer == InputType.YES)
            yield return Start(PlayReinforce(plan));
    }

    IEnumerator<Wait> PlayReinforce(SkillUpPlan plan)
    {
        var call = ServerCall.Send(Commands.SkillUpResult(_characterID, plan.UseTicketAmount));
        yield return call;
        if (call.Failed)
            yield break;
        Refresh();
        new HomeDialog().Open<SkillUpResultDialog>(SkillUpResultDialog.PATH, dialog =>
            dialog.Init(plan.Character, plan.BeforeLVRatio, plan.AfterLVRatio)
        );
    }
}
