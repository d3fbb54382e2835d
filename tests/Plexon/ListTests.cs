using Xunit;

namespace Plexon.Tests;

/// <summary>Native vectors and maps, used as any collection.</summary>
public class ListTests
{
    public static TheoryData<Action<IntList>, string, string?> Refusals =>
        new()
        {
            { list => _ = list[3], "Index was out of range.", "index" },
            { list => list.RemoveAt(-1), "Index was out of range.", "index" },
            { list => list.AddRange(null!), "No IntList was given.", "values" },
            { list => list.Capacity = 2, "Specified argument was out of the range of valid values.", "Capacity" },
            { list => list.CopyTo(null!), "Value cannot be null.", "array" },
            { list => list.CopyTo(-1, new int[3], 0, 2), "Value is less than zero", "index" },
            { list => list.CopyTo(0, new int[3], -1, 2), "Value is less than zero", "arrayIndex" },
            { list => list.CopyTo(2, new int[3], 0, 2), "Number of elements to copy is too large.", null },
            { _ => new IntList((IEnumerable<int>)null!), "Value cannot be null.", "c" },
        };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_wrong_argument_is_named_and_changes_nothing(Action<IntList> use, string message, string? parameter)
    {
        using var list = new IntList([1, 2, 3]);
        var refusal = Assert.ThrowsAny<ArgumentException>(() => use(list));
        Assert.Equal(parameter, refusal.ParamName);
        Assert.StartsWith(message, refusal.Message);
        Assert.Equal([1, 2, 3], list);
    }

    [Fact]
    public void Elements_move_as_in_any_list()
    {
        using var list = new IntList([1, 2, 3]);
        list.InsertRange(1, new IntList([8, 9]));
        Assert.Equal([1, 8, 9, 2, 3], list);
        list.SetRange(3, new IntList([5, 5]));
        list.Reverse(0, 3);
        Assert.Equal([9, 8, 1, 5, 5], list);
        Assert.Equal((3, 4, -1), (list.IndexOf(5), list.LastIndexOf(5), list.IndexOf(7)));
        Assert.True(list.Remove(5));
        list.RemoveRange(0, 2);
        Assert.Equal([1, 5], list);
        Assert.Equal([1], list.GetRange(0, 1)!);
        Assert.Equal([7, 7], IntList.Repeat(7, 2)!);
    }

    [Fact]
    public void An_enumeration_ends_when_the_list_changes()
    {
        using var list = new StringList(["あ", "い"]);
        using var walk = list.GetEnumerator();
        Assert.Equal("Enumeration not started.", Assert.Throws<InvalidOperationException>(() => walk.Current).Message);
        Assert.True(walk.MoveNext());
        list.Add("う");
        Assert.False(walk.MoveNext());
        Assert.Equal("Collection modified.", Assert.Throws<InvalidOperationException>(() => walk.Current).Message);
        Assert.Equal("Collection modified.", Assert.Throws<InvalidOperationException>(walk.Reset).Message);
    }

    [Fact]
    public void An_element_is_a_look_into_the_list_and_a_copied_one_is_not()
    {
        var list = new NotificationInfoList([new NotificationInfo()]);
        var copies = new NotificationInfo[1];
        list.CopyTo(copies);
        list[0].setTitle("新しい");
        Assert.Equal("新しい", list[0].getTitle());
        Assert.Null(copies[0].getTitle());

        var element = list[0];
        list.Dispose();
        Assert.Null(element.getTitle());
        copies[0].setTitle("まだある");
        Assert.Equal("まだある", copies[0].getTitle());
    }

    [Fact]
    public void A_map_holds_texts_by_name()
    {
        using var map = new StringStringMap { ["a"] = "1", ["b"] = null };
        Assert.Equal([new("a", "1"), new("b", null)], map);
        Assert.False(map.TryGetValue("c", out _));
        Assert.Throws<ArgumentException>(() => map.Add("a", "2"));
        Assert.False(map.Remove(new KeyValuePair<string, string?>("a", "2")));
        Assert.True(map.Remove("a"));
        Assert.Equal(["b"], map.Keys);
        map.Clear();
        Assert.True(map.empty);
    }
}
