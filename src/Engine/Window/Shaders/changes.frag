// What several shaders do to the colour that they have found.
out vec4 pixel;
uniform sampler2D picture;

#ifdef MASKED
uniform sampler2D mask;
uniform vec3 maskX;
uniform vec3 maskY;

float shown()
{
    vec3 point = vec3(gl_FragCoord.xy, 1.0);
    return texture(mask, vec2(dot(maskX, point), 1.0 - dot(maskY, point))).a;
}
#else
float shown()
{
    return 1.0;
}
#endif

// Turns the hue about the grey line, given the turn's cosine and sine. It holds for colours multiplied by their opacity.
vec3 turned(vec3 color, vec2 turn)
{
    vec3 grey = vec3(0.57735);
    vec3 made = color * turn.x + cross(grey, color) * turn.y + grey * dot(grey, color) * (1.0 - turn.x);
    return clamp(made, 0.0, 1.0);
}
