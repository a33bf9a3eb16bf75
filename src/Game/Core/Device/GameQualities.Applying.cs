/*
 * Brings a quality level into force. ApplyQualitySettings hands the level to the engine's Quality
 * and then picks the game's own extra settings for the same index. These come from a resource that
 * is loaded once and kept, and ApplyExtraQualityLevel spreads them to fog, blur, resolution,
 * vertical sync and troop capacity.
 */
namespace Quarnel;

public sealed partial class GameQualities
{
    const string BUNDLE = CommonDef.AB_CHAOS, QUALITY_CFG_NAME = "qualities";

    /// <summary>Whether the present scene wants haze.</summary>
    public static bool fog
    {
        set
        {
            // Remembered apart from the quality settings, so that a later change of level can
            // weigh the scene's wish again.
            S.s_renderSettingsFog = value;
            ApplyFog();
        }
    }

    public static void ApplyQualitySettings()
    {
        Quality.Current.Take((int)Level);
        SetExtraQualityLevel((int)Level);
    }

    public static void SetExtraQualityLevel(int levelIndex)
    {
        // The levels already held come first, then those made for this platform, then the common
        // ones. Neither load reports a miss itself, so the error below speaks for both.
        S.s_instance = S.s_instance.OrNone() ?? LoadLevels($"{QUALITY_CFG_NAME}_{GameCore.Platform}") ?? LoadLevels(QUALITY_CFG_NAME);
        if (S.s_instance is null)
        {
            Log.Error($"GameQualities can not loaded \"{QUALITY_CFG_NAME}\".");
            return;
        }
        // An index outside the list leaves the former settings in force.
        if (S.s_instance.levels.ElementAtOrDefault(levelIndex) is not { } settings)
        {
            Log.Error($"Invalid extra quality level settings or invalid extra quality level index \"{levelIndex}\".");
            return;
        }
        S.s_settings = settings;
        ApplyExtraQualityLevel();
    }

    public static void ApplyExtraQualityLevel()
    {
        ApplyFog();
        ApplyBlur();
        ApplyResolution();
        ApplyVSync();
        MgrResTroopCapacity.TroopCapLevel = Settings.troopCapLevel;
    }

    /// <summary>
    /// Both must agree: a scene that wants haze gets none at a level without fog, and the other way
    /// round.
    /// </summary>
    public static void ApplyFog() => Lighting.Current.Fog = Settings.fog && S.s_renderSettingsFog;

    public static void ApplyBlur() => UIScreenBlur.Enabled = Settings.blur;

    /// <summary>Only wishes for a size; the switch comes when the screen may go black.</summary>
    public static void ApplyResolution()
    {
        if (Settings.adaptResolution) ResolutionSelector.Instance?.UpdateResolution();
        else ResolutionSelector.Instance?.ResetResolution();
    }

    public static void ApplyVSync() => Quality.Current.SwapInterval = Settings.vSyncCount;

    static GameQualities? LoadLevels(string name) => ResourceMgr.Load(BUNDLE, name, typeof(GameQualities), report: false) as GameQualities;
}
