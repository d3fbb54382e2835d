using System.Numerics;
using Tamrin.Ralto.Utils;

namespace Lumo;

/// <summary>Serves the gallery's small tools, and shows what cameras with a picture of their own see.</summary>
public sealed class GalleryPictures : Component
{
    SceneObject? _seen;
    TransformCache? _heldPlace;

    /// <summary>Hides itself a while after it was shown.</summary>
    public SceneObject Burst { get; set; } = null!;

    public SceneObject Heart { get; set; } = null!;

    /// <summary>Where the cameras' pictures appear, in the order of the cameras.</summary>
    public Image[] Views { get; set; } = [];

    /// <summary>The cameras and what they see.</summary>
    public Template Outdoors { get; set; } = null!;

    public void OnButtonPop()
    {
        Burst.Hide();
        Burst.Show();
    }

    /// <summary>Takes the heart out of its box, or puts it back to where it was.</summary>
    public void OnButtonLift()
    {
        if (_heldPlace is not null)
        {
            _heldPlace.Load(Heart);
            _heldPlace = null;
            return;
        }
        _heldPlace = new TransformCache(Heart);
        Heart.SetParent(Heart.Parent!.Parent, keepWorld: true);
        Heart.Place.LocalPosition += new Vector3(0, 24, 0);
        Heart.Place.LocalScale *= 1.3f;
    }

    protected override void OnEnable()
    {
        _seen = Outdoors.Create();
        foreach (var (camera, view) in Cameras.Zip(Views))
            camera.Target = new Texture((int)view.Place.Size.X, (int)view.Place.Size.Y);
    }

    protected override void OnDisable() => _seen.OrNone()?.Destroy();

    /// <summary>Fitting a camera gives it another picture.</summary>
    protected override void OnLateUpdate()
    {
        foreach (var (camera, view) in Cameras.Zip(Views))
        {
            if (camera.Target is { } picture && view.Sprite?.Texture != picture)
                view.Sprite = new Sprite(
                    "",
                    picture,
                    new Rect(0, 0, picture.Width, picture.Height),
                    new(0.5f),
                    default
                );
        }
    }

    IEnumerable<Camera> Cameras => _seen!.GetAll<Camera>();
}
