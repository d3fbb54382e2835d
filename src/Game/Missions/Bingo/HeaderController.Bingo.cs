using System.Numerics;

namespace Lumo;

public sealed partial class HeaderController
{
    static readonly Vector2 BingoPosition = new(292, -340);

    private partial bool HasBingo => !Data.UserBingoData.IsBingoComplete;

    private partial void OnBingoButton();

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
}
