/*
 * Finds test variants of design sheets by their asset names and picks the one for the local
 * player. Init fills the shared index from base sheet name to variant names; GetFileVariants runs
 * it late, with a warning, if it was not called before. GetActiveVariant takes the group from a
 * variant's name, looks for the player's test in that group and matches it to a variant, falling
 * back on the base sheet. AbTestData separately keeps the test ids listed in a sheet, loaded on
 * first demand.
 */
namespace Quarnel;

/// <summary>Knows which sheets come in variants, "Sheet~group~variant", and which of them the local player plays by.</summary>
public static class AbTestMgr
{
    public const char ABTESTID_DELIMITER = '~';

    sealed class Shared
    {
        public readonly Dictionary<string, List<string>> m_designFiles = [];
        public bool m_initialized;
    }

    static Shared S => World.State<Shared>();

    /// <summary>Null when the record has none, empty without a player.</summary>
    public static string? LocalAbId => PlayerMgr.GetLocalPlayer() is { } player ? player.abTestId : "";

    public static void Init()
    {
        var s = S;
        if (s.m_initialized) return;
        // A null list counts as an empty one, and the index is still marked as done, so the assets
        // are not listed again.
        foreach (var path in ResourceMgr.GetAssetNames(CommonDef.AB_DESIGN) ?? [])
        {
            ParseFilePath(path, out var baseName, out var fullName);
            // A name without the delimiter is its own base, so it is a plain sheet and no variant.
            if (baseName == "" || fullName.Equals(baseName, StringComparison.OrdinalIgnoreCase)) continue;
            if (!s.m_designFiles.TryGetValue(baseName, out var variants)) s.m_designFiles.Add(baseName, variants = []);
            // A text sheet and its binary twin shorten to the same name, which is to be listed
            // once.
            if (!variants.Contains(fullName)) variants.Add(fullName);
        }
        s.m_initialized = true;
    }

    public static void ParseFilePath(string path, out string baseName, out string fullName)
    {
        fullName = Spreadsheet.Bin2Txt(Path.GetFileNameWithoutExtension(path));
        baseName = fullName.Split(ABTESTID_DELIMITER)[0];
    }

    public static bool HasVariants(string baseName) => GetFileVariants(baseName).Count > 0;

    public static IReadOnlyList<string> GetFileVariants(string baseName)
    {
        CheckInitState();
        return S.m_designFiles.GetValueOrDefault(baseName) ?? [];
    }

    /// <summary>The sheet to read now: a variant, or the base sheet itself.</summary>
    public static string GetActiveVariant(string baseFilename)
    {
        var variants = GetFileVariants(baseFilename);
        if (variants.Count == 0) return baseFilename;
        // The first variant's group stands for the whole sheet, so the variants of one sheet must
        // share a group. With "Items~shop~a" and "Items~shop~b", a player's id "Shop~B" is found
        // by the group "shop" and is the ending of the second name, which is returned.
        var id = GetIdForGroup(GetGroupFromString(variants[0]));
        if (id == "") return baseFilename;
        foreach (var variant in variants) if (variant.EndsWith(id, StringComparison.OrdinalIgnoreCase)) return variant;
        return baseFilename;
    }

    /// <summary>
    /// Needs exactly three parts: "Items~shop~b" gives "shop", "Items~shop" gives an empty text.
    /// </summary>
    public static string GetGroupFromString(string s) => s.Split(ABTESTID_DELIMITER) is [_, var group, _] ? group : "";

    /// <summary>
    /// A player's id has no sheet name before it, so exactly two parts are needed: "shop~b" gives
    /// "shop".
    /// </summary>
    public static string GetGroupFromId(string fullId) => fullId.Split(ABTESTID_DELIMITER) is [var group, _] ? group : "";

    /// <summary>The local player's test in a group, or an empty text.</summary>
    public static string GetIdForGroup(string groupName)
    {
        foreach (var id in PlayerMgr.GetLocalPlayer()?.AbTestIds ?? [])
            if (GetGroupFromId(id).Equals(groupName, StringComparison.OrdinalIgnoreCase)) return id;
        return "";
    }

    public static void CheckInitState()
    {
        if (S.m_initialized) return;
        Log.Warn("Attempt to access AbTestMgr data before initialization.  Init should be called in GameCore.StartGameManagers()");
        Init();
    }

    public static void CheckFileState() { }
}

/// <summary>The tests that exist, by group.</summary>
public static class AbTestData
{
    sealed class Shared
    {
        public readonly Dictionary<string, List<string>> m_abTestIds = [];
        public bool m_initialized;
    }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        var s = S;
        if (s.m_initialized) return;
        var sheet = new Spreadsheet("AbTestId");
        // Group and ids are stored in lower case, so look them up that way. A row without a TestId
        // leaves an empty text in the list.
        foreach (var tab in sheet.Categories)
            s.m_abTestIds[tab.ToLowerInvariant()] = [.. sheet.RowsIn(tab).Select(row => sheet.GetString(tab, "TestId", row, "").ToLowerInvariant())];
        s.m_initialized = true;
    }

    public static IReadOnlyDictionary<string, List<string>> GetAbTestIds()
    {
        Init();
        // Hands out the shared lists themselves, not copies.
        return S.m_abTestIds;
    }
}
