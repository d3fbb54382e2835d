using Server.Features;

namespace Game.Tests;

// Everything that leads to the board.
sealed partial class Life
{
    int _plays;

    bool Play()
    {
        Tap("ButtonCenter");
        Game.PlayRound(NewPlay(), PieceVertexManager.Inst.ThreadStop);
        _told += Number(Scenes.Get<ResultDialog>()!.CoinGain);
        return true;
    }

    bool LearnLesson()
    {
        OpenMissions();
        if (!TryTap("ButtonPlay"))
            return false;
        Game.WaitForScene(AppDefine.SceneName.Puzzle);
        GuidedPlayer.FollowUntil(static () => HomeManager.Inst is not null);
        return true;
    }

    /// <summary>That puts an event aside, which is tried once only.</summary>
    bool StartPanels()
    {
        if (Data.Mission.IsInEvent && !_undone.Contains(StartPanels))
            return false;
        OpenMissions();
        if (!TestGame.CanTouch("TabPanel"))
            TryTap("ButtonLeftArrow");
        Tap("TabPanel");
        Look();
        // A power cut may have come just after a start.
        if (!TryTap("ButtonPanelStart") && !TryTap("ButtonPanelRestart"))
            return false;
        Tap("ButtonYes");
        Look();
        return Game.Stored.Missions.Sheet > 0;
    }

    bool JoinEvent()
    {
        if (Data.Mission.IsInEvent)
            return false;
        OpenEvent();
        if (!TryTap("ButtonStart") && !TryTap("ButtonResume"))
            return false;
        Look();
        return Game.Stored.JoinedEvent > 0;
    }

    /// <summary>As soon as there are keys enough for the next gate.</summary>
    bool FightBoss()
    {
        var standing = Game.Stored.Events.LastOrDefault();
        if (Game.Stored.JoinedEvent != (int)EventKind.Boss || !standing!.HasKeysForGate())
            return false;
        OpenEvent();
        Tap("Lock/lock");
        Tap("Window/ButtonYes");
        FramesUntil(static () => Scenes.Get<PuzzleEventBossController>() is { IsActive: true });
        LetPlay();
        Game.WaitForPageAfterFight();
        return true;
    }

    bool Battle()
    {
        Tap("ButtonCenter");
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
        Tap("ButtonRight");
        Look(2);
        // With a friend's challenge, its tab is open.
        TryTap("TabGlobal");
        Tap("ButtonMatchingStart");
        FramesUntil(static () => PuzzleManager.Inst is { IsOpened: true, IsAbort: false });
        LetPlay();
        Game.WaitFor("OpponentBalloon");
        Tap("ButtonReturn");
        Game.WaitForScene(AppDefine.SceneName.Home);
        return true;
    }

    void OpenMissions()
    {
        Tap("ButtonLeft");
        FramesUntil(static () => Scenes.Get<MissionDialog>() is not null);
        Look();
    }

    void OpenEvent()
    {
        OpenMissions();
        Tap("ButtonLeft");
        Game.WaitFor("BannerRoot");
        Look(2);
        // Friends may have sent something against the boss.
        if (Scenes.Get<EventBossReceivedItemDialog>() is not null)
            Game.CloseDialog<EventBossReceivedItemDialog>();
    }

    /// <summary>The soft bodies keep still, which saves time and changes nothing.</summary>
    void LetPlay()
    {
        PieceVertexManager.Inst.ThreadStop();
        TestPlay.LetPlay(new Thrifty(NewPlay()), touches: []);
    }

    ChainBuilder NewPlay() => new(_strength, seed: ++_plays);
}
