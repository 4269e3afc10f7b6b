using System.Buffers;
using System.IO.MemoryMappedFiles;

namespace Engine;

/// <summary>
/// Bytes that the collector doesn't know and the system gets back at once. Pixels wait in them for the graphics card:
/// arrays of tens of megabytes would leave holes that stay for good.
/// </summary>
sealed unsafe class OutsideMemory : MemoryManager<byte>
{
    readonly MemoryMappedFile mFile;
    readonly MemoryMappedViewAccessor mView;
    readonly int mLength;
    byte* mBytes;

    public OutsideMemory(int length)
    {
        mLength = length;
        mFile = MemoryMappedFile.CreateNew(null, length);
        mView = mFile.CreateViewAccessor();
        // Not acquired: an acquired pointer would keep the view for good if nobody disposes of it.
        mBytes = (byte*)mView.SafeMemoryMappedViewHandle.DangerousGetHandle();
    }

    public override Span<byte> GetSpan() => mBytes != null ? new(mBytes, mLength) : throw new ObjectDisposedException(nameof(OutsideMemory));
    public override MemoryHandle Pin(int elementIndex = 0) => new(mBytes + elementIndex);
    public override void Unpin() { }

    protected override void Dispose(bool disposing)
    {
        mBytes = null;
        mView.Dispose();
        mFile.Dispose();
    }
}
