namespace Plexon.Local;

partial class RGBA_8888
{
    public string ToJson() => $$"""{"R":{{R}},"G":{{G}},"B":{{B}},"A":{{A}}}""";
}

partial class IGN_COLOR_RGBA_8888
{
    public string ToJson() => $$"""{"R":{{R}},"G":{{G}},"B":{{B}},"A":{{A}}}""";
}
