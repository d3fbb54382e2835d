/*
 * Walks through the developer menu in a single running game. For each row of Screens the test taps
 * the entry, lets Arrive wait for the scene, taps the row's buttons in order, waits for its text
 * and lets Leave return to the menu. Since the game isn't restarted in between, whatever a screen
 * leaves behind meets the next one, and the order of the rows matters.
 */
using Xunit;

namespace Game.Tests;

/// <summary>All that only developers can open, in one walk: each screen has to bear those before it.</summary>
public sealed class DeveloperMenuTests : IDisposable
{
    /// <summary>Each entry with what is tapped there, one after the other, and what then can be read.</summary>
    static readonly (string Entry, string[] Taps, string Shows)[] Screens =
    [
        ("Console", ["ButtonAdd", "ButtonSend"], "コントローラーと めいれいを"),
        ("Tests", ["setUserLV100"], "レベルが 100です"),
        ("Story", ["ButtonMenu", "ButtonReload", "ButtonExit"], ""),
        ("Gallery", ["Tabs/Lists"], "ページの リスト"),
        ("Viewer", ["character_1002_3d", "action_02_loop", "character_1001_3d"], "action_04_start"),
        ("PuzzleCharacter", ["ButtonGauge", "ButtonFull", "ButtonSkill"], "ジャンプ"),
        ("Motion", ["ButtonPlay"], "モーション"),
        ("Soft", ["Soft"], "ぷにぷに"),
        ("Sound", ["ButtonBGM", "ButtonSE0", "ButtonSE1", "ButtonSE2", "ButtonSE3", "ButtonSE4"], "PlayBGM1"),
        ("Touch", [], "タッチ"),
        ("Pointer", [], "2"),
        ("Scenes", ["ButtonChange", "ButtonChange", "ButtonChange"], "2ばんめ"),
        ("Page", ["WebButton(Clone)", "Page/Close"], "OnClose"),
        ("Play", ["ButtonScoreLog", "ButtonCloseLog", "ButtonPause", "ButtonHome", "ButtonYes"], ""),
        ("Room", ["ButtonDebug"], ""),
        ("GachaTop", ["TabNormal", "ButtonCenter"], ""),
        ("GachaMulti", ["ButtonNo", "ButtonCenter"], ""),
        ("GachaExchange", ["TabItem", "ButtonCancel"], ""),
    ];

    readonly TestGame _game = TestGame.Start(player: "saver", developer: true);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_entry_of_the_menu_leads_to_a_screen_that_works_and_back()
    {
        _game.WaitFor("Button_ui_title_start");
        _game.WaitFor("ButtonDeveloper").Tap();
        _game.WaitFor("Entries/Console");
        var entries = Scenes.Need("Entries").GetAll<DeveloperEntry>().Select(static entry => entry.Object.Name);
        // Both sides are sorted, so only the names count. An entry added to the menu without a row
        // here fails, and so does a row without an entry.
        Assert.Equal(entries.Order(), Screens.Select(static screen => screen.Entry).Order());
        foreach (var (entry, taps, shows) in Screens)
        {
            _game.WaitFor($"Entries/{entry}").Tap();
            Arrive();
            foreach (var button in taps)
                _game.WaitFor(button).Tap();
            // An empty text means that the taps themselves are the check.
            if (shows.Length > 0)
                _game.WaitForText(shows);
            Leave();
        }
        _game.WaitFor("Back").Tap();
        _game.WaitFor("Button_ui_title_start");
    }

    /// <summary>Waits for the game's own scenes, where popups and a countdown come first.</summary>
    void Arrive()
    {
        // Empty counts as not yet arrived, like the menu itself. After that the room and the
        // puzzle need a longer wait, because their scene is active before it can be played.
        FramesUntil(static () => Scenes.Active.Name is not ("DeveloperMenu" or "Empty"));
        if (Scenes.Active.Name == AppDefine.SceneName.Home)
            _game.WaitForRoom();
        else if (Scenes.Active.Name == AppDefine.SceneName.Puzzle)
            FramesUntil(static () => PuzzleLaunchManager.Inst is { IsInGame: true });
    }

    void Leave()
    {
        // There are three ways out. Without a Back button the game is in the room, or on its way
        // there, and ButtonDeveloper leads to the menu. With one, an open dialog is closed first,
        // as it would be in the way of the tap.
        if (TestGame.Find("Back") is null)
            _game.WaitForRoom();
        else if (DialogManager.Inst.CurrentDialogNum > 0)
            _game.WaitFor("ButtonOk").Tap();
        // Back is looked up anew, because the steps above may have changed what is on the screen.
        _game.WaitFor(TestGame.Find("Back") is null ? "ButtonDeveloper" : "Back").Tap();
        _game.WaitForScene("DeveloperMenu");
    }
}
