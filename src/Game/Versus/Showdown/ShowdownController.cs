using static Lumo.AppDefine;
using static Lumo.DialogManager;
using static Lumo.ShowdownTeam;

namespace Lumo;

/// <summary>The showdown's part in the home screen, which has one only while a showdown runs or has just ended.</summary>
public sealed class ShowdownController : Component
{
    const string Dialogs = "Screens/Showdown/Dialogs/";

    static readonly string[] TeamButtons = ["ButtonAPlate", "ButtonBPlate"];
    static readonly string[] AnswerButtons = ["ButtonYesPlate", "ButtonNoPlate"];

    PackageParts _parts = null!;
    ShowdownData _data = null!;

    public static ShowdownController? Inst => HomeManager.Inst?.Get<ShowdownController>();

    static HomeManager Home => HomeManager.Inst!;

    /// <summary>Lets a player without a team choose one, and hangs the team's balloon into the room.</summary>
    public IEnumerator<Wait> Init(ShowdownData data)
    {
        (_data, _parts) = (data, new PackageParts(data.Package));
        yield return Start(_parts.Load("symbolA", "symbolB", "balloon"));
        if (data is { Team: TEAM_NONE, Status: not ShowdownStatus.STATUS_JOINED })
            yield return Start(InShowdownMode(Recruit()));
        if (data.Team != TEAM_NONE)
            _parts.Create("balloon", parent: null)?.Add<ShowdownBalloon>().SetTeamSymbol(data.Team);
    }

    /// <summary>Shows how the showdown ended, and a winner's reward.</summary>
    public IEnumerator<Wait> Init(ShowdownResultData resultData)
    {
        _parts = new PackageParts(resultData.Package);
        if (resultData.Status != ShowdownStatus.STATUS_RESULT)
            yield return Start(InShowdownMode(OpenResultDialog(resultData)));
    }

    public void OnTouchBalloon()
    {
        SoundManager.Inst.PlaySE(SE.DICISION);
        new HomeDialog().Open<ShowdownDialog>(Dialogs + "ShowdownDialog", dialog =>
        {
            dialog.SetData(_data);
            _parts.Create(SymbolOf(_data.Team), dialog.SymbolRoot);
        });
    }

    static string SymbolOf(ShowdownTeam team) => team == TEAM_A ? "symbolA" : "symbolB";

    IEnumerator<Wait> InShowdownMode(IEnumerator<Wait> steps)
    {
        var before = Home.GetDisplayMode();
        Home.RankingController.Hide();
        Home.ChangeDisplayMode(DisplayMode.SHOWDOWN);
        yield return Start(steps);
        Home.RankingController.Show();
        Home.ChangeDisplayMode(before);
    }

    IEnumerator<Wait> Recruit()
    {
        yield return Start(_parts.Load(["info1", "info2", "top", "methodBanner", .. TeamButtons, .. AnswerButtons]));
        // The choice has no way out but its buttons.
        if (!_parts.Has([.. TeamButtons, .. AnswerButtons]))
            yield break;
        if (_data.Status == ShowdownStatus.STATUS_NONE)
        {
            yield return OpenInfoDialog(page: 1, new FooterEntry(ButtonName.CenterNext));
            yield return OpenInfoDialog(page: 2, FooterEntry.Close);
        }
        yield return OpenChooseDialog();
        if (_data.Team != TEAM_NONE)
            yield return OpenMethodDialog();
    }

    Routine OpenInfoDialog(int page, FooterEntry button) =>
        new HomeDialog { Center = button }.Open<BaseDialog>($"{Dialogs}ShowdownInfo{page}Dialog", dialog =>
            Put($"info{page}", dialog, "InfoRoot")
        );

    /// <summary>Stays until a team has been joined, or the server has refused.</summary>
    Routine OpenChooseDialog()
    {
        var choice = new HomeDialog { Center = null };
        choice.OnAnswer = answer => Start(JoinTeam(answer == InputType.SHOWDOWN_CHOOCE_A ? TEAM_A : TEAM_B, choice));
        return choice.Open<ShowdownChooseDialog>(Dialogs + "ShowdownChooseDialog", dialog =>
        {
            Put("top", dialog, "TopRoot");
            PutAnswer("ButtonAPlate", dialog, "ButtonARoot", InputType.SHOWDOWN_CHOOCE_A);
            PutAnswer("ButtonBPlate", dialog, "ButtonBRoot", InputType.SHOWDOWN_CHOOCE_B);
        });
    }

    IEnumerator<Wait> JoinTeam(ShowdownTeam team, HomeDialog choice)
    {
        var question = OpenConfirmDialog(team);
        yield return question;
        if (!question.IsYes)
            yield break;
        yield return ServerCall.Send(NetManager.Inst.Showdown.JoinTeam(team, _ => _data.Team = team));
        choice.Close();
    }

    Prompt OpenConfirmDialog(ShowdownTeam team) =>
        Prompt.Open<BaseDialog>(Dialogs + "ShowdownConfirmDialog", DialogType.NONE, dialog =>
        {
            dialog.Object.Need<Label>("Question").Text = $"\"{_data.NameOf(team)}\"\nでよろしいですか？";
            Put(SymbolOf(team), dialog, "TeamSymbol");
            PutAnswer("ButtonYesPlate", dialog, "ButtonYesRoot", InputType.YES);
            PutAnswer("ButtonNoPlate", dialog, "ButtonNoRoot", InputType.NO);
        });

    Routine OpenMethodDialog() => new HomeDialog().Open<BaseDialog>(Dialogs + "ShowdownMethodDialog", dialog =>
        {
            dialog.Object.Need<Label>("Rule").Text = _data.RuleDetail;
            Put("methodBanner", dialog, "MethodRoot");
        });

    IEnumerator<Wait> OpenResultDialog(ShowdownResultData result)
    {
        var characters = result.TeamAPoint > result.TeamBPoint ? "charaA" : "charaB";
        var cheer = result.Winner == TEAM_A ? "eff_showdown_winner_a" : "eff_showdown_winner_b";
        yield return Start(_parts.Load(characters, "table", cheer));
        yield return new HomeDialog().Open<ShowdownResultDialog>(Dialogs + "ShowdownResultDialog", dialog =>
        {
            Put(characters, dialog, "TeamCharacterRoot");
            Put("table", dialog, "TableRoot");
            Put(cheer, dialog, "EffectRoot");
            dialog.SetData(result);
        });
        if (!result.IsWon)
            yield break;
        yield return new HomeDialog().Open<ShowdownIncentiveDialog>(Dialogs + "ShowdownIncentiveDialog", dialog =>
        {
            Put(cheer, dialog, "EffectRoot");
            dialog.SetIncentive(result);
        });
    }

    /// <summary>Has a part's first button give an answer.</summary>
    void PutAnswer(string part, BaseDialog dialog, string root, InputType answer) =>
        Put(part, dialog, root)?.GetInChildren<Button>()?.Clicked.Add(() => dialog.Answer(answer));

    SceneObject? Put(string part, BaseDialog dialog, string root) => _parts.Create(part, dialog.Object.Need(root));
}
