namespace Engine;

/// <summary>Puts the objects below an animator into the pose that a state gives at a time.</summary>
sealed class PosePlayer
{
    readonly PoseLayout _layout;
    readonly PosePart?[] _parts;
    readonly float[] _rest;
    readonly float[] _shown;
    readonly float[] _next;
    readonly float[] _fadeStart;

    public PosePlayer(SceneObject root, PoseLayout layout)
    {
        _layout = layout;
        _parts = [.. layout.Slots.Select(slot => Find(root, slot))];
        (_rest, _shown) = (new float[layout.Size], new float[layout.Size]);
        (_next, _fadeStart) = (new float[layout.Size], new float[layout.Size]);
        for (var i = 0; i < _parts.Length; i++)
            _parts[i]?.Read(Numbers(_rest, i));
        _rest.CopyTo(_shown, 0);
    }

    /// <summary>Keeps the present pose, which the next ones are mixed with.</summary>
    public void BeginFade() => _shown.CopyTo(_fadeStart, 0);

    /// <summary>Shows a state; only what has changed since the last time is written.</summary>
    /// <param name="share">How much of the pose from before the fade has gone: 1 after it.</param>
    public void Show(AnimatorState state, float time, float share)
    {
        _rest.CopyTo(_next, 0);
        if (state.Clip is { } clip)
            Sample(clip.Tracks, _layout.StartsOf(state), time);
        for (var i = 0; i < _parts.Length; i++)
        {
            var next = Numbers(_next, i);
            var shown = Numbers(_shown, i);
            if (share < 1)
                _parts[i]?.Mix(Numbers(_fadeStart, i), next, share);
            if (next.SequenceEqual(shown))
                continue;
            next.CopyTo(shown);
            _parts[i]?.Write(next);
        }
    }

    /// <summary>
    /// Restores the rest pose, except for properties that other code has changed since they were last animated.
    /// </summary>
    /// <param name="copy">A copy of the animator's object that is to be put right instead.</param>
    public void Restore(SceneObject? copy = null)
    {
        Span<float> now = stackalloc float[4];
        for (var i = 0; i < _parts.Length; i++)
        {
            var rest = Numbers(_rest, i);
            var shown = Numbers(_shown, i);
            if (_parts[i] is not { } part || rest.SequenceEqual(shown))
                continue;
            part.Read(now);
            if (now[..shown.Length].SequenceEqual(shown))
                (copy is null ? part : Find(copy, _layout.Slots[i]))?.Write(rest);
        }
    }

    void Sample(Track[] tracks, int[] starts, float time)
    {
        Span<float> added = stackalloc float[4];
        for (var i = 0; i < tracks.Length; i++)
        {
            var numbers = _next.AsSpan(starts[i], tracks[i].Keys.Width);
            if (!tracks[i].Target.IsAdded)
            {
                tracks[i].Keys.Sample(time, numbers);
                continue;
            }
            tracks[i].Keys.Sample(time, added[..numbers.Length]);
            for (var n = 0; n < numbers.Length; n++)
                numbers[n] += added[n];
        }
    }

    Span<float> Numbers(float[] pose, int part) => pose.AsSpan(_layout.Slots[part].Start, _layout.Slots[part].Width);

    static PosePart? Find(SceneObject root, PoseSlot slot)
    {
        try
        {
            return PosePart.Find(root, slot);
        }
        catch (FormatException exception)
        {
            var message = $"{exception.Message} (on {root.Path})";
            Template.Report(new TemplateFault(slot.File, slot.Line, message));
            return null;
        }
    }
}
