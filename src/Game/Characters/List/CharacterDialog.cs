namespace Lumo;

/// <summary>The list of all characters, eight to a page, below the leader and the companion with their skills.</summary>
public sealed class CharacterDialog : BaseDialog
{
    public const string PATH = "Screens/Character/Dialogs/CharacterDialog";

    const int SlotsPerPage = 8;

    readonly List<CharacterButton> _buttons = [];
    CharacterBackdrop? _backdrop;

    public PagingScrollRect ScrollRect { get; set; } = null!;
    public SceneObject ButtonDecrement { get; set; } = null!;
    public SceneObject ButtonIncrement { get; set; } = null!;
    public Label TextMainName { get; set; } = null!;
    public Label TextSubName { get; set; } = null!;
    public SceneObject SubPlate { get; set; } = null!;
    public SceneObject ButtonSubDetail { get; set; } = null!;
    public Label TextMainDetail { get; set; } = null!;
    public Label TextSubDetail { get; set; } = null!;
    public Template BackdropTemplate { get; set; } = null!;
    public Template PageTemplate { get; set; } = null!;
    public Template ButtonTemplate { get; set; } = null!;
    public Template FillerTemplate { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;
    static HomeManager Home => HomeManager.Inst!;

    /// <summary>Clears the room for leader and companion, and builds the pages.</summary>
    public IEnumerator<Wait> InitContents()
    {
        RoomController.Inst!.OnCharacterSelectWindow();
        _backdrop = BackdropTemplate.Create(null).Need<CharacterBackdrop>();
        UpdateStatus();
        var enabled = Data.AllCharacterBaseDataList.FindAll(static c =>
            DateText.Parse(c.EnableTime) <= Data.ServerTime
        );
        foreach (var characters in enabled.Chunk(SlotsPerPage))
            yield return Start(AddPage(characters));
        Home.IsCharacaterDialogInit = true;
    }

    public void UpdateCharacterButtons() => _buttons.ForEach(static button => button.Redraw());

    public void UpdateStatus()
    {
        var companion = Data.SubCharacter is { ID: > 0 } chosen ? chosen : null;
        TextMainName.Text = Data.MainCharacter?.Name ?? "";
        TextSubName.Text = companion?.Name ?? "";
        TextMainDetail.Text = Data.MainCharacter?.SkillDetailText ?? "";
        TextSubDetail.Text = companion?.PassiveSkillDetailText ?? "まだおともがいないよ";
        SubPlate.Active = ButtonSubDetail.Active = companion is not null;
    }

    public void OnButtonDecrement() => ScrollRect.MovePrev();

    public void OnButtonIncrement() => ScrollRect.MoveNext();

    public void OnButtonMainDetail()
    {
        Log.Info("メイン詳細");
        OpenDetailDialog(Data.MainCharacter?.ID ?? 0);
    }

    public void OnButtonSubDetail()
    {
        Log.Info("サブ詳細");
        OpenDetailDialog(Data.SubCharacter?.ID ?? 0);
    }

    public void OnButtonCharacterDetail(int characterID)
    {
        Log.Info($"キャラ詳細:ID:{characterID}");
        OpenDetailDialog(characterID);
        if (!Data.User.IsPastIntro)
            Home.TutorialManager.OnCharacterSelect();
    }

    /// <summary>The id 0 is nobody, and opens nothing.</summary>
    public void OpenDetailDialog(int characterID)
    {
        if (characterID == 0)
            return;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        new HomeDialog().Open<CharacterDetailDialog>(CharacterDetailDialog.PATH, detail =>
            detail.InitStatus(characterID, this)
        );
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        _backdrop?.IsLeaving = true;
        if (HomeManager.Inst is { } home)
        {
            RoomController.Inst!.OnCharacterSelectWindowEnd();
            home.IsCharacaterDialogInit = false;
        }
        return base.Close(closeType);
    }

    protected override void OnUpdate()
    {
        ButtonDecrement.Active = ScrollRect.CurrentPage > 0;
        ButtonIncrement.Active = ScrollRect.CurrentPage < ScrollRect.PageMax - 1;
    }

    protected override void OnDestroy() => _backdrop.OrNone()?.Object.Destroy();

    IEnumerator<Wait> AddPage(CharacterBaseData[] characters)
    {
        var slots = PageTemplate.Create(ScrollRect.Content!.Object).Children;
        foreach (var (slot, character) in slots.Zip(characters))
        {
            var button = ButtonTemplate.Create(slot).Need<CharacterButton>();
            button.Init(character.ID);
            button.Button.Clicked.Add(() => OnButtonCharacterDetail(character.ID));
            _buttons.Add(button);
            // Only the first page is seen to fill.
            if (_buttons.Count < SlotsPerPage)
                yield return Wait.Frame;
        }
        foreach (var slot in slots.Skip(characters.Length))
            FillerTemplate.Create(slot);
        yield return Wait.Frame;
    }
}
