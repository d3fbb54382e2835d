/*
 * Takes a snapshot of an object's parent, sibling index and transform in the constructor or in
 * Save, which overwrites the last one, and Load applies it to the object given.
 */
using System.Numerics;

namespace Lumo;

/// <summary>Remembers where an object hangs and stands, to put it back later.</summary>
public sealed class TransformCache
{
    Vector3 _position;
    Quaternion _rotation;
    Vector3 _localScale;
    SceneObject? _parent;
    int _siblingIndex;

    public TransformCache(SceneObject src) => Save(src);

    public void Save(SceneObject src)
    {
        (_position, _rotation, _localScale) = (src.Place.Position, src.Place.Rotation, src.Place.LocalScale);
        (_parent, _siblingIndex) = (src.Parent, src.SiblingIndex);
    }

    public void Load(SceneObject dst)
    {
        // The parent comes first, because the sibling index and the local scale count relative to
        // it.
        dst.SetParent(_parent.OrNone());
        dst.SiblingIndex = _siblingIndex;
        (dst.Place.Position, dst.Place.Rotation, dst.Place.LocalScale) = (_position, _rotation, _localScale);
    }
}
