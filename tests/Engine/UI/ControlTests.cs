using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class ControlTests : WidgetTest
{
    [Fact]
    public void In_a_group_the_old_toggle_goes_off_before_the_new_one_goes_on()
    {
        var canvas = Show(
            """
            Group
              + ToggleGroup
            A at=-100,0 size=90,90
              + Image
              + Toggle isOn group=@Group mark=@A/Mark
              Mark
                + Image
            B at=100,0 size=90,90
              + Image
              + Toggle group=@Group mark=@B/Mark
              Mark
                + Image
            """
        );
        var log = new List<string>();
        foreach (var name in new[] { "A", "B" })
            canvas.Find(name)!.Get<Toggle>()!.Changed.Add(isOn => log.Add($"{name} {isOn}"));
        Tap(460, 640);
        Tap(460, 640);
        Assert.Equal(["A False", "B True"], log);
        Assert.False(canvas.Find("A")!.Child("Mark")!.Get<Image>()!.Enabled);
        Assert.True(canvas.Find("B")!.Child("Mark")!.Get<Image>()!.Enabled);
        Tap(460, 640);
        Assert.Equal("B", canvas.Find("Group")!.Get<ToggleGroup>()!.Current?.Object.Name);
    }

    [Fact]
    public void A_button_calls_the_named_method_of_the_nearest_component_above()
    {
        var canvas = Show(
            """
            Dialog
              + Dialog
              Button size=100,100
                + Image
                + Button click=OnButtonOK
            """
        );
        Tap(360, 640);
        canvas.Find("Button")!.Get<Button>()!.Interactable = false;
        Tap(360, 640);
        Assert.Equal(1, canvas.Find("Dialog")!.Get<Dialog>()!.Calls);
    }

    [Fact]
    public void A_pressed_button_shrinks_and_comes_back_to_its_own_size()
    {
        var place = Show("Button size=100,100 scale=2\n  + Image\n  + Button transition=Scale pressedScale=0.5")
            .Find("Button")!
            .Place;
        Press(360, 640);
        Frames(10);
        Assert.Equal(1, place.LocalScale.X, 0.001f);
        Release(360, 640);
        Frames(10);
        Assert.Equal(2, place.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_pressed_button_that_is_given_another_size_keeps_it()
    {
        var place = Show("Button size=100,100\n  + Image\n  + Button transition=Scale pressedScale=0.5")
            .Find("Button")!
            .Place;
        Press(360, 640);
        Frames(10);
        place.LocalScale = new Vector3(3);
        Release(360, 640);
        Frames(10);
        Assert.Equal(3, place.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_group_that_is_hidden_troubles_none_of_its_controls()
    {
        var complaints = new List<string>();
        var group = Show("Group size=100,100\n  + Image\n  + CanvasGroup\n  + Button transition=Scale").Find("Group")!;
        Log.Written += Note;
        group.Hide();
        Log.Written -= Note;
        Assert.Empty(complaints);

        void Note(LogKind kind, string text, string stack) => complaints.Add(text);
    }

    [Fact]
    public void A_slider_takes_its_value_from_the_finger_up_to_its_limit()
    {
        var canvas = Show(
            """
            Track size=200,40
              + Image
              + Slider value=20 max=50 bar=@Bar knob=@Knob
              Bar stretch
              Knob size=40,40
            """
        );
        var slider = canvas.Find("Track")!.Get<Slider>()!;
        Assert.Equal((20, 80), (slider.Value, canvas.Find("Bar")!.Place.Size.X));
        var values = new List<float>();
        slider.Changed.Add(value => values.Add(MathF.Round(value, 3)));
        Press(360, 640);
        Move(400, 640);
        Move(900, 640);
        Release(900, 640);
        Assert.Equal([25, 35, 50], values);
        Assert.Equal(100, canvas.Find("Knob")!.Place.LocalPosition.X);
    }

    [Fact]
    public void A_scroll_view_runs_on_after_a_flick_and_springs_back_from_its_edge()
    {
        var (view, content) = ScrollView();
        Assert.Equal(1, view.NormalizedPosition.Y);
        Flick(40);
        Assert.True(view.Velocity.Y > 500);
        var left = content.AnchoredPosition.Y;
        Frames(10);
        Assert.True(content.AnchoredPosition.Y > left + 50);
        Press(360, 640);
        Release(360, 640);
        Assert.Equal(Vector2.Zero, view.Velocity);
        view.NormalizedPosition = Vector2.One;
        Flick(-40);
        Assert.True(content.AnchoredPosition.Y < 0);
        Frames(120);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Scroll_position_bar_and_wheel_belong_together()
    {
        var (view, content) = ScrollView();
        var bar = view.VerticalBar!;
        var told = new List<float>();
        view.Scrolled.Add(position => told.Add(position.Y));
        view.NormalizedPosition = new Vector2(0, 0.25f);
        Frame();
        Assert.Equal((450, 0.25f, 0.4f), (content.AnchoredPosition.Y, bar.Value, bar.Share));
        bar.Value = 0;
        Assert.Equal(600, content.AnchoredPosition.Y, 0.01f);
        Input.Move(new Vector2(360, 640));
        Input.Scroll(1);
        Frames(60);
        Assert.InRange(content.AnchoredPosition.Y, 450, 550);
        Input.Scroll(-5);
        Frames(60);
        Assert.Equal(600, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(0.25f, told[0]);
        var count = told.Count;
        Frames(10);
        Assert.Equal(count, told.Count);
        Assert.Equal((true, true), (bar.Get<Image>()!.Enabled, bar.Handle!.Object.Active));
        content.Size = new Vector2(400, 300);
        Frame();
        Assert.Equal((false, false), (bar.Get<Image>()!.Enabled, bar.Handle!.Object.Active));
    }

    [Fact]
    public void What_is_typed_lands_at_the_caret_until_the_edit_ends()
    {
        var canvas = Show(
            """
            Field size=400,60
              + Image
              + TextField label=@Words placeholder=@Hint maxLength=5
              Words size=400,60
                + Label fontSize=20 alignment=MiddleLeft
              Hint size=400,60
                + Label text=なまえ
            """
        );
        var field = canvas.Find("Field")!.Get<TextField>()!;
        var finished = new List<string>();
        field.Finished.Add(finished.Add);
        Type("x");
        Tap(360, 640);
        Type("むに<b>");
        Type("ょら");
        Assert.Equal("むに<b>", field.Text);
        Press(Key.Backspace, Key.Backspace, Key.Backspace, Key.Left, Key.Backspace);
        Type("𠮷");
        Assert.Equal("𠮷に", field.Text);
        Tap(360 - 200 + 38, 640);
        Press(Key.Backspace, Key.Backspace);
        Assert.Equal("", field.Text);
        Type("はい");
        Press(Key.Enter);
        Type("x");
        Assert.Equal(["はい"], finished);
        Tap(360, 640);
        Type("!");
        Press(Key.Enter, Key.Backspace);
        Assert.Equal("はい!", field.Text);
        Tap(360, 640);
        Type("?");
        Press(Key.Escape);
        Assert.Equal("はい!", field.Text);
        Assert.False(canvas.Find("Hint")!.Get<Label>()!.Enabled);
    }

    [Fact]
    public void What_looks_like_one_letter_is_edited_as_one()
    {
        var canvas = Show("Field size=400,60\n  + Image\n  + TextField label=@Words\n  Words\n    + Label");
        var field = canvas.Find("Field")!.Get<TextField>()!;
        field.BeginEdit();
        Type("あ❤️い");
        Press(Key.Left);
        var caret = canvas.Find("Caret")!.Place.Position.X;
        Press(Key.Right);
        Assert.True(canvas.Find("Caret")!.Place.Position.X > caret + 0.01f);
        Press(Key.Right, Key.Left, Key.Backspace);
        Assert.Equal("あい", field.Text);
    }

    [Theory]
    [InlineData(TextKind.Integer, "a-1-2.3\n4", "-1234")]
    [InlineData(TextKind.Decimal, "1.2.3", "1.23")]
    public void A_number_field_takes_only_numbers(TextKind kind, string typed, string text)
    {
        var field = Show("Field size=400,60\n  + Image\n  + TextField").Find("Field")!.Get<TextField>()!;
        field.Kind = kind;
        field.BeginEdit();
        Type(typed);
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void A_drop_down_lists_its_options_until_one_is_chosen()
    {
        var canvas = Show(
            """
            Choice size=200,60
              + Image
              + DropDown options=ねこ,うさぎ,くま label=@Shown list=@List
              Shown
                + Label
              List at=0,-200 size=200,0
                + ColumnLayout fitHeight stretch
                Row size=10,50
                  + Image
                  + Button
                  Name
                    + Label
            """
        );
        var choice = canvas.Find("Choice")!.Get<DropDown>()!;
        Assert.False(choice.IsOpen);
        Tap(360, 640);
        Tap(360, 640 - 200);
        Assert.Equal((1, "うさぎ", false), (choice.Selected, canvas.Find("Shown")!.Get<Label>()!.Text, choice.IsOpen));
        Tap(360, 640);
        Tap(100, 100);
        Assert.False(choice.IsOpen);
    }

    (ScrollView View, Place Content) ScrollView()
    {
        var canvas = Show(
            """
            View size=400,400
              + Image
              + ScrollView content=@Content verticalBar=@Bar
              Content anchor=0.5,1 pivot=0.5,1 size=400,1000
              Bar size=20,400
                + Image touchable=false
                + Scrollbar handle=@Handle
                Handle
            """
        );
        return (canvas.Find("View")!.Get<ScrollView>()!, canvas.Find("Content")!.Place);
    }

    static void Flick(float step)
    {
        Press(360, 640);
        for (var i = 1; i <= 5; i++)
            Move(360, 640 + i * step);
        Release(360, 640 + 5 * step);
    }

    static void Type(string text)
    {
        Input.Type(text);
        Frame();
    }

    static void Press(params Key[] keys)
    {
        foreach (var key in keys)
            Input.Press(key);
        Frame();
    }

    public sealed class Dialog : Component
    {
        public int Calls { get; private set; }

        void OnButtonOK() => Calls++;
    }
}
