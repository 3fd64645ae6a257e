using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws with OpenGL 3.3. It only carries out finished lists; everything clever happened before.</summary>
public sealed unsafe partial class GlRenderer : IRenderer
{
    readonly GL gl;
    readonly Func<(int Width, int Height, float Density)> measure;
    readonly Action present;
    readonly Dictionary<int, uint> frameBuffers = [],
        depthBuffers = [];
    readonly Program picture,
        glyph,
        maskedPicture,
        maskedGlyph;
    readonly uint vertexArray,
        vertexBuffer,
        indexBuffer;
    int vertexRoom,
        indexRoom;
    (int Width, int Height) area;
    bool isWindow;

    public GlRenderer(GL gl, Func<(int Width, int Height, float Density)> measure, Action present)
    {
        (this.gl, this.measure, this.present) = (gl, measure, present);
        picture = new(gl, Shaders.Flat, Shaders.Picture);
        glyph = new(gl, Shaders.Flat, Shaders.Glyph);
        maskedPicture = new(gl, Shaders.Flat, Shaders.MaskedPicture);
        maskedGlyph = new(gl, Shaders.Flat, Shaders.MaskedGlyph);
        foreach (var program in (Program[])[maskedPicture, maskedGlyph])
        {
            program.Use();
            program.Set("mask", 1);
        }
        vertexArray = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        indexBuffer = gl.GenBuffer();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        uint stride = (uint)sizeof(Corner);
        Attribute(0, 2, VertexAttribPointerType.Float, false, 0);
        Attribute(1, 2, VertexAttribPointerType.Float, false, 8);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, true, 20);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);

        void Attribute(uint at, int count, VertexAttribPointerType type, bool isPart, int offset)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, count, type, isPart, stride, (void*)offset);
        }
    }

    public (int Width, int Height) Size => measure() is var m ? (m.Width, m.Height) : default;
    public float Density => measure().Density;

    // ---- textures

    public Texture CreateTexture(int width, int height, PixelKind kind) => Create(width, height, kind, isTarget: false);

    public Texture CreateTarget(int width, int height, bool hasDepth)
    {
        var texture = Create(width, height, PixelKind.Rgba, isTarget: true);
        uint frame = gl.GenFramebuffer();
        frameBuffers[texture.Id] = frame;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            (uint)texture.Id,
            0
        );
        if (hasDepth)
        {
            uint depth = gl.GenRenderbuffer();
            depthBuffers[texture.Id] = depth;
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
            gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.DepthAttachment,
                RenderbufferTarget.Renderbuffer,
                depth
            );
        }
        var state = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (state != GLEnum.FramebufferComplete)
            throw new GraphicsException($"The graphics driver refused a target of {width} x {height}: {state}");
        return texture;
    }

    Texture Create(int width, int height, PixelKind kind, bool isTarget)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        var (inner, format) = Formats(kind);
        gl.TexImage2D(TextureTarget.Texture2D, 0, inner, (uint)width, (uint)height, 0, format, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return new((int)id, width, height, kind, isTarget);
    }

    static (InternalFormat, PixelFormat) Formats(PixelKind kind) =>
        kind == PixelKind.Glyphs ? (InternalFormat.RG8, PixelFormat.RG) : (InternalFormat.Rgba8, PixelFormat.Rgba);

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

    public void Release(Texture texture)
    {
        if (texture.IsReleased)
            return;
        texture.IsReleased = true;
        gl.DeleteTexture((uint)texture.Id);
        if (frameBuffers.Remove(texture.Id, out uint frame))
            gl.DeleteFramebuffer(frame);
        if (depthBuffers.Remove(texture.Id, out uint depth))
            gl.DeleteRenderbuffer(depth);
    }

    // ---- drawing

    public void Begin(Texture? target, Color? clear)
    {
        isWindow = target == null;
        area = target is { } t ? (t.Width, t.Height) : Size;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target == null ? 0 : frameBuffers[target.Id]);
        gl.Viewport(0, 0, (uint)area.Width, (uint)area.Height);
        gl.Disable(EnableCap.ScissorTest);
        if (clear is not { } color)
            return;
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public void Draw(DrawList list)
    {
        if (list.Commands.Count == 0)
            return;
        gl.BindVertexArray(vertexArray);
        Upload(list);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        Program? used = null;
        Rect? clip = null;
        Texture? texture = null,
            mask = null;
        foreach (var command in list.Commands)
        {
            var program = (command.Brush, command.Mask) switch
            {
                (Brush.Glyph, null) => glyph,
                (Brush.Glyph, _) => maskedGlyph,
                (_, null) => picture,
                _ => maskedPicture,
            };
            if (program != used)
            {
                used = program;
                program.Use();
                // Rows of targets run from the top like those of pictures; the window counts from the bottom.
                program.Set("view", 2f / list.Size.Width, (isWindow ? -2f : 2f) / list.Size.Height);
                if (command.Mask != null)
                    program.Set("paper", area.Width, area.Height, isWindow ? 1 : 0);
            }
            if (command.Texture != texture)
            {
                texture = command.Texture;
                gl.ActiveTexture(TextureUnit.Texture0);
                gl.BindTexture(TextureTarget.Texture2D, (uint)texture.Id);
            }
            if (command.Mask != mask)
            {
                mask = command.Mask;
                if (mask != null)
                {
                    gl.ActiveTexture(TextureUnit.Texture1);
                    gl.BindTexture(TextureTarget.Texture2D, (uint)mask.Id);
                    gl.ActiveTexture(TextureUnit.Texture0);
                }
            }
            if (command.Clip != clip)
                Clip(clip = command.Clip);
            gl.DrawElements(
                PrimitiveType.Triangles,
                (uint)command.IndexCount,
                DrawElementsType.UnsignedInt,
                (void*)(command.FirstIndex * sizeof(int))
            );
        }
        if (clip != null)
            gl.Disable(EnableCap.ScissorTest);
    }

    void Upload(DrawList list)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Fill(BufferTargetARB.ArrayBuffer, MemoryMarshal.AsBytes(list.Corners), ref vertexRoom);
        Fill(BufferTargetARB.ElementArrayBuffer, MemoryMarshal.AsBytes(list.Indices), ref indexRoom);
    }

    void Fill(BufferTargetARB target, ReadOnlySpan<byte> data, ref int room)
    {
        if (data.Length > room)
            room = Math.Max(data.Length, room * 2);
        // A fresh store each time: the driver need not wait for what it still draws.
        gl.BufferData(target, (nuint)room, null, BufferUsageARB.StreamDraw);
        fixed (byte* bytes = data)
            gl.BufferSubData(target, 0, (nuint)data.Length, bytes);
    }

    void Clip(Rect? clip)
    {
        if (clip is not { } c)
        {
            gl.Disable(EnableCap.ScissorTest);
            return;
        }
        gl.Enable(EnableCap.ScissorTest);
        int y = isWindow ? area.Height - (int)(c.Y + c.Height) : (int)c.Y;
        gl.Scissor((int)c.X, y, (uint)Math.Max(c.Width, 0), (uint)Math.Max(c.Height, 0));
    }

    public byte[] Read(Texture? target)
    {
        var (width, height) = target is { } t ? (t.Width, t.Height) : Size;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target == null ? 0 : frameBuffers[target.Id]);
        var pixels = new byte[width * height * 4];
        fixed (byte* data = pixels)
            gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        if (target != null)
            return pixels;
        var upright = new byte[pixels.Length];
        int row = width * 4;
        for (int y = 0; y < height; y++)
            Array.Copy(pixels, (height - 1 - y) * row, upright, y * row, row);
        return upright;
    }

    public void Present() => present();

    /// <summary>Waits until everything asked so far is drawn: for measuring.</summary>
    public void Finish() => gl.Finish();

    public void Dispose()
    {
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
        gl.DeleteVertexArray(vertexArray);
        foreach (var program in (Program[])[picture, glyph, maskedPicture, maskedGlyph])
            program.Dispose();
    }
}

public sealed class GraphicsException(string message) : Exception(message);
