using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Plexon.Generator;

/// <summary>
/// Writes, from the descriptions in the folder Sdk, the proxies that the game holds, the entries that they call,
/// and the functions and records that answer behind the entries.
/// </summary>
[Generator]
public sealed class SdkGenerator : IIncrementalGenerator
{
    static readonly DiagnosticDescriptor WrongLine = new(
        "SDK001",
        "Wrong line in a description",
        "{0}",
        "Plexon",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true
    );

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var descriptions = context
            .AdditionalTextsProvider.Where(file => file.Path.EndsWith(".sdk"))
            .Select((file, stop) => (file.Path, Text: file.GetText(stop)!.ToString()))
            .Collect();
        context.RegisterSourceOutput(descriptions, (output, files) => Write(output, files));
    }

    static void Write(SourceProductionContext output, IEnumerable<(string Path, string Text)> files)
    {
        var sdk = new SdkDescription();
        foreach (var (path, text) in files)
            new SdkReader(sdk, path).Read(text);
        foreach (var (name, source) in new SdkWriter(sdk).Files())
            output.AddSource(name + ".g.cs", source);
        foreach (var mistake in sdk.Mistakes)
        {
            var start = new LinePosition(mistake.Line.Number - 1, 0);
            var place = Location.Create(mistake.Line.File, default, new LinePositionSpan(start, start));
            output.ReportDiagnostic(Diagnostic.Create(WrongLine, place, mistake.Message));
        }
    }
}
