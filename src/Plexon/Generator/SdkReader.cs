using System.Text.RegularExpressions;

namespace Plexon.Generator;

/// <summary>Reads one file of descriptions.</summary>
sealed class SdkReader(SdkDescription sdk, string path)
{
    static readonly Regex ClassHeading = new(
        @"^(?<kind>record|list|service|singleton) (?<name>\w+)( of (?<element>\w+))?( : (?<base>\w+))?"
            + @"( is (?<service>\w+))?(?<fluent> fluent)?( with (?<families>[\w, ]+))?$"
    );

    string _library = "";
    SdkClass? _owner;
    List<SdkLine>? _members;
    SdkEnum? _values;
    int _valuesDepth;

    public void Read(string text)
    {
        var remark = "";
        foreach (var (index, source) in text.Split('\n').Index())
        {
            var line = new SdkLine(source.Trim(), remark, path, index + 1);
            var isRemark = line.Text.StartsWith('#');
            remark = isRemark ? $"{remark} {line.Text[1..].Trim()}".Trim() : "";
            if (line.Text != "" && !isRemark)
                sdk.Try(() => ReadLine(line, source.Length - source.TrimStart().Length));
        }
    }

    void ReadLine(SdkLine line, int depth)
    {
        if (_values is not null && depth > _valuesDepth)
        {
            _values.Lines.Add(line.Text);
            return;
        }
        _values = null;
        if (depth == 0)
            (_owner, _members) = (null, null);
        if (line.Text.Split(' ') is ["enum", var name])
        {
            sdk.Enums.Add(_values = new SdkEnum(line, name, _owner));
            _valuesDepth = depth;
        }
        else if (depth == 0)
            ReadHeading(line);
        else
            (_members ?? throw line.Wrong("This line belongs to no class.")).Add(line);
    }

    void ReadHeading(SdkLine line)
    {
        switch (line.Text.Split(' '))
        {
            case ["library", var module, var file]:
                sdk.Libraries[_library = module] = file;
                break;
            case ["family", var name]:
                _members = sdk.Families[name] = [];
                break;
            default:
                sdk.Classes.Add(_owner = MakeClass(line));
                _members = _owner.Lines;
                break;
        }
    }

    SdkClass MakeClass(SdkLine line)
    {
        var match = ClassHeading.Match(line.Text);
        if (!match.Success)
            throw line.Wrong("This is neither a class nor an enumeration, family or library.");
        if (_library == "")
            throw line.Wrong("The file does not name its library before its first class.");
        return new SdkClass(line, _library)
        {
            Kind = match.Groups["kind"].Value,
            Name = match.Groups["name"].Value,
            Base = Optional("base"),
            Element = Optional("element"),
            Service = Optional("service"),
            IsFluent = match.Groups["fluent"].Success,
            Families = match.Groups["families"].Value.Split(", ", StringSplitOptions.RemoveEmptyEntries),
        };

        string? Optional(string group) => match.Groups[group] is { Success: true, Value: var value } ? value : null;
    }
}
