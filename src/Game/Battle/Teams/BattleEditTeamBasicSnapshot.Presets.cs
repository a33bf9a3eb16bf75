/*
 * Lists, applies, saves and unlocks the named teams that PlayerMgr holds in presetTeam, keyed by
 * slot index. Applying one refills the selection lists that the rest of the class edits; saving
 * sends the ids now selected, and renaming sends the stored ids under the new name. Both events
 * are raised from the callbacks of PlayerMessage, with what PlayerMgr holds by then.
 */
namespace Quarnel;

/// <summary>The teams that the player keeps under a name.</summary>
public abstract partial class BattleEditTeamBasicSnapshot
{
    const int FREE_PRESETS = 5;

    public event Action<PresetTeam>? onSavePresetTeamUpdate;
    public event Action<int>? onUnlockPresetTeamUpdate;

    /// <summary>Every slot, saved or not.</summary>
    public List<UITeamListItemBaseInfo> GetPresetTeamList()
    {
        var players = PlayerMgr.Instance;
        // Unlocks add one slot each to the free ones, up to the configured cap: with a cap of 10,
        // two unlocks give min(10, 7) = 7 slots, and eight give 10.
        var count = Math.Min(GameCore.Configuration.GetInt("TeamPresetMaxCount", 10), players.TeamPresetUnlockTwice + FREE_PRESETS);
        var list = new List<UITeamListItemBaseInfo>();
        // An index without a stored preset gets a blank entry that carries just its index, so the
        // list has no gaps.
        for (var i = 0; i < count; i++) list.Add(PersetTeam2Info(players.presetTeam.GetValueOrDefault(i)) ?? new() { index = i });
        return list;
    }

    public UITeamListItemBaseInfo? PersetTeam2Info(PresetTeam? presetTeam)
    {
        if (presetTeam is null) return null;
        var info = new UITeamListItemBaseInfo { index = presetTeam.index, name = presetTeam.name };
        foreach (var id in GetTeamFilterGuraidian(presetTeam.heroes))
            if (GetHeroHpRateUIInfo(HeroMgr.GetUnit(id, false)!, HeroItemStatus.Selected) is { } item) info.teamList.Add(item);
        return info;
    }

    /// <summary>Structures stay. No event is raised: whoever asks redraws.</summary>
    public virtual void SetPresetTeam(int index)
    {
        if (!PlayerMgr.Instance.presetTeam.TryGetValue(index, out var preset)) return;
        EditTeam.Clear();
        Selected(UnitClass.TROOP).Clear();
        Selected(UnitClass.SPELL).Clear();
        // The spread makes a copy, because OwnFilterTeam removes ids from the list it is handed;
        // without it the stored preset would lose members.
        foreach (var id in OwnFilterTeam([.. preset.heroes]))
        {
            var uc = HeroMgr.GetUnitClass(id);
            if (!IsOwn(id) || !CLASSES.Contains(uc) || HealthOf(id) <= DEFEATED || !CheckUnitCanSelect(id)) continue;
            // The count grows as members are added, so slots fill in the preset's order and the
            // surplus is dropped: with 3 open hero slots, a fourth hero stays out.
            if (Selected(uc).Count < m_slotInfo.unlockSlot(uc)) Selected(uc).Add(new(id, false));
        }
    }

    /// <summary>Takes those who serve elsewhere out of the list itself.</summary>
    public virtual List<string> OwnFilterTeam(List<string> ids)
    {
        ids.RemoveAll(GetUsedIds().Contains);
        return ids;
    }

    public List<string> GetTeamFilterGuraidian(List<string> ids) => ids.FindAll(IsOwn);

    public void SendSavePresetTeamReq(int index, string name) =>
        Save(index, name, [.. GetTeamFilterGuraidian(HeroIdList), .. IdsOf(UnitClass.TROOP), .. IdsOf(UnitClass.SPELL)]);

    public void SendSavePresetTeamNameReq(int index, string name)
    {
        // The request carries a whole preset, so a new name has to travel with the stored members.
        // An index with nothing stored sends nothing.
        if (PlayerMgr.Instance.presetTeam.TryGetValue(index, out var preset)) Save(index, name, GetTeamFilterGuraidian(preset.heroes));
    }

    public void SendUnlockPresetTeams(int twice) => PlayerMessage.SendUnlockPresetTeamReq(twice, error =>
    {
        if (error == ErrorCode.NONE) UnlockPresetTeams(PlayerMgr.Instance.TeamPresetUnlockTwice);
    });

    /// <summary>After a refusal the page shows again what is stored.</summary>
    void Save(int index, string name, List<string> units)
    {
        var preset = new PresetTeam { index = index, name = name };
        preset.heroes.AddRange(units);
        PlayerMessage.SendSavePresetTeamReq(preset, _ =>
        {
            if (PlayerMgr.Instance.presetTeam.TryGetValue(index, out var stored)) UpdatePresetTeams(stored);
        });
    }

    protected virtual void UpdatePresetTeams(PresetTeam preset) => onSavePresetTeamUpdate?.Invoke(preset);

    protected virtual void UnlockPresetTeams(int count) => onUnlockPresetTeamUpdate?.Invoke(count);
}
