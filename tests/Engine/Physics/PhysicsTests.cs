using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class PhysicsTests : FrameTest
{
    static readonly Ray Ahead = new(new Vector3(0, 0, -10), Vector3.UnitZ);

    readonly List<string> _contacts = [];

    [Fact]
    public void A_ray_meets_the_nearest_collider_that_is_shown_on_its_layers()
    {
        var ball = Ball("Ball", 0, 0, 5);
        var box = new SceneObject("Box");
        box.Place.LocalPosition = new Vector3(0.9f, 0, 0);
        box.Place.LocalScale = new Vector3(2, 1, 1);
        box.Add<BoxCollider>();
        Assert.Equal(("Box", 9.5f), (Physics.Cast(Ahead)!.Value.Object.Name, Physics.Cast(Ahead)!.Value.Distance));
        Assert.Equal(["Box", "Ball"], Physics.CastAll(Ahead).Select(hit => hit.Object.Name));
        Assert.Null(Physics.Cast(Ahead, length: 9));
        box.Place.LocalAngles = new Vector3(0, 90, 0);
        Assert.Equal(new Vector3(0, 0, 4.5f), Physics.Cast(Ahead)!.Value.Point);
        ball.Object.Layer = Layer.Room;
        Assert.Null(Physics.Cast(Ahead, Layer.UI));
        ball.Object.Hide();
        Assert.Null(Physics.Cast(Ahead));
    }

    [Theory]
    [InlineData("moves away")]
    [InlineData("is hidden")]
    [InlineData("is destroyed")]
    public void A_contact_begins_stays_and_ends(string end)
    {
        var (one, other) = (Ball("One", 0, 0, 0), Ball("Other", 2, 0, 0));
        Ball("Deaf", 0, 0, 0);
        one.ContactBegan += with => _contacts.Add($"began {with.Object.Name}");
        one.ContactStayed += with => _contacts.Add($"stayed {with.Object.Name}");
        one.ContactEnded += with => _contacts.Add($"ended {with.Object.Name}");
        other.ContactEnded += _ => { };
        Frame(Time.Step);
        Assert.Empty(_contacts);
        other.Place.LocalPosition = new Vector3(0.9f, 0, 0);
        Frame(Time.Step);
        Frame(Time.Step);
        if (end == "moves away")
            other.Place.LocalPosition = new Vector3(0, 1.1f, 0);
        else if (end == "is hidden")
            other.Object.Hide();
        else
            other.Object.Destroy();
        Frame(Time.Step);
        Frame(Time.Step);
        Assert.Equal(["began Other", "stayed Other", "ended Other"], _contacts);
    }

    [Theory]
    [InlineData(0, 1.1f, true)]
    [InlineData(0, 1.3f, false)]
    [InlineData(45, 1.3f, true)]
    public void Turned_boxes_touch_with_their_corners(float turn, float apart, bool touches)
    {
        var boxes = new[] { "One", "Other" }.Select(name => new SceneObject(name).Add<BoxCollider>()).ToArray();
        boxes[0].ContactBegan += with => _contacts.Add(with.Object.Name);
        boxes[1].ContactBegan += _ => { };
        boxes[0].Size = new Vector3(1.2f, 1.2f, 1.2f);
        boxes[1].Place.LocalPosition = new Vector3(apart, 0.1f, 0);
        boxes[1].Place.LocalAngles = new Vector3(0, 0, turn);
        Frame(Time.Step);
        Assert.Equal(touches, _contacts.Count == 1);
    }

    [Fact]
    public void Colliders_very_far_apart_do_not_touch()
    {
        var (one, other) = (Ball("One", 0, 0, 0), Ball("Other", 0, -10_000, 0));
        one.ContactBegan += with => _contacts.Add(with.Object.Name);
        other.ContactBegan += _ => { };
        Frame(Time.Step);
        Assert.Empty(_contacts);
    }

    [Fact]
    public void Who_is_destroyed_by_a_contact_has_no_others()
    {
        var (one, other) = (Ball("One", 0, 0, 0), Ball("Other", 0.5f, 0, 0));
        var third = Ball("Third", -0.5f, 0, 0);
        one.ContactBegan += with =>
        {
            _contacts.Add($"began {with.Object.Name}");
            third.Object.Destroy();
        };
        one.ContactEnded += with => _contacts.Add($"ended {with.Object.Name}");
        other.ContactBegan += _ => { };
        third.ContactBegan += _ => { };
        Frame(Time.Step);
        Frame(Time.Step);
        Assert.Equal(["began Other"], _contacts);
    }

    [Fact]
    public void A_place_that_is_no_number_touches_nothing()
    {
        var (one, other) = (Ball("One", 0, 0, 0), Ball("Other", float.NaN, 0, 0));
        one.ContactBegan += with => _contacts.Add(with.Object.Name);
        other.ContactBegan += _ => { };
        Frame(Time.Step);
        Assert.Empty(_contacts);
    }

    static SphereCollider Ball(string name, float x, float y, float z)
    {
        var ball = new SceneObject(name).Add<SphereCollider>();
        ball.Place.LocalPosition = new Vector3(x, y, z);
        return ball;
    }
}
