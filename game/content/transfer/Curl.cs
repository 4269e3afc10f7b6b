/*
 * Binds the C functions of libcurl directly and turns its result codes into readable names.
 * FindLibrary comes first: it loads the library and points the imports at it. After GlobalInit, a
 * transfer is an easy handle from Init, set up through Set and handed to a multi handle with Add;
 * Perform and Poll then drive it, and Read tells which have finished. The caller owns the handles
 * and lists and has to free them.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TeeSurge;

/// <summary>The calls of the system's libcurl that the game needs.</summary>
static unsafe partial class Curl
{
    const string Lib = "curl";

    // The library's result codes that the game looks at, and the names of the usual ones.
    public const int cAborted = 42;
    static readonly Dictionary<int, string> sNames = new()
    {
        [1] = "UNSUPPORTED_PROTOCOL", [3] = "URL_MALFORMAT", [5] = "COULDNT_RESOLVE_PROXY", [6] = "COULDNT_RESOLVE_HOST", [7] = "COULDNT_CONNECT",
        [8] = "WEIRD_SERVER_REPLY", [16] = "HTTP2", [18] = "PARTIAL_FILE", [22] = "HTTP_RETURNED_ERROR", [23] = "WRITE_ERROR", [27] = "OUT_OF_MEMORY",
        [28] = "OPERATION_TIMEDOUT", [35] = "SSL_CONNECT_ERROR", [cAborted] = "ABORTED_BY_CALLBACK", [52] = "GOT_NOTHING", [55] = "SEND_ERROR",
        [56] = "RECV_ERROR", [60] = "PEER_FAILED_VERIFICATION", [61] = "BAD_CONTENT_ENCODING", [63] = "FILESIZE_EXCEEDED", [92] = "HTTP2_STREAM",
    };

    /// <summary>
    /// Codes missing from the table keep their number: 28 gives OPERATION_TIMEDOUT, 2 gives
    /// ERROR_2.
    /// </summary>
    public static string NameOf(int pResult) => sNames.GetValueOrDefault(pResult, "ERROR_" + pResult);

    /// <summary>Whether the system has the library, and calls of variadic functions reach it (not on macOS with ARM). Windows has none; one that is found there is another program's, of any age.</summary>
    public static bool FindLibrary()
    {
        // There variadic arguments go on the stack, while these fixed signatures put them in
        // registers, so Set would hand over garbage.
        if (OperatingSystem.IsMacOS() && RuntimeInformation.ProcessArchitecture == Architecture.Arm64) return false;
        foreach (var file in (string[])["libcurl.so.4", "libcurl.4.dylib"])
        {
            if (!NativeLibrary.TryLoad(file, typeof(Curl).Assembly, null, out var handle)) continue;
            // An assembly takes a resolver only once, so a second successful call of FindLibrary
            // would throw. Other library names get 0, which leaves them to the normal search.
            NativeLibrary.SetDllImportResolver(typeof(Curl).Assembly, (name, _, _) => name == Lib ? handle : 0);
            return true;
        }
        return false;
    }

    [LibraryImport(Lib, EntryPoint = "curl_global_init")] internal static partial int GlobalInit(CLong flags);
    [LibraryImport(Lib, EntryPoint = "curl_easy_init")] internal static partial nint Init();
    [LibraryImport(Lib, EntryPoint = "curl_easy_cleanup")] internal static partial void Cleanup(nint easy);
    // Variadic in C: see FindLibrary.
    [LibraryImport(Lib, EntryPoint = "curl_easy_setopt")] internal static partial int Set(nint easy, Option o, CLong value);
    /// <summary>
    /// The argument's type picks the overload and must fit the option's number: CLong for Post
    /// (47), long for MaxFileSize (30117), a pointer for WriteData (10001).
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_easy_setopt")] internal static partial int Set(nint easy, Option o, long value);
    [LibraryImport(Lib, EntryPoint = "curl_easy_setopt")] internal static partial int Set(nint easy, Option o, nint value);
    /// <summary>
    /// The UTF-8 text lives only during the call, so this suits options whose text the library
    /// copies, such as Url and CopyPostFields.
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_easy_setopt", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial int Set(nint easy, Option o, string value);
    [LibraryImport(Lib, EntryPoint = "curl_easy_getinfo")] internal static partial int Get(nint easy, Info i, out CLong value);
    /// <summary>
    /// Start with a list of 0 and go on with the returned one; a returned 0 means failure and
    /// leaves the old list to be freed.
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_slist_append", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint Append(nint list, string line);
    /// <summary>
    /// Only after the transfer is over: HttpHeader keeps the pointer, not a copy.
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_slist_free_all")] internal static partial void FreeList(nint list);
    [LibraryImport(Lib, EntryPoint = "curl_multi_init")] internal static partial nint MultiInit();
    [LibraryImport(Lib, EntryPoint = "curl_multi_setopt")] internal static partial int MultiSet(nint multi, int option, CLong value);
    [LibraryImport(Lib, EntryPoint = "curl_multi_add_handle")] internal static partial int Add(nint multi, nint easy);
    [LibraryImport(Lib, EntryPoint = "curl_multi_remove_handle")] internal static partial int Remove(nint multi, nint easy);
    [LibraryImport(Lib, EntryPoint = "curl_multi_perform")] internal static partial int Perform(nint multi, out int running);
    /// <summary>
    /// Sleeps up to ms milliseconds, or until there is traffic or another thread calls Wakeup.
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_multi_poll")] internal static partial int Poll(nint multi, nint more, uint n, int ms, out int ready);
    [LibraryImport(Lib, EntryPoint = "curl_multi_wakeup")] internal static partial int Wakeup(nint multi);
    /// <summary>
    /// The message belongs to the library and doesn't outlast Remove, so copy Easy and Result
    /// first. Null means none are left.
    /// </summary>
    [LibraryImport(Lib, EntryPoint = "curl_multi_info_read")] internal static partial Message* Read(nint multi, out int left);
    [LibraryImport(Lib, EntryPoint = "curl_multi_cleanup")] internal static partial int MultiCleanup(nint multi);

    /// <param name="Kind">1: finished.</param>
    internal readonly record struct Message(int Kind, nint Easy, int Result);

    /// <summary>Those from 30000 on take 64 bits, those below 10000 a C long.</summary>
    internal enum Option
    {
        LowSpeedLimit = 19, LowSpeedTime = 20, NoProgress = 43, Post = 47, HttpVersion = 84, BufferSize = 98, NoSignal = 99, TimeoutMs = 155, ConnectTimeoutMs = 156,
        PipeWait = 237, WriteData = 10001, Url = 10002, HttpHeader = 10023, HeaderData = 10029, ProgressData = 10057, CopyPostFields = 10165, NoProxy = 10177,
        Protocols = 10318, WriteFunction = 20011, HeaderFunction = 20079, ProgressFunction = 20219, MaxFileSize = 30117, PostFieldSize = 30120,
        MaxReceiveSpeed = 30146,
    }

    internal enum Info { ResponseCode = 0x200002 }
}
