// What lies on the front of a part: a spot, or with a picture the face.
void main()
{
    vec4 point = vec4(nearest - sight * sqrt(max(0.0, 1.0 - dot(nearest, nearest))), 1.0);
    vec2 on = vec2(dot(markX, point), dot(markY, point));
#ifdef PICTURE
    vec2 within = step(vec2(0.0), on) * step(on, vec2(1.0));
    vec2 at = mark.zw + on * vec2(0.25, 0.5);
    vec4 color = textureLod(picture, vec2(at.x, 1.0 - at.y), 0.0) * fill * within.x * within.y;
#else
    vec4 color = lit(fill) * covered(measure(on, mark.xy, vec2(0.0)));
#endif
    show(color * clamp(-point.z * 12.0, 0.0, 1.0) * inside(-1.0));
}
