using static Lumo.DialogManager;

namespace Lumo;

/// <summary>The present box: what waits in it, to be received one by one or all at once.</summary>
public sealed partial class PresentDialog : BaseDialog
{
    public const string PATH = "Screens/Present/Dialogs/PresentDialog";

    const string ReceiveAllPath = "Screens/Present/Dialogs/PresentRecvAllConfirmDialog";
    const float TitleFadeSeconds = 0.5f;

    List<PresentData> _presents = [];

    public RowList List { get; set; } = null!;
    public SceneObject ButtonReceiveAll { get; set; } = null!;
    public SceneObject TextNoneMessage { get; set; } = null!;

    static HomeManager Home => HomeManager.Inst!;
    static DataAdapter Data => Common.Inst.Data;

    public void InitButtons(List<PresentData> presentDataList)
    {
        _presents = presentDataList;
        ButtonReceiveAll.Active = _presents.Count > 0;
        TextNoneMessage.Active = _presents.Count == 0;
        List.Show<PresentRow, PresentData>(_presents, (row, present) =>
            row.SetPresentData(present, () => Start(Receive(present)))
        );
    }

    public void OnButtonReceiveAll() => Start(ReceiveAll());

    static Wait ShowResult(PresentData received, PresentReceiveUpdateData update)
    {
        if (update.ForcedChange == "" && (update.NewCharacterID != 0 || update.AddEXPCharacterID != 0))
            return OpenGetCharacterDialog(update);
        var name = update.ForcedChange == "" ? received.Name : update.ForcedChange;
        return Prompt.Tell($"{name}を受け取りました");
    }

    static Routine OpenGetCharacterDialog(PresentReceiveUpdateData update)
    {
        var isNew = update.NewCharacterID != 0;
        var id = isNew ? update.NewCharacterID : update.AddEXPCharacterID;
        GachaResultData result = new() { LotCharacterList = [Data.GetCharacterData(id)!] };
        (isNew ? result.NewCharacterIDList : result.SkillUpCharacterIDList).Add(id);
        return new HomeDialog().Open<GachaResultDialog>(GachaResultDialog.PATH, dialog => dialog.SetResultData(result));
    }

    IEnumerator<Wait> Receive(PresentData present)
    {
        var question = Prompt.Open<PresentConfirmDialog>(PresentConfirmDialog.PATH, DialogType.YES_NO, dialog =>
            dialog.SetPresentData(present)
        );
        yield return question;
        if (!question.IsYes)
            yield break;
        (List<PresentData>, PresentData, PresentReceiveUpdateData)? reply = null;
        var call = ServerCall.Send(
            NetManager.Inst.Present.Receive(present.ManageID, (left, taken, changes) => reply = (left, taken, changes))
        );
        yield return call;
        if (call.Code == ResultCode.PRESENT_RECEIVE_NODATA)
            Home.NextScene(AppDefine.SceneName.Title, param: null, TitleFadeSeconds, isStopBGM: true);
        if (reply is not var (waiting, received, update))
            yield break;
        InitButtons(waiting);
        yield return Start(BookOne(received, update));
        yield return ShowResult(received, update);
    }

    IEnumerator<Wait> ReceiveAll()
    {
        var question = Prompt.Open(DialogType.YES_NO, new(DialogSize.AUTO), ReceiveAllPath);
        yield return question;
        if (!question.IsYes)
            yield break;
        (List<PresentData>, PresentReceiveUpdateData)? reply = null;
        yield return ServerCall.Send(NetManager.Inst.Present.ReceiveAll((left, changes) => reply = (left, changes)));
        if (reply is not var (waiting, update))
            yield break;
        InitButtons(waiting);
        BookAll(update);
        yield return Prompt.Tell("プレゼントをまとめて\n受け取りました");
    }
}
