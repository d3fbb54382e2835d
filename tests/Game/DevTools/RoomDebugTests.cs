/*
 * Uses the room's debug screen as a developer would: it picks a state for the first character and
 * a smoothing for the camera, and checks that both take effect. The local Choose opens a list and
 * taps one of its entries.
 */
using Xunit;

namespace Game.Tests;

public sealed class RoomDebugTests
{
    [Fact]
    public void A_developer_sends_a_character_to_sleep_and_smooths_the_room()
    {
        using var game = TestGame.Start(player: "regular");
        game.WaitFor("Button_ui_title_start");
        SharedSettings.Current = SharedSettings.Current with { Developer = true };
        game.GoHome();
        var character = CharacterResourceManager.Inst.RoomCharcter1!.Object!.Need<CharacterController>();
        // The state is chosen only once the character has stopped reporting Interrupting.
        FramesUntil(() => !character.Interrupting);
        game.WaitFor("ButtonDebug").Tap();

        Choose("First", "SLEEP");
        FramesUntil(() => character.CurrentState == CharacterController.State.SLEEP);
        Choose("Smoothing", "2");
        Assert.Equal(2, RoomController.Inst!.RoomCamera.Smoothing);

        void Choose(string list, string entry)
        {
            game.WaitFor($"DebugScreen/{list}").Tap();
            var labels = game.Find<ColumnLayout>($"{list}/Options").Object.GetAll<Label>();
            // Entries can be told apart only by their text, but taps go by name, so the entry is
            // given its text as a name. A text that isn't in the list fails here.
            labels.FindLast(label => label.Text == entry)!.Object.Parent!.Name = entry;
            game.WaitFor($"{list}/{entry}").Tap();
        }
    }
}
