using Raylib_cs;

namespace Engine;

/// <summary>Lets the card draw into a texture.</summary>
sealed unsafe class PictureBuffer
{
    readonly uint _buffer = Rlgl.LoadFramebuffer();
    readonly uint _depth;

    public PictureBuffer(uint texture, int width, int height)
    {
        _depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(
            _buffer,
            texture,
            FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        Rlgl.FramebufferAttach(
            _buffer,
            _depth,
            FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Renderbuffer,
            0
        );
    }

    public void Use() => Rlgl.EnableFramebuffer(_buffer);

    /// <summary>Takes the depth along; the texture has an owner of its own.</summary>
    public void Unload() => Rlgl.UnloadFramebuffer(_buffer);
}
