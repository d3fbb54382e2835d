using Xunit;

namespace Game.Tests;

public sealed class DialogTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(fresh: true, scene: "Empty");
    readonly List<string> _answers = [];

    static DialogManager Dialogs => DialogManager.Inst;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Dialogs_stack_and_answer_while_game_time_stands_still()
    {
        Time.Scale = 0;
        Ask("a");
        Ask("b");
        Ask("c");
        _game.WaitFor("DialogRoot3/ButtonYes").Tap();
        _game.WaitFor("DialogRoot2/ButtonNo").Tap();
        FramesUntil(static () => Dialogs.CurrentDialogNum == 1);
        Ask("d");
        _game.WaitFor("DialogRoot2/ButtonYes").Tap();
        _game.WaitFor("DialogRoot1/ButtonYes").Tap();
        FramesUntil(static () => Dialogs.CurrentDialogNum == 0);
        Assert.Equal(["c YES", "b NO", "d YES", "a YES"], _answers);
    }

    [Fact]
    public void Each_dialog_stands_before_the_last_and_an_error_before_all()
    {
        Ask("a");
        Ask("b");
        ErrorDialogManager.Inst.Open(ErrorDialogManager.Type.RETRY_CANCEL, "1", "x");
        Ask("c");
        FramesUntil(static () => Dialogs.CurrentDialogNum == 4);
        var canvas = Scenes.Find("DialogRoot2")!.Get<Canvas>()!;
        Assert.Equal((200, 90f), (canvas.SortingOrder, canvas.PlaneDistance));
        _game.WaitFor("ButtonCancel").Tap();
        _game.WaitFor("DialogRoot4/ButtonYes").Tap();
        Assert.Equal(["c YES"], _answers);
    }

    [Fact]
    public void A_dialog_without_a_listener_closes_but_stays_until_it_is_deleted()
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S) { Content = "a" };
        Dialogs.CreateDialogAsync("Dialogs/DialogRoot", DialogManager.DialogType.OK, param);
        _game.WaitFor("ButtonOk").Tap();
        TestGame.Pass(1);
        Assert.Equal(1, Dialogs.CurrentDialogNum);
        Ask("b");
        var isDeleted = false;
        FramesUntil(static () => Dialogs.CurrentDialogNum == 2);
        Dialogs.DeleteDialogAll(() => isDeleted = true);
        FramesUntil(() => isDeleted);
        Assert.Equal(0, Dialogs.CurrentDialogNum);
    }

    [Fact]
    public void The_screen_stays_blocked_until_the_last_of_several_deletions_is_over()
    {
        Ask("a");
        Ask("b");
        FramesUntil(static () => Dialogs.CurrentDialogNum == 2);
        Dialogs.DeleteDialog(2, static () => Dialogs.DeleteDialog(1));
        var again = Dialogs.DeleteDialog(2);
        FramesUntil(() => again.HasEnded);
        Assert.Equal((1, true), (Dialogs.CurrentDialogNum, Scenes.Need("BlockScreen").Active));
        FramesUntil(static () => Dialogs.CurrentDialogNum == 0);
        Assert.False(Scenes.Need("BlockScreen").Active);
    }

    [Fact]
    public void A_dialog_whose_scene_goes_while_it_closes_is_no_error()
    {
        Ask("a");
        FramesUntil(static () => Dialogs.CurrentDialogNum == 1);
        Common.Inst.Start(CloseAndLeave());
        TestGame.Pass(1);
        Assert.False(Scenes.Need("BlockScreen").Active);

        // Within a frame, at whose end the scene goes.
        static IEnumerator<Wait> CloseAndLeave()
        {
            yield return Wait.Frame;
            Dialogs.DeleteDialog(1);
            Scenes.Load("Empty");
        }
    }

    [Fact]
    public void A_missing_template_opens_nothing_and_blocks_nothing()
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S);
        var opening = Dialogs.CreateDialogAsync("Dialogs/Nothing", DialogManager.DialogType.OK, param);
        FramesUntil(() => opening.HasEnded);
        Assert.Equal((0, false), (Dialogs.CurrentDialogNum, Scenes.Find("BlockScreen")!.Active));
        ExpectError("Dialogs/Nothing");
    }

    [Fact]
    public void An_error_can_be_closed_once_its_button_has_come()
    {
        var errors = ErrorDialogManager.Inst;
        errors.Open(ErrorDialogManager.Type.CLOSE_ONLY, "200", @"one\ntwo", answer => _answers.Add($"{answer}"));
        _game.WaitForText("one\ntwo");
        Assert.Null(TestGame.Find("ButtonClose"));
        _game.WaitFor("ButtonClose").Tap();
        Assert.False(errors.IsOpen);
        FramesUntil(static () => Dialogs.CurrentDialogNum == 0);
        Assert.Equal(["CLOSE"], _answers);
    }

    [Theory]
    [InlineData(ErrorDialogManager.Type.NONE, "ButtonFullScreen", "CLOSE")]
    [InlineData(ErrorDialogManager.Type.RETRY_TITLE, "ButtonRetry", "RETRY")]
    public void An_error_takes_one_answer_from_an_impatient_finger(
        ErrorDialogManager.Type type,
        string button,
        string answer
    )
    {
        ErrorDialogManager.Inst.Open(type, "200", "", given => _answers.Add($"{given}"));
        var point = _game.WaitFor(button).Tap();
        ShownObject.Touch(point);
        FramesUntil(static () => Dialogs.CurrentDialogNum == 0);
        Assert.Equal([answer], _answers);
    }

    [Fact]
    public void A_mistake_in_an_answer_leaves_the_screen_usable()
    {
        ExpectError("IOException");
        ErrorDialogManager.Inst.Open(ErrorDialogManager.Type.NONE, "200", "", static _ => throw new IOException());
        _game.WaitFor("ButtonFullScreen").Tap();
        FramesUntil(static () => Dialogs.CurrentDialogNum == 0);
        Assert.False(ErrorDialogManager.Inst.IsOpen);
        var deletion = Dialogs.DeleteDialog(1, static () => throw new IOException());
        FramesUntil(() => deletion.HasEnded);
        Assert.False(Scenes.Find("BlockScreen")!.Active);
    }

    [Theory]
    [InlineData("SetWindow")]
    [InlineData("OnInit")]
    public void A_dialog_that_throws_while_it_opens_leaves_the_screen_usable(string step)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S);
        if (step == "SetWindow")
            param.Title = null!;
        else
            param.OnInit = static _ => throw new IOException();
        Assert.ThrowsAny<SystemException>(() =>
            Dialogs.Open(Template.Load("Dialogs/DialogRoot")!, DialogManager.DialogType.OK, param)
        );
        Frames(1);
        Assert.Empty(Pointers.HitsAt(Screen.Size / 2));
        Assert.Equal(0, Dialogs.CurrentDialogNum);
    }

    [Theory]
    [InlineData("ButtonYes", DialogManager.InputType.YES)]
    [InlineData("ButtonNo", DialogManager.InputType.NO)]
    [InlineData(null, null)]
    public void A_question_is_over_when_its_dialog_has_gone(string? button, DialogManager.InputType? answer)
    {
        var question = Prompt.Ask("いいですか？");
        Wait wait = question;
        _game.WaitForText("いいですか？");
        if (button is null)
            Scenes.Load("Empty");
        else
            _game.WaitFor(button).Tap();
        FramesUntil(() => wait.IsOver);
        Assert.Equal((answer, 0), (question.Answer, Dialogs.CurrentDialogNum));
    }

    [Fact]
    public void A_dialog_of_a_feature_is_filled_keeps_the_size_of_its_template_and_closes_with_its_answer()
    {
        const string path = "Dialogs/DialogRoot";
        var sample = Template.Load(path)!.Create();
        var size = sample.Need("Window").Place.Size;
        sample.Destroy();
        var prompt = Prompt.Open<BaseDialog>(
            path,
            DialogManager.DialogType.OK,
            static dialog => dialog.Object.Need<Label>("Content").Text = "ようこそ",
            title: "おみせ"
        );
        Wait wait = prompt;
        _game.WaitForText("ようこそ");
        _game.WaitFor("TitlePlate");
        _game.WaitForText("おみせ");
        Assert.Equal(size, TestGame.Find("Window")!.Place.Size);
        _game.WaitFor("ButtonOk").Tap();
        FramesUntil(() => wait.IsOver);
        Assert.Equal((DialogManager.InputType.OK, 0), (prompt.Answer, Dialogs.CurrentDialogNum));
    }

    [Fact]
    public void A_second_game_hears_of_a_failed_sign_in_too()
    {
        AuthErrorDialog.Create(0, static () => { });
        _game.WaitFor("ButtonConfirm");
        _game.Restart();
        AuthErrorDialog.Create(0, static () => { });
        _game.WaitFor("ButtonConfirm");
    }

    void Ask(string text)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S)
        {
            Content = text,
            OnResult = (answer, id, _) =>
            {
                _answers.Add($"{text} {answer}");
                Dialogs.DeleteDialog(id);
            },
        };
        Dialogs.CreateDialogAsync("Dialogs/DialogRoot", DialogManager.DialogType.YES_NO, param);
    }
}
