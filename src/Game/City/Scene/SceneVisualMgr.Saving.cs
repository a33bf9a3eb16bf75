/*
 * Captures how the place looks now into one of its looks, so that SwitchTo can bring it back
 * later. SaveTo picks the look through LookAt, then stores the lighting, the character's
 * brightness and the properties of each shared material. The look's objects are changed in place,
 * and its daylight name and CurrentIndex stay as they were. The table of properties decides which
 * values of a material are kept at all.
 */
using System.Collections.Immutable;
using static Quarnel.SceneVisualSettings;
using ValueType = Quarnel.SceneVisualSettings.ValueType;

namespace Quarnel;

public sealed partial class SceneVisualMgr
{
    readonly record struct MaterialPropertyInfo(string name, ValueType type);

    /// <summary>What a look may change about a material.</summary>
    static readonly ImmutableArray<MaterialPropertyInfo> MAT_PROPERTY_INFOS =
    [
        .. Named(ValueType.Color, "MainTextureColor RedChannelColor GreenChannelColor BlueChannelColor AlphaChannelColor"),
        .. Named(ValueType.Color, "RedVertexColor GreenVertexColor BlueVertexColor VertexAlphaColor BlackVertexColor"),
        .. Named(ValueType.Float, "RedChannelBias RedChannelContrast GreenChannelBias GreenChannelContrast BlueChannelBias BlueChannelContrast"),
        .. Named(ValueType.Float, "AlphaChannelBias AlphaChannelContrast AlphaChannelCutoff AlphaChannelPosterize"),
        .. Named(ValueType.Float, "RedVertexBias RedVertexContrast RedVertexMultiplier GreenVertexBias GreenVertexContrast BlueVertexBias BlueVertexContrast"),
        .. Named(ValueType.Float, "VertexAlphaBias VertexAlphaContrast VertexAlphaMultiplier ScrollSpeedU ScrollSpeedV"),
        .. Named(ValueType.Color, "ScrollColor"),
        .. Named(ValueType.Float, "DistortAmountRedGreen DistortAmountBlueAlpha ObjectUVOffset"),
        .. Named(ValueType.Color, "RimColor"),
        .. Named(ValueType.Float, "RimAmount"),
    ];

    /// <summary>Keeps how the place looks now as one of its looks, in memory.</summary>
    public bool SaveTo(int index)
    {
        if (LookAt(index) is not { } look) return false;
        Save(look.renderSettings);
        look.characterSettings.brightness = character.brightness;
        // Length and order are those of the materials, because Paint pairs the two arrays by
        // position. A missing material leaves an empty entry that holds its place.
        look.materials = Array.ConvertAll(materials, Save);
        Log.Info($"[MaterialInfo] {materials.Count(static material => material != null)} material(s) saved.");
        Log.Info($"Scene visual settings saved to \"{look.Name}\".");
        return true;
    }

    /// <summary>
    /// Puts "_" before each name, so "RimColor" becomes "_RimColor". Names must be parted by
    /// exactly one space: a second one would give a property called just "_".
    /// </summary>
    static IEnumerable<MaterialPropertyInfo> Named(ValueType type, string names) => names.Split(' ').Select(name => new MaterialPropertyInfo($"_{name}", type));

    static void Save(RenderSettings settings)
    {
        var light = Lighting.Current;
        (settings.ambientColor, settings.ambientIntensity) = (new(light.AmbientColour, 1), light.AmbientIntensity);
        settings.fog = light.Fog;
        settings.fogMode = light.FogMode;
        // Where the light has no fog colour of its own, the lower sky colour is stored. Loading
        // the look then sets it as a fixed fog colour.
        settings.fogColor = new(light.FogColour ?? light.SkyLow, 1);
        (settings.fogStartDistance, settings.fogEndDistance) = (light.FogNear, light.FogFar);
        // A new array, so a later change to the light's own list doesn't reach the look.
        settings.lightmaps = [.. light.Lightmaps];
    }

    /// <summary>
    /// Takes only those properties from the table that this material has, so materials with
    /// different shaders give lists of different lengths.
    /// </summary>
    static MaterialInfo Save(Material? material) => material.OrNone() is not { } live ? new() : new()
    {
        name = live.Name,
        properties = [.. MAT_PROPERTY_INFOS.Where(info => live.Has(Material.IdOf(info.name))).Select(info => Save(live, info))],
    };

    static MaterialProperty Save(Material material, MaterialPropertyInfo info)
    {
        var property = new MaterialProperty { name = info.name, type = info.type };
        // The type decides which of the two value fields is filled, and Paint reads the same one
        // back. The other keeps its default.
        if (info.type == ValueType.Color) property.valueColor = material.Colour(Material.IdOf(info.name));
        else property.valueFloat = material.Number(Material.IdOf(info.name));
        return property;
    }
}
