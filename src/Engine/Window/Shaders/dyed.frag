// Grey pictures in a colour: middle grey takes it, white stays white, black becomes its deep shade.
in vec2 at;
in vec4 tint;
in vec4 change;

void main()
{
    vec2 own = texture(picture, at).ga;
    float lightness = 2.0 * own.x - own.y;
    float light = max(lightness, 0.0);
    float dark = light - lightness;
    vec3 color = (own.y - light - dark) * tint.rgb + dark * change.rgb + light * change.a;
    pixel = vec4(color, own.y * tint.a) * shown();
}
