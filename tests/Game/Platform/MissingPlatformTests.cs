using Xunit;

namespace Game.Tests;

public sealed class MissingPlatformTests : FrameTest
{
    [Fact]
    public void A_game_without_a_platform_fails_to_start_and_says_so()
    {
        ExpectError("there is no SDK");
        bool? success = null;
        PlexonInitializer.CreateInitializer().Initialize((started, _) => success = started);
        Assert.False(success);
        Assert.False(PlexonInitializer.Initialized);
    }
}
