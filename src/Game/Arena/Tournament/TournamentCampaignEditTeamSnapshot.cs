namespace Quarnel;

/// <summary>The team for an attack on one of the opponent's defences.</summary>
public sealed class TournamentCampaignEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_Tournament;

    sealed class Shared { public TournamentCampaignEditTeamSnapshot? Last; }

    readonly int m_defenerPos;
    string m_infoTitle = "";

    public TournamentCampaignEditTeamSnapshot(int defenderPos) : base(Heroes?.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_TOURNAMENT;
        m_isDefense = false;
        World.State<Shared>().Last = this;
        m_defenerPos = defenderPos;
    }

    public static TournamentCampaignEditTeamSnapshot? s_campaignEditTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override int Power => SelectedUnitIdDic.Values.Sum(TournamentMgr.Instance.CalcLocalTeamPower);

    public override List<string> GetUsedIds() => TournamentMgr.Instance.GetHeroes() ?? [];

    public override List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass) => TournamentRoster.Reserve(HeroIdList, GetUsedIds());

    public override List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc) => uc == UnitClass.HERO ? TournamentRoster.Members(HeroIdList) : [];

    public override UIBattlePveHeroInfo? GetHeroTips(string heroId) => TournamentMgr.Instance.GetMirrorHeroTips(heroId);

    public override void ResetTeam()
    {
        foreach (var members in SelectedUnitDic.Values) members.Clear();
        EditTeam.AddRange(TournamentRoster.WhoMayStay(m_teamInit?.GetUnits(UnitClass.HERO) ?? [], GetUsedIds()));
    }

    public bool IsFightable()
    {
        if (Heroes?.GetTeam(TEAM, null)?.IsValidTeam() == true) return true;
        m_infoTitle = "ERROR/CAMPAIGN_NO_COMMANDER";
        return false;
    }

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), save: false, null);
        if (!IsFightable())
        {
            GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
            return false;
        }
        if (BattleProgressContextLock.IsLocked)
        {
            Log.Warn("ERROR/IN_BATTLE_REPEAT_REQUIRE");
            return false;
        }
        BattleProgressContextLock.SetLock(true);
        Heroes?.SaveTeamDeploySettings(TEAM, null);
        var tournament = TournamentMgr.Instance;
        if (tournament.GetPersonData() is not { } own)
        {
            Log.Warn("ERROR/NOT_IN_TOURNAMENT");
            return false;
        }
        CombatMessage.SendTournamentComabtInitReq(own.fieldKey, m_defenerPos, tournament.GetLastSquad()?.fieldPhase ?? TournamentFieldPhase.TFP_NONE);
        return true;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("BI", "screen_tournament_campaign_editteam_btn_back", "doTrans", false);
        return true;
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        TournamentRoster.OfferHeroesOnly(m_slotInfo);
    }
}
