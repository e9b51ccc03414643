using System.Numerics;
using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>
/// The graphics card's side of textures. A texture's handle is a place in this table together with the table's own
/// number, so that handles from an earlier window mean "not uploaded yet".
/// </summary>
sealed unsafe partial class GlTextures(GL gl) : IDisposable
{
    const int PlaceBits = 20;

    struct Entry
    {
        public uint Image;
        public int Width;
        public int Height;
        public Filter Filter;
        public bool Repeats;

        // Pictures of files only.
        public WeakReference<Texture>? File;
        public bool IsHalf;
        public long Seen;
        public CloseUp? CloseUp;

        // Render textures only; the last two are made when they are first needed.
        public uint Framebuffer;
        public uint Depth;
        public uint Spare;
    }

    static uint tables;

    readonly uint table = ++tables & (1u << (32 - PlaceBits)) - 1;
    readonly Stack<int> free = new();
    Entry[] entries = new Entry[64];
    uint drawnInto;
    bool hasDropped;
    int count = 1; // handle 0 means none

    /// <summary>Deletes what nobody holds any more.</summary>
    void DeleteDropped()
    {
        while (Texture.DroppedHandles.TryDequeue(out var handle))
            if (PlaceOf(handle) is var place and > 0)
            {
                Delete(ref entries[place]);
                free.Push(place);
                hasDropped = true;
            }
    }

    /// <summary>False before a texture's first use.</summary>
    public bool Has(Texture texture) => PlaceOf(texture.Handle) != 0;

    /// <summary>Makes a texture readable by shaders, with its present pixels.</summary>
    public void Bind(Texture texture, int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        ref var entry = ref Current(texture);
        entry.Seen = frame;
        gl.BindTexture(TextureTarget.Texture2D, entry.Image);
        if (entry.Filter != texture.Filter || entry.Repeats != texture.Repeats)
            SetSampling(ref entry, texture);
    }

    /// <summary>How large the pixels are that shaders see: a picture may be kept in half its size.</summary>
    public Vector2 SizeOf(Texture texture)
    {
        ref var entry = ref Current(texture);
        return new(entry.Width, entry.Height);
    }

    /// <summary>Later passes draw into a texture. Answers whether it has a depth buffer by now.</summary>
    public bool DrawInto(Texture target, bool needsDepth)
    {
        ref var entry = ref Current(target);
        drawnInto = entry.Framebuffer;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawnInto);
        if (needsDepth && entry.Depth == 0)
        {
            entry.Depth = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, entry.Depth);
            gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)entry.Width, (uint)entry.Height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, entry.Depth);
            gl.DepthMask(true);
            gl.Disable(EnableCap.ScissorTest);
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
        return entry.Depth != 0;
    }

    /// <summary>Gives the target an image without defined content and keeps the old one readable by <see cref="BindBefore"/>.</summary>
    public void Exchange(Texture target)
    {
        ref var entry = ref WithSpare(target);
        (entry.Image, entry.Spare) = (entry.Spare, entry.Image);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, entry.Image, 0);
        SetSampling(ref entry, target);
    }

    /// <summary>Copies what a target holds now, so that drawing into it can read it by <see cref="BindBefore"/>.</summary>
    public void CopyAside(Texture target)
    {
        ref var entry = ref WithSpare(target);
        gl.BindTexture(TextureTarget.Texture2D, entry.Spare);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)entry.Width, (uint)entry.Height);
    }

    ref Entry WithSpare(Texture target)
    {
        ref var entry = ref Current(target);
        if (entry.Spare == 0)
        {
            entry.Spare = MakeImage(entry.Width, entry.Height);
            SetSampling(entry.Spare, target);
        }
        return ref entry;
    }

    public void BindBefore(Texture target, int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, Current(target).Spare);
    }

    /// <summary>Stretches one render texture over another.</summary>
    public void Copy(Texture from, Texture to)
    {
        var target = Current(to).Framebuffer;
        ref var source = ref Current(from);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target);
        Blit(source.Width, source.Height, 0, 0, to.Width, to.Height);
    }

    /// <summary>Stretches a render texture over a part of the window, whose rows count from the bottom.</summary>
    public void Present(Texture from, Rect picture, int windowHeight)
    {
        ref var source = ref Current(from);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        Blit(source.Width, source.Height, (int)picture.X, windowHeight - (int)picture.Y, (int)picture.Right, windowHeight - (int)picture.Bottom);
    }

    void Blit(int width, int height, int left, int top, int right, int bottom)
    {
        var sameSize = right - left == width && Math.Abs(bottom - top) == height;
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(0, 0, width, height, left, top, right, bottom, ClearBufferMask.ColorBufferBit,
            sameSize ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    /// <summary>Copies a render texture's pixels, rows from the top.</summary>
    public void Read(Texture target, byte[] into)
    {
        ref var entry = ref Current(target);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, entry.Framebuffer);
        fixed (byte* pixels = into)
            gl.ReadPixels(0, 0, (uint)entry.Width, (uint)entry.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
    }

    ref Entry Current(Texture texture)
    {
        var place = PlaceOf(texture.Handle);
        if (place == 0)
            place = TakePlace(texture);
        ref var entry = ref entries[place];
        if (texture.UploadedVersion != texture.Version)
        {
            if (texture.IsTarget)
                Fit(ref entry, texture);
            else
                Upload(ref entry, texture);
            texture.MarkUploaded();
        }
        return ref entry;
    }

    int TakePlace(Texture texture)
    {
        var place = free.TryPop(out var used) ? used : count++;
        if (place == entries.Length)
            Array.Resize(ref entries, place * 2);
        texture.Handle = table << PlaceBits | (uint)place;
        texture.UploadedVersion = 0;
        return place;
    }

    int PlaceOf(uint handle) => handle >> PlaceBits == table ? (int)(handle & (1 << PlaceBits) - 1) : 0;

    void Upload(ref Entry entry, Texture texture)
    {
        if (texture.Source != null)
        {
            UploadFile(ref entry, texture);
            return;
        }
        int top = texture.DirtyTop, rows = texture.DirtyBottom - top;
        if (entry.Image == 0 || entry.File != null) // its file may have been kept in half its size
        {
            Delete(ref entry);
            entry = new Entry { Image = MakeImage(texture.Width, texture.Height, texture.Kind), Width = texture.Width, Height = texture.Height };
            SetSampling(ref entry, texture);
            (top, rows) = (0, texture.Height);
        }
        var (format, bytes) = texture.Kind == PixelKind.Rgba ? (PixelFormat.Rgba, 4) : (PixelFormat.Red, 1);
        gl.BindTexture(TextureTarget.Texture2D, entry.Image);
        fixed (byte* pixels = texture.Pixels)
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, top, (uint)texture.Width, (uint)rows, format, PixelType.UnsignedByte, pixels + top * texture.Width * bytes);
    }

    /// <summary>Gives a render texture its size. A picture that it held is stretched, so that a held frame survives a new window size.</summary>
    void Fit(ref Entry entry, Texture target)
    {
        var old = entry;
        entry = new Entry
        {
            Image = MakeImage(target.Width, target.Height),
            Width = target.Width,
            Height = target.Height,
            Framebuffer = gl.GenFramebuffer(),
        };
        SetSampling(ref entry, target);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, entry.Framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, entry.Image, 0);
        if (old.Image == 0)
        {
            gl.Disable(EnableCap.ScissorTest);
            gl.ClearColor(0, 0, 0, 0);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        else
        {
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, old.Framebuffer);
            Blit(old.Width, old.Height, 0, 0, entry.Width, entry.Height);
            if (drawnInto == old.Framebuffer)
                drawnInto = entry.Framebuffer;
            Delete(ref old);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawnInto);
    }

    /// <summary>
    /// Room without defined content. Blue comes first in it, as in the window: showing the frame then is a mere copy, and drivers
    /// that paint without a graphics card are at their fastest.
    /// </summary>
    uint MakeImage(int width, int height, PixelKind kind = PixelKind.Rgba)
    {
        var image = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, image);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0); // first, else the driver makes room for smaller copies
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        var (format, order) = kind == PixelKind.Rgba ? (InternalFormat.Rgba, PixelFormat.Bgra) : (InternalFormat.R8, PixelFormat.Red);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, order, PixelType.UnsignedByte, null);
        return image;
    }

    void SetSampling(ref Entry entry, Texture texture)
    {
        entry.Filter = texture.Filter;
        entry.Repeats = texture.Repeats;
        SetSampling(entry.Image, texture);
    }

    void SetSampling(uint image, Texture texture)
    {
        var filter = (int)(texture.Filter == Filter.Smooth ? GLEnum.Linear : GLEnum.Nearest);
        var wrap = (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.BindTexture(TextureTarget.Texture2D, image);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
    }

    void Delete(ref Entry entry)
    {
        if (drawnInto == entry.Framebuffer)
            drawnInto = 0;
        gl.DeleteTexture(entry.Image);
        gl.DeleteTexture(entry.Spare);
        gl.DeleteTexture(entry.CloseUp?.Image ?? 0);
        gl.DeleteFramebuffer(entry.Framebuffer);
        gl.DeleteRenderbuffer(entry.Depth);
        entry = default;
    }

    public void Dispose()
    {
        DropComing();
        Texture.Prepared.Clear();
        for (var i = 1; i < count; i++)
            Delete(ref entries[i]);
    }
}
