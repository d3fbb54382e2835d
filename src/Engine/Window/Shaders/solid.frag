// How a model's soft part is found and lit. A part is a swollen, tapered ball; all edges are smooth.
in vec3 nearest;
in vec2 disc;
flat in vec3 sight;
flat in vec4 form;
flat in vec4 markX;
flat in vec4 markY;
flat in vec4 mark;
flat in vec4 fill;
flat in vec4 line;
flat in vec3 turnAndShine;
flat in float side;

const vec3 light = vec3(-0.40, 0.62, 0.67);
const vec3 warmth = vec3(0.975, 0.935, 0.94);

// 1 on the surface of a ball of this fullness and taper that has grown a little, and less inside.
float measure(vec2 point, vec2 ball, vec2 growth)
{
    float width = 1.0 - ball.y * (clamp(point.y, -1.0, 1.0) + 1.0) * 0.5 + growth.x;
    vec2 share = pow(abs(point) / max(vec2(width, 1.0 + growth.y), vec2(0.001)), vec2(ball.x));
    return share.x + share.y;
}

// How much of the pixel lies inside.
float covered(float measured)
{
    // Beside a sharp tip the measure grows without bounds, and so steep a slope would pass for an edge.
    measured = min(measured, 4.0);
    float slope = length(vec2(dFdx(measured), dFdy(measured)));
    return clamp(0.5 - (measured - 1.0) / max(slope, 1e-5), 0.0, 1.0);
}

// The measure of this pixel on the part within the line around it (-1), or with that line (1).
float reach(float lines)
{
    return measure(vec2(length(nearest.xz), nearest.y), form.zw, form.xy * lines);
}

float away(vec2 point, vec2 from, vec2 to)
{
    vec2 path = to - from;
    return distance(point, from + path * clamp(dot(point - from, path) / dot(path, path), 0.0, 1.0));
}

// The bright window that jelly mirrors: a bent stroke and a dot.
float window(vec2 point)
{
    vec2 bend = vec2(-0.510, 0.536);
    float outside = min(away(point, vec2(-0.652, 0.349), bend), away(point, bend, vec2(-0.308, 0.673)));
    outside = min(outside, distance(point, vec2(-0.110, 0.732)));
    return clamp((0.075 - outside) * 50.0, 0.0, 1.0);
}

// Soft light from the upper left. The shade is the colour itself, richer, so that white stays white.
vec4 lit(vec4 color)
{
    vec2 aside = disc / max(1.0, length(disc));
    float bright = dot(vec3(aside, sqrt(1.0 - min(1.0, dot(aside, aside)))), light);
    vec3 hue = color.rgb / max(max(color.r, color.g), max(color.b, 1e-3));
    vec3 shade = warmth * mix(vec3(1.0), hue, 0.34);
    color.rgb *= mix(shade, vec3(1.0), smoothstep(-0.35, 0.45, bright));
    float shine = max(0.36 * smoothstep(0.5, 1.05, bright), 0.8 * turnAndShine.z * window(aside));
    return vec4(mix(color.rgb, color.aaa, shine), color.a);
}

void show(vec4 color)
{
    pixel = vec4(turned(color.rgb, turnAndShine.xy), color.a) * shown();
}
