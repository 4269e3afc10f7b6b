using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>What native code reads of the environment on Linux; .NET writes only to a copy of its own.</summary>
static partial class NativeEnvironment
{
    public static void Set(string name, string value, bool replaces = true) => _ = SetVariable(name, value, replaces ? 1 : 0);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
