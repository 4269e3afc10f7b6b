using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace TeeSurge.Analyzer;

/// <summary>
/// The ground floor of the game stands by itself: tables build on the core, the simulation on both, and none of them knows a room above.
/// What they need from there the upper side hands down.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UpwardReferences : DiagnosticAnalyzer
{
    static readonly string[] sFloors = ["/common/core/", "/common/tables/", "/common/golf/sim/"];

    static readonly DiagnosticDescriptor sRule = new("TS0002", "The ground floor knows no room above",
        "{0} lies in {1}, above this file: let that side register itself, or move one of the two", "Rooms", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [sRule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var floor = Floor(context.Node.SyntaxTree.FilePath);
        if (floor == sFloors.Length || context.Node.FirstAncestorOrSelf<UsingDirectiveSyntax>() != null) return;
        var symbol = context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol?.OriginalDefinition;
        if (symbol is null or INamespaceSymbol or ILocalSymbol or IParameterSymbol or ITypeParameterSymbol) return;
        if (symbol is IMethodSymbol { ReducedFrom: { } extension }) symbol = extension;
        // Members reached through what was told of already.
        if (symbol is not ITypeSymbol && context.Node.Parent is MemberAccessExpressionSyntax access && access.Name == context.Node && IsAbove(symbol.ContainingType, floor)) return;
        if (IsAbove(symbol, floor)) context.ReportDiagnostic(Diagnostic.Create(sRule, context.Node.GetLocation(), symbol.Name, Room(symbol.DeclaringSyntaxReferences[0].SyntaxTree.FilePath)));
    }

    /// <summary>Of a class in several files each part counts for itself.</summary>
    static bool IsAbove(ISymbol symbol, int floor)
    {
        var places = symbol.DeclaringSyntaxReferences;
        return places.Length > 0 && places.All(place => Floor(place.SyntaxTree.FilePath) > floor);
    }

    static int Floor(string file)
    {
        var path = file.Replace('\\', '/');
        var floor = Array.FindIndex(sFloors, path.Contains);
        return floor < 0 ? sFloors.Length : floor;
    }

    static string Room(string file)
    {
        var path = file.Replace('\\', '/');
        var start = path.LastIndexOf("/common/", StringComparison.Ordinal) + 1;
        return path.Substring(start, path.LastIndexOf('/') - start);
    }
}
