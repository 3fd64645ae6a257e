using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws finished lists with OpenGL 3.3. Sorting and batching are done before.</summary>
public sealed unsafe class GlRenderer : IRenderer
{
    static readonly string[] SoftwareDevices = ["llvmpipe", "softpipe", "software", "basic render"];

    /// <summary>The number of indices in the rest of a list from which on an early flush saves more time than it costs.</summary>
    const int WorthFlushing = 12000;

    /// <summary>
    /// The most indices in one draw call for a software driver. It recognises rectangles in small calls and fills them faster; larger calls
    /// are split by the driver, possibly in the middle of a rectangle.
    /// </summary>
    const int MostAtOnce = 170 * 6;

    readonly GL gl;
    readonly Func<(int Width, int Height, float Density)> measure;
    readonly Func<bool> isResized;
    readonly Action present;
    readonly GlTextures textures;
    readonly GlWorld world;
    readonly Dictionary<(Brush Brush, bool IsTinted, bool IsMasked, bool IsFiltered), ShaderProgram> programs = [];

    /// <summary>A sampler without smoothing, for any texture.</summary>
    readonly uint sharp;
    readonly uint vertexArray;
    readonly uint vertexBuffer;
    readonly uint indexBuffer;
    int vertexRoom;
    int indexRoom;
    (int Width, int Height) size;
    Rect? limit;
    bool isWindow;
    Texture? begun;

    /// <param name="isResized">Returns true when the window no longer has the size that <paramref name="measure"/> last returned.</param>
    public GlRenderer(GL gl, Func<(int Width, int Height, float Density)> measure, Func<bool> isResized, Action present)
    {
        this.gl = gl;
        this.measure = measure;
        this.isResized = isResized;
        this.present = present;
        string device = gl.GetStringS(StringName.Renderer);
        IsSoftware = Array.Exists(SoftwareDevices, name => device.Contains(name, StringComparison.OrdinalIgnoreCase));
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
        sharp = gl.GenSampler();
        gl.SamplerParameter(sharp, SamplerParameterI.MinFilter, (int)GLEnum.Nearest);
        gl.SamplerParameter(sharp, SamplerParameterI.MagFilter, (int)GLEnum.Nearest);
        gl.SamplerParameter(sharp, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(sharp, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        textures = new(gl, IsSoftware);
        world = new(gl, textures, IsSoftware);
        KeepsWindow = IsSoftware && KeepsPicture();

        void Attribute(uint at, int count, VertexAttribPointerType type, bool isPart, int offset)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, count, type, isPart, stride, (void*)offset);
        }
    }

    public (int Width, int Height) Size => measure() is var m ? (m.Width, m.Height) : default;
    public float Density => measure().Density;
    public bool IsSoftware { get; }
    public bool KeepsWindow { get; }
    public bool HasLostWindow => KeepsWindow && isResized();

    /// <summary>
    /// Finds out whether the window's buffer keeps its pixels after it is presented, by presenting it with one dark pixel that is different
    /// each time.
    /// </summary>
    bool KeepsPicture()
    {
        // A driver that swaps several buffers would show an older picture again.
        const int shows = 4;
        bool isKept = true;
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, 0, 1, 1);
        for (int tone = 1; tone <= shows && isKept; tone++)
        {
            gl.ClearColor(tone / 255f, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            present();
            uint pixel = 0;
            gl.ReadPixels(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
            isKept = (pixel & 0xFFFFFF) == tone;
        }
        gl.Disable(EnableCap.ScissorTest);
        // Reading has made the driver take a buffer. Without this, it would keep that one for the first frame, also in a resized window.
        present();
        return isKept;
    }

    public Texture CreateTexture(int width, int height, PixelKind kind) => textures.Create(width, height, kind);

    public Texture CreateTarget(int width, int height, bool hasDepth, int samples, bool isLikeWindow) =>
        textures.CreateTarget(width, height, hasDepth, samples, isLikeWindow);

    public Texture CreateSurface(int width, int height, ReadOnlySpan<byte> pixels, bool repeats) =>
        textures.CreateSurface(width, height, pixels, repeats);

    public void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        textures.Write(texture, x, y, width, height, pixels);

    public void Release(Texture texture) => textures.Release(texture);

    public Mesh CreateMesh(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles) =>
        world.Create(layout, still, triangles);

    public void Write(Mesh mesh, ReadOnlySpan<byte> moving) => world.Write(mesh, moving);

    public void Release(Mesh mesh) => world.Release(mesh);

    public void Begin(Texture? target, Color? clear, Rect? area = null)
    {
        isWindow = target == null;
        begun = target;
        size = target is { } t ? (t.Width, t.Height) : Size;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target == null ? 0 : textures.TargetOf(target).Drawn);
        gl.Viewport(0, 0, (uint)size.Width, (uint)size.Height);
        limit = area is { } a && (a.Width < size.Width || a.Height < size.Height) ? a : null;
        Clip(null);
        if (clear is not { } color)
            return;
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public void Draw(DrawList list)
    {
        int first = 0;
        while (first < list.Commands.Count && IsOutside(list, first))
            first++;
        if (first == list.Commands.Count)
            return;
        gl.BindVertexArray(vertexArray);
        Upload(list);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        var state = new DrawState { Blends = true };
        for (int i = first; i < list.Commands.Count; i++)
        {
            if (IsOutside(list, i))
                continue;
            ref var command = ref list.Commands[i];
            SetProgram(list, command, ref state);
            SetState(command, ref state);
            DrawTriangles(command);
            // The driver's threads draw what lies below while the many triangles of people are prepared here.
            if (i == first && IsSoftware && list.Indices.Length - command.IndexCount > WorthFlushing)
                gl.Flush();
        }
        if (state.Clip != null)
            Clip(null);
        if (state.IsSharp)
            gl.BindSampler(0, 0);
    }

    /// <summary>The settings of the previous command, so that only differences are sent to the driver.</summary>
    struct DrawState
    {
        public ShaderProgram? Program;
        public Texture? Texture;
        public Texture? Mask;
        public Rect? Clip;
        public bool IsSharp;
        public bool Blends;
    }

    void SetProgram(DrawList list, in DrawCommand command, ref DrawState state)
    {
        var program = ProgramFor((command.Brush, IsTinted(list, command), command.Mask != null, command.Filter != null));
        if (program != state.Program)
        {
            state.Program = program;
            program.Use();
            // Rows of targets run from the top like those of pictures; the window counts from the bottom.
            program.Set("view", 2f / list.Size.Width, (isWindow ? -2f : 2f) / list.Size.Height);
            if (command.Mask != null)
                program.Set("paper", size.Width, size.Height, isWindow ? 1 : 0);
        }
        if (command.Filter is { } filter)
            program.Set("recolor", filter);
    }

    void SetState(in DrawCommand command, ref DrawState state)
    {
        if (command.Texture != state.Texture)
        {
            state.Texture = command.Texture;
            textures.Bind(command.Texture);
        }
        if (state.IsSharp != (command.Brush == Brush.SharpPicture))
        {
            state.IsSharp = !state.IsSharp;
            gl.BindSampler(0, state.IsSharp ? sharp : 0);
        }
        if (command.Mask != state.Mask)
        {
            state.Mask = command.Mask;
            if (command.Mask != null)
                BindMask(command.Mask);
        }
        if (command.Clip != state.Clip)
        {
            state.Clip = command.Clip;
            Clip(command.Clip);
        }
        if (state.Blends != (command.Brush != Brush.Solid))
        {
            state.Blends = !state.Blends;
            if (state.Blends)
                gl.Enable(EnableCap.Blend);
            else
                gl.Disable(EnableCap.Blend);
        }
    }

    void BindMask(Texture mask)
    {
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.Texture2D, (uint)mask.Id);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    void DrawTriangles(in DrawCommand command)
    {
        int end = command.FirstIndex + command.IndexCount;
        int most = IsSoftware ? MostAtOnce : command.IndexCount;
        for (int from = command.FirstIndex; from < end; from += most)
            gl.DrawElements(
                PrimitiveType.Triangles,
                (uint)Math.Min(end - from, most),
                DrawElementsType.UnsignedInt,
                (void*)(from * sizeof(int))
            );
    }

    bool IsOutside(DrawList list, int command) => limit is { } area && !list.MayTouch(command, area);

    /// <summary>False when a picture is drawn in its own colours, which takes a software driver a third of the time.</summary>
    static bool IsTinted(DrawList list, in DrawCommand command)
    {
        if (command.Brush is not (Brush.Picture or Brush.SharpPicture))
            return true;
        var corners = list.Corners;
        foreach (int corner in list.Indices.Slice(command.FirstIndex, command.IndexCount))
            if (corners[corner].Color != uint.MaxValue)
                return true;
        return false;
    }

    ShaderProgram ProgramFor((Brush Brush, bool IsTinted, bool IsMasked, bool IsFiltered) kind)
    {
        if (programs.TryGetValue(kind, out var program))
            return program;
        programs[kind] = program = new(gl, Shaders.Flat, Shaders.Fragment(kind.Brush, kind.IsTinted, kind.IsMasked, kind.IsFiltered));
        program.Use();
        program.Set("mask", 1);
        return program;
    }

    public void DrawAhead(WorldView view)
    {
        if (IsSoftware)
            world.DrawAhead(view);
    }

    public void Draw(WorldView view)
    {
        world.Draw(view, isWindow);
        if (begun is not { } texture || textures.TargetOf(texture) is not { SmoothFrame: > 0 } target)
            return;
        // Many samples become one pixel, in the place from which the texture is read.
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target.SmoothFrame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target.Frame);
        var (width, height) = size;
        var parts = ClearBufferMask.ColorBufferBit | (texture.KeepsDepth ? ClearBufferMask.DepthBufferBit : 0);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, parts, BlitFramebufferFilter.Nearest);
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
        // A new buffer each time, so that the driver need not wait until it has drawn from the old one.
        gl.BufferData(target, (nuint)room, null, BufferUsageARB.StreamDraw);
        fixed (byte* bytes = data)
            gl.BufferSubData(target, 0, (nuint)data.Length, bytes);
    }

    public void Copy(Texture target, Rect area)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, textures.TargetOf(target).Frame);
        // Drivers take the fast way to copy only while the scissor test is off.
        gl.Disable(EnableCap.ScissorTest);
        int left = (int)area.X;
        int right = (int)area.Right;
        int top = (int)area.Y;
        int bottom = (int)area.Top;
        gl.BlitFramebuffer(
            left,
            top,
            right,
            bottom,
            left,
            isWindow ? size.Height - top : top,
            right,
            isWindow ? size.Height - bottom : bottom,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
        Clip(null);
    }

    /// <summary>Limits drawing to an area, and in any case to the one given to <see cref="Begin"/>.</summary>
    void Clip(Rect? clip)
    {
        if (limit is { } most)
            clip = clip?.Cut(most) ?? most;
        if (clip is not { } c)
        {
            gl.Disable(EnableCap.ScissorTest);
            return;
        }
        gl.Enable(EnableCap.ScissorTest);
        int y = isWindow ? size.Height - (int)(c.Y + c.Height) : (int)c.Y;
        gl.Scissor((int)c.X, y, (uint)Math.Max(c.Width, 0), (uint)Math.Max(c.Height, 0));
    }

    public byte[] Read(Texture? target)
    {
        var (width, height) = target is { } t ? (t.Width, t.Height) : Size;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target == null ? 0 : textures.TargetOf(target).Frame);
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

    public void Flush() => gl.Flush();

    /// <summary>Waits until everything has been drawn; used for measurements.</summary>
    public void Finish() => gl.Finish();

    public void Dispose()
    {
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteSampler(sharp);
        world.Dispose();
        foreach (var program in programs.Values)
            program.Dispose();
    }
}

public sealed class GraphicsException(string message) : Exception(message);
