/*
 * Settles the quality level at start and keeps it in state that belongs to the World. Load picks
 * the level from the player's stored choice, the recommendation or a probe of the device, then
 * fills the switch table and applies the settings. Later changes go through the Level setter,
 * which applies them, tells the listeners and stores the choice.
 */
namespace Quarnel;

/// <summary>How rich the picture is: the player's choice, else what suits the machine.</summary>
public sealed partial class GameQualities : DataAsset
{
    /// <summary>
    /// The order counts: levels are compared, counted through and used as array indexes, with
    /// Unknown last as the number of real levels. The names are stored in the settings and serve as
    /// sheet columns, so renaming one breaks both.
    /// </summary>
    public enum QualityLevel { Low, Medium, High, Ultra, Unknown }

    const string QUALITY_LEVEL_KEY = "QualityLevel", RECOMMENDED_QUALITY_LEVEL_KEY = "QualityLevelRecommended";

    /// <summary>What a level means beyond the drawing itself.</summary>
    public sealed class LevelSettings
    {
        public string name = "Unknown";
        public bool fog = true, blur = true;
        public bool adaptResolution = true;
        public int troopCapLevel, vSyncCount;
    }

    sealed class Shared
    {
        public QualityLevel s_qualityLevel = QualityLevel.Unknown, s_recommendedQualityLevel = QualityLevel.Unknown;
        public LevelSettings s_settings = new();
        public GameQualities? s_instance;
        public bool s_renderSettingsFog = true;
        public readonly Dictionary<string, SwitchInfo> s_switches = [];
        public Action<QualityLevel>? onQualityLevelChange;
    }

    public List<LevelSettings> levels = [];

    static Shared S => World.State<Shared>();

    public static event Action<QualityLevel>? onQualityLevelChange { add => S.onQualityLevelChange += value; remove => S.onQualityLevelChange -= value; }

    public static LevelSettings Settings => S.s_settings;

    /// <summary>What the player sets wins at every later start.</summary>
    public static QualityLevel Level
    {
        get => S.s_qualityLevel;
        set
        {
            if (S.s_qualityLevel == value) return;
            Log.Info($"QualityLevel changed from {S.s_qualityLevel} to {value}.");
            // The field changes before the event is raised, so a listener that reads Level already
            // sees the new value.
            S.s_qualityLevel = value;
            ApplyQualitySettings();
            S.onQualityLevelChange?.Invoke(value);
            Engine.Settings.Set(QUALITY_LEVEL_KEY, value.ToString());
        }
    }

    /// <summary>Taken at the next start by a player who has chosen nothing.</summary>
    public static QualityLevel RecommendedQualityLevel
    {
        get
        {
            if (!Engine.Settings.Has(RECOMMENDED_QUALITY_LEVEL_KEY)) return S.s_recommendedQualityLevel;
            var stored = Engine.Settings.Text(RECOMMENDED_QUALITY_LEVEL_KEY);
            // A stored text that is no level leaves the remembered value as it was.
            if (TryParse(stored, out var level))
            {
                S.s_recommendedQualityLevel = level;
                Log.Info($"GameQualities RecommendedQualityLevel loaded={level}");
            }
            else Log.Warn($"GameQualities exception parsing {RECOMMENDED_QUALITY_LEVEL_KEY} \"{stored}\": there is no such level");
            return S.s_recommendedQualityLevel;
        }
        set
        {
            S.s_recommendedQualityLevel = value;
            // Unknown is never written, as TryParse would refuse it on reading. Without the key,
            // and with Unknown in memory, DecideLevel goes on to the probe.
            if (value == QualityLevel.Unknown)
            {
                Engine.Settings.Delete(RECOMMENDED_QUALITY_LEVEL_KEY);
                Log.Info("GameQualities RecommendedQualityLevel removed");
                return;
            }
            Engine.Settings.Set(RECOMMENDED_QUALITY_LEVEL_KEY, value.ToString());
            Log.Info($"GameQualities RecommendedQualityLevel set to {value}");
        }
    }

    public static void Load()
    {
        // Writes the field and not Level, so that starting up neither calls listeners nor stores a
        // level the player didn't choose.
        S.s_qualityLevel = DecideLevel();
        LoadSwitchInfo();
        ApplyQualitySettings();
    }

    static QualityLevel DecideLevel()
    {
        if (!Engine.Settings.Has(QUALITY_LEVEL_KEY))
            return RecommendedQualityLevel is not QualityLevel.Unknown and var recommended ? recommended : DeviceProbe.ProbeQualityLevel();
        var stored = Engine.Settings.Text(QUALITY_LEVEL_KEY);
        if (TryParse(stored, out var level)) return level;
        Log.Warn($"Load QualityLevel failed: \"{stored}\" is no level");
        // A stored choice that can't be read skips the recommendation and the probe. The
        // configured default decides, and Medium if that is no level either.
        return TryParse(GameCore.Configuration.Get("DefaultQuality", "Medium"), out var usual) ? usual : QualityLevel.Medium;
    }

    /// <summary>
    /// Enum.TryParse also takes numbers: "2" gives High, while "7" parses but fails the range
    /// check, as "Unknown" does.
    /// </summary>
    static bool TryParse(string text, out QualityLevel level) => Enum.TryParse(text, out level) && level is >= QualityLevel.Low and <= QualityLevel.Ultra;
}
