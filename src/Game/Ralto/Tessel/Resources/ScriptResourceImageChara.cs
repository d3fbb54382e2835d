using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>A character, which shows one of its poses. Another pose fades in before the last one, which fades out.</summary>
public sealed class ScriptResourceImageChara : BaseScriptResourceImage
{
    /// <summary>How long one pose takes to fade into another, in seconds.</summary>
    const float FadeSeconds = 0.4f;

    readonly Dictionary<string, ImageCharaPose> _imageCharaPoseDict = [];

    /// <summary>A pose whose pictures are still to come is seen once they are there.</summary>
    public string? Pose
    {
        get;
        set
        {
            if (value == field)
                return;
            // However quickly poses follow each other, the last one fades from whole, and the newest from nothing.
            Find(field)?.Opacity = 1;
            if (Find(value) is { } next)
                (next.Opacity, next.Object.SiblingIndex) = (0, int.MaxValue);
            field = value;
            ChangeColor(Color);
        }
    }

    /// <summary>Dyes the character by whether it speaks.</summary>
    public Color FocusColor
    {
        get;
        set
        {
            field = value;
            ChangeColor(Color);
        }
    } = Color.White;

    /// <summary>Without it poses change at once, as while the reader skips.</summary>
    public bool UseFadeTrans { get; set; } = true;

    /// <summary>Mirrored, so that it looks the other way.</summary>
    public bool IsReversed
    {
        get;
        set
        {
            var scale = Scale;
            field = value;
            Scale = scale;
        }
    }

    /// <summary>The size alone, whichever way the character looks.</summary>
    public override Vector3 Scale
    {
        get => Mirrored(base.Scale);
        set => base.Scale = Mirrored(value);
    }

    /// <summary>Adds a picture to a pose.</summary>
    /// <param name="role">What the picture is within the pose, such as "body" or "face". Later ones lie in front.</param>
    public void AddImage(string pose, string role, Vector3 shift, Vector3 resize, string source)
    {
        var request = ResourceAdapter.LoadAsync<Texture>(source);
        AddRequestData(new ImageCharaRequestData(request, pose, role, shift, resize));
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var pose in _imageCharaPoseDict.Values)
            pose.Object.Destroy();
        _imageCharaPoseDict.Clear();
        (Pose, FocusColor, UseFadeTrans, IsReversed) = (null, Color.White, true, false);
    }

    protected override void OnLoaded(BaseRequestData data)
    {
        var (request, name, role, shift, resize) = (ImageCharaRequestData)data;
        if (request.GetData<Texture>() is not { } texture)
            return;
        if (!_imageCharaPoseDict.TryGetValue(name, out var pose))
            _imageCharaPoseDict[name] = pose = new ImageCharaPose(new SceneObject(name, Root.Object))
            {
                Opacity = name == Pose ? 1 : 0,
            };
        pose.RendererList.Add(Hang(pose.Object, role, shift, resize, texture));
    }

    protected override void ChangeColor(Color color)
    {
        foreach (var (name, pose) in _imageCharaPoseDict)
        {
            var isCurrent = name == Pose;
            pose.Object.Active = isCurrent || pose.Opacity > 0;
            pose.Paint(isCurrent ? color * FocusColor : color);
        }
    }

    /// <summary>Takes the current pose nearer to being seen, and all others to being gone.</summary>
    protected override void OnUpdate()
    {
        var step = UseFadeTrans ? Time.Delta / FadeSeconds : 1;
        var hasChanged = false;
        foreach (var (name, pose) in _imageCharaPoseDict)
            hasChanged |= pose.Fade(name == Pose ? step : -step);
        if (hasChanged)
            ChangeColor(Color);
    }

    ImageCharaPose? Find(string? pose) => pose is null ? null : _imageCharaPoseDict.GetValueOrDefault(pose);

    Vector3 Mirrored(Vector3 scale) => IsReversed ? scale with { X = -scale.X } : scale;

    sealed record ImageCharaRequestData(
        BaseResourceRequest Request,
        string Pose,
        string Role,
        Vector3 Shift,
        Vector3 Resize
    ) : BaseRequestData(Request);

    /// <summary>The pictures of one pose, and how far it has faded in.</summary>
    sealed class ImageCharaPose(SceneObject poseObject)
    {
        public SceneObject Object { get; } = poseObject;

        public List<SpriteRenderer> RendererList { get; } = [];

        public float Opacity { get; set; }

        public bool Fade(float step)
        {
            var last = Opacity;
            Opacity = Math.Clamp(Opacity + step, 0, 1);
            return Opacity != last;
        }

        public void Paint(Color color) =>
            RendererList.ForEach(renderer => renderer.Color = color.WithAlpha(color.A * Opacity));
    }
}
