// What lies on a part: a spot, or with a picture the face.
void main()
{
    float reached = reach(-1.0);
    // Going by the part's own form lets a mark run out to the corners of a swollen one.
    float depth = sqrt(max(0.0, 1.0 - pow(reached, 2.0 / form.z)));
    vec4 point = vec4(nearest - sight * depth, 1.0);
    vec2 on = vec2(dot(markX, point), dot(markY, point));
#ifdef PICTURE
    vec2 within = step(vec2(0.0), on) * step(on, vec2(1.0));
    vec2 at = mark.zw + on * vec2(0.25, 0.5);
    vec4 color = textureLod(picture, vec2(at.x, 1.0 - at.y), 0.0) * fill * within.x * within.y;
#else
    vec4 color = lit(fill) * covered(measure(on, mark.xy, vec2(0.0)));
#endif
    show(color * clamp(1.0 + point.z * side * 24.0, 0.0, 1.0) * covered(reached));
}
