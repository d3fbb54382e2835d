using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LayoutTests : WidgetTest
{
    [Fact]
    public void One_that_fails_leaves_the_others_to_their_work()
    {
        var canvas = Show(
            """
            Row size=300,100
              + RowLayout align=MiddleLeft
              A size=10,10
              B size=10,10
            Clumsy
              + Clumsy
            """
        );
        canvas.Find("A")!.Place.Size = new Vector2(50, 10);
        canvas.Find("Clumsy")!.Place.Size = new Vector2(5, 5);
        Assert.Equal(-150 + 50 + 5, canvas.Find("B")!.Place.LocalPosition.X);
    }

    [Fact]
    public void A_column_stacks_what_is_shown_and_takes_its_height_at_once()
    {
        var canvas = Show(
            """
            List size=200,10 pivot=0.5,1
              + ColumnLayout spacing=5 padding=10,20,10,30 fitHeight stretch
              A size=50,40
              B size=50,60
              C size=50,80
            """
        );
        var list = canvas.Find("List")!;
        Assert.Equal(new Vector2(200, 30 + 40 + 5 + 60 + 5 + 80 + 20), list.Place.Size);
        Assert.Equal((new Vector2(180, 60), -30 - 40 - 5 - 30), (SizeOf("B"), YOf("B")));
        canvas.Find("A")!.Hide();
        Assert.Equal((30 + 60 + 5 + 80 + 20, -30 - 30), (list.Place.Size.Y, YOf("B")));
        canvas.Find("C")!.Destroy();
        Assert.Equal(30 + 60 + 20, list.Place.Size.Y);

        Vector2 SizeOf(string name) => canvas.Find(name)!.Place.Size;
        float YOf(string name) => canvas.Find(name)!.Place.LocalPosition.Y;
    }

    [Fact]
    public void A_row_shares_the_room_that_is_left_or_stands_where_it_is_told()
    {
        var canvas = Show(
            """
            Row size=300,100
              + RowLayout spacing=10 align=MiddleRight
              A size=50,40
              B size=60,20
                + LayoutItem
            """
        );
        var (a, b) = (canvas.Find("A")!.Place, canvas.Find("B")!.Place);
        Assert.Equal((150 - 60 - 10 - 25, 0), (a.LocalPosition.X, a.LocalPosition.Y));
        canvas.Find("B")!.Get<LayoutItem>()!.Share = 1;
        Assert.Equal((240, -150 + 25), (b.Size.X, a.LocalPosition.X));
    }

    [Theory]
    [InlineData("", 3, 2)]
    [InlineData("columns=2", 2, 3)]
    [InlineData("rows=1", 5, 1)]
    public void A_grid_fills_its_cells_row_by_row(string settings, int columns, int rows)
    {
        var canvas = Show(
            $"""
            Grid size=330,100
              + GridLayout cell=100,50 spacing=10,20 fitWidth fitHeight {settings}
              A
              B
              C
              D
              E
            """
        );
        Assert.Equal(new Vector2(columns * 110 - 10, rows * 70 - 20), canvas.Find("Grid")!.Place.Size);
        var way = canvas.Find("E")!.Place.LocalPosition - canvas.Find("A")!.Place.LocalPosition;
        Assert.Equal(new Vector3(4 % columns * 110, -(4 / columns) * 70, 0), way);
    }

    [Fact]
    public void A_longer_text_pushes_down_what_stands_below_it()
    {
        var canvas = Show(
            """
            List size=200,10
              + ColumnLayout fitHeight stretch
              Words size=10,10
                + Label text=あ fontSize=20
                + FitContent height
              Below size=10,30
            """
        );
        Assert.Equal(26 + 30, canvas.Find("List")!.Place.Size.Y);
        canvas.Find("Words")!.Get<Label>()!.Text = "ああああああああああああああああああああ";
        Assert.Equal(52 + 30, canvas.Find("List")!.Place.Size.Y);
        canvas.Find("List")!.Place.Size = new Vector2(100, 0);
        Assert.Equal(104 + 30, canvas.Find("List")!.Place.Size.Y);
    }

    [Fact]
    public void Nothing_is_allocated_while_nothing_changes()
    {
        var canvas = Show(
            """
            View size=400,400
              + Image
              + CanvasGroup alpha=0.5
              + ScrollView content=@List
              List size=200,10
                + ColumnLayout fitHeight stretch
                Words size=10,10
                  + Label text=あいう outline=2
                  + FitContent height
                Button size=10,30
                  + Image
                  + Button transition=Tint
                Toggle size=10,30
                  + Image
                  + Toggle isOn
                Slider size=10,30
                  + Image
                  + Slider
                Field size=10,30
                  + Image
                  + TextField
            """
        );
        var words = canvas.Find("Words")!.Get<Label>()!;
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (var i = 0; i < 100; i++)
            {
                Frame();
                _ = words.Mesh;
            }
        }
    }
}

public sealed class Clumsy : Arranger
{
    protected override void Arrange() => throw new InvalidOperationException("meant to fail");
}
