using static Lumo.MissionData;

namespace Lumo;

/// <summary>Celebrates a cleared mission, and after a sheet's last panel the whole sheet.</summary>
public sealed class ResultMissionDialog : BaseDialog
{
    public const string PATH = "Screens/Result/Dialogs/ResultMissionDialog";

    const float RowDelaySeconds = 0.1f;

    /// <summary>The view of one mission.</summary>
    public SceneObject MissionClearRoot { get; set; } = null!;
    public Image ImageTitle { get; set; } = null!;
    public RewardLine Incentive { get; set; } = null!;
    public SceneObject MissionInfoRoot { get; set; } = null!;
    public Template MissionInfoTemplate { get; set; } = null!;

    /// <summary>The leader, or the character whose wish has come true.</summary>
    public CharacterPicture Cheerer { get; set; } = null!;

    /// <summary>The view of a completed sheet.</summary>
    public SceneObject AllPanelClearRoot { get; set; } = null!;
    public Label TextPanelNo { get; set; } = null!;
    public RewardLine PanelIncentive { get; set; } = null!;

    public SceneObject Cheer { get; set; } = null!;
    public SceneObject Burst { get; set; } = null!;

    /// <summary>A view's performance is over.</summary>
    public Listeners OnFinish { get; } = new();

    /// <summary>Celebrates a mission of any kind but a panel, which needs its number.</summary>
    public static Routine Show(MissionBase mission) =>
        Show(dialog =>
        {
            if (mission is CharacterMission wish)
                dialog.SetCharacterMissionData(wish);
            else if (mission is TutorialMission lesson)
                dialog.SetTutorialMissionData(lesson);
            else
                dialog.SetNormalMissionData((NormalMission)mission);
        });

    /// <summary>Opens the dialog over home, with a close button that waits for the performance. Ends when it has gone.</summary>
    /// <param name="encore">What the first press of that button shows instead of closing.</param>
    public static Routine Show(Action<ResultMissionDialog> fill, Action<ResultMissionDialog>? encore = null)
    {
        var popup = new HomeDialog { Center = null };
        var center = HomeManager.Inst!.FooterController.ButtonCenter;
        return popup.Open<ResultMissionDialog>(PATH, dialog =>
        {
            dialog.OnFinish.Add(() =>
                popup.Set(center, encore is null ? FooterEntry.Close : FooterEntry.Close with { Action = PlayEncore })
            );
            fill(dialog);

            void PlayEncore()
            {
                popup.Set(center, entry: null);
                encore!(dialog);
                encore = null;
            }
        });
    }

    public void SetNormalMissionData(NormalMission mission) => Fill(mission, "normalmission", MissionInfoTemplate);

    public void SetCharacterMissionData(CharacterMission mission)
    {
        Fill(mission, "petwish", MissionInfoTemplate);
        Cheerer.ShowsLeader = false;
        Cheerer.Show(mission.CharacterID);
    }

    /// <param name="panelNo">The panel's place on its sheet, from 0.</param>
    public void SetPanelMissionData(PanelMission mission, int panelNo) =>
        Fill(mission, "panelmission", MissionInfoTemplate, panelNo + 1);

    public void SetTutorialMissionData(TutorialMission mission)
    {
        Fill(mission, "tutorialmission", Template.Load(TutorialMissionInfo.PATH)!);
        MissionInfoRoot.Need("ImageButtonPlate").Hide();
    }

    public Routine ShowAllPanelClear(int sheetID, MissionIncentive[] incentiveList) =>
        Start(ShowAllPanelClearProc(sheetID, incentiveList));

    protected override void OnStart() => Start(Perform());

    /// <summary>Only the first reward is shown; without one the line stays as the template has it.</summary>
    static void ShowIncentive(RewardLine line, MissionIncentive[] incentiveList, string sign)
    {
        if (incentiveList is not [var reward, ..])
            return;
        var icon = GetIncentiveSprite(reward.ObjectType, reward.ObjectID, CharacterResource.SpriteType.LARGE);
        line.Show(icon, $"{sign}{reward.Amount}");
    }

    void Fill(MissionBase mission, string kind, Template rowTemplate, int panelNo = 0)
    {
        var row = rowTemplate.Create(MissionInfoRoot).Need<MissionInfo>();
        row.SetMissionInfo(mission, panelNo);
        row.IsGrayColor = false;
        ShowIncentive(Incentive, mission.IncentiveList, "× ");
        ImageTitle.Sprite = ResourceManager.Inst.GetSprite($"ui_mission_text_clear_{kind}");
        ImageTitle.SetNativeSize();
    }

    IEnumerator<Wait> Perform()
    {
        SoundManager.Inst.PreloadForScene(AppDefine.SE.MISSION_CLEAR);
        yield return new WaitForAnimation(_animator);
        Cheer.Show();
        Burst.Show();
        SoundManager.Inst.PlaySE(AppDefine.SE.MISSION_CLEAR);
        yield return Wait.RealSeconds(RowDelaySeconds);
        MissionInfoRoot.Show();
        yield return new WaitForAnimation(MissionInfoRoot.Need<Animator>());
        OnFinish.Call();
    }

    IEnumerator<Wait> ShowAllPanelClearProc(int sheetID, MissionIncentive[] incentiveList)
    {
        Burst.Hide();
        yield return Start(Animate("Dialog@close"));
        MissionClearRoot.Hide();
        AllPanelClearRoot.Show();
        TextPanelNo.Text = $"{sheetID}";
        ShowIncentive(PanelIncentive, incentiveList, "×");
        yield return Start(Animate("Dialog@open"));
        OnFinish.Call();
    }

    IEnumerator<Wait> Animate(string state)
    {
        _animator!.Play(state);
        yield return Wait.Frame;
        yield return new WaitForAnimation(_animator);
    }
}
