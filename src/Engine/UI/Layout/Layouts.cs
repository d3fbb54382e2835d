namespace Engine;

/// <summary>
/// Runs layouts when somebody looks: a change only notes the layout, and the next reading of any rectangle settles
/// all that are noted. So what is read is always right, and nothing is arranged twice for nothing.
/// </summary>
public static class Layouts
{
    /// <summary>A limit that no real screen reaches. It stops layouts that keep resizing each other.</summary>
    const int MaxRounds = 100_000;

    static readonly List<Arranger> Pending = [];
    static Arranger? _arranging;

    public static void Request(Arranger layout)
    {
        if (layout != _arranging && !Pending.Contains(layout))
            Pending.Add(layout);
    }

    internal static void Settle()
    {
        if (Pending.Count == 0 || _arranging is not null)
            return;
        try
        {
            for (var round = 0; Pending.Count > 0; round++)
            {
                if (round == MaxRounds)
                    throw new InvalidOperationException("layouts that never come to rest");
                // The last noted first: inner layouts are usually touched after the outer ones that hold them.
                _arranging = Pending[^1];
                Pending.RemoveAt(Pending.Count - 1);
                Guard.Run(_arranging, static c => ((Arranger)c).Arrange());
            }
        }
        finally
        {
            _arranging = null;
        }
    }

    internal static void Reset() => Pending.Clear();
}
