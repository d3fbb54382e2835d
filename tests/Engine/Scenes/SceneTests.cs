using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class SceneTests : FrameTest
{
    readonly List<string> _log = [];

    [Fact]
    public void Hooks_come_in_order_and_only_while_the_object_is_shown()
    {
        Write("Teller.tmpl", "Root\n  + Teller\n  Child\n    + Teller\n");
        Teller.Log = _log;
        var root = Template.Load("Teller")!.Create();
        Assert.Equal(["create Child", "create Teller(Clone)", "enable Teller(Clone)", "enable Child"], _log);
        _log.Clear();
        Frame();
        root.Hide();
        Frame();
        root.Destroy();
        Frame();
        Assert.Equal(
            [
                "start Teller(Clone)",
                "start Child",
                "update Teller(Clone)",
                "update Child",
                "disable Teller(Clone)",
                "disable Child",
                "destroy Teller(Clone)",
                "destroy Child",
            ],
            _log
        );
    }

    [Fact]
    public void The_first_frame_hook_comes_before_all_others()
    {
        new SceneObject("new").Add<Early>().Log = _log;
        Frame(Time.Step);
        Assert.Equal(["start", "step", "update"], _log);
    }

    [Fact]
    public void What_stays_where_it_is_has_not_moved()
    {
        var place = new SceneObject("thing", new SceneObject("parent")).Place;
        place.LocalPosition = new Vector3(1, 2, 3);
        Assert.Equal(new Vector3(1, 2, 3), place.Position);
        var version = place.Version;
        place.LocalPosition = new Vector3(1, 2, 3);
        Assert.Equal(version, place.Version);
        place.LocalPosition = new Vector3(1, 2, 4);
        Assert.NotEqual(version, place.Version);
    }

    [Fact]
    public void Who_hides_himself_when_he_is_shown_takes_his_children_along()
    {
        var root = new SceneObject("root") { Active = false };
        root.Add<Shy>();
        var child = new SceneObject("child", root);
        Teller.Log = _log;
        child.Add<Teller>();
        root.Show();
        Frame();
        Assert.False(child.IsShown);
        Assert.Equal(["create child"], _log);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_moves_in_the_tree_when_he_is_hidden_or_shown_leaves_nobody_out(bool leaves)
    {
        var (root, elsewhere) = (new SceneObject("root"), new SceneObject("elsewhere"));
        var children = new[] { "one", "two", "three" }.Select(name => new SceneObject(name, root)).ToArray();
        children[0].Add<Restless>().Goal = leaves ? elsewhere : null;
        children[0].SiblingIndex = 0;
        root.Hide();
        Assert.Equal([leaves, false, false], children.Select(child => child.IsShown));
        children[0].SiblingIndex = 0;
        root.Show();
        Assert.All(children, child => Assert.True(child.IsShown));
    }

    [Fact]
    public void Who_comes_to_the_front_when_he_is_made_leaves_nobody_out()
    {
        Write("Crowd.tmpl", "Root\n  One\n    + Restless\n  Two\n    + Teller\n");
        Teller.Log = _log;
        Template.Load("Crowd")!.Create();
        Assert.Equal(["create Two", "enable Two"], _log);
    }

    [Fact]
    public void What_a_scene_makes_while_it_ends_ends_with_it()
    {
        Write("Scenes/First.tmpl", "One\n  + LastWill\nTwo\n");
        Write("Scenes/Second.tmpl", "Three\n");
        Scenes.Load("First");
        Frame();
        Scenes.Load("Second");
        Teller.Log = _log;
        Frames(2);
        Assert.DoesNotContain("update heir", _log);
    }

    [Fact]
    public void A_destroyed_object_does_not_come_back_into_the_tree()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        child.Destroy();
        Frame();
        child.SiblingIndex = 0;
        Assert.Empty(root.Children);
    }

    [Fact]
    public void A_destroyed_object_is_gone_to_every_search_and_leaves_its_parent_at_the_frames_end()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        child.Destroy();
        Assert.Null(root.Child("child"));
        Assert.Null(Scenes.Find("child"));
        Assert.False(child.Exists());
        Assert.Single(root.Children);
        Frame();
        Assert.Empty(root.Children);
    }

    [Fact]
    public void What_is_needed_and_missing_is_named()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        Assert.Same(child, Scenes.Need("root").Need("child"));
        Assert.Contains(
            "\"title\" below root",
            Assert.Throws<InvalidOperationException>(() => root.Need("title")).Message
        );
        Assert.Contains(
            "root/child has no Label",
            Assert.Throws<InvalidOperationException>(() => root.Need<Label>("child")).Message
        );
    }

    [Fact]
    public void A_scene_change_ends_everything_but_the_survivors()
    {
        Write("Scenes/First.tmpl", "One\nTwo hidden\n");
        Write("Scenes/Second.tmpl", "Three\n");
        Scenes.Load("First");
        Frame();
        Scenes.Find("Two")!.Survive();
        var change = Scenes.Load("Second");
        Assert.False(change.IsOver);
        Frame();
        Assert.True(change.IsOver);
        Assert.Null(Scenes.Find("One"));
        Assert.NotNull(Scenes.Find("Two"));
        Assert.Equal("Second", Scenes.Active.Name);
    }

    [Fact]
    public void World_placement_survives_a_new_parent_when_asked()
    {
        var turned = new SceneObject("turned");
        turned.Place.LocalPosition = new Vector3(5, 0, 0);
        turned.Place.LocalAngles = new Vector3(0, 90, 0);
        turned.Place.LocalScale = new Vector3(2);
        var thing = new SceneObject("thing");
        thing.Place.LocalPosition = new Vector3(1, 2, 3);
        thing.SetParent(turned, keepWorld: true);
        AssertNear(new Vector3(1, 2, 3), thing.Place.Position);
        AssertNear(new Vector3(0.5f), thing.Place.LocalScale);
        thing.SetParent(null);
        AssertNear(thing.Place.LocalPosition, thing.Place.Position);
    }

    [Fact]
    public void A_turn_about_y_is_clockwise_from_above()
    {
        var thing = new SceneObject("thing");
        thing.Place.LocalAngles = new Vector3(0, 90, 0);
        AssertNear(Vector3.UnitX, thing.Place.ToWorldPoint(Vector3.UnitZ));
        AssertNear(new Vector3(0, 90, 0), thing.Place.LocalAngles);
    }

    [Fact]
    public void Rectangles_follow_their_parents()
    {
        Write(
            "Panel.tmpl",
            "Panel size=200,100\n  Inner stretch=10,20,30,40\n  Corner anchor=1,1 pivot=1,1 size=20,20 at=-5,-5\n"
        );
        var panel = Template.Load("Panel")!.Create();
        var inner = panel.Child("Inner")!.Place;
        Assert.Equal(new Rect(-80, -20, 160, 40), inner.Rect);
        AssertNear(new Vector3(-10, -10, 0), inner.LocalPosition);
        AssertNear(new Vector3(95, 45, 0), panel.Child("Corner")!.Place.LocalPosition);
        panel.Place.Size = new Vector2(400, 100);
        Assert.Equal(360, inner.Size.X);
        AssertNear(new Vector3(195, 45, 0), panel.Child("Corner")!.Place.Position);
    }

    [Fact]
    public void A_template_names_only_what_differs_from_the_one_it_builds_on()
    {
        Write("Base.tmpl", "Base size=10,10\n  Title at=1,2\n    + Labelled text=old\n  Other\n");
        Write(
            "Derived.tmpl",
            "Derived < Base\n  + Binder target=@Title other=@Other spot=@Title all=@Title,@Other\n  Title\n    + Labelled text=\"new\\nline\"\n"
        );
        var made = Template.Load("Derived")!.Create();
        var title = made.Child("Title")!;
        Assert.Equal("new\nline", title.Get<Labelled>()!.Text);
        Assert.Equal(new Vector2(1, 2), title.Place.AnchoredPosition);
        Assert.Same(title.Get<Labelled>(), made.Get<Binder>()!.Target);
        Assert.Equal(2, made.Children.Count);

        var copy = made.Copy();
        Assert.Same(copy.Child("Title")!.Get<Labelled>(), copy.Get<Binder>()!.Target);
        Assert.Same(copy.Child("Other"), copy.Get<Binder>()!.Other);
        Assert.Same(copy.Child("Title")!.Place, copy.Get<Binder>()!.Spot);
        Assert.Equal(copy.Children, copy.Get<Binder>()!.All);
    }

    [Fact]
    public void Siblings_may_share_a_name()
    {
        Write("Sky.tmpl", "Sky\n  Star at=1,0\n  Star at=2,0\n");
        Write("Night.tmpl", "Night < Sky\n  Star\n  Star at=5,0\n  Star at=3,0\n");
        var stars = Template.Load("Night")!.Create().Children;
        Assert.Equal([1, 5, 3], stars.Select(star => star.Place.AnchoredPosition.X));
    }

    [Theory]
    [InlineData("Root\n  + Labelled txt=a\n", 2, "no \"txt\"")]
    [InlineData("Root\n\n  + Nothing\n", 3, "no component")]
    [InlineData("Root\n  + Binder other=@Gone\n", 2, "no object")]
    [InlineData("Root sise=1,2\n", 1, "no \"sise\"")]
    [InlineData("Root size=1\n", 1, "2 numbers")]
    [InlineData("Root at=1\n", 1, "2 or 3 numbers")]
    [InlineData("Root\n  + Image color=red\n", 2, "a colour")]
    [InlineData("Root\n  + Image fill=Up\n", 2, "Horizontal")]
    [InlineData("Root\n  + Labelled text=a b\n", 2, "quotes")]
    [InlineData("Root\n      Child\n", 2, "too far")]
    [InlineData("Root\n\tChild\n", 2, "not a tab")]
    [InlineData("Root\n  Child < Wrong\n", 2, "on itself")]
    public void A_mistake_is_reported_with_its_line(string text, int line, string words)
    {
        var faults = new List<TemplateFault>();
        Template.FaultFound += faults.Add;
        try
        {
            Write("Wrong.tmpl", text);
            Template.Load("Wrong")?.Create();
        }
        finally
        {
            Template.FaultFound -= faults.Add;
        }
        var fault = Assert.Single(faults);
        Assert.Equal(line, fault.Line);
        Assert.Contains(words, fault.Message);
    }

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");
}

public sealed class Teller : Component
{
    public static List<string> Log = [];

    protected override void OnCreate() => Tell("create");

    protected override void OnEnable() => Tell("enable");

    protected override void OnStart() => Tell("start");

    protected override void OnUpdate() => Tell("update");

    protected override void OnDisable() => Tell("disable");

    protected override void OnDestroy() => Tell("destroy");

    void Tell(string what) => Log.Add($"{what} {Object.Name}");
}

public sealed class Early : Component
{
    public List<string> Log = [];

    protected override void OnStart() => Log.Add("start");

    protected override void OnStep() => Log.Add("step");

    protected override void OnUpdate() => Log.Add("update");
}

public sealed class Shy : Component
{
    protected override void OnEnable() => Object.Hide();
}

public sealed class Restless : Component
{
    public SceneObject? Goal;

    protected override void OnEnable() => Object.SiblingIndex = int.MaxValue;

    protected override void OnDisable()
    {
        if (Goal is null)
            Object.SiblingIndex = int.MaxValue;
        else
            Object.SetParent(Goal);
    }
}

public sealed class LastWill : Component
{
    protected override void OnDestroy() => new SceneObject("heir").Add<Teller>();
}

public sealed class Labelled : Component
{
    public string Text = "";
}

public sealed class Binder : Component
{
    public Labelled? Target { get; set; }

    public SceneObject? Other;

    public Place? Spot;

    public SceneObject[] All = [];
}
