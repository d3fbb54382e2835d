using System.Numerics;

namespace Engine;

/// <summary>A property that an animator moves, as numbers.</summary>
abstract class PosePart
{
    /// <summary>Mixes two poses' numbers; the second one already stands in the result.</summary>
    public virtual void Mix(ReadOnlySpan<float> from, Span<float> to, float share)
    {
        for (var i = 0; i < to.Length; i++)
            to[i] = from[i] + (to[i] - from[i]) * share;
    }

    public abstract void Read(Span<float> into);

    public abstract void Write(ReadOnlySpan<float> values);

    /// <summary>Finds what a slot names; throws FormatException with the reason if it isn't there.</summary>
    public static PosePart Find(SceneObject root, PoseSlot slot)
    {
        var found = FindObject(root, slot.Object) ?? throw new FormatException($"there is no object \"{slot.Object}\"");
        return slot.Property switch
        {
            "at" => new Position(found.Place),
            "turn" => new Turn(found.Place),
            "scale" => new Scale(found.Place),
            "shown" => new Shown(found),
            "color" => FindColor(found, slot),
            _ => FindNumber(found, slot),
        };
    }

    static SceneObject? FindObject(SceneObject root, string path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        var found = first == "." ? root : root.Find(first);
        return slash < 0 ? found : found?.Child(path[(slash + 1)..]);
    }

    static Tint FindColor(SceneObject found, PoseSlot slot)
    {
        foreach (var component in found.Components)
        {
            if (Members.Of(component.GetType()).TryGetValue("Color", out var member) && member.Type == typeof(Color))
                return new Tint(component, member);
        }
        throw new FormatException($"\"{slot.Object}\" has nothing with a colour");
    }

    static Number FindNumber(SceneObject found, PoseSlot slot)
    {
        var dot = slot.Property.IndexOf('.');
        var (type, name) = (slot.Property[..dot], slot.Property[(dot + 1)..]);
        var component = found.Components.FirstOrDefault(c => c.GetType().Name == type)
            ?? throw new FormatException($"\"{slot.Object}\" has no {type}");
        if (!Members.Of(component.GetType()).TryGetValue(name, out var member))
            throw new FormatException($"a {type} has no \"{name}\"");
        return new Number(component, member);
    }

    sealed class Position(Place place) : PosePart
    {
        public override void Read(Span<float> into) => new Vector3(place.AnchoredPosition, place.Depth).CopyTo(into);

        public override void Write(ReadOnlySpan<float> values)
        {
            place.AnchoredPosition = new Vector2(values);
            place.Depth = values[2];
        }
    }

    sealed class Turn(Place place) : PosePart
    {
        Quaternion _rotation;
        Vector3 _degrees;

        /// <summary>Interpolates each angle in the direction of the smaller turn.</summary>
        public override void Mix(ReadOnlySpan<float> from, Span<float> to, float share)
        {
            for (var i = 0; i < to.Length; i++)
                to[i] -= (1 - share) * MathF.IEEERemainder(to[i] - from[i], 360);
        }

        /// <summary>
        /// Gives the angles that were last written if the rotation is unchanged, since one rotation has many sets of
        /// angles.
        /// </summary>
        public override void Read(Span<float> into) =>
            (place.LocalRotation == _rotation ? _degrees : place.LocalAngles).CopyTo(into);

        public override void Write(ReadOnlySpan<float> values)
        {
            _degrees = new Vector3(values);
            place.LocalRotation = _rotation = Angles.ToRotation(_degrees);
        }
    }

    sealed class Scale(Place place) : PosePart
    {
        public override void Read(Span<float> into) => place.LocalScale.CopyTo(into);

        public override void Write(ReadOnlySpan<float> values) => place.LocalScale = new Vector3(values);
    }

    sealed class Shown(SceneObject thing) : PosePart
    {
        public override void Mix(ReadOnlySpan<float> from, Span<float> to, float share) { }

        public override void Read(Span<float> into) => into[0] = thing.Active ? 1 : 0;

        public override void Write(ReadOnlySpan<float> values) => thing.Active = values[0] != 0;
    }

    sealed class Tint(Component component, Member member) : PosePart
    {
        readonly Action<Color> _set = member.Setter<Color>(component);

        public override void Read(Span<float> into)
        {
            var color = (Color)member.Get(component)!;
            (into[0], into[1], into[2], into[3]) = (color.R, color.G, color.B, color.A);
        }

        public override void Write(ReadOnlySpan<float> values) =>
            _set(new Color(values[0], values[1], values[2], values[3]));
    }

    sealed class Number : PosePart
    {
        readonly Component _component;
        readonly Member _member;
        readonly Action<float> _set;

        public Number(Component component, Member member)
        {
            (_component, _member) = (component, member);
            if (member.Type == typeof(float))
                _set = member.Setter<float>(component);
            else if (member.Type == typeof(int) && member.Setter<int>(component) is var setWhole)
                _set = value => setWhole((int)MathF.Round(value));
            else if (member.Type == typeof(bool) && member.Setter<bool>(component) is var setSwitch)
                _set = value => setSwitch(value >= 0.5f);
            else
                throw new FormatException($"\"{member.Name}\" is no number");
        }

        /// <summary>A whole number chooses something, such as a face, so none between two of them is shown.</summary>
        public override void Mix(ReadOnlySpan<float> from, Span<float> to, float share)
        {
            if (_member.Type != typeof(int))
                base.Mix(from, to, share);
        }

        public override void Read(Span<float> into) => into[0] = Convert.ToSingle(_member.Get(_component));

        public override void Write(ReadOnlySpan<float> values) => _set(values[0]);
    }
}
