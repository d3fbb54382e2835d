using static Lumo.DialogManager;

namespace Lumo;

/// <summary>One of the player's characters in full, and what can be done with it.</summary>
public sealed partial class CharacterDetailDialog : BaseDialog
{
    public const string PATH = "Screens/Character/Dialogs/CharacterDetailDialog";

    /// <summary>How many levels a release adds to the cap.</summary>
    const int LevelsPerRelease = 5;

    int _characterID;
    CharacterDialog _characterDialog = null!;

    public CharacterSheet Sheet { get; set; } = null!;
    public SceneObject ButtonReleaseLV { get; set; } = null!;
    public ButtonController ButtonAppearHome { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;
    static HomeManager Home => HomeManager.Inst!;
    static CharacterControllerAccessor Commands => NetManager.Inst.Character;

    CharacterData Character => Data.GetCharacterData(_characterID)!;

    /// <param name="characterDialog">The list behind this dialog, which is kept up to date.</param>
    public void InitStatus(int characterID, CharacterDialog characterDialog)
    {
        (_characterID, _characterDialog) = (characterID, characterDialog);
        if (Character.IsNew == 1)
            ServerCall.SendQuietly(Commands.UpdateUserCharacterIsNew(characterID));
        Refresh();
    }

    public void OnButtonAppearHome() => Start(SetAppearHome(Character.AppearHome != 1));

    public void OnButtonLVRelease()
    {
        var character = Character;
        var question = new HomeDialog { Center = null };
        question.OnAnswer = answer =>
        {
            if (answer != InputType.YES)
                question.Close();
            else if (Data.UserSecondCoin.Total < character.ReleaseLVCoin)
                ShopLessCostDialog.OfferCoins();
            else
                Start(ReleaseLVMax(question));
        };
        question.Open<LVReleaseDialog>(LVReleaseDialog.PATH, Fill, buttons: DialogType.YES_NO);

        void Fill(LVReleaseDialog dialog)
        {
            dialog.SetData(character.LV, character.LV + LevelsPerRelease, character.ReleaseLVCoin);
            dialog.Picture.Show(character.ID);
        }
    }

    /// <summary>Shows the character as it now is, here and in the list.</summary>
    void Refresh()
    {
        var character = Character;
        Sheet.Show(character);
        ButtonReleaseLV.Active = character.CanReleaseLV;
        ButtonReinforce.Active = character.SkillLV < character.SkillMaxLV && Data.User.IsPastIntro;
        ButtonAppearHome.SetSprite(character.AppearHome == 1 ? "ui_button_favorite" : "ui_button_favorite_disable");
        ShowRoles();
        _characterDialog.UpdateCharacterButtons();
        _characterDialog.UpdateStatus();
    }

    IEnumerator<Wait> SetAppearHome(bool isFavourite)
    {
        var call = ServerCall.Send(Commands.SetUserCharacterAppearHome(_characterID, isFavourite));
        yield return call;
        if (call.Failed)
            yield break;
        Refresh();
        new HomeDialog().Tell(isFavourite ? "お気に入りに設定しました" : "お気に入りを解除しました");
    }

    IEnumerator<Wait> ReleaseLVMax(HomeDialog question)
    {
        var call = ServerCall.Send(Commands.ReleaseMaxLV(_characterID));
        yield return call;
        if (call.Failed)
        {
            question.Close();
            yield break;
        }
        Refresh();
        Home.HeaderController.Refresh();
        Prompt.Open(
            DialogType.OK,
            new(DialogSize.SS)
            {
                Content = "レベル開放しました",
                AdjustContent = true,
                OnResult = (_, _, _) => question.Close(),
            }
        );
        BingoDialog.ShowNews();
    }
}
