namespace Plexon.Generator;

/// <summary>All that the descriptions say.</summary>
sealed class SdkDescription
{
    /// <summary>The native library's file name by the word that marks its registration entries.</summary>
    public Dictionary<string, string> Libraries { get; } = [];

    /// <summary>Members that several classes share, by the family's name.</summary>
    public Dictionary<string, List<SdkLine>> Families { get; } = [];

    public List<SdkEnum> Enums { get; } = [];
    public List<SdkClass> Classes { get; } = [];

    /// <summary>
    /// The lines that couldn't be read. All other lines are still used, so that one mistake causes no further ones.
    /// </summary>
    public List<SdkException> Mistakes { get; } = [];

    public void Try(Action read)
    {
        try
        {
            read();
        }
        catch (SdkException mistake)
        {
            Mistakes.Add(mistake);
        }
    }

    /// <summary>A class's own members, then those of its families.</summary>
    public IEnumerable<SdkLine> Members(SdkClass owner)
    {
        IEnumerable<string> families = owner.Kind == "list" ? ["list", .. owner.Families] : owner.Families;
        return owner.Lines.Concat(families.SelectMany(name => Family(owner, name)));
    }

    List<SdkLine> Family(SdkClass owner, string name)
    {
        if (Families.TryGetValue(name, out var lines))
            return lines;
        Mistakes.Add(owner.Heading.Wrong($"There is no family \"{name}\"."));
        return [];
    }
}
