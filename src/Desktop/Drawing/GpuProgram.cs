/*
 * Compiles a vertex and a fragment shader from embedded resources, links them and sets values by
 * name. The constructor also ties the scene block and the samplers to fixed places, so callers
 * only bind a texture to the unit that UnitOf names. Set acts on the program in use, so Use comes
 * first.
 */
using System.Collections.Immutable;
using System.Text;
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>A pair of shaders from the folder Shaders, and its settings by name.</summary>
sealed unsafe class GpuProgram
{
    // One texture unit for each name, so that samplers of different kinds never meet on one.
    static readonly ImmutableArray<string> UNITS = ["picture", "small", "shadows", "baked", "poses"];
    /// <summary>
    /// Must agree with the binding point at which CameraDrawing.Upload puts its buffer.
    /// </summary>
    const int SCENE_BLOCK = 0;

    readonly GL m_gl;
    readonly uint m_id;
    readonly Dictionary<string, int> m_places = [];

    public GpuProgram(GL gl, string vertex, string fragment, params string[] defines)
    {
        m_gl = gl;
        m_id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertex, defines);
        Attach(ShaderType.FragmentShader, fragment, defines);
        gl.LinkProgram(m_id);
        if (gl.GetProgram(m_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new NotSupportedException($"The graphics driver refuses {vertex} with {fragment}: {gl.GetProgramInfoLog(m_id)}");
        var block = gl.GetUniformBlockIndex(m_id, "Scene");
        if (block != uint.MaxValue) gl.UniformBlockBinding(m_id, block, SCENE_BLOCK);       // the interface's programs have none
        // Uniforms go to the current program, so it must be in use before the samplers are set.
        Use();
        for (var unit = 0; unit < UNITS.Length; unit++) Set(UNITS[unit], unit);
        // Names that the shader lacks have the place -1, which OpenGL passes over silently.
        for (var unit = 0; unit < 8; unit++) Set($"pictures[{unit}]", unit);
    }

    /// <summary>
    /// Gives -1 for a name that is not in UNITS, so a new sampler has to be added there.
    /// </summary>
    public static int UnitOf(string sampler) => UNITS.IndexOf(sampler);

    public void Use() => m_gl.UseProgram(m_id);
    public void Set(string name, int value) => m_gl.Uniform1(PlaceOf(name), value);
    public void Set(string name, Vector2 value) => m_gl.Uniform2(PlaceOf(name), value.X, value.Y);
    public void Set(string name, Vector4 value) => m_gl.Uniform4(PlaceOf(name), value.X, value.Y, value.Z, value.W);
    /// <summary>
    /// Not transposed: the rows in memory are read as columns, which turns the row-vector matrix
    /// into one that the shader puts before its vector.
    /// </summary>
    public void Set(string name, Matrix4x4 value) => m_gl.UniformMatrix4(PlaceOf(name), 1, false, (float*)&value);

    int PlaceOf(string name)
    {
        // Asks the driver once for each name and remembers a missing one as well.
        if (!m_places.TryGetValue(name, out var place)) m_places[name] = place = m_gl.GetUniformLocation(m_id, name);
        return place;
    }

    void Attach(ShaderType kind, string file, string[] defines)
    {
        var shader = m_gl.CreateShader(kind);
        // The version has to stand first, and the defines before the text that tests them.
        m_gl.ShaderSource(shader, $"#version 330\n{string.Concat(defines.Select(d => $"#define {d}\n"))}{Read(file)}");
        m_gl.CompileShader(shader);
        if (m_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new NotSupportedException($"The graphics driver refuses {file}: {m_gl.GetShaderInfoLog(shader)}");
        m_gl.AttachShader(m_id, shader);
        // Only marks the shader: it lives on while it is attached to the program.
        m_gl.DeleteShader(shader);
    }

    static string Read(string file)
    {
        using var stream = typeof(GpuProgram).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException($"No shader {file}.");
        using var reader = new StreamReader(stream);
        var text = new StringBuilder();
        // Puts the file named between the quotes in place of the include line, with its own
        // includes resolved likewise. Files must therefore not include each other in a circle.
        while (reader.ReadLine() is { } line)
            text.AppendLine(line.StartsWith("#include") ? Read(line.Split('"')[1]) : line);
        return text.ToString();
    }
}
