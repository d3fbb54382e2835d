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

    /// <summary>
    /// What the other two share. Turning the hue is a turn about the grey line, so it also holds for colours multiplied
    /// by their opacity.
    /// </summary>
    const string Changes = """
        #version 330
        in vec2 at;
        in vec4 tint;
        in vec4 change;
        out vec4 pixel;
        uniform sampler2D picture;
        uniform sampler2D mask;
        uniform vec3 maskX;
        uniform vec3 maskY;

        vec3 turned(vec3 color)
        {
            if (change.r == 0.0)
                return color;
            float angle = change.r * 255.0 / 256.0 * 6.2831853;
            vec3 grey = vec3(0.57735);
            vec3 turn = color * cos(angle) + cross(grey, color) * sin(angle) + grey * dot(grey, color) * (1.0 - cos(angle));
            return clamp(turn, 0.0, 1.0);
        }

        float shown()
        {
            vec3 point = vec3(gl_FragCoord.xy, 1.0);
            return texture(mask, vec2(dot(maskX, point), 1.0 - dot(maskY, point))).a;
        }

        """;

    const string ChangedPixels = """
        void main()
        {
            vec4 own = texture(picture, at);
            pixel = mix(own, vec4(own.a), change.g) * tint;
            pixel = vec4(turned(pixel.rgb), pixel.a) * shown();
        }
        """;

    /// <summary>Soft light from the upper left with a gentle edge to the shade, and the mirrored window of jelly.</summary>
    const string SolidPixels = """
        const vec3 light = vec3(-0.40, 0.62, 0.67);
        const vec3 shade = vec3(0.83, 0.73, 0.82);

        float window(vec2 normal)
        {
            float angle = atan(normal.y, normal.x);
            vec2 onArc = 0.74 * vec2(cos(clamp(angle, 2.0, 2.65)), sin(clamp(angle, 2.0, 2.65)));
            vec2 dot = 0.74 * vec2(cos(1.72), sin(1.72));
            float away = min(distance(normal, onArc), distance(normal, dot));
            return 1.0 - smoothstep(0.055, 0.055 + fwidth(away) * 1.5, away);
        }

        void main()
        {
            pixel = texture(picture, at) * tint;
            if (change.b > 0.0)
            {
                vec2 aside = (change.ba * 255.0 - 128.0) / 127.0;
                vec3 normal = vec3(aside, sqrt(max(0.0, 1.0 - dot(aside, aside))));
                float lit = dot(normal, light);
                pixel.rgb *= mix(shade, vec3(1.0), smoothstep(-0.12, 0.34, lit));
                pixel.rgb = mix(pixel.rgb, pixel.aaa, 0.34 * smoothstep(0.62, 1.02, lit));
                pixel.rgb = mix(pixel.rgb, pixel.aaa, 0.75 * change.g * window(aside));
            }
            pixel = vec4(turned(pixel.rgb), pixel.a) * shown();
            if (pixel.a == 0.0)
                discard;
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
    public static CardShader Changed() => new(Changes + ChangedPixels);

    /// <summary>Lights solid things.</summary>
    public static CardShader Solid() => new(Changes + SolidPixels);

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
