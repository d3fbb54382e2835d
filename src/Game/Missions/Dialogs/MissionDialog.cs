using static Lumo.MissionData;

namespace Lumo;

/// <summary>The player's missions on four tabs: panels, the characters' wishes, normal and daily ones, and lessons.</summary>
public sealed partial class MissionDialog : BaseDialog
{
    public const string PATH = "Screens/Mission/Dialogs/MissionDialog";

    /// <summary>The strip of tabs has room for three; its second page brings the lessons' tab into view.</summary>
    const int StripPages = 2;

    static readonly int[] HowToPlayPages = [1, 4, 5, 6];

    MissionData _missionData = new();

    public enum TabIndex
    {
        TAB_PANEL = 0,
        TAB_CHARACTER = 1,
        TAB_NORMAL = 2,
        TAB_TUTORIAL = 3,
    }

    public UIToggleTab Tab { get; set; } = null!;
    public PagingScrollRect TabStrip { get; set; } = null!;

    /// <summary>The parents of the lists' rows.</summary>
    public SceneObject CharacterList { get; set; } = null!;
    public SceneObject NormalList { get; set; } = null!;
    public SceneObject TutorialList { get; set; } = null!;
    public Template MissionInfoTemplate { get; set; } = null!;
    public SceneObject TextNoCharacterMission { get; set; } = null!;

    /// <summary>The row of the first lesson that is not cleared yet; less than 0 if there is none.</summary>
    int NextLesson =>
        Array.FindIndex(_missionData.TutorialMissionList, static lesson => lesson.Status != MissionStatus.STATUS_CLEAR);

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        _missionData = Common.Inst.Data.Mission;
        CreateSheets();
        TabStrip.PageMax = StripPages;
        Tab.OnChangeTab.Add(index => SetMissionTab((TabIndex)index));
        JumpToTab(NextLesson < 0 ? TabIndex.TAB_PANEL : TabIndex.TAB_TUTORIAL);
        Tab.OnChangeTab.Add(static _ => SoundManager.Inst.PlaySE(AppDefine.SE.DICISION));
    }

    /// <summary>Fills a tab's list, when it is first looked at.</summary>
    public void SetMissionTab(TabIndex index)
    {
        PutPanelBack();
        TextNoCharacterMission.Active = _missionData.CharacterMissionList.Length == 0;
        if (index == TabIndex.TAB_CHARACTER)
            CreateMissionList(CharacterList, MissionInfoTemplate, _missionData.CharacterMissionList);
        else if (index == TabIndex.TAB_NORMAL)
            CreateMissionList(NormalList, MissionInfoTemplate, _missionData.NormalMissionList);
        else if (index == TabIndex.TAB_TUTORIAL)
            CreateLessonList();
    }

    public IEnumerator<Wait> OpenHowToPlayDialog()
    {
        yield return new HomeDialog { Center = FooterEntry.Back }.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            foreach (var page in HowToPlayPages)
                dialog.AddContent(Template.Load($"Screens/Mission/info_mission_{page:0000}")!.Create());
        });
    }

    static void CreateMissionList(SceneObject root, Template row, IEnumerable<MissionBase> missions)
    {
        if (root.Children.Count > 0)
            return;
        foreach (var mission in missions)
            row.Create(root).Need<MissionInfo>().SetMissionInfo(mission, panelNo: 0);
    }

    /// <summary>The list begins with the next lesson, as far as it can be scrolled.</summary>
    void CreateLessonList()
    {
        CreateMissionList(TutorialList, Template.Load(TutorialMissionInfo.PATH)!, _missionData.TutorialMissionList);
        if (NextLesson > 0)
            TutorialList.GetInParents<ScrollView>()!.ShowFrom(TutorialList.Children[NextLesson].Place);
    }

    void JumpToTab(TabIndex index)
    {
        TabStrip.SetPage(index == TabIndex.TAB_TUTORIAL ? 1 : 0, isDirect: true);
        Tab.ChangeTabIndex((int)index);
    }
}
