namespace Engine;

/// <summary>
/// The numbers that the clips of some states move, laid side by side, so that a pose is one array. A number that only
/// some clips move stands at its template's value in the others.
/// </summary>
sealed class PoseLayout
{
    readonly int[][] _starts;

    public PoseLayout(AnimatorState[] states) =>
        _starts = [
            .. states.Select(s => s.Clip is { } clip ? clip.Tracks.Select(t => StartOf(clip, t)).ToArray() : []),
        ];

    public List<PoseSlot> Slots { get; } = [];

    /// <summary>How many numbers a pose has.</summary>
    public int Size { get; private set; }

    /// <summary>For each track of a state's clip, where its first number lies in the pose.</summary>
    public int[] StartsOf(AnimatorState state) => _starts[state.Index];

    int StartOf(AnimationClip clip, Track track)
    {
        var target = track.Target;
        var slot = Slots.Find(s => s.Object == target.Object && s.Property == target.Property);
        if (slot is null)
        {
            slot = new PoseSlot(target.Object, target.Property, Size, clip.File, target.Line);
            Slots.Add(slot);
            Size += slot.Width;
        }
        return slot.Start + target.First;
    }
}
