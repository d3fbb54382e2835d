using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A program that colours pixels, with the values that it takes besides the corners.</summary>
sealed unsafe class CardShader
{
    const string Corners = """
        #version 330
        layout(location = 0) in vec4 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 effect;
        out vec2 at;
        out vec4 tint;
        out vec4 change;
        uniform float upward;

        void main()
        {
            gl_Position = vec4(position.x, position.y * upward, position.z * position.w, position.w);
            at = vec2(uv.x, 1.0 - uv.y);
            tint = color;
            change = effect;
        }
        """;

    const string PlainPixels = """
        #version 330
        in vec2 at;
        in vec4 tint;
        out vec4 pixel;
        uniform sampler2D picture;

        void main()
        {
            pixel = texture(picture, at) * tint;
        }
        """;

    /// <summary>Turning the hue is a turn about the grey line, so it also holds for colours multiplied by their opacity.</summary>
    const string ChangedPixels = """
        #version 330
        in vec2 at;
        in vec4 tint;
        in vec4 change;
        out vec4 pixel;
        uniform sampler2D picture;
        uniform sampler2D mask;
        uniform vec3 maskX;
        uniform vec3 maskY;

        vec3 turned(vec3 color, float turn)
        {
            float angle = turn * 6.2831853;
            vec3 grey = vec3(0.57735);
            return color * cos(angle) + cross(grey, color) * sin(angle) + grey * dot(grey, color) * (1.0 - cos(angle));
        }

        void main()
        {
            vec4 own = texture(picture, at);
            pixel = mix(own, vec4(own.a), change.g) * tint;
            if (change.r > 0.0)
                pixel.rgb = clamp(turned(pixel.rgb, change.r * 255.0 / 256.0), 0.0, 1.0);
            vec3 point = vec3(gl_FragCoord.xy, 1.0);
            vec2 inMask = vec2(dot(maskX, point), dot(maskY, point));
            pixel *= texture(mask, vec2(inMask.x, 1.0 - inMask.y)).a;
        }
        """;

    readonly uint _program;
    readonly int _upward;
    readonly int _maskX;
    readonly int _maskY;

    CardShader(string pixels)
    {
        fixed (byte* corners = Encoding.ASCII.GetBytes(Corners + '\0'), colours = Encoding.ASCII.GetBytes(pixels + '\0'))
            _program = Rlgl.LoadShaderCode((sbyte*)corners, (sbyte*)colours);
        (_upward, _maskX, _maskY) = (Uniform("upward"), Uniform("maskX"), Uniform("maskY"));
        Rlgl.EnableShader(_program);
        Set(Uniform("mask"), 1);
    }

    /// <summary>Shows pictures as they are.</summary>
    public static CardShader Plain() => new(PlainPixels);

    /// <summary>Changes colours and shows through a mask's picture.</summary>
    public static CardShader Changing() => new(ChangedPixels);

    /// <summary>Puts the shader to use. Pictures are drawn head down, since their rows begin at the top.</summary>
    public void Use(bool intoPicture)
    {
        Rlgl.EnableShader(_program);
        var upward = intoPicture ? -1f : 1f;
        Rlgl.SetUniform(_upward, &upward, (int)ShaderUniformDataType.Float, 1);
    }

    /// <summary>Takes the way from a pixel to the mask picture's fractions.</summary>
    public void SetMask(Matrix3x2 toMask)
    {
        var x = new Vector3(toMask.M11, toMask.M21, toMask.M31);
        var y = new Vector3(toMask.M12, toMask.M22, toMask.M32);
        Rlgl.SetUniform(_maskX, &x, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(_maskY, &y, (int)ShaderUniformDataType.Vec3, 1);
    }

    static void Set(int uniform, int value)
    {
        if (uniform >= 0)
            Rlgl.SetUniform(uniform, &value, (int)ShaderUniformDataType.Int, 1);
    }

    int Uniform(string name)
    {
        fixed (byte* start = Encoding.ASCII.GetBytes(name + '\0'))
            return Rlgl.GetLocationUniform(_program, (sbyte*)start);
    }
}
