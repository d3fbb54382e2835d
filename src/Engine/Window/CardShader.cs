using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A program that colours pixels, with the values that it takes besides the corners.</summary>
sealed unsafe class CardShader
{
    const string FlatCorners = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 effect;
        out vec2 at;
        out vec4 tint;
        out vec4 change;
        uniform float upward;

        void main()
        {
            gl_Position = vec4(position.x, position.y * upward, 0.0, position.z);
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
    /// Turning the hue is a turn about the grey line, so it also holds for colours multiplied by their opacity.
    /// </summary>
    const string Changes = """
        #version 330
        out vec4 pixel;
        uniform sampler2D picture;
        uniform sampler2D mask;
        uniform vec3 maskX;
        uniform vec3 maskY;

        vec3 turned(vec3 color, float turn)
        {
            if (turn == 0.0)
                return color;
            float angle = turn * 255.0 / 256.0 * 6.2831853;
            vec3 grey = vec3(0.57735);
            vec3 made = color * cos(angle) + cross(grey, color) * sin(angle) + grey * dot(grey, color) * (1.0 - cos(angle));
            return clamp(made, 0.0, 1.0);
        }

        float shown()
        {
            vec3 point = vec3(gl_FragCoord.xy, 1.0);
            return texture(mask, vec2(dot(maskX, point), 1.0 - dot(maskY, point))).a;
        }

        """;

    const string ChangedPixels =
        Changes
        + """
            in vec2 at;
            in vec4 tint;
            in vec4 change;

            void main()
            {
                vec4 own = texture(picture, at);
                pixel = mix(own, vec4(own.a), change.g) * tint;
                pixel = vec4(turned(pixel.rgb, change.r), pixel.a) * shown();
            }
            """;

    const string SolidCorners = """
        #version 330
        layout(location = 0) in vec4 position;
        layout(location = 1) in vec3 nearestSight;
        layout(location = 2) in vec3 sightInBall;
        layout(location = 3) in vec4 lineAndForm;
        layout(location = 4) in vec2 onDisc;
        layout(location = 5) in vec4 toMarkX;
        layout(location = 6) in vec4 toMarkY;
        layout(location = 7) in vec4 markAndCorner;
        layout(location = 8) in vec4 color;
        layout(location = 9) in vec4 ink;
        layout(location = 10) in vec4 effect;
        out vec3 nearest;
        out vec2 disc;
        flat out vec3 sight;
        flat out vec4 form;
        flat out vec4 markX;
        flat out vec4 markY;
        flat out vec4 mark;
        flat out vec4 fill;
        flat out vec4 line;
        flat out vec4 change;
        uniform float upward;

        void main()
        {
            gl_Position = vec4(position.x, position.y * upward, 0.0, position.w);
            nearest = nearestSight;
            disc = onDisc;
            sight = sightInBall;
            form = lineAndForm;
            markX = toMarkX;
            markY = toMarkY;
            mark = markAndCorner;
            fill = color;
            line = ink;
            change = effect;
        }
        """;

    /// <summary>
    /// Finds where the line of sight meets the part, and draws there what belongs to it: the skin in soft light from the
    /// upper left with the mirrored window of jelly, the line around it, or a mark. All edges are smooth.
    /// </summary>
    const string SolidPixels =
        Changes
        + """
            in vec3 nearest;
            in vec2 disc;
            flat in vec3 sight;
            flat in vec4 form;
            flat in vec4 markX;
            flat in vec4 markY;
            flat in vec4 mark;
            flat in vec4 fill;
            flat in vec4 line;
            flat in vec4 change;

            const vec3 light = vec3(-0.40, 0.62, 0.67);
            const vec3 shade = vec3(0.83, 0.73, 0.82);

            // 1 on the surface of a swollen, tapered ball that has grown by a line's width, less inside.
            float measure(vec2 point, vec2 form, vec2 growth)
            {
                float width = 1.0 - form.y * (clamp(point.y, -1.0, 1.0) + 1.0) * 0.5 + growth.x;
                vec2 share = abs(point) / max(vec2(width, 1.0 + growth.y), vec2(0.001));
                return pow(pow(share.x, form.x) + pow(share.y, form.x), 1.0 / form.x);
            }

            // The distance to the edge in pixels, below 0 inside.
            float pixelsOutside(float measured)
            {
                return (measured - 1.0) / max(length(vec2(dFdx(measured), dFdy(measured))), 1e-5);
            }

            float window(vec2 normal)
            {
                float angle = mod(atan(normal.y, normal.x) + 1.0, 6.2831853) - 1.0;
                vec2 onArc = 0.74 * vec2(cos(clamp(angle, 2.0, 2.65)), sin(clamp(angle, 2.0, 2.65)));
                vec2 spot = 0.74 * vec2(cos(1.72), sin(1.72));
                float away = min(distance(normal, onArc), distance(normal, spot));
                return 1.0 - smoothstep(0.055, 0.055 + fwidth(away) * 1.5, away);
            }

            vec4 lit(vec4 color, float measured)
            {
                vec2 aside = disc * min(measured, 1.0) / max(length(disc), 1e-4);
                vec3 normal = vec3(aside, sqrt(max(0.0, 1.0 - dot(aside, aside))));
                float bright = dot(normal, light);
                color.rgb *= mix(shade, vec3(1.0), smoothstep(-0.12, 0.34, bright));
                color.rgb = mix(color.rgb, color.aaa, 0.34 * smoothstep(0.62, 1.02, bright));
                color.rgb = mix(color.rgb, color.aaa, 0.75 * change.g * window(aside));
                return color;
            }

            vec4 marked(vec3 point, float measured)
            {
                vec2 on = vec2(dot(markX, vec4(point, 1.0)), dot(markY, vec4(point, 1.0)));
                float front = clamp(-point.z * 12.0, 0.0, 1.0);
                if (mark.x > 0.0)
                {
                    float outside = pixelsOutside(measure(on, mark.xy, vec2(0.0)));
                    return lit(fill, measured) * clamp(0.5 - outside, 0.0, 1.0) * front;
                }
                vec2 inside = step(vec2(0.0), on) * step(on, vec2(1.0));
                vec2 at = mark.zw + on * vec2(0.25, 0.5);
                return textureLod(picture, vec2(at.x, 1.0 - at.y), 0.0) * fill * inside.x * inside.y * front;
            }

            void main()
            {
                vec2 point = vec2(length(nearest.xz), nearest.y);
                float measured = measure(point, form.zw, vec2(0.0));
                float within = clamp(0.5 - pixelsOutside(measure(point, form.zw, -form.xy)), 0.0, 1.0);
                if (mark.x == 0.0)
                {
                    float shape = clamp(0.5 - pixelsOutside(measure(point, form.zw, form.xy)), 0.0, 1.0);
                    pixel = mix(line * shape, lit(fill, measured), within);
                }
                else
                {
                    float towards = sqrt(max(0.0, 1.0 - measured * measured));
                    pixel = marked(nearest - sight * towards, measured) * within;
                }
                pixel = vec4(turned(pixel.rgb, change.r), pixel.a) * shown();
            }
            """;

    readonly uint _program;
    readonly int _upward;
    readonly int _maskX;
    readonly int _maskY;

    CardShader(string corners, string pixels)
    {
        fixed (
            byte* first = Encoding.ASCII.GetBytes(corners + '\0'),
                second = Encoding.ASCII.GetBytes(pixels + '\0')
        )
            _program = Rlgl.LoadShaderCode((sbyte*)first, (sbyte*)second);
        (_upward, _maskX, _maskY) = (Uniform("upward"), Uniform("maskX"), Uniform("maskY"));
        Rlgl.EnableShader(_program);
        Set(Uniform("mask"), 1);
    }

    /// <summary>Shows pictures as they are.</summary>
    public static CardShader Plain() => new(FlatCorners, PlainPixels);

    /// <summary>Changes colours and shows through a mask's picture.</summary>
    public static CardShader Changed() => new(FlatCorners, ChangedPixels);

    /// <summary>Shows the soft parts of models.</summary>
    public static CardShader Solid() => new(SolidCorners, SolidPixels);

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
