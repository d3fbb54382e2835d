using static Lumo.PieceAnimationController;

namespace Lumo;

// The pieces can't wait for the start, nor for the last bonus.
public sealed partial class PuzzleManager
{
    // Seconds. At the start the wave begins when the first pieces lie in their places, and ends with the call for attention.
    const float WaveDelay = 0.7f;
    const float WaveInterval = 0.08f;

    /// <summary>Lets the pieces hop, one column after the other.</summary>
    public IEnumerator<Wait> RunWave(float delay = WaveDelay)
    {
        yield return Wait.Seconds(delay);
        for (var column = PiecePlaceKey.VALID_AREA.Left; column <= PiecePlaceKey.VALID_AREA.Right; column++)
        {
            HopColumn(column);
            yield return Wait.Seconds(WaveInterval);
        }
    }

    public void HopColumn(int column)
    {
        foreach (var place in _placeKeyArray.Where(place => place.X == column))
            FindPiece(place)?.Animation.Set(AnimationType.FLY);
    }
}
