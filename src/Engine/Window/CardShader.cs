using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A program that colours pixels, with the values that it takes besides the corners.</summary>
sealed unsafe class CardShader
{
    /// <summary>The texts in "Shaders" that make each kind: one for the corners, and those for the pixels.</summary>
    static readonly Dictionary<Shading, (string Corners, string[] Pixels)> Texts = new()
    {
        [Shading.Plain] = ("flat.vert", ["plain.frag"]),
        [Shading.Changed] = ("flat.vert", ["changes.frag", "changed.frag"]),
        [Shading.Softened] = ("flat.vert", ["softened.frag"]),
        [Shading.Enlarged] = ("flat.vert", ["enlarged.frag"]),
        [Shading.Dyed] = ("flat.vert", ["changes.frag", "dyed.frag"]),
        [Shading.Skin] = ("solid.vert", ["changes.frag", "solid.frag", "skin.frag"]),
        [Shading.Spot] = ("solid.vert", ["changes.frag", "solid.frag", "mark.frag"]),
        [Shading.Face] = ("solid.vert", ["changes.frag", "solid.frag", "mark.frag"]),
    };

    readonly uint _program;
    readonly int _share;
    readonly int _maskX;
    readonly int _maskY;

    public CardShader(Shading shading, bool isMasked)
    {
        var (corners, pixels) = Texts[shading];
        var head =
            "#version 330\n"
            + (isMasked ? "#define MASKED\n" : "")
            + (shading == Shading.Face ? "#define PICTURE\n" : "");
        fixed (
            byte* first = Bytes(head + Read(corners)),
                second = Bytes(head + string.Concat(pixels.Select(Read)))
        )
            _program = Rlgl.LoadShaderCode((sbyte*)first, (sbyte*)second);
        (_share, _maskX, _maskY) = (Uniform("share"), Uniform("maskX"), Uniform("maskY"));
        Rlgl.EnableShader(_program);
        var (mask, secondSlot) = (Uniform("mask"), 1);
        if (isMasked)
            Rlgl.SetUniform(mask, &secondSlot, (int)ShaderUniformDataType.Int, 1);
    }

    /// <summary>Puts the shader to use.</summary>
    /// <param name="share">How much of the viewport the view takes up; below 0 it is drawn head down.</param>
    public void Use(Vector2 share)
    {
        Rlgl.EnableShader(_program);
        Rlgl.SetUniform(_share, &share, (int)ShaderUniformDataType.Vec2, 1);
    }

    /// <summary>Takes the way from a pixel to the mask picture's fractions.</summary>
    public void SetMask(Matrix3x2 toMask)
    {
        var x = new Vector3(toMask.M11, toMask.M21, toMask.M31);
        var y = new Vector3(toMask.M12, toMask.M22, toMask.M32);
        Rlgl.SetUniform(_maskX, &x, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(_maskY, &y, (int)ShaderUniformDataType.Vec3, 1);
    }

    int Uniform(string name)
    {
        fixed (byte* start = Bytes(name))
            return Rlgl.GetLocationUniform(_program, (sbyte*)start);
    }

    static string Read(string name)
    {
        using var stream = typeof(CardShader).Assembly.GetManifestResourceStream(name)!;
        return new StreamReader(stream).ReadToEnd();
    }

    static byte[] Bytes(string text) => Encoding.ASCII.GetBytes(text + '\0');
}
