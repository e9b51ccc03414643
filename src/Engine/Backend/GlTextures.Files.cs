using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>
/// Pictures of files come to the graphics card without a frame that waits long for them, and without many of them lying decoded in
/// memory. Where a pixel for each unit is enough, as for the map in a window of the usual size, they are kept in half their size.
/// </summary>
sealed unsafe partial class GlTextures
{
    const int BytesAhead = 1 << 21, BytesLate = 1 << 22;

    /// <summary>Files that are read at the same time.</summary>
    const int ReadAtOnce = 3;

    /// <summary>Frames for which a picture that was shown large is kept whole, one that is no longer seen at all, and one of the last scene.</summary>
    const int KeptWhole = 600, KeptUnseen = 1800, KeptInNextScene = 20;

    /// <summary>Frames between two looks at what is kept.</summary>
    const int LooksEvery = 5;

    /// <summary>Windows that are higher than the usual one by this show pictures whole.</summary>
    const float LargeFrom = 1.02f;

    /// <summary>The picture that is being uploaded ahead, and how far it is.</summary>
    Texture? coming;
    PixelBlock? comingPixels;
    uint comingImage;
    int comingRows;

    long frame, sceneBegan;
    int scene, looks;

    bool isLargeWindow;

    /// <summary>How often a picture came ahead of its time or in its other size: frames that are alike may look otherwise then.</summary>
    public int Uploads { get; private set; }

    public void Prepare(Display display)
    {
        isLargeWindow = display.Frame.Height > Display.UsualHeight * LargeFrom;
        DeleteDropped();
        if (++looks % LooksEvery == 0 || scene != Texture.Scene)
            LookAtFiles();
    }

    /// <summary>Something was drawn: frames that look like the last one don't count.</summary>
    public void EndFrame() => frame++;

    /// <summary>The frame shows a picture in a size that needs all of its pixels.</summary>
    public void NeedWhole(Texture texture) => texture.WholeUntil = frame + KeptWhole;

    bool WantsHalf(Texture texture) => texture.Source is { HasHalf: true } && !isLargeWindow && texture.WholeUntil < frame;

    /// <summary>A picture that is there, but in the other size than it is needed in.</summary>
    bool HasOtherSize(Texture texture) => PlaceOf(texture.Handle) is var place and > 0 && entries[place].IsHalf != WantsHalf(texture);

    /// <summary>
    /// Has what is seen read again in the size in which it is shown now, and lets go of what was seen long ago or in the last scene only,
    /// unless this one was said to need it.
    /// </summary>
    void LookAtFiles()
    {
        if (scene != Texture.Scene)
            (scene, sceneBegan) = (Texture.Scene, frame);
        if (hasDropped)
            FreedMemory.GiveBack();
        hasDropped = false;
        var lastScene = Texture.IsOther ? Math.Min(sceneBegan, frame - 1) : frame > sceneBegan + KeptInNextScene ? sceneBegan : 0;
        var longAgo = Math.Max(frame - KeptUnseen, lastScene);
        for (var i = 1; i < count; i++)
        {
            if (entries[i] is not { File: { } file } entry || !file.TryGetTarget(out var texture))
                continue;
            var stays = texture.PreparedIn == scene && texture.Stays;
            if (entry.Seen < longAgo && !stays)
                texture.LetGo();
            if (entry.Seen + LooksEvery <= frame && !stays)
                continue;
            if (texture.WholeUntil == Texture.UntilSeen)
                texture.WholeUntil = frame + KeptWhole;
            if (HasOtherSize(texture))
                Texture.Prepared.Enqueue(file);
        }
    }

    void BeginReading(Texture texture)
    {
        if (texture.Reading != null || texture == coming || texture.Source is not { } source)
            return;
        var half = WantsHalf(texture);
        texture.Reading = Task.Run(() => source.Read(half));
    }

    /// <summary>Reads files for the frame that shows them.</summary>
    public void UploadNow(List<Texture> pictures)
    {
        for (var i = 0; i < pictures.Count; i++)
        {
            for (var next = i; next < Math.Min(i + ReadAtOnce, pictures.Count); next++)
                BeginReading(pictures[next]);
            Current(pictures[i]);
        }
    }

    void UploadFile(ref Entry entry, Texture texture)
    {
        BeginReading(texture);
        using var pixels = TakePixels(texture);
        gl.DeleteTexture(entry.Image);
        entry = new Entry { Image = MakeImage(pixels.Width, pixels.Height), Width = pixels.Width, Height = pixels.Height, File = new(texture), IsHalf = pixels.Width < texture.Width, CloseUp = entry.CloseUp };
        UploadRows(entry.Image, pixels, 0, pixels.Height);
        SetSampling(ref entry, texture);
    }

    /// <summary>What was read; an empty picture when the file is damaged.</summary>
    PixelBlock TakePixels(Texture texture)
    {
        if (texture == coming && comingPixels is { } known)
        {
            comingPixels = null;
            DropComing();
            return known;
        }
        var read = texture.Reading!.Result;
        texture.Reading = null;
        return read ?? new PixelBlock(texture.Width, texture.Height);
    }

    void UploadRows(uint image, PixelBlock pixels, int first, int count)
    {
        gl.BindTexture(TextureTarget.Texture2D, image);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, first, (uint)pixels.Width, (uint)count, PixelFormat.Bgra, PixelType.UnsignedByte, pixels.Row(first));
    }

    /// <summary>Uploads some rows of a picture that will be shown soon: the frame that first shows a large one would be late otherwise.</summary>
    /// <param name="late">Pictures that should be seen already: they go first.</param>
    public void UploadAhead(List<Texture> late)
    {
        foreach (var awaited in late)
            BeginReading(awaited);
        if (coming == null || !late.Contains(coming))
            foreach (var awaited in late)
                if (awaited.Reading is { IsCompleted: true } && !Has(awaited))
                {
                    Begin(awaited);
                    break;
                }
        var isNext = FindNextPicture(out var next); // read while the one before it is uploaded
        if (coming == null && isNext && next!.Reading is { IsCompleted: true })
        {
            Texture.Prepared.TryDequeue(out _);
            Begin(next);
        }
        if (coming == null)
            return;
        if (coming.IsDestroyed || coming.Source == null || (Has(coming) && !HasOtherSize(coming)))
        {
            DropComing();
            return;
        }
        var pixels = comingPixels!;
        var rows = Math.Min(Math.Max((late.Contains(coming) ? BytesLate : BytesAhead) / (pixels.Width * PixelBlock.BytesOfPixel), 1), pixels.Height - comingRows);
        UploadRows(comingImage, pixels, comingRows, rows);
        comingRows += rows;
        if (comingRows == pixels.Height)
            TakeComing(pixels);
    }

    bool FindNextPicture(out Texture? next)
    {
        for (; Texture.Prepared.TryPeek(out var wanted); Texture.Prepared.TryDequeue(out _))
        {
            if (!wanted.TryGetTarget(out next) || next == coming)
                continue;
            if (!next.IsDestroyed && next.Source != null && (!Has(next) || HasOtherSize(next)))
            {
                BeginReading(next);
                return true;
            }
            next.Reading?.ContinueWith(static read => read.Result?.Dispose()); // nobody would take what was read
            next.Reading = null;
        }
        next = null;
        return false;
    }

    void Begin(Texture picture)
    {
        if (coming != null)
        {
            Texture.Prepared.Enqueue(new(coming)); // its turn comes again
            DropComing();
        }
        (coming, comingPixels, comingRows) = (picture, TakePixels(picture), 0);
        comingImage = MakeImage(comingPixels.Width, comingPixels.Height);
    }

    void TakeComing(PixelBlock pixels)
    {
        var place = PlaceOf(coming!.Handle);
        if (place == 0)
            place = TakePlace(coming);
        ref var entry = ref entries[place];
        gl.DeleteTexture(entry.Image); // the same picture in its other size
        entry = new Entry { Image = comingImage, Width = pixels.Width, Height = pixels.Height, File = new(coming), IsHalf = pixels.Width < coming.Width, Seen = frame, CloseUp = entry.CloseUp };
        SetSampling(ref entry, coming);
        coming.MarkUploaded();
        comingImage = 0;
        DropComing();
        Uploads++;
    }

    void DropComing()
    {
        gl.DeleteTexture(comingImage);
        comingPixels?.Dispose();
        (coming, comingPixels, comingImage) = (null, null, 0);
    }
}
