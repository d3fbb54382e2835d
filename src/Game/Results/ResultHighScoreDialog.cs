namespace Lumo;

/// <summary>Celebrates a new high score. YES is the wish to tell friends of it, NO closes.</summary>
public sealed class ResultHighScoreDialog : BaseDialog
{
    public BigNumber Score { get; set; } = null!;
    public CharacterPicture CharacterMain { get; set; } = null!;
    public CharacterPicture CharacterSub { get; set; } = null!;
    public SceneObject Cheer { get; set; } = null!;

    /// <summary>The invitation to tell friends, which has no place in the first tutorial.</summary>
    public SceneObject NoticePart { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    public void Init(PuzzleEndData endData)
    {
        var leader = Data.MainCharacter?.ID ?? 0;
        Score.Value = endData.UserGrowth.Score;
        NoticePart.Active = Data.User.IsPastIntro;
        if (!NoticePart.Active)
            _window.Place.Size -= NoticePart.Place.Size with { X = 0 };
        CharacterMain.Show(leader);
        CharacterSub.Show(ChooseSecond(endData, leader));
        Start(Celebrate());
    }

    /// <summary>The companion; without one, another character of the play; without that, anybody.</summary>
    static int ChooseSecond(PuzzleEndData endData, int leader)
    {
        if (Data.SubCharacter is { ID: > 0 } companion)
            return companion.ID;
        if (endData.CharacterGrowthList is [_, var second, ..])
            return second.After.ID;
        var others = Data.AllCharacterBaseDataList.FindAll(other => other.ID != 0 && other.ID != leader);
        return others.Count > 0 ? others[Luck.Decoration.Next(others.Count)].ID : 0;
    }

    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.While(() => CharacterMain.IsLoading || CharacterSub.IsLoading);
        yield return new WaitForAnimation(_animator);
        Cheer.Show();
        SoundManager.Inst.PlaySE(AppDefine.SE.HIGHSCORE);
    }
}
