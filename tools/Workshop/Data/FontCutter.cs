using System.Runtime.InteropServices;
using HarfBuzzSharp;

namespace Valtena.Workshop.Data;

/// <summary>Leaves out of a font what no Japanese text needs: a font for all of East Asia is five times as large.</summary>
public static partial class FontCutter
{
    /// <summary>Beside the characters of Shift-JIS: Latin letters with accents, punctuation, arrows, signs, kana.</summary>
    static readonly (uint First, uint Last)[] always = [(0x20, 0x24F), (0x2000, 0x27BF), (0x3000, 0x33FF), (0xFF00, 0xFFEF)];

    /// <summary>The first face of the file, as a font of its own. Null when it is not a font.</summary>
    public static unsafe byte[]? CutToJapanese(byte[] font)
    {
        fixed (byte* bytes = font)
        {
            using var blob = new Blob((nint)bytes, font.Length, MemoryMode.ReadOnly);
            using var face = new Face(blob, 0);
            var input = hb_subset_input_create_or_fail();
            var characters = hb_subset_input_unicode_set(input);
            foreach (var (first, last) in always)
                hb_set_add_range(characters, first, last);
            foreach (var (_, unit) in ShiftJisMaker.Characters())
                hb_set_add(characters, unit);
            var cut = hb_subset_or_fail(face.Handle, input);
            hb_subset_input_destroy(input);
            if (cut == 0)
                return null;
            var result = hb_face_reference_blob(cut);
            var content = new ReadOnlySpan<byte>((void*)hb_blob_get_data(result, out var length), (int)length).ToArray();
            hb_blob_destroy(result);
            hb_face_destroy(cut);
            return content.Length > 0 ? content : null;
        }
    }

    const string Library = "libHarfBuzzSharp";

    [LibraryImport(Library)]
    private static partial nint hb_subset_input_create_or_fail();

    [LibraryImport(Library)]
    private static partial void hb_subset_input_destroy(nint input);

    [LibraryImport(Library)]
    private static partial nint hb_subset_input_unicode_set(nint input);

    [LibraryImport(Library)]
    private static partial void hb_set_add(nint set, uint value);

    [LibraryImport(Library)]
    private static partial void hb_set_add_range(nint set, uint first, uint last);

    [LibraryImport(Library)]
    private static partial nint hb_subset_or_fail(nint face, nint input);

    [LibraryImport(Library)]
    private static partial nint hb_face_reference_blob(nint face);

    [LibraryImport(Library)]
    private static partial void hb_face_destroy(nint face);

    [LibraryImport(Library)]
    private static partial nint hb_blob_get_data(nint blob, out uint length);

    [LibraryImport(Library)]
    private static partial void hb_blob_destroy(nint blob);
}
