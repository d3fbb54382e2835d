void main()
{
    show(mix(line * covered(reach(1.0)), lit(fill), covered(reach(-1.0))));
}
