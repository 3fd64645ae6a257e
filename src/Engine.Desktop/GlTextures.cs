using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The renderer's textures, their mipmaps, and the framebuffers for those that are drawn into.</summary>
sealed unsafe class GlTextures
{
    /// <summary>
    /// The framebuffers of a texture. With several samples for each pixel, drawing goes to the smooth one, which is then copied to the
    /// texture.
    /// </summary>
    public sealed record Target(uint Frame, uint Depth, uint SmoothFrame, uint SmoothColor, uint SmoothDepth)
    {
        public uint Drawn => SmoothFrame != 0 ? SmoothFrame : Frame;
    }

    readonly GL gl;
    readonly bool isSoftware;
    readonly Dictionary<int, Target> targets = [];

    /// <summary>The pictures whose mipmaps were made when they were first drawn.</summary>
    readonly HashSet<int> mipmapped = [];

    /// <summary>
    /// The format of colour textures. The format without a size is the window's own, which a software driver copies faster. It is not used
    /// if it has no alpha channel.
    /// </summary>
    readonly InternalFormat colors = InternalFormat.Rgba;

    public GlTextures(GL gl, bool isSoftware)
    {
        this.gl = gl;
        this.isSoftware = isSoftware;
        if (!KeepsAlpha())
            colors = InternalFormat.Rgba8;
    }

    bool KeepsAlpha()
    {
        var target = CreateTarget(1, 1, hasDepth: false, samples: 0, isLikeWindow: false);
        gl.ClearColor(0, 0, 0, 0.5f);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        uint pixel = 0;
        gl.ReadPixels(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        Release(target);
        return pixel >> 24 is > 0 and < 255;
    }

    public Target TargetOf(Texture texture) => targets[texture.Id];

    /// <summary>The texture that holds the depth of a target; 0 when it has none.</summary>
    public uint DepthOf(Texture texture) => targets.GetValueOrDefault(texture.Id)?.Depth ?? 0;

    public Texture Create(int width, int height, PixelKind kind, bool isLikeWindow = false)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        var (inner, format) = Formats(kind);
        if (kind == PixelKind.Rgba)
            format = PixelFormat.Bgra;
        if (isLikeWindow)
            inner = InternalFormat.Rgba;
        gl.TexImage2D(TextureTarget.Texture2D, 0, inner, (uint)width, (uint)height, 0, format, PixelType.UnsignedByte, null);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        return new((int)id, width, height, kind);
    }

    (InternalFormat, PixelFormat) Formats(PixelKind kind) =>
        kind == PixelKind.Glyphs ? (InternalFormat.RG8, PixelFormat.RG) : (colors, PixelFormat.Rgba);

    /// <summary>Sets a parameter of the bound texture.</summary>
    void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

    public Texture CreateTarget(int width, int height, bool hasDepth, int samples, bool isLikeWindow)
    {
        var texture = Create(width, height, PixelKind.Rgba, isLikeWindow);
        uint depth = hasDepth ? CreateDepth(width, height) : 0;
        uint frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Attach(FramebufferAttachment.ColorAttachment0, (uint)texture.Id);
        if (hasDepth)
            Attach(FramebufferAttachment.DepthAttachment, depth);
        Check(width, height);
        var target = new Target(frame, depth, 0, 0, 0);
        targets[texture.Id] = samples > 1 ? Smooth(target, width, height, samples) : target;
        return texture;

        void Attach(FramebufferAttachment place, uint id) =>
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, id, 0);
    }

    uint CreateDepth(int width, int height)
    {
        uint depth = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, depth);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.DepthComponent24,
            (uint)width,
            (uint)height,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        Set(TextureParameterName.TextureMinFilter, GLEnum.Nearest);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Nearest);
        return depth;
    }

    Target Smooth(Target target, int width, int height, int samples)
    {
        uint frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        uint color = Add(InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
        uint depth = target.Depth != 0 ? Add(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment) : 0;
        Check(width, height);
        return target with { SmoothFrame = frame, SmoothColor = color, SmoothDepth = depth };

        uint Add(InternalFormat format, FramebufferAttachment place)
        {
            uint buffer = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
            return buffer;
        }
    }

    void Check(int width, int height)
    {
        var state = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (state != GLEnum.FramebufferComplete)
            throw new GraphicsException($"The graphics driver refused a target of {width} x {height}: {state}");
    }

    public Texture CreateSurface(int width, int height, ReadOnlySpan<byte> pixels, bool repeats)
    {
        var texture = Create(width, height, PixelKind.Rgba);
        Write(texture, 0, 0, width, height, pixels);
        WriteMipmaps(width, height, pixels);
        if (repeats)
            Set(TextureParameterName.TextureWrapS, GLEnum.Repeat);
        return texture;
    }

    /// <summary>Adds mipmaps to the bound texture, which was uploaded without them.</summary>
    void MakeMipmaps(Texture texture)
    {
        // Only mipmaps that the processor makes need the pixels.
        var pixels = isSoftware ? new byte[texture.Width * texture.Height * 4] : [];
        if (isSoftware)
            fixed (byte* data = pixels)
                gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        WriteMipmaps(texture.Width, texture.Height, pixels);
        // The bias prefers the larger of two mipmap levels: pictures of the interface must not look blurred.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.5f);
    }

    void WriteMipmaps(int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (isSoftware)
            WriteMipmaps(width, height, MemoryMarshal.Cast<byte, uint>(pixels));
        else
            gl.GenerateMipmap(TextureTarget.Texture2D);
        // Blending two levels doubles the cost of each reading in software.
        var filter = isSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;
        Set(TextureParameterName.TextureMinFilter, filter);
    }

    /// <summary>Writes the mipmaps of the bound texture. A software driver would compile a dozen shaders for them in each run.</summary>
    void WriteMipmaps(int width, int height, ReadOnlySpan<uint> pixels)
    {
        var room = ArrayPool<uint>.Shared.Rent(pixels.Length / 2 + 1);
        for (int level = 1; width > 1 || height > 1; level++)
        {
            // Later copies replace the one that they are made from.
            (width, height) = Mipmaps.Halve(pixels, width, height, room);
            pixels = room;
            fixed (uint* data = room)
                gl.TexImage2D(
                    TextureTarget.Texture2D,
                    level,
                    colors,
                    (uint)width,
                    (uint)height,
                    0,
                    PixelFormat.Rgba,
                    PixelType.UnsignedByte,
                    data
                );
        }
        ArrayPool<uint>.Shared.Return(room);
    }

    public void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        gl.BindTexture(TextureTarget.Texture2D, (uint)texture.Id);
        fixed (byte* data = pixels)
            gl.TexSubImage2D(
                TextureTarget.Texture2D,
                0,
                x,
                y,
                (uint)width,
                (uint)height,
                Formats(texture.Kind).Item2,
                PixelType.UnsignedByte,
                data
            );
    }

    /// <summary>Binds a texture for drawing.</summary>
    public void Bind(Texture texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, (uint)texture.Id);
        if (texture.NeedsMipmaps && mipmapped.Add(texture.Id))
            MakeMipmaps(texture);
        if (texture.HasSquarePixels)
            Set(TextureParameterName.TextureMagFilter, GLEnum.Nearest);
    }

    public void Release(Texture texture)
    {
        if (texture.IsReleased)
            return;
        texture.IsReleased = true;
        mipmapped.Remove(texture.Id);
        gl.DeleteTexture((uint)texture.Id);
        if (!targets.Remove(texture.Id, out var target))
            return;
        gl.DeleteFramebuffer(target.Frame);
        if (target.Depth != 0)
            gl.DeleteTexture(target.Depth);
        if (target.SmoothFrame == 0)
            return;
        gl.DeleteFramebuffer(target.SmoothFrame);
        gl.DeleteRenderbuffer(target.SmoothColor);
        gl.DeleteRenderbuffer(target.SmoothDepth);
    }
}
