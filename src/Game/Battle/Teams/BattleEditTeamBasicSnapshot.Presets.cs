namespace Quarnel;

/// <summary>The teams that the player keeps under a name.</summary>
public abstract partial class BattleEditTeamBasicSnapshot
{
    const int FREE_PRESETS = 5;

    public event Action<PresetTeam>? onSavePresetTeamUpdate;
    public event Action<int>? onUnlockPresetTeamUpdate;

    public static void UpdatePresetTeam(PresetTeam preset) => TakeLastSnapshot()?.UpdatePresetTeams(preset);

    public static void UnlockTeamPreset(int count) => TakeLastSnapshot()?.UnlockPresetTeams(count);

    /// <summary>Every slot, saved or not.</summary>
    public List<UITeamListItemBaseInfo> GetPresetTeamList()
    {
        var players = PlayerMgr.Instance;
        var count = Math.Min(GameCore.Configuration.GetInt("TeamPresetMaxCount", 10), players.TeamPresetUnlockTwice + FREE_PRESETS);
        var list = new List<UITeamListItemBaseInfo>();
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
        foreach (var id in OwnFilterTeam([.. preset.heroes]))
        {
            var uc = HeroMgr.GetUnitClass(id);
            if (!IsOwn(id) || !CLASSES.Contains(uc) || HealthOf(id) <= DEFEATED || !CheckUnitCanSelect(id)) continue;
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

    public void SendSavePresetTeamReq(int index, string name)
    {
        S.s_lastSnapshot = this;
        var preset = new PresetTeam { index = index, name = name };
        preset.heroes.AddRange([.. GetTeamFilterGuraidian(HeroIdList), .. IdsOf(UnitClass.TROOP), .. IdsOf(UnitClass.SPELL)]);
        PlayerMessage.SendSavePresetTeamReq(preset);
    }

    public void SendSavePresetTeamNameReq(int index, string name)
    {
        S.s_lastSnapshot = this;
        if (!PlayerMgr.Instance.presetTeam.TryGetValue(index, out var preset)) return;
        preset.name = name;
        preset.heroes.RemoveAll(static id => !IsOwn(id));   // the realm refuses a team with somebody who is gone
        PlayerMessage.SendSavePresetTeamReq(preset);
    }

    public void SendUnlockPresetTeams(int twice)
    {
        S.s_lastSnapshot = this;
        PlayerMessage.SendUnlockPresetTeamReq(twice);
    }

    protected virtual void UpdatePresetTeams(PresetTeam preset) => onSavePresetTeamUpdate?.Invoke(preset);

    protected virtual void UnlockPresetTeams(int count) => onUnlockPresetTeamUpdate?.Invoke(count);
}
