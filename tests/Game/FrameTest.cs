namespace Game.Tests;

/// <summary>A test of a part of the game that needs the frame loop, but no window and no content.</summary>
public abstract class FrameTest : IAssetSource
{
    protected FrameTest() => Runtime.Start(this, typeof(Common).Assembly);

    public IReadOnlyCollection<string> Files => [];

    public byte[]? Read(string file) => null;
}
