/*
 * Applies one of the place's looks: daylight, ambient light, fog, lightmaps, character brightness
 * and material properties. Enabling the component picks the look by LoadingSettingName, or by
 * defaultIndex if that is empty, and both ways end in SwitchTo(int). The loading name and the
 * character settings live in the World's state, so they are reached without an instance. Pieces
 * with lights may load after the switch, and OnModelLoaded then lights the place again by the
 * current look.
 */
namespace Quarnel;

/// <summary>Gives a place the look that it is entered with: the one named behind the "@" of its level, or its own.</summary>
public sealed partial class SceneVisualMgr : Component, IModelHost
{
    sealed class Shared { public string? s_loadingSettingName; public SceneVisualSettings.CharacterSettings? s_characterSettings; }

    static Shared S => World.State<Shared>();

    public int defaultIndex;
    public SceneVisualSettings?[] sceneVisualSettings = [];
    public SceneVisualSettings.CharacterSettings character = new();
    public Material?[] materials = [];

    /// <summary>
    /// Stays -1 until a look has been applied, and OnModelLoaded then finds no look to light by.
    /// </summary>
    public int CurrentIndex { get; private set; } = -1;

    /// <summary>For the next place that comes up.</summary>
    public static string? LoadingSettingName { get => S.s_loadingSettingName; set => S.s_loadingSettingName = value; }

    public static SceneVisualSettings.CharacterSettings? CharacterSettings => S.s_characterSettings;

    public void SwitchTo(string name)
    {
        // The first look with exactly this name wins, and empty slots are skipped.
        var index = Array.FindIndex(sceneVisualSettings, look => look.OrNone()?.Name == name);
        if (index < 0) Log.Warn($"SceneVisualSettings not found \"{name}\"");
        else SwitchTo(index);
    }

    public void SwitchTo(int index)
    {
        if (LookAt(index) is not { } look) return;
        CurrentIndex = index;
        Light(look);
        // Hands out the look's own object, so a later SaveTo into this look shows through here
        // too; the component's character takes only the number.
        S.s_characterSettings = look.characterSettings;
        character.brightness = look.characterSettings.brightness;
        Paint(look.materials);
        Log.Info($"Scene visual settings loaded \"{look.Name}\".");
    }

    protected override void OnEnabled()
    {
        // Only an empty name leads to defaultIndex. A name that no look bears is warned of and
        // leaves the place as it is.
        if (string.IsNullOrEmpty(LoadingSettingName)) SwitchTo(defaultIndex);
        else SwitchTo(LoadingSettingName);
    }

    /// <summary>
    /// Answers null after a warning, so callers need only stop.
    /// </summary>
    SceneVisualSettings? LookAt(int index)
    {
        if (index < 0 || index >= sceneVisualSettings.Length) Log.Warn($"Invalid scene visual settings index {index}");
        else if (sceneVisualSettings[index].OrNone() is { } look) return look;
        else Log.Warn($"Scene visual settings is null at index={index}");
        return null;
    }

    /// <summary>A piece of the place has come, perhaps with its lights.</summary>
    public void OnModelLoaded(Node piece)
    {
        // Lights that are switched off count too, since Light leaves at most one of them on.
        // Materials aren't painted again here.
        if (piece.GetDown<Daylight>(inactiveToo: true) is not null && sceneVisualSettings.ElementAtOrDefault(CurrentIndex).OrNone() is { } look) Light(look);
    }

    void Light(SceneVisualSettings look)
    {
        var lights = Node.GetAllDown<Daylight>(inactiveToo: true);
        // All go dark first, so that only the first light with the look's name shines afterwards.
        // If none has that name, all stay dark.
        foreach (var light in lights) light.Node.Active = false;
        if (lights.Find(light => light.Node.Name == look.daylight) is { } chosen) chosen.Node.Active = true;
        Load(look.renderSettings);
    }

    static void Load(SceneVisualSettings.RenderSettings settings)
    {
        var light = Lighting.Current;
        (light.AmbientColour, light.AmbientIntensity) = (settings.ambientColor.AsVector3(), settings.ambientIntensity);
        // Goes through GameQualities and not straight to the light, because the quality level must
        // allow fog as well.
        GameQualities.fog = settings.fog;
        (light.FogMode, light.FogColour) = (settings.fogMode, settings.fogColor.AsVector3());
        (light.FogNear, light.FogFar) = (settings.fogStartDistance, settings.fogEndDistance);
        if (settings.lightmaps.Length > 0) light.Lightmaps = [.. settings.lightmaps];
    }

    void Paint(SceneVisualSettings.MaterialInfo[] infos)
    {
        if (infos.Length != materials.Length)
            Log.Warn($"[MaterialInfo] possible error when load: number of material({materials.Length}) does not match number of settings({infos.Length}).");
        // Zip ends with the shorter side: with 5 materials and 3 infos, the first 3 are painted
        // and the last 2 keep what they have.
        foreach (var (material, info) in materials.Zip(infos))
            if (material.OrNone() is { } live) Paint(live, info);
    }

    static void Paint(Material material, SceneVisualSettings.MaterialInfo info)
    {
        foreach (var property in info.properties)
        {
            var id = Material.IdOf(property.name);
            if (property.type == SceneVisualSettings.ValueType.Color) material.Set(id, property.valueColor);
            else material.Set(id, property.valueFloat);
        }
    }
}
