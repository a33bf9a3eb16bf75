using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>The programs of widgets that have a material of their own. A setting of the program has its property's name.</summary>
sealed class UiMaterials(GL gl)
{
    sealed record Kind(string File, params string[] Properties)
    {
        public int[] Ids { get; } = [.. Properties.Select(Material.IdOf)];
        public GpuProgram? Program { get; set; }
    }

    readonly Dictionary<string, Kind> m_kinds = new()
    {
        [Shader.SPOTLIGHT] = new("spotlight.frag", "_Center", "_Focus", "_Ellipse", "_SoftNess"),
        [Shader.BLURRED] = new("blurred.frag", "_Distance"),
    };

    /// <summary>Makes ready to draw with the material; false when its shader is none of the interface's.</summary>
    public bool Use(Material material, Vector4 screen)
    {
        if (!m_kinds.TryGetValue(material.Shader.Label, out var kind)) return false;
        var program = kind.Program ??= new(gl, "ui.vert", kind.File);
        program.Use();
        program.Set("screen", screen);
        for (var i = 0; i < kind.Ids.Length; i++) program.Set(kind.Properties[i], material.Colour(kind.Ids[i]));
        return true;
    }
}
