using System.Globalization;
using System.Numerics;

namespace Lumo;

/// <summary>How much a chain has popped, as large as that deserves: a small blast leaves the board in sight.</summary>
public sealed class PuzzlePomEffectController : PuzzleEffectController
{
    const float SmallestSize = 0.55f;

    /// <summary>The poms that make the text as large as it gets.</summary>
    const float MostPoms = 40;

    public override string? Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            // The word stands behind the number, as a sign of its own.
            if (int.TryParse(value.AsSpan()[..^1], CultureInfo.InvariantCulture, out var poms))
                Place.LocalScale = new Vector3(float.Lerp(SmallestSize, 1, Math.Min(1, poms / MostPoms)));
        }
    }
}
