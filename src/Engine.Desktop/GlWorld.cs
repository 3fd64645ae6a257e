/*
 * Keeps meshes as vertex arrays with their buffers, compiles shaders when a draw first needs them,
 * and plays a view's draws phase by phase into the framebuffer that is bound at the time.
 * GlRenderer calls Begin first, then optionally DrawAhead, then Draw, which skips the phases that
 * the view marks as done. Within a phase, DrawAll takes the program, sets its values and textures,
 * and issues the calls. A mesh must be created here before it is written or drawn, because it is
 * looked up by its number.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws views of the 3D world, and restores the state that the drawing of canvases expects.</summary>
sealed unsafe class GlWorld(GL gl, GlTextures textures, bool isSoftware) : IDisposable
{
    /// <summary>
    /// Names of OpenGL objects, where 0 means that the mesh has no such buffer. MovingRoom is the
    /// size in bytes last reserved for Moving.
    /// </summary>
    sealed class Buffers
    {
        public uint Array;
        public uint Still;
        public uint Moving;
        public uint Triangles;
        public nuint MovingRoom;
        public bool HasTriangles;
    }

    /// <summary>
    /// Hidden is the side that is culled; null draws both. AlwaysPasses still needs TestsDepth,
    /// since OpenGL writes no depth while the test is off.
    /// </summary>
    readonly record struct State(TriangleFace? Hidden, bool Blends, bool WritesDepth, bool TestsDepth, bool AlwaysPasses = false);

    /// <summary>
    /// A phase that has draws must have an entry here, or the lookup in Draw throws.
    /// </summary>
    static readonly Dictionary<Phase, State> States = new()
    {
        [Phase.Solid] = new(TriangleFace.Back, false, true, true),
        [Phase.Outline] = new(TriangleFace.Front, false, true, true),
        [Phase.Decal] = new(TriangleFace.Back, true, false, true),
        [Phase.Ground] = new(null, false, true, true),
        [Phase.Scenery] = new(null, false, true, true),
        [Phase.Glass] = new(null, true, false, true),
        [Phase.Mask] = new(TriangleFace.Back, true, true, true, AlwaysPasses: true),
        [Phase.Masked] = new(null, true, false, true),
        [Phase.ClearMask] = new(TriangleFace.Back, true, true, true, AlwaysPasses: true),
        [Phase.Front] = new(null, true, false, false),
        [Phase.Copy] = new(null, false, false, false),
    };
    /// <summary>
    /// Counted in draws of one phase, not in indices: 8 draws flush, 7 do not.
    /// </summary>
    const int WorthFlushing = 8;
    /// <summary>
    /// GetValues sorts by number, so the numbers of the Phase members decide the drawing order.
    /// </summary>
    static readonly Phase[] Phases = Enum.GetValues<Phase>();
    /// <summary>
    /// Draw skips exactly these phases once HasGround is set, so both uses must share this list.
    /// </summary>
    static readonly Phase[] Ahead = [Phase.Ground, Phase.Scenery];

    /// <summary>The compiled programs. Each camera and stadium creates its own shader objects; equal ones share a program.</summary>
    readonly Dictionary<(string Name, string Text, string Flags), ShaderProgram> programs = [];
    /// <summary>
    /// Spares Take from building a text key for a shader object it has seen. The weak keys let
    /// discarded shaders be collected, while the programs stay owned by the dictionary above.
    /// </summary>
    readonly ConditionalWeakTable<Shader, ShaderProgram> programOf = [];
    readonly Dictionary<int, Buffers> meshes = [];
    /// <summary>
    /// A vertex array without inputs, for draws that have no mesh: the core profile draws nothing
    /// unless one is bound.
    /// </summary>
    readonly uint plain = gl.GenVertexArray();
    int lastId;

    // ---- meshes

    public Mesh Create(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles)
    {
        var buffers = new Buffers { Array = gl.GenVertexArray(), HasTriangles = triangles.Length > 0 };
        // The vertex array records the inputs and the index buffer set from here on, so it must
        // stay bound until all are connected.
        gl.BindVertexArray(buffers.Array);
        if (layout.StillSize > 0)
            buffers.Still = Fill(BufferTargetARB.ArrayBuffer, still);
        Connect(layout, moves: false);
        if (layout.MovingSize > 0)
        {
            // Gets its name now but no storage until Write. Write refills the same name, so the
            // inputs connected here stay valid.
            buffers.Moving = gl.GenBuffer();
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers.Moving);
            Connect(layout, moves: true);
        }
        if (buffers.HasTriangles)
            buffers.Triangles = Fill(BufferTargetARB.ElementArrayBuffer, MemoryMarshal.AsBytes(triangles));
        // Unbound so that a later binding of an index buffer does not change this mesh.
        gl.BindVertexArray(0);
        var mesh = new Mesh(++lastId, layout);
        meshes[mesh.Id] = buffers;
        return mesh;
    }

    uint Fill(BufferTargetARB target, ReadOnlySpan<byte> data)
    {
        uint buffer = gl.GenBuffer();
        gl.BindBuffer(target, buffer);
        gl.BufferData(target, data, BufferUsageARB.StaticDraw);
        return buffer;
    }

    /// <summary>
    /// Describes either the still or the moving parts, reading from the array buffer that is bound
    /// now; the caller must bind the matching one first. Inputs of a layout per copy advance once
    /// per instance instead of once per corner.
    /// </summary>
    void Connect(VertexLayout layout, bool moves)
    {
        foreach (var part in layout.Parts)
        {
            if (part.Moves != moves)
                continue;
            var type = part.Kind switch
            {
                NumberKind.Part => VertexAttribPointerType.UnsignedByte,
                NumberKind.SignedPart => VertexAttribPointerType.Byte,
                NumberKind.FinePart => VertexAttribPointerType.UnsignedShort,
                _ => VertexAttribPointerType.Float,
            };
            uint input = (uint)part.Input;
            uint stride = (uint)(moves ? layout.MovingSize : layout.StillSize);
            gl.EnableVertexAttribArray(input);
            // Whole numbers are scaled to fractions: an unsigned byte of 255 arrives in the shader
            // as 1. Floats arrive unchanged.
            gl.VertexAttribPointer(input, part.Count, type, part.Kind != NumberKind.Float, stride, (void*)part.Offset);
            if (layout.IsPerCopy)
                gl.VertexAttribDivisor(input, 1);
        }
    }

    /// <summary>
    /// Replaces all moving data of a mesh whose layout has moving parts. The room at least doubles
    /// when it is too small: with 1000 bytes reserved, 1200 lead to 2000, and 5000 to 5000.
    /// </summary>
    public void Write(Mesh mesh, ReadOnlySpan<byte> moving)
    {
        var buffers = meshes[mesh.Id];
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers.Moving);
        if ((nuint)moving.Length > buffers.MovingRoom)
            buffers.MovingRoom = Math.Max((nuint)moving.Length, buffers.MovingRoom * 2);
        // A new buffer each time, so that the driver need not wait until it has drawn from the old one.
        gl.BufferData(BufferTargetARB.ArrayBuffer, buffers.MovingRoom, null, BufferUsageARB.StreamDraw);
        gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, moving);
    }

    public void Release(Mesh mesh)
    {
        if (mesh.IsReleased)
            return;
        mesh.IsReleased = true;
        if (meshes.Remove(mesh.Id, out var buffers))
            Delete(buffers);
    }

    void Delete(Buffers buffers)
    {
        gl.DeleteVertexArray(buffers.Array);
        foreach (uint buffer in (ReadOnlySpan<uint>)[buffers.Still, buffers.Moving, buffers.Triangles])
            if (buffer != 0)
                gl.DeleteBuffer(buffer);
    }

    // ---- drawing

    /// <summary>Draws the ground and scenery and flushes, so that the driver's threads start with them.</summary>
    public void DrawAhead(WorldView view)
    {
        // HasGround stays unset here, which does no harm: Draw passes over empty phases anyway.
        if (view.In(Phase.Ground).Length + view.In(Phase.Scenery).Length == 0)
            return;
        Draw(view, isWindow: false, Ahead);
        gl.Flush();
        view.HasGround = true;
    }

    /// <param name="isWindow">
    /// True for the window, whose rows are counted from the bottom; those of targets are counted from the top.
    /// </param>
    public void Draw(WorldView view, bool isWindow) => Draw(view, isWindow, Phases);

    void Draw(WorldView view, bool isWindow, Phase[] phases)
    {
        // The flip comes after the projection: a height of 0.5 becomes -0.5 in the window.
        var toPicture = view.ToPicture * Matrix4x4.CreateScale(1, isWindow ? -1 : 1, 1);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        // Render targets are drawn upside down, which reverses the winding of every triangle.
        gl.FrontFace(FrontFaceDirection.CW);
        foreach (var phase in phases)
        {
            var draws = view.In(phase);
            if (draws.Length == 0 || (view.HasGround && Ahead.Contains(phase)))
                continue;
            Switch(States[phase]);
            DrawAll(view, toPicture, draws);
            // The driver's threads draw these while the next ones are prepared here.
            if (isSoftware && phase is (Phase.Solid or Phase.Outline) && draws.Length >= WorthFlushing)
                gl.Flush();
        }
        // Leaves culling and the depth test off, and blending on. Depth writing is turned on again
        // because clearing the depth obeys it too.
        Switch(new(null, true, true, false));
        gl.FrontFace(FrontFaceDirection.Ccw);
        gl.BindVertexArray(0);
    }

    void Switch(State state)
    {
        Switch(EnableCap.CullFace, state.Hidden != null);
        if (state.Hidden is { } hidden)
            gl.CullFace(hidden);
        Switch(EnableCap.Blend, state.Blends);
        Switch(EnableCap.DepthTest, state.TestsDepth);
        gl.DepthFunc(state.AlwaysPasses ? DepthFunction.Always : DepthFunction.Less);
        gl.DepthMask(state.WritesDepth);
    }

    void Switch(EnableCap what, bool isOn)
    {
        if (isOn)
            gl.Enable(what);
        else
            gl.Disable(what);
    }

    /// <summary>
    /// Sets the view and scene again whenever the shader changes, as these values belong to a
    /// program. Neighbouring draws with the same shader save that work.
    /// </summary>
    void DrawAll(WorldView view, in Matrix4x4 toPicture, ReadOnlySpan<WorldDraw> draws)
    {
        Shader? used = null;
        ShaderProgram? program = null;
        foreach (var draw in draws)
        {
            if (draw.Shader != used)
            {
                used = draw.Shader;
                program = Take(used);
                program.Use();
                program.Set("view", toPicture);
                program.Set("scene", view.Scene);
            }
            if (draw.ValueCount > 0)
                program!.Set("own", view.ValuesOf(draw));
            if (draw.Place is { } place)
                program!.Set("model", place.World);
            if (draw.Picture is { } picture)
            {
                if (view.Soft is { } soft)
                {
                    Bind(1, (uint)soft.Id);
                    Bind(2, textures.DepthOf(picture));
                }
                // Bound last so that unit 0 stays active: GlTextures creates and writes textures
                // on whichever unit is active.
                Bind(0, (uint)picture.Id);
            }
            Draw(draw);
        }
    }

    void Bind(int unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>
    /// With indices, First and Count are in indices of two bytes, so a First of 300 starts at byte
    /// 600. Without them, a Count of 4 is a strip of two triangles, other counts are separate
    /// triangles, and Copies sets the number of instances.
    /// </summary>
    void Draw(in WorldDraw draw)
    {
        var buffers = draw.Mesh is { } mesh ? meshes[mesh.Id] : null;
        gl.BindVertexArray(buffers?.Array ?? plain);
        if (buffers is { HasTriangles: true })
            gl.DrawElements(
                PrimitiveType.Triangles,
                (uint)draw.Count,
                DrawElementsType.UnsignedShort,
                (void*)(draw.First * sizeof(ushort))
            );
        else
            gl.DrawArraysInstanced(
                draw.Count == 4 ? PrimitiveType.TriangleStrip : PrimitiveType.Triangles,
                draw.First,
                (uint)draw.Count,
                (uint)draw.Copies
            );
    }

    /// <summary>
    /// Looks for the object first, then for equal content. The flags are compared as joined text,
    /// so the same flags in another order make a second program.
    /// </summary>
    ShaderProgram Take(Shader shader)
    {
        if (programOf.TryGetValue(shader, out var program))
            return program;
        var key = (shader.Name, shader.Text, string.Join(' ', shader.Flags));
        if (!programs.TryGetValue(key, out program))
            programs[key] = program = Compile(shader);
        programOf.Add(shader, program);
        return program;
    }

    ShaderProgram Compile(Shader shader)
    {
        string text = shader.Text != "" ? shader.Text : Read(shader.Name);
        // The flags precede the shared head so that it can test them as well.
        string head = string.Concat(shader.Flags.Select(static flag => $"#define {flag}\n")) + Read("head");
        // The separator must stand on a line of its own between plain line feeds; with carriage
        // returns it is not found, and this throws.
        if (text.Split("\n---\n") is not [var corners, var pixels])
            throw new GraphicsException($"The shader '{shader.Name}' needs two parts, for corners and for pixels");
        var program = new ShaderProgram(gl, head + corners, head + pixels);
        // Values go to the program in use. The units stay with it, so DrawAll need not set them
        // again.
        program.Use();
        (int, string)[] units = [(0, "picture"), (1, "soft"), (2, "depth")];
        foreach (var (unit, name) in units)
            program.Set(name, unit);
        return program;
    }

    /// <summary>
    /// The text must be embedded in this assembly under exactly this resource name.
    /// </summary>
    static string Read(string name)
    {
        using var stream =
            typeof(GlWorld).Assembly.GetManifestResourceStream($"{name}.glsl")
            ?? throw new GraphicsException($"There is no shader '{name}'");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    public void Dispose()
    {
        foreach (var buffers in meshes.Values)
            Delete(buffers);
        // Goes through the dictionary by content, where a program shared by several shaders
        // appears once.
        foreach (var program in programs.Values)
            program.Dispose();
        gl.DeleteVertexArray(plain);
    }
}
