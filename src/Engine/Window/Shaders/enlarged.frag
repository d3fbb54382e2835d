// A picture with more pixels than it has. Across an edge it is blended over a short way, and along it over a long one.
in vec2 at;
out vec4 pixel;
uniform sampler2D picture;

const float pi = 3.14159265;

// How steep the faintest edge is that counts as one.
const float faintest = 0.02;

float brightness(vec4 color)
{
    return dot(color.rgb, vec3(0.3, 0.59, 0.11)) + 0.35 * color.a;
}

void main()
{
    ivec2 last = textureSize(picture, 0) - 1;
    vec2 place = at * vec2(last + 1) - 0.5;
    ivec2 corner = ivec2(floor(place));
    vec2 rest = place - floor(place);
    vec4 around[16];
    float light[16];
    for (int i = 0; i < 16; i++)
    {
        around[i] = texelFetch(picture, clamp(corner + ivec2(i % 4, i / 4) - 1, ivec2(0), last), 0);
        light[i] = brightness(around[i]);
    }

    // The squares and the product of the slopes at the four nearest pixels tell how an edge runs.
    vec3 slopes = vec3(0.0);
    vec4 least = around[5];
    vec4 most = around[5];
    for (int i = 5; i < 11; i += i == 6 ? 3 : 1)
    {
        vec2 slope = vec2(
            light[i + 1] - light[i - 1] + 0.5 * (light[i + 5] - light[i + 3] + light[i - 3] - light[i - 5]),
            light[i + 4] - light[i - 4] + 0.5 * (light[i + 5] - light[i - 3] + light[i + 3] - light[i - 5])
        ) * 0.5;
        vec2 nearness = mix(1.0 - rest, rest, vec2(i % 4 - 1, i / 4 - 1));
        slopes += nearness.x * nearness.y * vec3(slope * slope, slope.x * slope.y);
        least = min(least, around[i]);
        most = max(most, around[i]);
    }
    vec2 twice = vec2(slopes.x - slopes.y, 2.0 * slopes.z);
    float steepness = slopes.x + slopes.y;
    float clearness = length(twice) / max(steepness, 1e-5) * smoothstep(0.0, faintest, steepness);
    float turn = 0.5 * atan(twice.y, twice.x + 1e-9);
    vec2 across = vec2(cos(turn), sin(turn));

    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = 0; i < 16; i++)
    {
        vec2 way = vec2(i % 4, i / 4) - 1.0 - rest;
        vec2 along = vec2(dot(way, across), dot(way, vec2(-across.y, across.x)));
        float distance = length(along * mix(vec2(1.0), vec2(1.1, 0.63), clearness));
        float x = pi * clamp(distance, 1e-3, 2.0);
        float weight = 2.0 * sin(x) * sin(0.5 * x) / (x * x);
        sum += around[i] * weight;
        weights += weight;
    }
    pixel = clamp(sum / weights, least, most);
}
