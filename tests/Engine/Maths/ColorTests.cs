using Xunit;

namespace Engine.Tests;

public sealed class ColorTests
{
    /// <summary>A failed assertion prints what it has compared, and a stack overflow there ends all tests of its process.</summary>
    [Fact]
    public void A_colour_can_be_printed() => Assert.Equal("(1, 0.5, 0, 1)", $"{new Color(1, 0.5f, 0)}");
}
