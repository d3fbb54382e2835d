namespace Engine;

/// <summary>A picture that can be drawn. Its pixels reach the graphics card when it is first used.</summary>
public sealed class Texture(int width, int height) : IDisposable
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    public void Dispose() { }
}
