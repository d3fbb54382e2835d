using System.Globalization;

namespace Lumo;

/// <summary>A piece's splash. Scripts give it the number of the piece's kind as its text, and it takes that kind's colour.</summary>
public sealed class PuzzlePopEffectController : PuzzleEffectController
{
    public override string? Text
    {
        get;
        set
        {
            field = value;
            var data = PuzzleManager.Inst!.DataAdapter;
            if (
                !int.TryParse(value, CultureInfo.InvariantCulture, out var number)
                || !data.Piece.Dict.TryGetValue(number, out var kind)
            )
                return;
            var characters = data.StartData.Character;
            var rgb = (characters.OtherList.Find(other => other.ID == kind.ID) ?? characters.Main).ColorMain;
            Object.Need<Effect>().Tint(Color.FromRgb(rgb));
        }
    }
}
