/*
 * Holds pixel sizes that compare by width and height, with presets for both orientations.
 */
namespace Tamrin.Ralto.Utils;

public sealed partial class CameraResizeController
{
    /// <summary>The size of a screen or picture in pixels.</summary>
    public readonly record struct Size(int Width, int Height)
    {
        /// <summary>
        /// Equals no real picture's size, so storing it in _screenSize makes the next OnLateUpdate
        /// fit the camera again.
        /// </summary>
        public static readonly Size Invalid = new(-1, -1);

        public static class Landscape
        {
            public static readonly Size HD = new(1280, 720);
            public static readonly Size FullHD = new(1920, 1080);
        }

        public static class Portrait
        {
            public static readonly Size HD = new(720, 1280);
            public static readonly Size FullHD = new(1080, 1920);
        }
    }
}
