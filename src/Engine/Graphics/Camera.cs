using System.Numerics;

namespace Engine;

/// <summary>
/// Looks along its object's z axis at what lies on its layers. Without a lens angle things keep their size at any
/// distance; with a small one they grow gently as they come closer. Nothing is ever clipped for being too near.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> Working = [];

    /// <summary>Cameras with a higher order draw over those with a lower one.</summary>
    public int Order { get; set; }

    /// <summary>The layers whose objects this camera draws. Whatever hangs below a canvas follows the canvas instead.</summary>
    public Layer Layers { get; set; } = Layer.Default | Layer.UI | Layer.Room;

    /// <summary>The one that canvases without a camera of their own belong to.</summary>
    public bool IsMain { get; set; }

    /// <summary>Units of height in view; with a lens, at the distance <see cref="Focus"/>.</summary>
    public float Height { get; set; } = 10;

    /// <summary>The angle of view from bottom to top in degrees, or 0 for none.</summary>
    public float Lens { get; set; }

    /// <summary>The part of the screen that is drawn to, in fractions from the bottom left.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Fills the viewport before anything else is drawn there.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>The scene's main camera: the newest that says so, or else the first there is.</summary>
    public static Camera? Main => Working.FindLast(c => c.IsMain) ?? Working.FirstOrDefault();

    /// <summary>The cameras that draw, in their order.</summary>
    public static IReadOnlyList<Camera> All => Working;

    /// <summary>The distance at which a lens sees <see cref="Height"/> units.</summary>
    public float Focus => Lens <= 0 ? 0 : Height / 2 / MathF.Tan(Lens * Angles.Degree / 2);

    /// <summary>A world point as a screen point, with its distance before the camera as z.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var (x, y) = (ToView(world).X, ToView(world).Y);
        return new Vector3(x * Screen.Width, y * Screen.Height, DistanceOf(world));
    }

    /// <summary>The world point that a screen point shows at the distance z before the camera.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var half = HalfViewAt(screen.Z);
        var x = (screen.X / Screen.Width - Viewport.X) / Viewport.Width * 2 - 1;
        var y = (screen.Y / Screen.Height - Viewport.Y) / Viewport.Height * 2 - 1;
        return Place.ToWorldPoint(new Vector3(x * half.X, y * half.Y, screen.Z));
    }

    /// <summary>A world point in fractions of the screen.</summary>
    public Vector2 ToView(Vector3 world)
    {
        var local = Place.FromWorldPoint(world);
        var half = HalfViewAt(local.Z);
        return new Vector2(
            Viewport.X + (local.X / half.X + 1) / 2 * Viewport.Width,
            Viewport.Y + (local.Y / half.Y + 1) / 2 * Viewport.Height
        );
    }

    /// <summary>The half-line from the camera through a screen point, for finding what lies under a finger.</summary>
    public Ray RayThrough(Vector2 screen)
    {
        var near = ToWorld(new Vector3(screen, 0));
        var far = ToWorld(new Vector3(screen, 1));
        return new Ray(near, Vector3.Normalize(far - near));
    }

    /// <summary>How far before the camera a point lies.</summary>
    public float DistanceOf(Vector3 world) => Place.FromWorldPoint(world).Z;

    protected internal override void OnEnable()
    {
        var at = Working.FindIndex(c => c.Order > Order);
        Working.Insert(at < 0 ? Working.Count : at, this);
    }

    protected internal override void OnDisable() => Working.Remove(this);

    /// <summary>Half of what is in view at a distance.</summary>
    internal Vector2 HalfViewAt(float distance)
    {
        var height = Lens <= 0 ? Height / 2 : Height / 2 * distance / Focus;
        return new Vector2(height * Screen.Width * Viewport.Width / (Screen.Height * Viewport.Height), height);
    }
}
