using System.Numerics;

namespace Engine;

/// <summary>
/// Leaves out of an image what a solid one before it hides. On a machine that draws without a graphics card, pixels that
/// nobody sees cost as much as all others.
/// </summary>
public sealed class Covered : Component, IMeshEffect
{
    static readonly List<Vertex> Corners = [];

    Rect _hidden;

    /// <summary>
    /// The image in front. Between the borders of its sprite it has to be opaque, while its edge may have any form.
    /// </summary>
    public Image? By { get; set; }

    public void ModifyMesh(MeshData mesh)
    {
        if (_hidden == default)
            return;
        Corners.AddRange(mesh.Vertices);
        mesh.Clear();
        for (var corner = 0; corner < Corners.Count; corner += 4)
            AddRest(mesh, Corners[corner], Corners[corner + 2]);
        Corners.Clear();
    }

    protected internal override void OnLateUpdate()
    {
        var hidden = FindHidden();
        if (hidden == _hidden)
            return;
        _hidden = hidden;
        Object.Get<Image>()?.MarkVerticesDirty();
    }

    /// <summary>What can't be seen of this place, or nothing while the cover is away, turned or translucent.</summary>
    Rect FindHidden()
    {
        if (By is not { IsWorking: true, Sprite: { } sprite } cover || cover.Color.A < 1)
            return default;
        if (CanvasGroup.AlphaOf(cover.Object) < 1 || !Matrix4x4.Invert(Place.ToWorld, out var toPlace))
            return default;
        toPlace = cover.Place.ToWorld * toPlace;
        if (toPlace is not { M12: 0, M21: 0, M11: > 0, M22: > 0 })
            return default;
        var (whole, border) = (cover.Place.Rect, sprite.Border);
        var from = Vector3.Transform(new(whole.X + border.X, whole.Y + border.Y, 0), toPlace);
        var to = Vector3.Transform(new(whole.Right - border.Z, whole.Top - border.W, 0), toPlace);
        return to.X > from.X && to.Y > from.Y ? new(from.X, from.Y, to.X - from.X, to.Y - from.Y) : default;
    }

    /// <summary>Adds what is left of a rectangle: up to four strips around the hidden part.</summary>
    void AddRest(MeshData mesh, Vertex low, Vertex high)
    {
        var place = Between(low.Position.X, low.Position.Y, high.Position.X, high.Position.Y);
        var left = Math.Clamp(_hidden.X, place.X, place.Right);
        var right = Math.Clamp(_hidden.Right, place.X, place.Right);
        var bottom = Math.Clamp(_hidden.Y, place.Y, place.Top);
        var top = Math.Clamp(_hidden.Top, place.Y, place.Top);
        Add(place.X, place.Y, place.Right, bottom);
        Add(place.X, top, place.Right, place.Top);
        Add(place.X, bottom, left, top);
        Add(right, bottom, place.Right, top);

        void Add(float x, float y, float farX, float farY)
        {
            if (farX <= x || farY <= y)
                return;
            var (from, to) = (TextureAt(x, y), TextureAt(farX, farY));
            mesh.AddQuad(Between(x, y, farX, farY), Between(from.X, from.Y, to.X, to.Y), low.Color);
        }

        Vector2 TextureAt(float x, float y) =>
            low.UV0 + (high.UV0 - low.UV0) * (new Vector2(x, y) - place.Corner) / place.Size;
    }

    static Rect Between(float x, float y, float farX, float farY) => new(x, y, farX - x, farY - y);
}
