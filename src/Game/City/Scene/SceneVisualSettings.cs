namespace Quarnel;

/// <summary>One look of a place: by day, at dusk, in another season.</summary>
public sealed class SceneVisualSettings : Asset
{
    public enum ValueType { Float, Color }

    public sealed class RenderSettings
    {
        /// <summary>Tints the light from the sky; mid grey leaves it as the daylight has it.</summary>
        public Vector4 ambientColor = new(0.5f, 0.5f, 0.5f, 1);
        public float ambientIntensity = 1;
        public bool fog = true;
        public FogMode fogMode = FogMode.Linear;
        public Vector4 fogColor = Vector4.One;
        public float fogStartDistance = 50, fogEndDistance = 100;
        /// <summary>Without any, those of the place stay.</summary>
        public Texture?[] lightmaps = [];
    }

    public sealed class CharacterSettings
    {
        public float brightness = 1;
    }

    public sealed class MaterialProperty
    {
        /// <summary>With its leading "_".</summary>
        public string name = "";
        public ValueType type;
        public float valueFloat;
        public Vector4 valueColor = new(0, 0, 0, 1);
    }

    public sealed class MaterialInfo
    {
        public string name = "";
        public MaterialProperty[] properties = [];
    }

    /// <summary>The place's own light that goes with it, by its name: key and rim light, sky and lamps.</summary>
    public string daylight = "";

    public RenderSettings renderSettings = new();
    public CharacterSettings characterSettings = new();

    /// <summary>One for each material that the place shares, in their order.</summary>
    public MaterialInfo[] materials = [];

    /// <summary>Gives the names of properties their leading "_" where it is missing.</summary>
    public void Convert()
    {
        foreach (var property in materials.SelectMany(static material => material.properties))
            if (!property.name.StartsWith('_')) property.name = $"_{property.name}";
    }
}
