namespace Quarnel;

/// <summary>One look of a place: by day, at dusk, in another season.</summary>
public sealed class SceneVisualSettings : Asset
{
    public enum ValueType { Float, Color }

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

    /// <summary>The place's own light that goes with it, by its name: key and rim light, sky and haze.</summary>
    public string daylight = "";

    public CharacterSettings characterSettings = new();

    /// <summary>One for each material that the place shares, in their order.</summary>
    public MaterialInfo[] materials = [];
}
