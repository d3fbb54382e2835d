using System.Numerics;

namespace Lumo;

// The button of the beginner's bingo card.
public sealed partial class HeaderController
{
    static readonly Vector2 BingoPosition = new(292, -340);

    SceneObject? _bingoBG;

    /// <summary>Adds the bingo button while the player has a card to fill.</summary>
    public void Setup()
    {
        if (_bingoBG is not null || Data.UserBingoData.IsBingoComplete)
            return;
        _bingoBG = Template.Load("Screens/Home/BingoBG")?.Create(Object);
        if (_bingoBG is null)
            return;
        _bingoBG.Name = "ButtonBingo";
        _bingoBG.Place.AnchoredPosition = BingoPosition;
        _bingoBG.GetInChildren<Button>()!.Clicked.Add(OnBingoButton);
        _bingoBG.Hide();
    }

    public void DeleteBingoButtonWhenComplete() => _bingoBG.OrNone()?.Destroy();

    private partial void ShowBingo(bool isShown) =>
        _bingoBG.OrNone()?.Active = isShown && !Data.UserBingoData.IsBingoComplete;

    void OnBingoButton()
    {
        Data.UserBingoData.IsGoingToShowBingoDialog = true;
        BingoDialog.ShowNews(evenWithoutClear: true);
    }
}
