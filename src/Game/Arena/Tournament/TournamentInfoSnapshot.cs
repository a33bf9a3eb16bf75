namespace Quarnel;

/// <summary>What the tournament's screen talks to: the heroes chosen for the application, and the two to be banned.</summary>
public sealed class TournamentInfoSnapshot : ITournamentInfoProvider
{
    string m_firstBanId = "", m_secondBanId = "";
    readonly List<TeamHeroInfo> curSelectedTeam = [];

    public event Action<string, bool>? onHeroSelectedChanged;
    public event Action<List<string>>? onHeroBanChanged;

    public TournamentGlobalPhase Phase => Mgr.GetTournamentPhase();
    public int MaxApplyCount => Mgr.GetMaxApplyCount();
    public bool ShowReplayButton => Mgr.ShowReplayButton;
    public List<string> HeroIdList => curSelectedTeam.ConvertAll(static member => member.HeroId);

    static TournamentMgr Mgr => TournamentMgr.Instance;

    public int GetApplyRemainingTime() => Mgr.GetApplyRemainingTime();
    public int GetParticipantsCount() => Mgr.GetParticipantsCount();
    public bool HasApply() => Mgr.HasApply();
    public bool SendApply() => Mgr.SendApply();
    public void SendUpdate() => Mgr.SendUpdate();
    public void SendFieldDetail() => Mgr.SendFieldDetail();
    public void SendBanReady() => Mgr.SendBan();
    public void SendDeployReady() => Mgr.SendDeploy();
    public void SendRewards() => Mgr.ReqRewards();
    public List<UIBattlePlayerHeroInfo>? GetApplyHeroes() => Mgr.GetApplyHeroes();
    public TournamentParticipant? GetPersonInfo() => Mgr.GetPersonData();
    public UITournamentFieldInfo GetTournamentFieldInfo() => Mgr.GetTournamentFieldInfo();
    public List<TournamentBattle>? GetReplayBattle() => Mgr.ReplayBattleInfo;

    public List<UIBattlePlayerHeroInfo> GetReserveHeros()
    {
        var selected = HeroIdList;
        var rows = new List<UIBattlePlayerHeroInfo>();
        foreach (var hero in PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes ?? [])
            if (GetHeroHpRateUIInfo(hero, selected.Contains(hero.info.id) ? HeroItemStatus.Selected : HeroItemStatus.Common) is { } row) rows.Add(row);
        rows.Sort(new BattleEditTeamBasicSnapshot.UIBattlePlayerHeroInfoSorter(asc: false));
        return rows;
    }

    /// <summary>None if one of them has gone.</summary>
    public List<UIBattlePlayerHeroInfo>? GetSelectedHeroes()
    {
        var rows = new List<UIBattlePlayerHeroInfo>();
        foreach (var id in HeroIdList)
        {
            if (HeroMgr.GetUserIdFromHeroId(id) is { Length: > 0 }) continue;
            if (HeroMgr.GetUnit(id, false) is not { } hero)
            {
                Log.Error("Hero not exist local.");
                return null;
            }
            if (GetHeroHpRateUIInfo(hero, HeroItemStatus.Selected) is { } row) rows.Add(row);
        }
        return rows;
    }

    public bool HeroSelected(string id)
    {
        var cancel = HeroIdList.Contains(id);
        if (!UpdateTeam(id, cancel)) return false;
        Mgr.UpdateApplyHeroes(HeroIdList);
        onHeroSelectedChanged?.Invoke(id, !cancel);
        return true;
    }

    public bool UpdateTeam(string id, bool cancel)
    {
        if (cancel)
        {
            if (curSelectedTeam.Find(member => member.HeroId == id) is { } leaving) curSelectedTeam.Remove(leaving);
            return true;
        }
        if (curSelectedTeam.Count >= MaxApplyCount) return false;
        curSelectedTeam.Add(new(id, off: false));
        return true;
    }

    /// <param name="heroIds">The dragged one, then the one it was dropped on; without that one it leaves.</param>
    public bool SwapHero(List<string>? heroIds)
    {
        if (heroIds is not [var dragged, var target, ..]) return false;
        if (string.IsNullOrEmpty(target))
        {
            UpdateTeam(dragged, cancel: true);
            onHeroSelectedChanged?.Invoke(dragged, false);
            return true;
        }
        var from = curSelectedTeam.FindLastIndex(member => member.HeroId == dragged);
        var to = curSelectedTeam.FindLastIndex(member => member.HeroId == target);
        if (from >= 0 && to >= 0) (curSelectedTeam[from], curSelectedTeam[to]) = (curSelectedTeam[to], curSelectedTeam[from]);
        onHeroSelectedChanged?.Invoke(dragged, true);
        return true;
    }

    /// <summary>Of two at most; a third takes the place of the older one.</summary>
    public bool HeroBanSelected(string id)
    {
        if (Mgr.GetOppHeroesId() is not { } theirs || !theirs.Contains(id)) return false;
        if (m_firstBanId == "") m_firstBanId = id;
        else if (id != m_firstBanId && m_secondBanId == "") m_secondBanId = id;
        else if (id != m_firstBanId && id != m_secondBanId)
        {
            m_firstBanId = m_secondBanId;
            m_secondBanId = id;
        }
        List<string> chosen = [.. new[] { m_firstBanId, m_secondBanId }.Where(static ban => ban != "")];
        Mgr.UpdateBanHeroes(chosen);
        onHeroBanChanged?.Invoke(chosen);
        return true;
    }

    public void ClearBanID()
    {
        m_firstBanId = "";
        m_secondBanId = "";
    }

    public bool EditDefendTeam(int slot)
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new()
        {
            Override = Mgr.GetTournamentDeployTeamInfo(slot), TournamentSlot = slot,
        });
        return true;
    }

    public static UIBattlePlayerHeroInfo? GetHeroHpRateUIInfo(Hero hero, HeroItemStatus status) =>
        SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(status, hero.info, true, 1);
}
