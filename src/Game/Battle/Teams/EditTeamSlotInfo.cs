namespace Quarnel;

/// <summary>The tabs of the team editor.</summary>
public enum EditTeamFilter { Heroes, Troops, Guardians, Preset, Structure, Spells }

/// <summary>The slots and tabs of one editor. It remembers which slots have opened since the player last filled them.</summary>
public sealed class EditTeamSlotInfo
{
    const string s_cacheKey = "EditTeamSlotInfo", s_newCachekey = "EditTeamNewSlotInfo";

    readonly Dictionary<int, int> m_totalSlot = [], m_lockSlot = [];
    readonly Dictionary<EditTeamFilter, bool> m_show = [];

    public int totalSlot(UnitClass uc) => m_totalSlot.GetValueOrDefault((int)uc);

    public int lockSlot(UnitClass uc) => m_lockSlot.GetValueOrDefault((int)uc);

    public int unlockSlot(UnitClass uc) => totalSlot(uc) - lockSlot(uc);

    public bool isShow(EditTeamFilter filter) => m_show.GetValueOrDefault(filter);

    public void SetTotalSlot(UnitClass uc, int count) => m_totalSlot[(int)uc] = count;

    public void SetLockSlot(UnitClass uc, int count) => m_lockSlot[(int)uc] = count;

    public void SetShow(EditTeamFilter filter, bool show) => m_show[filter] = show;

    /// <summary>The open slots that are not new.</summary>
    public int normalUnlockSlot(UnitClass uc) => unlockSlot(uc) - GetTeamSlotFromPlayerPrefs(isNew: true, (int)uc);

    /// <summary>Those that have opened since the last look are new.</summary>
    public void NoteOpened(UnitClass uc)
    {
        var open = unlockSlot(uc);
        var known = GetTeamSlotFromPlayerPrefs(isNew: false, (int)uc);
        if (known == 0) known = PlayerMgr.GetSlotCap(1, uc);
        if (open == known) return;
        SetTeamSlotToPlayerPrefs(isNew: false, (int)uc, open);
        UpdateTeamSlot((int)uc, open - known);
    }

    /// <summary>Changes the number of new slots of a class.</summary>
    public void UpdateTeamSlot(int index, int value) =>
        SetTeamSlotToPlayerPrefs(isNew: true, index, GetTeamSlotFromPlayerPrefs(isNew: true, index) + value);

    public int GetTeamSlotFromPlayerPrefs(bool isNew, int index) => KeyOf(isNew, index) is { } key ? Settings.Int(key) : 0;

    public void SetTeamSlotToPlayerPrefs(bool isNew, int index, int value)
    {
        if (KeyOf(isNew, index) is not { } key) return;
        if (value > 0) Settings.Set(key, value);
        else Settings.Delete(key);
        Settings.Save();
    }

    static string? KeyOf(bool isNew, int index) =>
        PlayerMgr.GetLocalPlayer() is { } player ? $"{(isNew ? s_newCachekey : s_cacheKey)}_{player.m_userId}_{index}" : null;
}
