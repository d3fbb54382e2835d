using System.Globalization;
using static Lumo.MissionData;

namespace Lumo;

/// <summary>One sheet of panels, with the sign that it shows while it isn't the running one.</summary>
public sealed class PanelMissionPage : Component
{
    public const int NoPanel = -1;
    public const string OpenSound = "se_panel_open";

    const float OpenSeconds = 0.8f;

    PanelMissionInfo _panelInfo = new();
    int _currentShowPanelNo = NoPanel;

    public MissionPanel[] Panels { get; set; } = [];

    /// <summary>What lies below the panels; the sheets take these pictures in turn.</summary>
    public Image Picture { get; set; } = null!;
    public Sprite[] Pictures { get; set; } = [];
    public Label TextPanelNo { get; set; } = null!;

    /// <summary>Its text in the template is a format: {0} is the name of the sheet's reward, and {1} its amount.</summary>
    public Label TextPanelIncentive { get; set; } = null!;

    /// <summary>The signs of a sheet that can be started, can be resumed, waits for the bingo card, or is cleared.</summary>
    public SceneObject PanelStart { get; set; } = null!;
    public SceneObject PanelSuspend { get; set; } = null!;
    public SceneObject PanelClearBingo { get; set; } = null!;
    public SceneObject PanelClearMark { get; set; } = null!;

    public int SheetID => _panelInfo.SheetID;

    public bool IsSuspend
    {
        get => PanelSuspend.Active;
        set
        {
            var unstarted = Common.Inst.Data.UserBingoData.IsBingoComplete ? PanelStart : PanelClearBingo;
            (_panelInfo.IsStarted ? PanelSuspend : unstarted).Active = value && !_panelInfo.IsCleared;
        }
    }

    public event Action<PanelMissionInfo>? OnClickPanelStart;

    /// <summary>Told of the pressed panel's number from 0, or of <see cref="NoPanel"/> if the press has put it back.</summary>
    public event Action<int, PanelMission>? OnClickPanel;

    /// <summary>Draws the sheet, once. Buttons for which it has no panel are left out.</summary>
    public void SetPanelMissionInfo(PanelMissionInfo info)
    {
        _panelInfo = info;
        PanelClearMark.Active = info.IsCleared;
        Picture.Sprite = Pictures[Math.Max(info.SheetID - 1, 0) % Pictures.Length];
        TextPanelNo.Text = $"s{info.SheetID}";
        TextPanelIncentive.Text = info.IncentiveList is [var reward, ..]
            ? string.Format(CultureInfo.InvariantCulture, TextPanelIncentive.Text, reward.Name, reward.Amount)
            : "";
        foreach (var (panelNo, panel) in Panels.Index())
        {
            if (info.PanelMissionList.ElementAtOrDefault(panelNo) is not { } mission)
            {
                panel.Object.Hide();
                continue;
            }
            panel.Show(mission, isOpened: mission.Status == MissionStatus.STATUS_CLEAR);
            panel.Button.Clicked.Add(() => OnTapPanel(panelNo, mission));
        }
    }

    public void OnTapStart() => OnClickPanelStart?.Invoke(_panelInfo);

    public void OnPushPanel(int panelNo) => Pick(panelNo == _currentShowPanelNo ? NoPanel : panelNo);

    public void ResetPushPanel() => Pick(NoPanel);

    /// <summary>Covers the panels that a play has cleared again, for <see cref="PanelClear"/> to open them.</summary>
    public void SetClearPanelMission(PuzzleEndData.ClearMissionData clearMissionData)
    {
        _panelInfo = clearMissionData.PanelMissionInfoList[0];
        foreach (var panelNo in clearMissionData.ClearPanelNoList)
            Panels[panelNo].Show(_panelInfo.PanelMissionList[panelNo], isOpened: false);
        PanelClearMark.Hide();
    }

    /// <summary>Opens and celebrates each cleared panel, and after the last of all the sheet.</summary>
    public IEnumerator<Wait> PanelClear(PuzzleEndData.ClearMissionData clearMissionData)
    {
        var (cleared, isAllClear) = (clearMissionData.ClearPanelNoList, clearMissionData.IsPanelMissionAllClear);
        foreach (var panelNo in cleared)
        {
            Panels[panelNo].Open();
            SoundManager.Inst.PlaySE(OpenSound);
            yield return Wait.RealSeconds(OpenSeconds);
            Panels[panelNo].ImageNo.Object.Hide();
            yield return ResultMissionDialog.Show(
                dialog => dialog.SetPanelMissionData(_panelInfo.PanelMissionList[panelNo], panelNo),
                encore: isAllClear && panelNo == cleared[^1] ? CelebrateSheet : null
            );
        }
        PanelClearMark.Active = isAllClear;

        void CelebrateSheet(ResultMissionDialog dialog) => dialog.ShowAllPanelClear(SheetID, _panelInfo.IncentiveList);
    }

    void OnTapPanel(int panelNo, PanelMission mission)
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION_MUNY);
        OnPushPanel(panelNo);
        OnClickPanel?.Invoke(_currentShowPanelNo, mission);
    }

    void Pick(int panelNo)
    {
        Panels.ElementAtOrDefault(_currentShowPanelNo)?.IsPicked = false;
        Panels.ElementAtOrDefault(panelNo)?.IsPicked = true;
        _currentShowPanelNo = panelNo;
    }
}
