namespace Game.Tests;

/// <summary>Has the screen of a <see cref="TestGame"/> checked while the test runs and, if pictures are wanted, saved.</summary>
sealed class ScreenWatch : IDisposable
{
    const int FramesBetweenLooks = 10;

    /// <summary>A screen whose words never stop changing is given up after five seconds.</summary>
    const int MaxFramesToSettle = 300;

    readonly ScreenCheck _check = new();
    readonly ScreenPictures? _pictures = ScreenPictures.OpenIfWanted();

    /// <summary>None while pictures are taken: waiting for them outlasts the differences that tests make on purpose.</summary>
    readonly HeaderCheck? _header;

    public ScreenWatch()
    {
        _header = _pictures is null ? new() : null;
        FrameEnded += LookNowAndThen;
        Current = this;
    }

    public static ScreenWatch? Current { get; private set; }

    /// <summary>Lets a flaw outlast its grace and a picture be taken, before a tap or the test's end takes the screen away.</summary>
    public void LookBeforeLeaving()
    {
        Look();
        if (_check.HasSeenFlaws)
        {
            Frames(ScreenCheck.FramesOfGrace);
            Look();
        }
        for (var frames = 0; frames < MaxFramesToSettle && _pictures is { IsWaiting: true }; frames++)
            Frame();
    }

    public void Dispose()
    {
        if (Current != this)
            return;
        try
        {
            // What the last step has opened may still be invisible.
            Frames(FramesBetweenLooks);
            LookBeforeLeaving();
            while (_header?.Look() == true)
                Frame();
        }
        finally
        {
            End();
        }
    }

    /// <summary>Stops watching, without a last look.</summary>
    public void End()
    {
        if (Current != this)
            return;
        Current = null;
        FrameEnded -= LookNowAndThen;
        _pictures?.Dispose();
    }

    void LookNowAndThen()
    {
        if (Time.FrameCount % FramesBetweenLooks == 0)
            Look();
    }

    void Look()
    {
        var shown = Scenes.ListShown();
        _check.Look(shown);
        _header?.Look();
        _pictures?.Look(shown);
    }
}
