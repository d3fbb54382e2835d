using System.Numerics;

namespace Engine;

/// <summary>
/// A sheet of interface elements, 720 x 1280 units in size, that always fills its camera's view. A canvas within
/// another is no sheet of its own: it may only give what it holds an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> Working = [];

    Camera? _camera;
    float _planeDistance = 100;
    bool _ownOrder;

    /// <summary>The camera that the canvas stands before; none stands for the scene's main one.</summary>
    public Camera? Camera
    {
        get => _camera;
        set
        {
            _camera = value;
            Fit();
        }
    }

    /// <summary>How far before the camera; closer canvases of the same order are drawn over farther ones.</summary>
    public float PlaneDistance
    {
        get => _planeDistance;
        set
        {
            _planeDistance = value;
            Fit();
        }
    }

    /// <summary>Canvases with a higher order are drawn later. Within another canvas it counts once switched on.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Makes a nested canvas use its own sorting order instead of its parent's.</summary>
    public bool OwnOrder
    {
        get => _ownOrder;
        set
        {
            _ownOrder = value;
            TreeOrder.Changed();
        }
    }

    /// <summary>The camera that draws what the canvas holds, or none.</summary>
    internal Camera? Viewer => _camera.Exists() ? _camera : Camera.Main;

    /// <summary>The canvas whose sheet this one lies on: itself, unless it is nested.</summary>
    internal Canvas Outermost => Object.Parent?.GetInParents<Canvas>()?.Outermost ?? this;

    /// <summary>Puts all canvases where their cameras look now.</summary>
    internal static void FitAll()
    {
        foreach (var canvas in Working)
            canvas.Fit();
    }

    protected internal override void OnEnable()
    {
        Working.Add(this);
        TreeOrder.Changed();
        Fit();
    }

    protected internal override void OnDisable()
    {
        Working.Remove(this);
        TreeOrder.Changed();
    }

    void Fit()
    {
        if (!IsWorking || Viewer is not { } camera || Object.Parent?.GetInParents<Canvas>() is not null)
            return;
        Place.Size = Screen.Size;
        var scale = new Vector3(camera.Height / Screen.Height);
        var wanted =
            Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(0, 0, _planeDistance) * camera.Place.ToWorld;
        // Moving a place recomputes all its descendants, so it is moved only if the camera has.
        if (!IsNear(wanted, Place.ToWorld))
            Place.SetWorld(wanted.Translation, camera.Place.Rotation, scale * camera.Place.WorldScale);
    }

    static bool IsNear(Matrix4x4 a, Matrix4x4 b)
    {
        var difference = a - b;
        var far = Vector4.Abs(difference.X) + Vector4.Abs(difference.Y) + Vector4.Abs(difference.Z);
        return Vector4.Dot(far, Vector4.One) < 1e-6f && difference.Translation.Length() < 1e-4f;
    }
}
