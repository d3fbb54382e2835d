using System.Numerics;

namespace Lumo;

/// <summary>The gallery's page of materials, cameras that draw into textures, and small helpers.</summary>
public sealed class GalleryPictures : Component
{
    /// <summary>What materials make of a picture; the first one leaves it alone.</summary>
    static readonly Material[] Materials =
    [
        new(),
        new() { HueOffset = 0.45f },
        new() { Flatness = 1, Color = new Color(1, 0.7f, 0.8f) },
        new() { OutlineDepth = 0.5f, OutlineColor = new Color(1, 0.84f, 0.4f) },
        new() { Cutoff = 0.3f },
        new() { IsGlow = true },
    ];

    SceneObject? _seen;
    Camera[] _cameras = [];
    TransformCache? _heldPlace;

    /// <summary>Hides itself a while after it was shown.</summary>
    public SceneObject Burst { get; set; } = null!;

    public SceneObject Heart { get; set; } = null!;

    /// <summary>The same picture with one material each.</summary>
    public Renderer[] Looks { get; set; } = [];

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

    protected override void OnCreate()
    {
        foreach (var (picture, material) in Looks.Zip(Materials))
            picture.Material = material;
    }

    protected override void OnEnable()
    {
        _seen = Outdoors.Create();
        _cameras = [.. _seen.GetAll<Camera>()];
        for (var i = 0; i < _cameras.Length; i++)
            _cameras[i].Target = new Texture((int)Views[i].Place.Size.X, (int)Views[i].Place.Size.Y);
    }

    protected override void OnDisable() => _seen.OrNone()?.Destroy();

    /// <summary>Keeps each view on its camera's texture, which a resize replaces.</summary>
    protected override void OnLateUpdate()
    {
        for (var i = 0; i < _cameras.Length; i++)
        {
            var picture = _cameras[i].Target!;
            if (Views[i].Sprite?.Texture != picture)
                Views[i].Sprite = new Sprite("", picture, new(0, 0, picture.Width, picture.Height), new(0.5f), default);
        }
    }
}
