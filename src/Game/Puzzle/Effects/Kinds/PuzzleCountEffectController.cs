using System.Globalization;
using System.Numerics;

namespace Lumo;

/// <summary>Calls out a number, as large and as long as that deserves: a small one soon leaves the board in sight.</summary>
public class PuzzleCountEffectController : PuzzleEffectController
{
    /// <summary>The share of the full size that a count of 0 would have.</summary>
    public float SmallestSize { get; set; } = 1;

    /// <summary>How many times as fast a count of 0 would come and go.</summary>
    public float SmallestSpeed { get; set; } = 1;

    /// <summary>The count from which on the text has its full size and time.</summary>
    public float FullCount { get; set; } = 1;

    public override string? Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            // The word stands behind the number, as a sign of its own.
            if (!int.TryParse(value.AsSpan()[..^1], CultureInfo.InvariantCulture, out var count))
                return;
            var share = Math.Min(1, count / FullCount);
            Place.LocalScale = new Vector3(float.Lerp(SmallestSize, 1, share));
            Animator?.Speed = float.Lerp(SmallestSpeed, 1, share);
        }
    }
}
