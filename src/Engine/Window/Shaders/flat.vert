// The corners of flat things, which were already placed on the screen.
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 effect;
out vec2 at;
out vec4 tint;
out vec4 change;
uniform vec2 share;

void main()
{
    gl_Position = vec4(position * share, 0.0, 1.0);
    at = vec2(uv.x, 1.0 - uv.y);
    tint = color;
    change = effect;
}
