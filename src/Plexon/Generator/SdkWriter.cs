namespace Plexon.Generator;

/// <summary>Puts the generated source together: a file for each class, and one for what stands between them.</summary>
sealed class SdkWriter(SdkDescription sdk)
{
    const string Heading = """
        // Written from the descriptions in the folder Sdk.
        #nullable enable
        using System.Runtime.InteropServices;


        """;

    public IEnumerable<(string Name, string Source)> Files()
    {
        yield return ("Shared", Heading + Shared());
        foreach (var owner in sdk.Classes)
        {
            var members = new SdkMembers(sdk, owner);
            var proxy = new ProxyWriter(sdk, owner, members).Source();
            var answers = new AnswerWriter(owner, members).Source();
            var record = owner.IsRecord ? new RecordWriter(owner, members).Source() : "";
            var source = $$"""
                namespace Plexon
                {
                {{proxy}}}

                namespace Plexon.Local
                {
                {{record}}{{answers}}}
                """;
            yield return (owner.Name, Heading + source);
        }
    }

    string Shared() =>
        $$"""
            namespace Plexon
            {
            {{string.Concat(sdk.Enums.Where(choice => choice.Owner is null).Select(choice => choice.Source))}}
            {{string.Concat(sdk.Libraries.Select(library => Table(library.Key, library.Value)))}}}

            namespace Plexon.Local
            {
            {{string.Concat(sdk.Libraries.Keys.Select(Registration))}}}
            """;

    static string Table(string module, string file) =>
        $$"""
                /// <summary>The entry table of the library {{file}}.</summary>
                public static class {{module}}Native
                {
                    public const string {{module}}PluginName = "{{file}}";
                    public static EntryTable Table { get; } = new({{module}}PluginName, "{{module}}");
                }

            """;

    static string Registration(string module)
    {
        var plain = Enumerable.Range(1, 11).Select(number => $"nint kind{number}").ToList();
        return $$"""
            static unsafe partial class {{module}}Answers
            {
                static readonly Caller Host = new();

                [UnmanagedCallersOnly]
                static void {{SdkMembers.Marker}}RegisterExceptionCallbacks_{{module}}({{string.Join(", ", plain)}}) =>
                    Host.HearPlain([{{string.Join(", ", plain.Select(kind => kind[5..]))}}]);

                [UnmanagedCallersOnly]
                static void {{SdkMembers.Marker}}RegisterExceptionArgumentCallbacks_{{module}}(nint kind12, nint kind13, nint kind14) =>
                    Host.HearArgument([kind12, kind13, kind14]);

                [UnmanagedCallersOnly]
                static void {{SdkMembers.Marker}}RegisterStringCallback_{{module}}(nint callback) =>
                    Host.HearString(callback);
            }

            """;
    }
}
