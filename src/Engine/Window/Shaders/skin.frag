void main()
{
    show(mix(line * inside(1.0), lit(fill), inside(-1.0)));
}
