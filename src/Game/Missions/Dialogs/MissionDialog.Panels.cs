using static Lumo.MissionData;

namespace Lumo;

// The tab of the panel sheets: leafing through them, starting one, and opening the panels that a play has cleared.
public sealed partial class MissionDialog
{
    const float AfterClearSeconds = 1;
    const string StartSound = "se_panel_start";

    PanelMissionPage[] _pages = [];

    public PagingScrollRect Sheets { get; set; } = null!;
    public Template PageTemplate { get; set; } = null!;

    /// <summary>The row that tells of the pressed panel.</summary>
    public MissionInfo PanelInfo { get; set; } = null!;

    int FirstOpenSheet => Array.FindIndex(_missionData.PanelMissionInfoList, static sheet => !sheet.IsCleared);

    /// <param name="panelNo">From 0; <see cref="PanelMissionPage.NoPanel"/> hides the row.</param>
    public void SetPanelMissionInfo(int panelNo, PanelMission panelMission)
    {
        // Shown anew, the row plays its entrance again.
        PanelInfo.Object.Hide();
        if (panelNo == PanelMissionPage.NoPanel)
            return;
        PanelInfo.Object.Show();
        PanelInfo.SetMissionInfo(panelMission, panelNo + 1);
    }

    public void OnClickPanelStart(PanelMissionInfo info) => Start(OpenConfirmPanelStart(info));

    /// <summary>Opens the panels that a play has cleared. The dialog takes no touch until the callback has run.</summary>
    public void SetClearPanelMission(PuzzleEndData.ClearMissionData clearMissionData, Action? callback)
    {
        if (clearMissionData.ClearPanelNoList.Length == 0)
            return;
        TakeTouches(isTaking: false);
        var index = Array.FindIndex(_pages, page => page.SheetID == clearMissionData.PanelMissionInfoList[0].SheetID);
        _pages[index].SetClearPanelMission(clearMissionData);
        Sheets.SetPage(index, isDirect: true);
        if (Tab.CurrentTabIndex != (int)TabIndex.TAB_PANEL)
            JumpToTab(TabIndex.TAB_PANEL);
        Start(PanelClear(clearMissionData, _pages[index], callback));
    }

    void CreateSheets()
    {
        SoundManager.Inst.PreloadForScene(PanelMissionPage.OpenSound, StartSound);
        _pages = Array.ConvertAll(_missionData.PanelMissionInfoList, CreatePage);
        ShowRunningSheet();
        Sheets.SetPage(
            _missionData.CurrentSheetID > 0 ? _missionData.CurrentSheetID - 1 : FirstOpenSheet,
            isDirect: true
        );
        Sheets.OnChangePage.Add(_ => PutPanelBack());
    }

    PanelMissionPage CreatePage(PanelMissionInfo sheet)
    {
        var page = PageTemplate.Create(Sheets.Content!.Object).Need<PanelMissionPage>();
        page.Object.Name = $"Sheet{sheet.SheetID}";
        page.SetPanelMissionInfo(sheet);
        page.OnClickPanel += SetPanelMissionInfo;
        page.OnClickPanelStart += OnClickPanelStart;
        return page;
    }

    void ShowRunningSheet()
    {
        foreach (var page in _pages)
            page.IsSuspend = _missionData.IsInEvent || page.SheetID != _missionData.CurrentSheetID;
    }

    void PutPanelBack()
    {
        Array.ForEach(_pages, static page => page.ResetPushPanel());
        PanelInfo.Object.Hide();
    }

    IEnumerator<Wait> OpenConfirmPanelStart(PanelMissionInfo info)
    {
        var question = Prompt.Ask(
            info.IsStarted
                ? "再開すると他のパネルや\nイベントが中断されます"
                : "開始すると他のパネルや\nイベントが中断されます",
            DialogSize.S
        );
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Mission.StartPanelMission(info.SheetID));
        yield return call;
        if (call.Failed)
            yield break;
        (_missionData.CurrentSheetID, _missionData.IsInEvent) = (info.SheetID, false);
        ShowRunningSheet();
        Effect.Play("Effects/Confetti", Sheets.Object);
        SoundManager.Inst.PlaySE(StartSound);
    }

    IEnumerator<Wait> PanelClear(
        PuzzleEndData.ClearMissionData clearMissionData,
        PanelMissionPage page,
        Action? callback
    )
    {
        yield return new WaitForAnimation(_animator);
        yield return Start(page.PanelClear(clearMissionData));
        if (clearMissionData.IsPanelMissionAllClear && FirstOpenSheet > 0)
            Sheets.SetPage(FirstOpenSheet, isDirect: false);
        yield return Wait.RealSeconds(AfterClearSeconds);
        callback?.Invoke();
        TakeTouches(isTaking: true);
    }

    /// <summary>Touches that the window doesn't take, drags too, end on the shade behind it.</summary>
    void TakeTouches(bool isTaking) => _window.Need<CanvasGroup>().Blocks = isTaking;
}
