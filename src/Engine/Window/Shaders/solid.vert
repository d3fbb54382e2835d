// The corners of the square on which a model's soft part is found.
layout(location = 0) in vec2 position;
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
flat out vec3 turnAndShine;
flat out float side;
uniform vec2 share;

void main()
{
    gl_Position = vec4(position * share, 0.0, 1.0);
    nearest = nearestSight;
    disc = onDisc;
    sight = sightInBall;
    form = lineAndForm;
    markX = toMarkX;
    markY = toMarkY;
    mark = markAndCorner;
    fill = color;
    line = ink;
    float angle = effect.r * 255.0 / 256.0 * 6.2831853;
    turnAndShine = vec3(cos(angle), sin(angle), effect.g);
    side = effect.b * 255.0 - 1.0;
}
