namespace Plexon.Generator;

sealed record SdkEnum(SdkLine Heading, string Name, SdkClass? Owner)
{
    public List<string> Lines { get; } = [];

    public string Path => "global::Plexon." + (Owner is null ? "" : Owner.Name + ".") + Name;

    public string Source => $"{Heading.Summary}public enum {Name} {{ {string.Join(", ", Lines)} }}\n";
}
