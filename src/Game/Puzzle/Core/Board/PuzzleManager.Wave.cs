using static Lumo.PieceAnimationController;

namespace Lumo;

// The pieces can't wait for the start.
public sealed partial class PuzzleManager
{
    // Seconds. The wave begins when the first pieces have fallen into their places, and ends with the call for attention.
    const float WaveDelay = 0.7f;
    const float WaveInterval = 0.08f;

    /// <summary>Lets the pieces hop, one column after the other.</summary>
    public IEnumerator<Wait> RunWave()
    {
        yield return Wait.Seconds(WaveDelay);
        var columns = _placeKeyArray.Where(PiecePlaceKey.CheckValid).GroupBy(static place => place.X);
        foreach (var column in columns.OrderBy(static column => column.Key))
        {
            foreach (var place in column)
                PieceAt(place)?.Animation.Set(AnimationType.FLY);
            yield return Wait.Seconds(WaveInterval);
        }
    }
}
