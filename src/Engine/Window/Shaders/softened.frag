// Looks for the direction in which a hard edge runs, and blends along it.
in vec2 at;
in vec4 change;
out vec4 pixel;
uniform sampler2D picture;

const float faintest = 1.0 / 32.0;

vec4 beside(vec2 pixels)
{
    return texture(picture, at + pixels / vec2(textureSize(picture, 0)));
}

float brightness(vec4 color)
{
    return dot(color.rgb, vec3(0.3, 0.59, 0.11)) + 0.25 * color.a;
}

void main()
{
    pixel = beside(vec2(0.0));
    float middle = brightness(pixel);
    vec4 corners = vec4(
        brightness(beside(vec2(-1.0, -1.0))),
        brightness(beside(vec2(1.0, -1.0))),
        brightness(beside(vec2(-1.0, 1.0))),
        brightness(beside(vec2(1.0, 1.0)))
    );
    float least = min(middle, min(min(corners.x, corners.y), min(corners.z, corners.w)));
    float most = max(middle, max(max(corners.x, corners.y), max(corners.z, corners.w)));
    if (most - least < faintest)
        return;
    vec2 along = vec2(corners.z + corners.w - corners.x - corners.y, corners.x + corners.z - corners.y - corners.w);
    float reach = change.r * 255.0 * 2.0;
    along = clamp(along / (min(abs(along.x), abs(along.y)) + faintest), -reach, reach);
    vec4 near = (beside(along / -6.0) + beside(along / 6.0)) * 0.5;
    vec4 far = near * 0.5 + (beside(along * -0.5) + beside(along * 0.5)) * 0.25;
    float blended = brightness(far);
    pixel = blended < least || blended > most ? near : far;
}
