// Pictures with turned hues, or of which only the shape is left.
in vec2 at;
in vec4 tint;
in vec4 change;

void main()
{
    vec4 own = texture(picture, at);
    pixel = mix(own, vec4(own.a), change.g) * tint;
    float angle = change.r * 255.0 / 256.0 * 6.2831853;
    pixel = vec4(turned(pixel.rgb, vec2(cos(angle), sin(angle))), pixel.a) * shown();
}
