using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>
/// Pixels on their way from a file to the graphics card: four bytes each, blue first, as most drivers keep them. They lie
/// outside the garbage collector's heap, which would hold on to the room of such large arrays.
/// </summary>
sealed unsafe class PixelBlock(int width, int height) : IDisposable
{
    byte* start = (byte*)NativeMemory.AllocZeroed((nuint)width * (nuint)height, BytesOfPixel);

    public const int BytesOfPixel = 4;

    ~PixelBlock() => Free();

    public int Width => width;

    public int Height => height;

    public byte* Row(int row) => start + (nint)row * width * BytesOfPixel;

    public Span<byte> Rows(int first, int count) => new(Row(first), count * width * BytesOfPixel);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        NativeMemory.Free(start);
        start = null;
    }
}
