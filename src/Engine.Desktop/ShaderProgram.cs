/*
 * Compiles and links a vertex and a fragment shader, then sets their uniforms by name. A failed
 * compile or link throws with the driver's log. Call Use before any Set, because OpenGL writes
 * uniforms to the program in use. The OpenGL context must be current for every call, Dispose
 * included.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A linked pair of shaders and the locations of its uniforms.</summary>
sealed class ShaderProgram : IDisposable
{
    readonly GL gl;
    readonly uint id;
    /// <summary>
    /// Filled by Place on first use, so each name is asked of the driver once. An unknown name is
    /// stored as -1, which OpenGL silently ignores.
    /// </summary>
    readonly Dictionary<string, int> places = [];

    public ShaderProgram(GL gl, string vertex, string fragment)
    {
        this.gl = gl;
        id = gl.CreateProgram();
        uint first = Compile(ShaderType.VertexShader, vertex);
        uint second = Compile(ShaderType.FragmentShader, fragment);
        gl.AttachShader(id, first);
        gl.AttachShader(id, second);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new GraphicsException("A shader does not link: " + gl.GetProgramInfoLog(id));
        // The linked program no longer needs the shader objects. While attached they are only
        // marked, and go when the program is deleted.
        gl.DeleteShader(first);
        gl.DeleteShader(second);
    }

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        // The version must come first in GLSL, so sources are passed without one.
        gl.ShaderSource(shader, "#version 330 core\n" + source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new GraphicsException("A shader does not compile: " + gl.GetShaderInfoLog(shader));
        return shader;
    }

    int Place(string name)
    {
        if (!places.TryGetValue(name, out int place))
            places[name] = place = gl.GetUniformLocation(id, name);
        return place;
    }

    public void Use() => gl.UseProgram(id);

    public void Set(string name, int value) => gl.Uniform1(Place(name), value);

    public void Set(string name, float value) => gl.Uniform1(Place(name), value);

    public void Set(string name, float x, float y) => gl.Uniform2(Place(name), x, y);

    public void Set(string name, float x, float y, float z) => gl.Uniform3(Place(name), x, y, z);

    public void Set(string name, Vector4 value) => gl.Uniform4(Place(name), value.X, value.Y, value.Z, value.W);

    /// <summary>
    /// Sent untransposed: the rows of Matrix4x4 arrive as GLSL columns, so matrix * vector there
    /// matches Vector4.Transform here.
    /// </summary>
    public unsafe void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(Place(name), 1, false, (float*)&value);

    /// <summary>
    /// Fills a vec4 array from its first element on.
    /// </summary>
    public unsafe void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            gl.Uniform4(Place(name), (uint)values.Length, (float*)first);
    }

    public void Dispose() => gl.DeleteProgram(id);
}
