using System.Numerics;

namespace Lumo;

/// <summary>A beaten side's board falls apart: its pieces hop out of their places and tumble down, the lowest first.</summary>
static class Rubble
{
    // Seconds.
    const float LongestDelay = 1.8f;
    const float FallTime = 1.3f;

    /// <summary>The share of its fall in which a piece shrinks to nothing.</summary>
    const float VanishingShare = 0.25f;

    // In widths of a piece, and degrees, a second.
    const float HopSpeed = 5;
    const float DriftSpeed = 1.6f;
    const float Gravity = 20;
    const float Spin = 200;

    /// <param name="width">That of a piece, in the places' own space.</param>
    public static IEnumerator<Wait> Tumble(IEnumerable<Place> pieces, float width)
    {
        var falls = pieces
            .OrderBy(static piece => piece.LocalPosition.Y)
            .Select(static piece => new Fall(piece))
            .ToList();
        for (var time = 0f; time < LongestDelay + FallTime; time += Time.Delta)
        {
            for (var i = 0; i < falls.Count; i++)
                falls[i].Show(time - LongestDelay * i / falls.Count, width);
            yield return Wait.Frame;
        }
    }

    sealed class Fall(Place piece)
    {
        readonly Vector3 _start = piece.LocalPosition;
        readonly Vector3 _scale = piece.LocalScale;
        readonly float _drift = 2 * Luck.Decoration.NextSingle() - 1;

        public void Show(float time, float width)
        {
            if (time <= 0)
                return;
            var way = new Vector3(_drift * DriftSpeed * time, (HopSpeed - Gravity / 2 * time) * time, 0);
            piece.LocalPosition = _start + width * way;
            piece.LocalAngles = new Vector3(0, 0, -_drift * Spin * time);
            piece.LocalScale = _scale * Math.Clamp((FallTime - time) / (FallTime * VanishingShare), 0, 1);
        }
    }
}
