using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

static class TestProcess
{
    /// <summary>Tests that wait for a window or a routine hold their threads; the others' timeouts must not run out meanwhile.</summary>
    const int cThreads = 64;

    [ModuleInitializer]
    internal static void Prepare()
    {
        ThreadPool.GetMinThreads(out _, out var ports);
        ThreadPool.SetMinThreads(cThreads, ports);
        // Programs that are killed would leave their debugger's pipes in the temporary folder.
        Environment.SetEnvironmentVariable("DOTNET_EnableDiagnostics", "0");
        // The game would speak the language of whoever runs the tests.
        Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");
    }
}
