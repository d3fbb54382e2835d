using System.Text.RegularExpressions;

namespace Plexon.Generator;

/// <summary>All that the descriptions say: libraries, families of members, enumerations and classes.</summary>
sealed class SdkDescription
{
    static readonly Regex ClassHeading = new(
        @"^(?<kind>record|list|service|singleton) (?<name>\w+)( of (?<element>\w+))?( : (?<base>\w+))?"
            + @"( is (?<service>\w+))?(?<fluent> fluent)?( with (?<families>[\w, ]+))?$"
    );

    readonly Dictionary<string, List<SdkLine>> families = [];

    /// <summary>The native library's file name by the word that marks its registration entries.</summary>
    public Dictionary<string, string> Libraries { get; } = [];

    public List<SdkEnum> Enums { get; } = [];
    public List<SdkClass> Classes { get; } = [];

    public void Read(string path, string text)
    {
        var library = "";
        var remark = "";
        List<SdkLine>? members = null;
        SdkClass? owner = null;
        SdkEnum? values = null;
        var valuesDepth = 0;

        foreach (var (index, source) in text.Split('\n').Index())
        {
            var line = new SdkLine(source.Trim(), remark, path, index + 1);
            var depth = source.Length - source.TrimStart().Length;
            remark = "";
            if (line.Text == "")
                continue;
            if (line.Text.StartsWith('#'))
            {
                remark = line.Remark + " " + line.Text[1..].Trim();
                remark = remark.Trim();
                continue;
            }
            if (values != null && depth > valuesDepth)
            {
                values.Lines.Add(line.Text);
                continue;
            }
            values = null;
            if (depth == 0)
                (owner, members) = (null, null);

            switch (line.Text.Split(' '))
            {
                case ["library", var module, var file] when depth == 0:
                    Libraries[library = module] = file;
                    break;
                case ["family", var name] when depth == 0:
                    members = families[name] = [];
                    break;
                case ["enum", var name]:
                    Enums.Add(values = new SdkEnum(line, name, owner));
                    valuesDepth = depth;
                    break;
                case var _ when depth == 0:
                    Classes.Add(owner = ReadHeading(line, library));
                    members = owner.Lines;
                    break;
                default:
                    (members ?? throw line.Wrong("This line belongs to no class.")).Add(line);
                    break;
            }
        }
    }

    /// <summary>A class's own members, then those of its families.</summary>
    public IEnumerable<SdkLine> Members(SdkClass owner)
    {
        var heading = ClassHeading.Match(owner.Heading.Text).Groups["families"].Value;
        var names = heading.Split(", ", StringSplitOptions.RemoveEmptyEntries);
        if (owner.Kind == "list")
            names = ["list", .. names];
        foreach (var name in names)
            if (!families.ContainsKey(name))
                throw owner.Heading.Wrong($"There is no family \"{name}\".");
        return owner.Lines.Concat(names.SelectMany(name => families[name]));
    }

    static SdkClass ReadHeading(SdkLine line, string library)
    {
        var match = ClassHeading.Match(line.Text);
        if (!match.Success)
            throw line.Wrong("This is neither a class nor an enumeration, family or library.");
        if (library == "")
            throw line.Wrong("The file does not name its library before its first class.");
        return new SdkClass(line, library)
        {
            Kind = match.Groups["kind"].Value,
            Name = match.Groups["name"].Value,
            Base = Optional("base"),
            Element = Optional("element"),
            Service = Optional("service"),
            IsFluent = match.Groups["fluent"].Success,
        };

        string? Optional(string group) => match.Groups[group] is { Success: true, Value: var value } ? value : null;
    }
}
