using Bench.Puzzle;
using Engine;
using Game.Tests;
using Lumo;
using Raylib_cs;
using Testing;

namespace Bench.Home;

/// <summary>A regular player's long evening in a window: home's screens and twenty plays, and all of it once more.</summary>
sealed class LongVisit
{
    const int Plays = 20;

    /// <summary>A picture now and then takes all textures to the card. Painting every frame would take an hour.</summary>
    const int FramesPerPicture = 60;

    static readonly string[] MenuEntries =
    [
        "ButtonPurchaseInfo",
        "ButtonUserProfile",
        "ButtonSetting",
        "ButtonNotice",
        "ButtonGift",
        "ButtonRoom",
    ];

    /// <summary>The ways to the missions, the characters, the presents and the bingo card, and back.</summary>
    static readonly (string There, string Back)[] HomeButtons =
    [
        ("ButtonLeft", "ButtonCenter"),
        ("ButtonRight", "ButtonLeft"),
        ("ButtonPresent", "ButtonCenter"),
        ("ButtonBingo/Button", "ButtonCenter"),
    ];

    readonly TestGame _game;

    public LongVisit()
    {
        FreshStart.Begin();
        using var game = _game = TestGame.Start(player: "regular");
        using var window = new GameWindow("evening");
        FrameLoop.IsPainting = false;
        FrameLoop.FrameEnded += PaintNowAndThen;
        game.GoHome();
        (First, Second) = (Round(), Round());
        FrameLoop.FrameEnded -= PaintNowAndThen;
        FrameLoop.IsPainting = true;
    }

    /// <summary>Megabytes in the room after the first round, the server and the tests' tools included.</summary>
    public long First { get; }

    public long Second { get; }

    static HomeManager Home => HomeManager.Inst!;

    static void PaintNowAndThen()
    {
        if (FrameLoop.IsPainting)
            Raylib.SwapScreenBuffer();
        FrameLoop.IsPainting = Time.FrameCount % FramesPerPicture == 0;
    }

    long Round()
    {
        VisitScreens();
        for (var i = 0; i < Plays; i++)
            Play(seed: i);
        TestGame.Pass(seconds: 5);
        return OwnMemory.MegabytesOf(Environment.ProcessId);
    }

    void VisitScreens()
    {
        var header = Home.HeaderController;
        foreach (var open in (Action[])[header.OnShopFirstButton, header.OnShopSecondButton, header.OnShopAPButton])
        {
            open();
            LookAndLeave();
        }
        foreach (var entry in MenuEntries)
        {
            header.OnMenuButton();
            _game.WaitFor(entry).Tap();
            LookAndLeave();
        }
        foreach (var (there, back) in HomeButtons)
        {
            _game.WaitFor(there).Tap();
            LookAndLeave(back);
        }
        VisitGacha();
    }

    void VisitGacha()
    {
        Home.Start(Home.FooterController.OpenGachaDialog());
        _game.WaitForScene(AppDefine.SceneName.GachaTop);
        TestGame.Pass(seconds: 10);
        _game.WaitFor("ButtonCenter").Tap();
        _game.WaitForRoom();
    }

    void LookAndLeave(string back = "ButtonCenter")
    {
        TestGame.Pass(seconds: 3);
        _game.TapUntil([back], static () => DialogManager.Inst.CurrentDialogNum == 0);
        TestGame.Pass(seconds: 1);
    }

    /// <summary>From the room through setup, a play and its result back into the room.</summary>
    void Play(int seed)
    {
        // Brings the hearts back.
        Task.Run(() => _game.Server!.PreparePlayer("regular", KnownWorld.Guest)).Wait();
        _game.StartPlay();
        var player = new ChainBuilder(Strength.Regular, seed);
        for (var frame = 0; TestPlay.Board.IsOpened && Scenes.Get<TimeExtentionDialog>() is null; frame++)
        {
            player.Touch(frame);
            FrameLoop.Frame();
        }
        _game.TapUntil(["ButtonNo", "ButtonOk"], static () => Scenes.Get<ResultDialog>() is not null);
        _game.TapUntil(["ButtonNo", "ButtonCenter"], static () => Scenes.Get<ResultDialog>() is null);
        _game.WaitForRoom();
        _game.WaitFor("ButtonCloseRanking").Tap();
    }
}
