using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>
/// The X library ends the whole process at the first refused request, for instance when the graphics drivers are
/// missing. Ignored, the request simply fails and its caller can say so.
/// </summary>
static unsafe class XErrors
{
    public static void Ignore()
    {
        if (NativeLibrary.TryLoad("libX11.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<nint, nint>)setHandler)((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Handle);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Handle(nint display, nint error) => 0;
}
