/*
 * Reads the unchanged tables, where a mistake would throw, and expects a positive version.
 */
using Server.Master;
using Xunit;

namespace Server.Tests;

public class MasterTests
{
    [Fact]
    public void The_tables_are_right() => Assert.True(MasterData.Read(TestMaster.Folder).Version > 0);
}
