using Server;
using Xunit;

namespace Game.Tests;

/// <summary>Commands behind the connecting sign, and the guard against a second press.</summary>
public sealed class ServerCallTests : IDisposable
{
    const string Sign = "load_text_center";

    readonly TestGame _game = TestGame.Start();
    readonly List<ResultCode> _codes = [];
    int _presses;

    public ServerCallTests() => _game.GoHome();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_second_press_is_lost_while_the_command_runs()
    {
        OpenDialog(dialog => dialog.Start(Buy()));
        var button = _game.WaitFor("ButtonYes");
        // A queue that stands still is a server that takes its time.
        NetManager.Inst.Enabled = false;
        var point = button.Tap();
        ShownObject.Touch(point);
        Assert.Equal(1, _presses);
        Assert.NotNull(TestGame.Find(Sign));

        NetManager.Inst.Enabled = true;
        FramesUntil(() => _codes.Count == 1);
        Assert.Equal([ResultCode.SUCCESS], _codes);
        Assert.Null(TestGame.Find(Sign));
        ShownObject.Touch(point);
        Assert.Equal(2, _presses);
    }

    [Fact]
    public void The_sign_stays_clear_at_the_start_of_every_wait_and_then_appears()
    {
        var plate = Scenes.Need(Sign).Need("Plate");
        for (var wait = 0; wait < 2; wait++)
        {
            LoadingIconManager.Inst.Show();
            for (var frame = 0; frame < 5; frame++)
            {
                Frame();
                Assert.Equal(0, CanvasGroup.AlphaOf(plate));
            }
            FramesUntil(() => CanvasGroup.AlphaOf(plate) == 1);
            LoadingIconManager.Inst.Hide();
        }
    }

    [Fact]
    public void A_refusal_can_be_read_and_closed_and_then_gives_its_code()
    {
        _game.Server!.Trouble = new Trouble { Command = "Home/index", Refusal = new(new(801), "たりません") };
        OpenDialog(dialog => dialog.Start(Buy()));
        _game.WaitFor("ButtonYes").Tap();
        var close = _game.WaitFor("ButtonClose");
        Assert.Null(TestGame.Find(Sign));
        Assert.Empty(_codes);
        close.Tap();
        _game.WaitFor("ButtonNo").Tap();
        Assert.Equal(ResultCode.PUZZLE_COIN, _codes[0]);
    }

    [Fact]
    public void A_busy_routine_lets_its_question_be_answered_and_frees_the_screen_when_it_is_stopped()
    {
        Routine? work = null;
        OpenDialog(dialog => work = dialog.Start(AskAndWork()));
        var point = _game.WaitFor("ButtonYes").Tap();
        _game.WaitFor("DialogRoot2/ButtonOk").Tap();
        _game.WaitFor(Sign);
        FramesUntil(static () => !Scenes.Need("BlockScreen").Active);
        ShownObject.Touch(point);
        Assert.Equal(1, _presses);

        work!.Stop();
        _game.WaitFor("ButtonYes").Tap();
        Assert.Equal(2, _presses);

        static IEnumerator<Wait> AskAndWork()
        {
            using var busy = new Busy();
            yield return Prompt.Tell("はじめます");
            yield return Wait.Until(static () => false);
        }
    }

    void OpenDialog(Action<BaseDialog> onPress)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S)
        {
            OnResult = (_, _, dialog) =>
            {
                _presses++;
                onPress(dialog);
            },
        };
        DialogManager.Inst.CreateDialogAsync("Dialogs/DialogRoot", DialogManager.DialogType.YES_NO, param);
    }

    IEnumerator<Wait> Buy()
    {
        var call = ServerCall.Send(NetManager.Inst.Home.GetUserData());
        yield return call;
        _codes.Add(call.Code);
    }
}
