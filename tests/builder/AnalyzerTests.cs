/*
 * Runs the project's two analyzers on small pieces of source and checks what they report. Find
 * compiles the pieces in memory, runs one analyzer over them and returns its diagnostics. For
 * DestroyedObjects the number of errors counts; for UpwardReferences it is the name that each
 * message begins with, and the made-up file paths decide which room a piece belongs to.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using TeeSurge.Analyzer;

namespace TeeSurge.Tests;

[Trait("Category", "Slow")]
public class AnalyzerTests
{
    /// <summary>
    /// Each operator counts by itself, so two in one line give 2. A type parameter bound to
    /// Component counts like an engine type, but a string doesn't, and neither does a plain test
    /// such as "if (node)".
    /// </summary>
    [Theory]
    [InlineData("var a = node?.Name;", 1)]
    [InlineData("node?.Get<Text>()?.MarkChanged();", 2)]
    [InlineData("var a = text ?? new Text(); text ??= a;", 2)]
    [InlineData("other ??= null;", 1)]
    [InlineData("var a = word?.Length ?? 3; if (node) a = 4;", 0)]
    public async Task OperatorsThatPassDestroyedObjectsAreErrors(string code, int errors)
    {
        var found = await Find(new DestroyedObjects(), ("C.cs", "using Engine; class C { void M<T>(Node node, Text text, T other, string word) where T : Component { " + code + " } }"));
        Assert.Equal(errors, found.Length);
    }

    /// <summary>
    /// The cases put core lowest, then tables, then golf/sim, with net above them. So core may not
    /// name Row, which lies in tables, while golf/sim may; net may name all three.
    /// </summary>
    [Theory]
    [InlineData("core", "var a = Lobby.Open;", "Lobby")]
    [InlineData("tables", "Lobby a = null; a.Wait();", "Lobby")]
    [InlineData("tables", "Row.Show();", "Show")] // the part of a table's class that lies above
    [InlineData("golf/sim", "Lobby.Open.ToString();", "Lobby")]
    [InlineData("core", "Row.Read();", "Row")]
    [InlineData("golf/sim", "Row.Read(); new C();", null)]
    [InlineData("net", "Row.Show(); Row.Read(); Lobby.Open.ToString();", null)]
    public async Task TheGroundFloorKnowsNoRoomAbove(string room, string code, string? named)
    {
        // Row is split over two rooms: Show lies in net and Read in tables. From golf/sim Read is
        // allowed, and from tables Show is an error although the class itself is at home there.
        var found = await Find(new UpwardReferences(), ($"/it/common/{room}/C.cs", "class C { void M() { " + code + " } }"),
            ("/it/common/net/Lobby.cs", "class Lobby { public static int Open; public void Wait() { } } static partial class Row { public static void Show() { } }"),
            ("/it/common/tables/Row.cs", "static partial class Row { public static void Read() { } }"));
        // One piece may break the rule several times, so repeated names are reduced to one; null
        // means that nothing may be reported.
        Assert.Equal(named == null ? [] : [named], found.Select(d => d.GetMessage().Split(' ')[0]).Distinct());
    }

    static async Task<Diagnostic[]> Find(DiagnosticAnalyzer analyzer, params (string File, string Text)[] sources)
    {
        // The runtime lists here the assemblies that this test process can load, which lets the
        // pieces refer to Engine as well as to the system's types.
        var files = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator);
        var compilation = CSharpCompilation.Create("It", [.. sources.Select(s => CSharpSyntaxTree.ParseText(s.Text, path: s.File))],
            [.. files.Select(f => MetadataReference.CreateFromFile(f))], new(OutputKind.DynamicallyLinkedLibrary));
        // A piece that doesn't compile would leave names unresolved, and an analyzer that found
        // nothing would then prove nothing.
        Assert.DoesNotContain(compilation.GetDiagnostics(), d => d.Severity == DiagnosticSeverity.Error);
        var found = await compilation.WithAnalyzers([analyzer]).GetAnalyzerDiagnosticsAsync();
        Assert.All(found, d => Assert.Equal(DiagnosticSeverity.Error, d.Severity));
        return [.. found];
    }
}
