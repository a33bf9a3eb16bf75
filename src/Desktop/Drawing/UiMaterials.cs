using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>The programs of widgets that have a material of their own. A setting of the program has its property's name.</summary>
sealed class UiMaterials(GL gl, GpuTextures textures)
{
    sealed record Kind(string File, params string[] Properties)
    {
        public int[] Ids { get; } = [.. Properties.Select(Material.IdOf)];
        public string[] Defines { get; init; } = [];
        public bool HasMask { get; init; }
        public GpuProgram? Program { get; set; }
    }

    readonly Dictionary<string, Kind> m_kinds = new()
    {
        [Shader.SPOTLIGHT] = new("spotlight.frag", "_WHRatio", "_Center", "_Focus", "_Ellipse", "_SoftNess"),
        [Shader.BLURRED] = new("blurred.frag", "_Distance"),
        [Shader.MASKED] = new("masked.frag") { HasMask = true },
        [Shader.MASKED_GREY] = new("masked.frag") { HasMask = true, Defines = ["GREY"] },
    };

    /// <summary>Makes ready to draw with the material; false when its shader is none of the interface's.</summary>
    public bool Use(Material material, Vector4 screen)
    {
        if (!m_kinds.TryGetValue(material.Shader.Label, out var kind)) return false;
        var program = kind.Program ??= new(gl, "ui.vert", kind.File, kind.Defines);
        if (kind.HasMask) textures.Bind(1, material.Picture(Property.MASK));
        program.Use();
        program.Set("screen", screen);
        for (var i = 0; i < kind.Ids.Length; i++) program.Set(kind.Properties[i], material.Colour(kind.Ids[i]));
        return true;
    }
}
