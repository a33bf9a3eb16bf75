/*
 * Fills one store of settings from three sources, each under its own tag: the built-in file, the
 * values saved by the last run and the downloaded file. InitConfig loads the first two before
 * bundles exist; LoadUpdatableConfig needs the bundle. SaveSavedConfig packs the downloaded values
 * into the player's settings, from which LoadSavedConfig unpacks them at the next start. All
 * layers live in World state and are dropped when the core is destroyed.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    const string BuiltinConfigName = "builtin_config", BUILTIN_CFG_TAG = "builtin";
    const string UpdatableConfigName = "config", UPDATABLE_CFG_TAG = "update";
    const string SAVED_CONFIG_KEY = "Config", SAVED_CFG_TAG = "saved";

    sealed class ConfigLayers
    {
        public Configurations store = new();
        /// <summary>
        /// The built-in file's own pairs, apart from the merged store, so that SaveBuiltinConfig
        /// writes back no saved or downloaded values.
        /// </summary>
        public Dictionary<string, string>? s_builtinConfigDct;
        /// <summary>
        /// The plain text last read from or written to the settings; SaveSavedConfig compares with
        /// it to avoid needless packing and writing.
        /// </summary>
        public string? s_savedConfigContent;
    }

    static ConfigLayers Layers => World.State<ConfigLayers>();

    [Authored] GameConfig? m_gameConfig;
    readonly ConfigCache m_configCache = new();

    public static Configurations Configuration => Layers.store;

    /// <summary>Null while there is no core.</summary>
    public static ConfigCache? CachedConfig => Instance.OrNone()?.m_configCache;

    public GameConfig? GameConfig => m_gameConfig;

    /// <summary>What is known before any bundle is there: the built-in values, and over them what the last run had downloaded.</summary>
    public static void InitConfig()
    {
        LoadBuiltinConfig();
        LoadSavedConfig();
    }

    public static void LoadBuiltinConfig()
    {
        if (BuiltIn.Load<TextAsset>(BuiltinConfigName) is not { } file)
        {
            Log.Warn($"Failed to find builtin config({BuiltinConfigName}).");
            return;
        }
        if (Configuration.Load(file.Text, BUILTIN_CFG_TAG)) Layers.s_builtinConfigDct = PropertyFile.ReadString(file.Text);
        else Log.Warn($"Failed to load builtin config({BuiltinConfigName}).");
    }

    public static void LoadSavedConfig()
    {
        var stored = Settings.Text(SAVED_CONFIG_KEY);
        if (stored == "")
        {
            Log.Info($"Saved configurations not found, key={SAVED_CONFIG_KEY}");
            return;
        }
        Log.Info($"Saved configurations loaded, key={SAVED_CONFIG_KEY}, length={stored.Length}");
        // Unpack has already logged and reported the failure, and the built-in values stay in
        // force.
        if (Unpack(stored) is not { } plain) return;
        if (!Configuration.Load(plain, SAVED_CFG_TAG)) Log.Warn($"Failed to load saved configurations, key={SAVED_CONFIG_KEY}.");
        // Remembered even if the store refused the text, because it records what the settings
        // hold.
        Layers.s_savedConfigContent = plain;
    }

    public static void LoadUpdatableConfig()
    {
        if (ResourceMgr.Load(CommonDef.AB_CHAOS, UpdatableConfigName, typeof(TextAsset)) is not TextAsset file)
        {
            // A missing file only warns; the values loaded before remain.
            Log.Warn($"Failed to find updatable config({UpdatableConfigName}).");
            return;
        }
        if (!Configuration.Load(file.Text, UPDATABLE_CFG_TAG)) Log.Warn($"Failed to load updatable config({UpdatableConfigName}).");
    }

    /// <summary>Keeps what was downloaded for the next start, which reads many values before its bundles are there.</summary>
    public static void SaveSavedConfig()
    {
        var text = PropertyFile.SaveString(Configuration.GetEntries(BUILTIN_CFG_TAG, SAVED_CFG_TAG));
        // With nothing to keep, the stored text is deleted, or the next start would bring back
        // values that are no longer delivered.
        if (text == "") ForgetSavedConfig();
        else if (text != Layers.s_savedConfigContent) Save(text);
    }

    /// <summary>For authors: changes the built-in file in the folder of the program's resources.</summary>
    public static void SaveBuiltinConfig(string key, string value)
    {
        // Only this table and the file change. Configuration keeps its old value in the running
        // game.
        var pairs = Layers.s_builtinConfigDct ??= [];
        pairs[key] = value;
        PropertyFile.Save($"Assets/Resources/{BuiltinConfigName}.txt", pairs);
    }

    public static string GetConfig(string cfgFile, string defaultValue)
    {
        if (BuiltIn.Load<TextAsset>(cfgFile) is { } file) return file.Text;
        Log.Warn($"Game Config not found: \"{cfgFile}\". Default value \"{defaultValue}\" is used instead. Make sure it's inside a \"Resources\" folder.");
        return defaultValue;
    }

    /// <summary>The next start begins from the built-in values again.</summary>
    static void ClearConfig()
    {
        // The store is replaced, not emptied, so code should ask Configuration each time and not
        // hold on to the object.
        Layers.store = new();
        Layers.s_builtinConfigDct = null;
        Layers.s_savedConfigContent = null;
    }

    /// <summary>
    /// Undoes Save in reverse: Base64 text to bytes, then bytes to plain text. Answers null if
    /// either step fails.
    /// </summary>
    static string? Unpack(string stored)
    {
        byte[] packed;
        try { packed = Convert.FromBase64String(stored); }
        catch (FormatException e)
        {
            Log.Warn($"Saved configurations is invalid, key={SAVED_CONFIG_KEY}, exception: {e.Message}");
            ReportError("Invalid saved config data.");
            return null;
        }
        if (QCompress.DecompressString(packed) is { } plain) return plain;
        Log.Warn($"Saved configurations is invalid, key={SAVED_CONFIG_KEY}");
        ReportError("Failed to parse saved config data.");
        return null;
    }

    static void ForgetSavedConfig()
    {
        Settings.Delete(SAVED_CONFIG_KEY);
        Settings.Save();
        Log.Info($"Saved configurations cleared, key={SAVED_CONFIG_KEY}");
    }

    static void Save(string text)
    {
        if (QCompress.CompressString(QCompress.COMPRESSION_LZ4, text) is not { } packed)
        {
            // The old text stays both in the settings and in memory, so the next save sees a
            // difference and tries again.
            Log.Error($"Saved configurations update exception, key={SAVED_CONFIG_KEY}, exception: packing failed");
            return;
        }
        // The settings take text, so the bytes become Base64, which is a third longer: 300 bytes
        // make 400 characters.
        var stored = Convert.ToBase64String(packed);
        Settings.Set(SAVED_CONFIG_KEY, stored);
        Settings.Save();
        Log.Info($"Saved configurations updated, key={SAVED_CONFIG_KEY}, length={stored.Length}");
        // Set only after storing, so that a failed save isn't taken for a finished one.
        Layers.s_savedConfigContent = text;
    }
}
