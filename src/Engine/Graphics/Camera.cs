using System.Numerics;

namespace Engine;

/// <summary>Looks along its object's z axis at what lies on its layers. Things keep their size at any distance.</summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> Working = [];

    int _order;
    Texture? _sheet;
    Plane _sight;
    int _sightVersion;

    /// <summary>Cameras with a higher order draw over those with a lower one.</summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            if (Working.Remove(this))
                List();
        }
    }

    /// <summary>The layers whose objects this camera draws. Whatever hangs below a canvas follows the canvas instead.</summary>
    public Layer Layers { get; set; } = Layer.Default | Layer.UI | Layer.Room;

    /// <summary>The one that canvases without a camera of their own belong to.</summary>
    public bool IsMain { get; set; }

    /// <summary>Units of height in view.</summary>
    public float Height { get; set; } = 10;

    /// <summary>The part of the screen that is drawn to, in fractions from the bottom left.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Fills the viewport before anything else is drawn there.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>A texture to draw into instead of the screen.</summary>
    public Texture? Target { get; set; }

    /// <summary>Softens hard edges in all that the camera draws to the screen: 0 not at all, 4 the most.</summary>
    public int Smoothing { get; set; }

    /// <summary>The main camera that was last switched on, or else the first camera there is.</summary>
    public static Camera? Main { get; private set; }

    /// <summary>
    /// The texture that the camera draws into: its target, an intermediate one while it smooths, or none for the
    /// screen.
    /// </summary>
    internal Texture? Sheet
    {
        get
        {
            if (Target is not null || Smoothing <= 0)
                return Target;
            var size = Vector2.Round(Screen.Size * Screen.Density);
            if (_sheet is null || new Vector2(_sheet.Width, _sheet.Height) != size)
            {
                _sheet?.Dispose();
                _sheet = new Texture((int)size.X, (int)size.Y);
            }
            return _sheet;
        }
    }

    /// <summary>The camera's number in <see cref="Working"/>.</summary>
    internal int Rank { get; private set; }

    /// <summary>
    /// Takes world points to the part of the screen where they appear: x and y from -1 to 1. The z is the distance before
    /// the camera.
    /// </summary>
    internal Matrix4x4 ToClip => FromWorld * Projection;

    /// <summary>The second half of <see cref="ToClip"/>, from the camera's own space on.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            var half = HalfView;
            var view = Matrix4x4.Identity;
            view.M11 = Viewport.Width / half.X;
            view.M22 = Viewport.Height / half.Y;
            view.M41 = 2 * Viewport.X + Viewport.Width - 1;
            view.M42 = 2 * Viewport.Y + Viewport.Height - 1;
            return view;
        }
    }

    /// <summary>Takes world points to the camera's own space.</summary>
    internal Matrix4x4 FromWorld => Matrix4x4.Invert(Place.ToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Half of what is in view.</summary>
    Vector2 HalfView
    {
        get
        {
            var height = Height / 2;
            var picture = Target is null ? Screen.Size : new Vector2(Target.Width, Target.Height);
            return new Vector2(height * picture.X * Viewport.Width / (picture.Y * Viewport.Height), height);
        }
    }

    /// <summary>The camera that draws an object: its canvas's, or the first that has its layer.</summary>
    public static Camera? Showing(SceneObject thing)
    {
        if (thing.GetInParents<Canvas>() is { } canvas)
            return canvas.Outermost.Viewer;
        foreach (var camera in Working)
        {
            if ((camera.Layers & thing.Layer) != 0)
                return camera;
        }
        return null;
    }

    /// <summary>How far before the camera a point lies.</summary>
    public float DistanceOf(Vector3 world)
    {
        // The line of sight is cached: this runs for everything that is drawn, and the camera seldom moves.
        if (_sightVersion != Place.Version || _sight == default)
        {
            var toWorld = Place.ToWorld;
            var forward = Vector3.Normalize(new Vector3(toWorld.M31, toWorld.M32, toWorld.M33));
            _sight = new Plane(forward, -Vector3.Dot(forward, toWorld.Translation));
            _sightVersion = Place.Version;
        }
        return Plane.DotCoordinate(_sight, world);
    }

    /// <summary>A world point as a screen point, with its distance before the camera as z.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var clip = Vector3.Transform(world, ToClip);
        var view = (clip.AsVector2() + Vector2.One) / 2;
        return new Vector3(view * Screen.Size, clip.Z);
    }

    /// <summary>The world point that a screen point shows at the distance z before the camera.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var view = new Vector2(screen.X, screen.Y) / Screen.Size;
        var inViewport = (view - new Vector2(Viewport.X, Viewport.Y)) / Viewport.Size * 2 - Vector2.One;
        return Place.ToWorldPoint(new Vector3(inViewport * HalfView, screen.Z));
    }

    /// <summary>The half-line from the camera through a screen point, for finding what lies under a finger.</summary>
    public Ray RayThrough(Vector2 screen)
    {
        var near = ToWorld(new Vector3(screen, 0));
        var far = ToWorld(new Vector3(screen, 1));
        return new Ray(near, Vector3.Normalize(far - near));
    }

    protected internal override void OnEnable()
    {
        List();
        if (IsMain || Main is null)
            Main = this;
    }

    protected internal override void OnDisable()
    {
        Working.Remove(this);
        if (Main == this)
            Main = Working.Find(c => c.IsMain) ?? Working.FirstOrDefault();
        _sheet?.Dispose();
        _sheet = null;
    }

    void List()
    {
        var after = Working.FindIndex(c => c.Order > Order);
        Working.Insert(after < 0 ? Working.Count : after, this);
        for (var i = 0; i < Working.Count; i++)
            Working[i].Rank = i;
    }
}
