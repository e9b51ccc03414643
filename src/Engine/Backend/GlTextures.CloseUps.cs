using System.Numerics;
using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>
/// Who is drawn larger than the others needs all pixels of his picture, but only a few strips of the sheet that he shares with them.
/// These lie below each other on a picture of their own, while the sheet stays in half its size.
/// </summary>
sealed unsafe partial class GlTextures
{
    /// <summary>Strips of a sheet from top to bottom. If more than half of them are needed, the whole sheet is simpler.</summary>
    const int AllStrips = 32, MostStrips = AllStrips / 2;

    /// <summary>Frames for which the whole sheet is still there when its close-up is made.</summary>
    const int BeforeHalf = 60;

    /// <summary>What <see cref="Vertex.Spread"/> says of corners that read the close-up: it means nothing else to plain pictures.</summary>
    const float IsClose = 1;

    public static bool ReadsCloseUp(in Vertex corner) => corner.Spread == IsClose;

    /// <summary>Strips are bits, the uppermost is the lowest.</summary>
    sealed class CloseUp(Texture sheet)
    {
        public readonly int RowsOfStrip = (sheet.Height + AllStrips - 1) / AllStrips;
        public uint Image, Strips, Coming, Seen, SeenBefore;
        public long LooksBack;
        public Task<PixelBlock?>? Reading;

        public int Rows => BitOperations.PopCount(Strips) * RowsOfStrip;

        public uint StripsOf(ReadOnlySpan<Vertex> quad)
        {
            float top = MathF.Min(quad[0].Uv.Y, quad[2].Uv.Y) * sheet.Height, bottom = MathF.Max(quad[0].Uv.Y, quad[2].Uv.Y) * sheet.Height;
            int first = Math.Clamp((int)(top / RowsOfStrip), 0, AllStrips - 1), last = Math.Clamp((int)MathF.Ceiling(bottom / RowsOfStrip) - 1, first, AllStrips - 1);
            return uint.MaxValue >> (AllStrips - 1 - last) & uint.MaxValue << first;
        }

        /// <summary>Has the corners read the same pixels from here.</summary>
        public void Take(Span<Vertex> quad, uint strips)
        {
            var first = BitOperations.TrailingZeroCount(strips);
            var lower = (BitOperations.PopCount(Strips & (1u << first) - 1) - first) * RowsOfStrip;
            foreach (ref var corner in quad)
            {
                corner.Uv.Y = Place(corner.Uv.Y);
                corner.Bounds = corner.Bounds with { Top = Bound(corner.Bounds.Top), Bottom = Bound(corner.Bounds.Bottom) };
                corner.Spread = IsClose;
            }

            float Place(float v) => (v * sheet.Height + lower) / Rows;

            ushort Bound(ushort v) => (ushort)Math.Clamp(Place(v / 65535f) * 65535 + 0.5f, 0, 65535);
        }
    }

    /// <summary>Some quads show a sheet, and not all of them in a size for which its half is enough.</summary>
    public void LookCloser(Texture sheet, Span<Vertex> quads, in PixelGrid grid, float usual)
    {
        if (isLargeWindow || PlaceOf(sheet.Handle) is not (> 0 and var place))
            return;
        var close = entries[place].CloseUp ??= new(sheet);
        if (close.Reading is { IsCompleted: true })
            TakeStrips(sheet, close);
        for (var i = 0; i + 3 < quads.Length; i += 4)
        {
            var quad = quads.Slice(i, 4);
            if (grid.IsHalfEnough(quad, sheet, usual))
                continue;
            var strips = close.StripsOf(quad);
            close.Seen |= strips;
            if ((strips & ~close.Strips) == 0)
                close.Take(quad, strips);
        }
        var needed = close.Seen | close.SeenBefore;
        if (BitOperations.PopCount(needed) > MostStrips)
            NeedWhole(sheet);
        else if ((needed & ~close.Strips) != 0 && close.Reading == null && sheet.WholeUntil < frame + BeforeHalf && sheet.Source is { } source)
        {
            close.Coming = needed;
            close.Reading = Task.Run(() => source.ReadStrips(needed, close.RowsOfStrip));
        }
        if (frame > close.LooksBack + KeptWhole)
            (close.SeenBefore, close.Seen, close.LooksBack) = (close.Seen, 0, frame);
    }

    void TakeStrips(Texture sheet, CloseUp close)
    {
        using var pixels = close.Reading!.Result;
        close.Reading = null;
        if (pixels == null)
            return;
        gl.DeleteTexture(close.Image);
        (close.Image, close.Strips) = (MakeImage(pixels.Width, pixels.Height), close.Coming);
        UploadRows(close.Image, pixels, 0, pixels.Height);
        SetSampling(close.Image, sheet);
    }

    /// <summary>Makes a texture readable by shaders, or its close-up.</summary>
    public Vector2 Bind(Texture texture, int unit, bool isClose)
    {
        if (!isClose)
        {
            Bind(texture, unit);
            return SizeOf(texture);
        }
        var close = Current(texture).CloseUp!;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, close.Image);
        return new(texture.Width, close.Rows);
    }
}
