/*
 * Reports "?.", "??" and "??=" as errors when the value they ask is an engine object. Initialize
 * looks up the root class once per compilation and hooks one action to each operator; each passes
 * the asked operand to Check. Check reports it if its type derives from the root, unless it comes
 * straight from a method or property marked with the living attribute. The only thing the actions
 * share is the root symbol, which is not changed, so they may run concurrently.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace TeeSurge.Analyzer;

/// <summary>
/// A destroyed engine object equals null, but "?." and "??" don't ask: they would go on with it.
/// What a member marked as living gives may be asked that way.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjects : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor sRule = new("TS0001", "Destroyed objects pass this operator",
        "\"{0}\" takes a destroyed {1} for a living one: ask with \"if (x)\" or \"x ? a : b\"", "Engine", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [sRule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // A compilation that doesn't know the engine's root class registers nothing and costs
            // no further work.
            if (start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is not { } root) return;
            // Each operator keeps its left side under another name: Operation for "?.", Value for
            // "??", Target for "??=".
            start.RegisterOperationAction(c => Check(c, root, ((IConditionalAccessOperation)c.Operation).Operation, "?."), OperationKind.ConditionalAccess);
            start.RegisterOperationAction(c => Check(c, root, ((ICoalesceOperation)c.Operation).Value, "??"), OperationKind.Coalesce);
            start.RegisterOperationAction(c => Check(c, root, ((ICoalesceAssignmentOperation)c.Operation).Target, "??="), OperationKind.CoalesceAssignment);
        });
    }

    static void Check(OperationAnalysisContext context, INamedTypeSymbol root, IOperation asked, string sign)
    {
        // The type can't be null in the report, since IsEngineObject answers false for null.
        if (IsEngineObject(asked.Type, root) && !IsLiving(asked)) context.ReportDiagnostic(Diagnostic.Create(sRule, context.Operation.Syntax.GetLocation(), sign, asked.Type!.Name));
    }

    static bool IsLiving(IOperation asked)
    {
        // Only a direct call or property counts. A living result that was first put into a local
        // or a field is reported like any other object.
        ISymbol? member = asked switch
        {
            IInvocationOperation call => call.TargetMethod,
            IPropertyReferenceOperation property => property.Property,
            _ => null,
        };
        // The attribute stands on the definition, so a constructed generic member is traced back
        // to it first.
        return member != null && member.OriginalDefinition.GetAttributes().Any(a => a.AttributeClass is { Name: "LivingAttribute", ContainingNamespace.Name: "Engine" });
    }

    static bool IsEngineObject(ITypeSymbol? type, INamedTypeSymbol root)
    {
        // A type parameter has no base type to walk up, so its constraints are asked, and theirs
        // in turn: with "T : U" and "U : EngineObject", T counts too.
        if (type is ITypeParameterSymbol parameter) return parameter.ConstraintTypes.Any(t => IsEngineObject(t, root));
        for (; type != null; type = type.BaseType)
            if (SymbolEqualityComparer.Default.Equals(type, root)) return true;
        return false;
    }
}
