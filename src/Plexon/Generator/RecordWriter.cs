namespace Plexon.Generator;

/// <summary>Writes the record itself: what lies behind the proxies, with its fields as properties.</summary>
sealed class RecordWriter(SdkClass owner, SdkMembers members)
{
    string Name => owner.Name;

    public string Source()
    {
        if (owner.Kind == "list")
            return $$"""
                sealed partial class {{Name}} : LocalList<{{Name}}, {{(
                    owner.Element == "text" ? "string?" : owner.Element
                )}}>
                {
                    protected override {{Name}} New() => new();
                }

                """;
        if (members.Fields.Count == 0)
            return "";
        var root = owner.Base ?? Name;
        var lines = members.Fields.Select(Property);
        var copies = members.Fields.Select(field => $"{field.Name} = from.{field.Name};\n");
        var same = members.Fields.Select(field =>
            field.Type.IsObject ? $"{field.Name}.Equals(to.{field.Name})" : $"{field.Name} == to.{field.Name}"
        );
        return $$"""
            {{owner.Heading.Summary}}partial class {{Name}} : {{owner.Base ?? $"LocalRecord<{Name}>"}}
            {
                {{string.Concat(lines)}}
                protected override {{root}} New() => new {{Name}}();

                protected override void Assign({{root}} other)
                {
                    {{(owner.Base is null ? "" : "base.Assign(other);")}}
                    if (other is {{Name}} from)
                    {
                        {{string.Concat(copies)}}
                    }
                }

                public override bool Equals({{root}} other) =>
                    {{(owner.Base is null ? "" : "base.Equals(other) && ")}}other is {{Name}} to && {{string.Join(
                " && ",
                same
            )}};
            }

            """;
    }

    /// <summary>
    /// A field's property. A nested record is overwritten in place, so that views into it see the change.
    /// </summary>
    static string Property(SdkField field) =>
        field.Type.IsObject
            ? $"public {field.Type.Service} {field.Name} {{ get; set => field.CopyData(value); }} = new();\n"
            : $"public {field.Type.Service} {field.Name} {{ get; set; }}\n";
}
