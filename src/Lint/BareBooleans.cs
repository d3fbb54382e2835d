using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Lint;

/// <summary>Refuses a <c>true</c> or <c>false</c> that a call passes without the parameter's name.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BareBooleans : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Rule = new(
        "LINT1",
        "Name what a call passes",
        "Name what the call passes: write '{0}: {1}'",
        "Style",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.TrueLiteralExpression, SyntaxKind.FalseLiteralExpression);
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        if (context.Node.Parent is not ArgumentSyntax { NameColon: null, Parent: ArgumentListSyntax list } argument)
            return;
        if (context.SemanticModel.GetSymbolInfo(list.Parent!).Symbol is not IMethodSymbol method)
            return;
        var parameter = method.OriginalDefinition.Parameters.ElementAtOrDefault(list.Arguments.IndexOf(argument));
        // Where any type would do, as in Add(true) or an Action<bool>, the parameter's name says nothing.
        if (parameter?.Type.SpecialType != SpecialType.System_Boolean || IsSetter(method))
            return;
        context.ReportDiagnostic(Diagnostic.Create(Rule, argument.GetLocation(), parameter.Name, argument));
    }

    /// <summary>A setter such as <c>SetActive(false)</c> has the value's meaning in its own name.</summary>
    static bool IsSetter(IMethodSymbol method) =>
        method.Parameters.Length == 1 && method.Name.StartsWith("Set", StringComparison.OrdinalIgnoreCase);
}
