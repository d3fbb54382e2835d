namespace Game.Tests;

/// <summary>Shows the screen of a <see cref="TestGame"/> to the check and, if pictures are wanted, to the camera.</summary>
sealed class ScreenWatch : IDisposable
{
    /// <summary>A screen whose words never stop changing is given up after five seconds.</summary>
    const int MostFramesToSettle = 300;

    readonly ScreenCheck _check = new();
    readonly ScreenPictures? _pictures = ScreenPictures.OpenIfWanted();

    public ScreenWatch()
    {
        FrameEnded += Look;
        Current = this;
    }

    public static ScreenWatch? Current { get; private set; }

    /// <summary>Holds a finger back until the screen has had its picture taken.</summary>
    public void WaitForPicture()
    {
        if (_pictures is null)
            return;
        Frames(ScreenCheck.FramesBetweenLooks);
        for (var frames = 0; frames < MostFramesToSettle && !_pictures.HasSettled; frames++)
            Frame();
    }

    /// <summary>Ends the watch, after the screen that the test ended on has had its two looks and its picture.</summary>
    public void Dispose()
    {
        if (Current != this)
            return;
        try
        {
            Frames(2 * ScreenCheck.FramesBetweenLooks);
            WaitForPicture();
        }
        finally
        {
            FrameEnded -= Look;
            Current = null;
            _pictures?.Dispose();
        }
    }

    void Look()
    {
        if (Time.FrameCount % ScreenCheck.FramesBetweenLooks != 0)
            return;
        var shown = Scenes.ListShown();
        _check.Look(shown);
        _pictures?.Look(shown);
    }
}
