/*
 * Passes the screen's questions and requests on to the one TournamentMgr. Its own state in this
 * part is the pair of ban picks: HeroBanSelected changes them, gives the manager the resulting
 * list and then raises onHeroBanChanged. SendBanReady takes no ids, so the picks have to reach the
 * manager that way first.
 */
namespace Quarnel;

/// <summary>What the tournament's screen talks to. Here are kept the two heroes whom the player wants to send home.</summary>
public sealed partial class TournamentInfoSnapshot : ITournamentInfoProvider
{
    /// <summary>
    /// An empty string means no pick. The first is the older one, the second is filled only after
    /// it, and the two never hold the same hero.
    /// </summary>
    string m_firstBanId = "", m_secondBanId = "";

    public event Action<List<string>>? onHeroBanChanged;

    public TournamentGlobalPhase Phase => Mgr.GetTournamentPhase();
    public int MaxApplyCount => Mgr.GetMaxApplyCount();
    public bool ShowReplayButton => Mgr.ShowReplayButton;

    static TournamentMgr Mgr => TournamentMgr.Instance;

    public int GetApplyRemainingTime() => Mgr.GetApplyRemainingTime();
    public int GetParticipantsCount() => Mgr.GetParticipantsCount();
    public bool HasApply() => Mgr.HasApply();
    public bool SendApply() => Mgr.SendApply();
    public void SendUpdate(Action<ErrorCode>? answered = null) => Mgr.SendUpdate(answered);
    public void SendFieldDetail() => Mgr.SendFieldDetail();
    public void SendBanReady() => Mgr.SendBan();
    public void SendDeployReady() => Mgr.SendDeploy();
    public void SendRewards() => Mgr.ReqRewards();
    public List<UIBattlePlayerHeroInfo>? GetApplyHeroes() => Mgr.GetApplyHeroes();
    public TournamentParticipant? GetPersonInfo() => Mgr.GetPersonData();
    public UITournamentFieldInfo GetTournamentFieldInfo() => Mgr.GetTournamentFieldInfo();
    public List<TournamentBattle>? GetReplayBattle() => Mgr.ReplayBattleInfo;

    /// <summary>Of two at most; a third takes the place of the older one.</summary>
    public bool HeroBanSelected(string id)
    {
        // Refuses a hero who is not the opponent's, and anyone at all while the opponent's heroes
        // are not known.
        if (Mgr.GetOppHeroesId() is not { } theirs || !theirs.Contains(id)) return false;
        if (m_firstBanId == "") m_firstBanId = id;
        else if (id != m_firstBanId && m_secondBanId == "") m_secondBanId = id;
        else if (id != m_firstBanId && id != m_secondBanId)
        {
            // The older pick goes: with A and B chosen, C leaves B and C. The shift must come
            // before the new id is stored, or B would be lost. Picking A or B again matches no
            // branch and changes nothing.
            m_firstBanId = m_secondBanId;
            m_secondBanId = id;
        }
        // The manager and the listeners receive this same list object, older pick first.
        List<string> chosen = [.. new[] { m_firstBanId, m_secondBanId }.Where(static ban => ban != "")];
        Mgr.UpdateBanHeroes(chosen);
        onHeroBanChanged?.Invoke(chosen);
        return true;
    }

    /// <summary>
    /// Forgets the picks held here only; the manager is not told and no event is raised.
    /// </summary>
    public void ClearBanID()
    {
        m_firstBanId = "";
        m_secondBanId = "";
    }

    public bool EditDefendTeam(int slot)
    {
        // A slot that has no defence yet, or a negative one, opens with a new DefenderInfo.
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new()
        {
            Override = Mgr.GetTournamentDeployTeamInfo(slot), TournamentSlot = slot,
        });
        return true;
    }

    public static UIBattlePlayerHeroInfo? GetHeroHpRateUIInfo(Hero hero, HeroItemStatus status) =>
        SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(status, hero.info, true, 1);
}
