using Xunit;

namespace Engine.Tests;

public sealed class StaticStateTests
{
    [Fact]
    public void Fields_collections_and_the_objects_behind_them_come_back()
    {
        var untouched = new StaticState([typeof(Leaky)]);
        for (var i = 0; i < 2; i++)
        {
            Leaky.Count++;
            Leaky.Prices["cake"] = 9;
            Leaky.Prices.Add("candy", 1);
            Leaky.Shared.Names.Add("hana");
            Leaky.Shared = new Leaky();
            Leaky.Changed += static () => Assert.Fail("A listener is left.");
            untouched.Restore();
            Assert.Equal(3, Leaky.Count);
            Assert.Equal(new Dictionary<string, int> { ["cake"] = 5 }, Leaky.Prices);
            Assert.Empty(Leaky.Shared.Names);
            Leaky.Tell();
        }
    }

    [Fact]
    public void A_static_that_cannot_be_reset_is_refused() =>
        Assert.Throws<NotSupportedException>(static () => new StaticState([typeof(Singleton<>)]));

    sealed class Leaky
    {
        public static readonly Dictionary<string, int> Prices = new() { ["cake"] = 5 };

        public static event Action? Changed;

        public static int Count { get; set; } = 3;

        public static Leaky Shared { get; set; } = new();

        public List<string> Names { get; } = [];

        public static void Tell() => Changed?.Invoke();
    }

    static class Singleton<T>
    {
        public static T? Instance { get; set; }
    }
}
