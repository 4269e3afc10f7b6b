/*
 * Opens a real window, sets up a hole and tells how much processor time each shader's draws take.
 * Run puts a TimedGraphics between the game and the real graphics, lets the picture settle,
 * empties Times and then draws the frames that count. TimedGraphics hands all calls on, but sends
 * draws and clears through Measure, which adds draws up under the name of the shader in use. Run's
 * own Frame measures the presenting in the same way.
 */
using System.Runtime.InteropServices;
using Engine.Backend;
using Raylib_cs;

namespace TeeSurge.Bench;

/// <summary>Which shaders take the time of a hole's frame, behind the ball at the tee and on the green. Each call is waited for; what counts is the time of all processors, since a software renderer uses them all.</summary>
public static class DrawTimes
{
    const int cFrames = 30;

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
        {
            Console.WriteLine("skipped: there is no display");
            return;
        }
        HoleRun.FindContent();
        // The window must be open before TimedGraphics is made, since that reads a function
        // pointer which is only filled once there is an OpenGL context.
        using var device = new RaylibDevice("Hole", 540, 960);
        Display.Device = device;
        var graphics = new TimedGraphics(new RaylibGraphics());
        Display.Graphics = graphics;
        Host.Quality = 2;
        var stage = new StageRun(112);
        while (CourseView.Current is not { IsReady: true }) Frame();
        foreach (var view in (string[])["tee", "green"])
        {
            // The ball is moved only for the second view, so the order matters: the tee has to
            // come first.
            if (view == "green") stage.PutBall(HoleFrames.NearCup(stage.Hole.aCupPosition));
            stage.ShowPad();
            for (var i = 0; i < 60; i++) Frame();
            // The settling frames were measured too and must go, or the sums divided by 30 would
            // be too high.
            graphics.Times.Clear();
            for (var i = 0; i < cFrames; i++) Frame();
            Console.WriteLine($"{view}: {graphics.Times.Values.Sum(t => t.Time) / cFrames:0.0} ms");
            // The cast keeps parts of a call: 45 calls in 30 frames are 1.5 a frame, not 1. The
            // list ends after 25 names, while the sum above has them all.
            foreach (var (name, (calls, time)) in graphics.Times.OrderByDescending(t => t.Value.Time).Take(25)) Console.WriteLine($"  {name,-28} {time / cFrames,6:0.00} ms  {calls / (float)cFrames,5:0.0} calls");
        }
        Loop.Reset();

        void Frame()
        {
            Loop.Advance(1 / 60f);
            Display.Draw();
            Loop.Finish();
            graphics.Measure("present", device.Present);
        }
    }
}

sealed unsafe class TimedGraphics : IGraphics
{
    readonly IGraphics mTo;
    readonly delegate* unmanaged<void> mFinish;
    readonly Dictionary<int, string> mNames = [];
    string mShader = "";

    public readonly Dictionary<string, (int Calls, double Time)> Times = [];

    public TimedGraphics(IGraphics to)
    {
        mTo = to;
        NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out var library);
        // The library exports a variable that holds the address of glFinish, not the function
        // itself, hence the extra step through the pointer.
        mFinish = *(delegate* unmanaged<void>*)NativeLibrary.GetExport(library, "glad_glFinish");
    }

    public void Measure(string name, Action what)
    {
        // Waits for work queued earlier, which would otherwise be charged to this call. The second
        // wait, after the call, brings its own work into the time.
        mFinish();
        var start = Environment.CpuUsage.TotalTime;
        what();
        mFinish();
        var (calls, time) = Times.GetValueOrDefault(name);
        // TotalTime adds the user and kernel time of all threads of the process: four threads busy
        // for 5 ms count as 20 ms.
        Times[name] = (calls + 1, time + (Environment.CpuUsage.TotalTime - start).TotalMilliseconds);
    }

    public bool Software => mTo.Software;
    public int CreateShader(string name, string vertex, string fragment, IReadOnlyList<string>? files = null)
    {
        var id = mTo.CreateShader(name, vertex, fragment, files);
        mNames[id] = name;
        return id;
    }
    public void UseShader(int shader)
    {
        // Only ids given out by CreateShader here are known; another id makes the lookup throw.
        mShader = mNames[shader];
        mTo.UseShader(shader);
    }
    public void Draw(int mesh, int first, int count) => Measure(mShader, () => mTo.Draw(mesh, first, count));
    public void DrawMany(int mesh, int count, ReadOnlySpan<Matrix4x4> poses)
    {
        // A lambda can't capture a span, so the poses are copied, and that before the clock
        // starts.
        var all = poses.ToArray();
        Measure(mShader, () => mTo.DrawMany(mesh, count, all));
    }
    public void Clear(Vector4? color, bool depth) => Measure("clear", () => mTo.Clear(color, depth));

    /// <summary>
    /// From here on calls pass through unmeasured. What they leave queued is waited for at the
    /// start of the next Measure and so is in no entry of Times.
    /// </summary>
    public int Uniform(int shader, string name) => mTo.Uniform(shader, name);
    public int CreateTexture(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool smooth = true, bool repeat = false) => mTo.CreateTexture(width, height, format, pixels, mipmaps, smooth, repeat);
    public GpuTarget CreateTarget(int width, int height, bool depth, TextureFormat format = TextureFormat.Rgba8) => mTo.CreateTarget(width, height, depth, format);
    public int CreateMesh(ReadOnlySpan<VertexPart> parts, int stride, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, bool dynamic = false) => mTo.CreateMesh(parts, stride, vertices, indices, dynamic);
    public byte[] Read(in GpuTarget target) => mTo.Read(target);
    public byte[] ReadTexture(int texture, int width, int height) => mTo.ReadTexture(texture, width, height);
    public void UpdateTexture(int texture, int x, int y, int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels) => mTo.UpdateTexture(texture, x, y, width, height, format, pixels);
    public void DeleteTexture(int texture) => mTo.DeleteTexture(texture);
    public void SetMipBias(int texture, float levels) => mTo.SetMipBias(texture, levels);
    public void DeleteTarget(in GpuTarget target) => mTo.DeleteTarget(target);
    public void SetTarget(in GpuTarget target) => mTo.SetTarget(target);
    public void Viewport(int x, int y, int width, int height) => mTo.Viewport(x, y, width, height);
    public void Clip((int X, int Y, int Width, int Height)? pixels) => mTo.Clip(pixels);
    public void DeleteShader(int shader) => mTo.DeleteShader(shader);
    public void Set(int place, float value) => mTo.Set(place, value);
    public void Set(int place, int value) => mTo.Set(place, value);
    public void Set(int place, Vector2 value) => mTo.Set(place, value);
    public void Set(int place, Vector3 value) => mTo.Set(place, value);
    public void Set(int place, Vector4 value) => mTo.Set(place, value);
    public void Set(int place, ReadOnlySpan<float> values) => mTo.Set(place, values);
    public void Set(int place, ReadOnlySpan<Vector4> values) => mTo.Set(place, values);
    public void Set(int place, in Matrix4x4 value) => mTo.Set(place, value);
    public void SetTexture(int place, int slot, int texture) => mTo.SetTexture(place, slot, texture);
    public void UpdateMesh(int mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, int vertexAt = 0, int indexAt = 0) => mTo.UpdateMesh(mesh, vertices, indices, vertexAt, indexAt);
    public void DeleteMesh(int mesh) => mTo.DeleteMesh(mesh);
    public void SetState(in DrawState state) => mTo.SetState(state);
}
