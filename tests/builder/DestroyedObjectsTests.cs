/*
 * Compiles one-line snippets in memory and runs the DestroyedObjects analyzer over them, counting
 * what it reports. A snippet has to compile without errors first, then the analyzer's findings are
 * compared in number and severity.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using TeeSurge.Analyzer;

namespace TeeSurge.Tests;

[Trait("Category", "Slow")]
public class DestroyedObjectsTests
{
    [Theory]
    [InlineData("var a = node?.Name;", 1)]
    [InlineData("node?.Get<Text>()?.MarkChanged();", 2)]
    [InlineData("var a = text ?? new Text(); text ??= a;", 2)]
    [InlineData("other ??= null;", 1)]
    [InlineData("var a = word?.Length ?? 3; if (node) a = 4;", 0)]
    public async Task OperatorsThatPassDestroyedObjectsAreErrors(string code, int errors)
    {
        // The parameters offer a node, a component, a type parameter bound to Component and a
        // plain string, whose null operators must stay allowed.
        var source = "using Engine; class C { void M<T>(Node node, Text text, T other, string word) where T : Component { " + code + " } }";
        // The assemblies this test process itself runs with, so that the snippet finds the
        // engine's types as well as the platform's.
        var files = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator);
        var compilation = CSharpCompilation.Create("It", [CSharpSyntaxTree.ParseText(source)],
            [.. files.Select(f => MetadataReference.CreateFromFile(f))], new(OutputKind.DynamicallyLinkedLibrary));
        // A snippet with a mistyped name could yield no findings and pass as a case of 0.
        Assert.DoesNotContain(compilation.GetDiagnostics(), d => d.Severity == DiagnosticSeverity.Error);
        var found = await compilation.WithAnalyzers([new DestroyedObjects()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(errors, found.Length);
        Assert.All(found, d => Assert.Equal(DiagnosticSeverity.Error, d.Severity));
    }
}
