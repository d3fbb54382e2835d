using System.Diagnostics;
using Engine;
using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Sound;

/// <summary>
/// From the title through the room, its list of characters and a short play with a fever back into the room, at life's
/// own pace and with all background work on its own threads. Notes how long each piece of music keeps its listener
/// waiting.
/// </summary>
sealed class MusicVisit
{
    const int BlockLength = Mixer.Rate / 100;

    readonly Stopwatch _clock = new();
    readonly List<(string Music, double Milliseconds)> _delays = [];

    SoundClip? _music;

    /// <summary>When the present piece should have begun, and from where in it; none once it plays.</summary>
    (double Time, float Position)? _due;
    double _nextFrame;

    public MusicVisit()
    {
        FreshStart.Begin();
        using var game = TestGame.Start(player: "regular");
        FrameLoop.FinishBackgroundWork();
        var lockStep = Background.LockStep;
        Background.LockStep = null;
        using var end = new CancellationTokenSource();
        var listener = new Thread(() => Listen(end.Token));
        _clock.Start();
        listener.Start();
        FrameLoop.FrameEnded += OnFrame;
        try
        {
            Play(game);
        }
        finally
        {
            FrameLoop.FrameEnded -= OnFrame;
            end.Cancel();
            listener.Join();
            Background.LockStep = lockStep;
        }
    }

    public IReadOnlyList<(string Music, double Milliseconds)> Delays => _delays;

    static void Play(TestGame game)
    {
        game.GoHome();
        game.WaitFor("ButtonRight").Tap();
        TestGame.Pass(seconds: 2);
        game.TapUntil(["ButtonLeft"], static () => DialogManager.Inst.CurrentDialogNum == 0);
        TestGame.Pass(seconds: 2);
        game.StartPlay();
        TestGame.Pass(seconds: 2);
        TestPlay.Board.Fever.OpenFever(isTimeAdd: false);
        TestGame.Pass(seconds: 2);
        TestPlay.Board.Fever.CloseFever();
        TestGame.Pass(seconds: 2);
        TestPlay.Board.GameTime.Init(0);
        game.TapUntil(["ButtonNo", "ButtonOk"], static () => Scenes.Get<ResultDialog>() is not null);
        game.TapUntil(["ButtonNo", "ButtonCenter"], static () => Scenes.Get<ResultDialog>() is null);
        game.WaitForRoom();
        TestGame.Pass(seconds: 2);
    }

    /// <summary>Asks the mixer for sound as a device does.</summary>
    void Listen(CancellationToken end)
    {
        var block = new float[BlockLength * 2];
        for (var mixed = 0L; !end.IsCancellationRequested; mixed += BlockLength)
        {
            Mixer.Mix(block);
            SleepUntil((double)mixed / Mixer.Rate);
        }
    }

    void OnFrame()
    {
        _nextFrame = Math.Max(_nextFrame + FrameLoop.FrameTime, _clock.Elapsed.TotalSeconds);
        LookAtMusic();
        SleepUntil(_nextFrame);
    }

    void LookAtMusic()
    {
        // The manager's first player is that of the music.
        if (SoundManager.Inst?.Get<SoundPlayer>() is not { } player)
            return;
        var now = _clock.Elapsed.TotalSeconds;
        if (player.Clip != _music)
        {
            // It was never heard.
            if (_due is { } missed)
                _delays.Add((_music!.Name, (now - missed.Time) * 1000));
            _music = player.Clip;
            _due = _music is null ? null : (now, player.Position);
        }
        else if (_due is { } due && player.Position != due.Position)
        {
            var played = player.Position - due.Position;
            _delays.Add((_music!.Name, Math.Max(now - due.Time - played, 0) * 1000));
            _due = null;
        }
    }

    void SleepUntil(double time)
    {
        var left = time - _clock.Elapsed.TotalSeconds;
        if (left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
    }
}
