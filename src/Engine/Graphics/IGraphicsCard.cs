namespace Engine;

/// <summary>What a graphics card does for the engine. Everything above it also runs without one.</summary>
public interface IGraphicsCard
{
    /// <summary>Allocates a texture and returns its id. Its pixels follow.</summary>
    uint AddTexture(int width, int height);

    void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void RemoveTexture(uint texture);

    /// <summary>Draws what was painted to the screen, or into a texture.</summary>
    void Show(Drawing drawing, Texture? target);
}
