using System.Numerics;

namespace Lumo;

/// <summary>Shows, still in the puzzle scene, how the characters of a play have grown.</summary>
public sealed class ResultGrowthPieceDialog : BaseDialog
{
    public const string DIALOGS_PATH = "Screens/Puzzle/Dialogs/";
    public const string PATH = DIALOGS_PATH + "ResultGrowthPieceDialog";

    const float RowPitch = 150;
    const float VoiceDelay = 0.2f;

    readonly List<GrowthPieceController> _itemList = [];

    public Template RowTemplate { get; set; } = null!;
    public SceneObject ItemHolder { get; set; } = null!;
    public SceneObject Campaign { get; set; } = null!;

    /// <summary>Covers the title where nobody can grow any more.</summary>
    public SceneObject TitleOfGrown { get; set; } = null!;

    /// <summary>Every gauge has come to its end.</summary>
    public bool IsDone { get; private set; }

    public void Init(PuzzleEndData endData)
    {
        foreach (var growth in endData.CharacterGrowthList)
        {
            var row = RowTemplate.Create(ItemHolder).Need<GrowthPieceController>();
            row.Init(growth, endData.IsInCampaignExpCharacter);
            _itemList.Add(row);
        }
        _window.Place.Size += new Vector2(0, RowPitch * _itemList.Count);
        TitleOfGrown.Active = _itemList.TrueForAll(static row => row.IsLVLockStatus);
        Campaign.Active = endData.IsInCampaignExpCharacter;
        Campaign.Need<Label>("Rate").Text = $"{endData.CampaignExpCharacterRate}";
        SoundManager.Inst.PreloadForScene(AppDefine.SE.SKILL_LV_UP);
        Start(PlayGauges());
        Start(PlayCharacterSE());
    }

    public void SkipDialogEffects() => _itemList.ForEach(static row => row.Skip());

    IEnumerator<Wait> PlayGauges()
    {
        foreach (var row in _itemList)
        {
            row.Play(speed: 1, delay: 1);
            yield return Wait.Frame;
        }
        yield return Wait.Until(() => _itemList.TrueForAll(static row => row.IsDone));
        IsDone = true;
        foreach (var row in _itemList.Where(static row => row.EndsAtCap))
            row.SetBarToZero();
    }

    static IEnumerator<Wait> PlayCharacterSE()
    {
        yield return Wait.RealSeconds(VoiceDelay);
        if (CharacterResourceManager.Inst.MainCharacter is { } leader)
            SoundManager.Inst.PlaySE(
                leader.getVoiceName(CharacterController.VoiceType.HAPPY),
                SoundManager.SEType.Voice1
            );
    }
}
