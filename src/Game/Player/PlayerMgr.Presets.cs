/*
 * Keeps the player's team and rune presets by index, the server's synthetic events by name, and
 * the counts that go with the presets. LoadPresets fills presets and counts from the player's
 * data. The Init methods for lists throw away what was there, while the Update methods replace or
 * rename a single entry. The day's count of rune loads is also set back to 0 by HandleNewDay.
 */
namespace Quarnel;

public sealed partial class PlayerMgr
{
    readonly Dictionary<int, PresetTeam> m_presetTeam = [];
    readonly Dictionary<int, RunePreset> m_presetRuneInfo = [];
    readonly Dictionary<string, SyntheticEventInfo> m_syntheticDatas = [];

    /// <summary>
    /// Hands out the live table, not a copy: whoever holds it sees the next InitPresetTeam empty
    /// and refill it.
    /// </summary>
    public Dictionary<int, PresetTeam> presetTeam => m_presetTeam;
    public Dictionary<int, RunePreset> presetRune => m_presetRuneInfo;
    public Dictionary<string, SyntheticEventInfo> SyntheticEventData => m_syntheticDatas;

    /// <summary>How many more teams the player has paid for.</summary>
    public int TeamPresetUnlockTwice { get; private set; }
    public int RunePresetTotalIndex { get; private set; }
    /// <summary>How often rune presets were loaded today.</summary>
    public int RunePresetLoadIndex { get; private set; }

    /// <summary>
    /// Clearing must come first, because TryAdd leaves an existing index alone and old presets
    /// would outlive the new list. Within one list the first wins: of two presets with index 2 the
    /// second is dropped. UpdatePresetTeam, by contrast, overwrites.
    /// </summary>
    public void InitPresetTeam(List<PresetTeam> presets)
    {
        m_presetTeam.Clear();
        foreach (var preset in presets) m_presetTeam.TryAdd(preset.index, preset);
    }

    public void UpdatePresetTeam(PresetTeam preset) => m_presetTeam[preset.index] = preset;

    public void InitTeamPresetUnlockTwice(int count) => TeamPresetUnlockTwice = count;

    public void UpdateTeamPresetUnlcokTwice(int count) => TeamPresetUnlockTwice = count;

    public void InitRunePreset(List<RunePreset> presets)
    {
        m_presetRuneInfo.Clear();
        foreach (var preset in presets) m_presetRuneInfo.TryAdd(preset.index, preset);
    }

    public void UpdatePresetRune(RunePreset preset) => m_presetRuneInfo[preset.index] = preset;

    public void UpdatePresetRuneName(string name, int index)
    {
        // Renames the stored preset itself, so everyone holding that object sees the new name. An
        // unknown index is passed over and creates nothing.
        if (m_presetRuneInfo.TryGetValue(index, out var preset)) preset.soltName = name;
    }

    public void InitRunePresetTotalIndex(int count) => RunePresetTotalIndex = count;

    public void UpdateRunePresetTotalIndex(int count) => RunePresetTotalIndex = count;

    public void InitRunePresetLoadIndex(int count) => RunePresetLoadIndex = count;

    public void UpdateRunePresetLoadIndex(int count) => RunePresetLoadIndex = count;

    public void InitSyntheticData(List<SyntheticEventData> events)
    {
        m_syntheticDatas.Clear();
        foreach (var data in events) m_syntheticDatas.TryAdd(data.eventName, new() { data = data });
    }

    internal static void LoadPresets(Player player, MsgPlayerDataRsp data)
    {
        var players = Instance;
        players.InitPresetTeam(data.presetTeam);
        if (data.teamUnlockTwiceSpecified) players.InitTeamPresetUnlockTwice(data.teamUnlockTwice);
        // Without rune data the method ends here, and the rune presets and both counts stay as
        // they were.
        if (data.runePresetData is not { } runes) return;
        players.InitRunePreset(runes.runePresets);
        // A total of 0 is not taken over and the former one stays. The load count below does
        // accept 0, since that is a real value at the start of a day; only a negative one is
        // passed over.
        if (runes.totalIndex > 0) players.InitRunePresetTotalIndex(runes.totalIndex);
        if (runes.loadTwice >= 0) players.InitRunePresetLoadIndex(runes.loadTwice);
    }
}
