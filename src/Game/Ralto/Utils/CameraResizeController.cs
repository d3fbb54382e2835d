namespace Tamrin.Ralto.Utils;

/// <summary>
/// Shows a reference screen in its camera's picture, whatever the picture's shape: as large as it fits, in the middle,
/// with bars on two sides. The picture itself gets the target resolution. A camera that draws to the window is left as
/// it is: that picture always fits.
/// </summary>
public sealed partial class CameraResizeController : Component
{
    /// <summary>The resolution that all cameras' textures are scaled towards.</summary>
    static Size _targetResolution = Size.Portrait.HD;

    Camera _targetCamera = null!;

    /// <summary>The size of the picture that was fitted last.</summary>
    Size _screenSize = Size.Invalid;

    public Size TargetScreenSize { get; set; } = Size.Portrait.HD;

    /// <summary>The part of the reference screen that the camera draws into, in its pixels.</summary>
    public Rect TargetViewportRect { get; set; } = new(0, 0, Size.Portrait.HD.Width, Size.Portrait.HD.Height);

    /// <summary>Sets the target resolution for all cameras; this one is fitted again in the next frame.</summary>
    public void SetResolution(Size resolution)
    {
        _targetResolution = resolution;
        _screenSize = Size.Invalid;
    }

    /// <summary>Gives a camera a picture of the same shape that has the resolution's width or height.</summary>
    public static void AdjustResolution(Camera camera, Size resolution)
    {
        if (camera.Target is not { } picture)
            return;
        var isWider = (float)picture.Width / picture.Height > (float)resolution.Width / resolution.Height;
        var scale = isWider ? (float)resolution.Height / picture.Height : (float)resolution.Width / picture.Width;
        var size = new Size((int)MathF.Round(scale * picture.Width), (int)MathF.Round(scale * picture.Height));
        if (size != SizeOf(picture))
            camera.Target = new Texture(size.Width, size.Height);
    }

    /// <summary>Has a camera draw into a part of a reference screen that lies in the middle of its picture.</summary>
    public static void AdjustCameraViewportRect(Camera camera, Size screenSize, Rect viewportRect)
    {
        var (width, height) = SizeOf(camera.Target);
        var scale = MathF.Min((float)width / screenSize.Width, (float)height / screenSize.Height);
        var barX = (width - MathF.Round(screenSize.Width * scale)) / 2;
        var barY = (height - MathF.Round(screenSize.Height * scale)) / 2;
        camera.Viewport = new Rect(
            (viewportRect.X * scale + barX) / width,
            (viewportRect.Y * scale + barY) / height,
            viewportRect.Width * scale / width,
            viewportRect.Height * scale / height
        );
    }

    protected override void OnCreate() => _targetCamera = Get<Camera>()!;

    /// <summary>Fits the camera again if its texture has changed size, just before it draws.</summary>
    protected override void OnLateUpdate()
    {
        var size = SizeOf(_targetCamera.Target);
        if (size == _screenSize)
            return;
        _screenSize = size;
        AdjustResolution(_targetCamera, _targetResolution);
        AdjustCameraViewportRect(_targetCamera, TargetScreenSize, TargetViewportRect);
    }

    static Size SizeOf(Texture? picture) =>
        picture is null ? Size.Portrait.HD : new Size(picture.Width, picture.Height);
}
