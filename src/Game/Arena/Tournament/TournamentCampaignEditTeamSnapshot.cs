/*
 * Lets the player put together a team of heroes and attack the defence at defenderPos.
 * TournamentMgr says who is used up, how strong the team is and whether attacking is still open,
 * TournamentRoster supplies the rows, and the base class keeps the selection. AskForBattle needs
 * the player's tournament entry, the same one whose absence makes TurnForward refuse.
 */
namespace Quarnel;

/// <summary>The team for an attack on one of the opponent's defences.</summary>
public sealed class TournamentCampaignEditTeamSnapshot(int defenderPos)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_TOURNAMENT, BattleTeamType.BattleTeam_Tournament)
{
    /// <summary>
    /// Sums the power of the mirrors, not of the heroes as owned; an id without a mirror counts 0.
    /// </summary>
    public override int Power => SelectedUnitIdDic.Values.Sum(TournamentMgr.Instance.CalcLocalTeamPower);

    public override string? ClosedBecause => TournamentMgr.Instance.CanAttack ? null : "TOURNAMENT/ROUND_OVER";

    /// <summary>
    /// These are the unbanned heroes who cannot attack any more. The manager's null, for a player
    /// without an entry, becomes an empty list.
    /// </summary>
    public override List<string> GetUsedIds() => TournamentMgr.Instance.GetHeroes() ?? [];

    public override List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass) => TournamentRoster.Reserve(HeroIdList, GetUsedIds());

    public override List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc) => uc == UnitClass.HERO ? TournamentRoster.Members(HeroIdList) : [];

    public override UIBattlePveHeroInfo? GetHeroTips(string heroId) => TournamentMgr.Instance.GetMirrorHeroTips(heroId);

    public override void ResetTeam()
    {
        // The lists are emptied in place, so the dictionary keeps its keys.
        foreach (var members in SelectedUnitDic.Values) members.Clear();
        EditTeam.AddRange(TournamentRoster.WhoMayStay(m_teamInit?.GetUnits(UnitClass.HERO) ?? [], GetUsedIds()));
    }

    public override bool TurnForward()
    {
        if (TournamentMgr.Instance.GetPersonData() is not null) return base.TurnForward();
        Log.Warn("ERROR/NOT_IN_TOURNAMENT");
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_tournament_campaign_editteam_btn_back", DoTrans = false });
        return true;
    }

    protected override void AskForBattle()
    {
        var tournament = TournamentMgr.Instance;
        // The phase may fall back to TFP_NONE, but the entry must exist: its fieldKey has no
        // fallback.
        var phase = tournament.GetLastSquad()?.fieldPhase ?? TournamentFieldPhase.TFP_NONE;
        CombatMessage.SendTournamentComabtInitReq(tournament.GetPersonData()!.fieldKey, defenderPos, phase);
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        TournamentRoster.OfferHeroesOnly(m_slotInfo);
    }
}
