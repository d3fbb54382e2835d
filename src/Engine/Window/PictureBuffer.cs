using Raylib_cs;

namespace Engine;

/// <summary>Lets the card draw into a texture.</summary>
sealed class PictureBuffer
{
    readonly uint _buffer = Rlgl.LoadFramebuffer();

    public PictureBuffer(uint texture)
    {
        Rlgl.FramebufferAttach(
            _buffer,
            texture,
            FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D,
            0
        );
    }

    public void Use() => Rlgl.EnableFramebuffer(_buffer);

    /// <summary>Leaves the texture alone, which has an owner of its own.</summary>
    public void Unload() => Rlgl.UnloadFramebuffer(_buffer);
}
