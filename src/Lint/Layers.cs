using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Lint;

/// <summary>Refuses a name in the client that is declared only on a higher floor.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class Layers : DiagnosticAnalyzer
{
    const string Client = "/src/Game/";

    /// <summary>The floors below the features, the lowest first. Each may use itself and those before it.</summary>
    static readonly string[] Below = ["Ralto/", "Core/", "Navigation/"];

    /// <summary>What ties the features together. No feature may use it.</summary>
    static readonly string[] Above = ["Home/", "Tutorial/", "DevTools/", "Title/"];

    /// <summary>Files that have to know features, since it is their trade to tie these together.</summary>
    static readonly string[] Exceptions =
    [
        "Core/Common.cs",
        "Core/Common.Packages.cs",
        "Core/Common.Resume.cs",
        "Core/Scenes/SceneChanger.cs",
        "Core/Server/NetHost.cs",
    ];

    static readonly DiagnosticDescriptor Rule = new(
        "LINT2",
        "Dependencies point one way",
        "{0} may not use '{1}' of {2}: take what is needed as a parameter, a callback or an interface",
        "Design",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSyntaxNodeAction(
            Check,
            SyntaxKind.IdentifierName,
            SyntaxKind.GenericName,
            SyntaxKind.ImplicitObjectCreationExpression
        );
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        if (PathInClient(context.Node.SyntaxTree) is not { } file || Exceptions.Contains(file))
            return;
        if (context.SemanticModel.GetSymbolInfo(context.Node).Symbol is not { } symbol)
            return;
        // A partial class may be used if any of its files may; each of its members is checked by its own file.
        var declarations = symbol.Locations.Select(at => PathInClient(at.SourceTree)).OfType<string>().ToList();
        if (declarations.Count == 0 || declarations.Any(path => FloorOf(path) <= FloorOf(file)))
            return;
        var folder = file[..(file.IndexOf('/') + 1)];
        // A bare "new()" names nothing but a constructor.
        var name = symbol is IMethodSymbol { MethodKind: MethodKind.Constructor }
            ? symbol.ContainingType.Name
            : symbol.Name;
        context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation(), folder, name, declarations[0]));
    }

    static int FloorOf(string file) =>
        Array.FindIndex(Below, file.StartsWith) is var floor and >= 0 ? floor
        : Array.Exists(Above, file.StartsWith) ? Below.Length + 1
        : Below.Length;

    /// <summary>A file's path below the client's folder, or none if it lies elsewhere.</summary>
    static string? PathInClient(SyntaxTree? tree)
    {
        var path = tree?.FilePath.Replace('\\', '/') ?? "";
        var start = path.LastIndexOf(Client, StringComparison.Ordinal);
        return start < 0 ? null : path[(start + Client.Length)..];
    }
}
