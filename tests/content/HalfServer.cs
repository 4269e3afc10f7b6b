/*
 * Answers GET-like requests from a folder over plain sockets, with one thread that accepts and one
 * for each connection. A file over cLarge is announced at full length but sent by half, after
 * which Holds turns true and the connection stays open. Dispose then cuts the connections, so a
 * test can choose the moment at which a download breaks.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace TeeSurge.Tests;

/// <summary>Sends files of a folder, but of large ones only the first half. Then the download waits until the server ends.</summary>
sealed class HalfServer : IDisposable
{
    const int cLarge = 100_000;

    readonly TcpListener mListener = new(IPAddress.Loopback, 0);
    readonly List<TcpClient> mClients = [];
    readonly string mFolder;
    /// <summary>
    /// Connection threads set this while the test's thread polls it, hence volatile. It never goes
    /// back to false.
    /// </summary>
    volatile bool mHolds;

    public HalfServer(string folder)
    {
        mFolder = folder;
        mListener.Start();
        Address = $"http://{mListener.LocalEndpoint}/";
        new Thread(Listen) { IsBackground = true }.Start();
    }

    public string Address { get; }
    public bool Holds => mHolds;

    void Listen()
    {
        try
        {
            while (true)
            {
                var client = mListener.AcceptTcpClient();
                lock (mClients) mClients.Add(client);
                new Thread(() => Serve(client)) { IsBackground = true }.Start();
            }
        }
        catch (Exception e) when (e is SocketException or InvalidOperationException)
        {
            // It has ended, while it waited for a client or just before.
        }
    }

    void Serve(TcpClient client)
    {
        try
        {
            var stream = client.GetStream();
            using StreamReader reader = new(stream, Encoding.ASCII);
            // One connection may carry several requests; the inner loop skips the header lines up
            // to the blank one.
            while (reader.ReadLine() is { } request)
            {
                while (reader.ReadLine() is { Length: > 0 }) { }
                var file = Path.Combine(mFolder, request.Split(' ')[1].TrimStart('/').Split('?')[0]);
                var found = File.Exists(file);
                var bytes = found ? File.ReadAllBytes(file) : [];
                stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 {(found ? "200 OK" : "404 Not Found")}\r\nContent-Length: {bytes.Length}\r\n\r\n"));
                // A file of 150,000 bytes is announced as 150,000, but only 75,000 follow. The
                // client goes on waiting while this thread waits for its next request.
                stream.Write(bytes, 0, bytes.Length > cLarge ? bytes.Length / 2 : bytes.Length);
                mHolds |= bytes.Length > cLarge;
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }

    public void Dispose()
    {
        // Stopping the listener makes the blocked accept throw, which ends Listen. Closing the
        // clients does the same for the threads in Serve.
        mListener.Stop();
        lock (mClients)
            foreach (var client in mClients) client.Dispose();
    }
}
