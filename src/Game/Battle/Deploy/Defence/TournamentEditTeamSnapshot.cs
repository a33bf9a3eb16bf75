/*
 * Builds the team that defends one tournament slot. The constructor stores a filtered starting
 * team in m_teamInit and fills the edited team from it, and later resets return to that same
 * start. The overrides take power, reserves and tips from tournament data, and GetUsedIds tells
 * them whom to leave out.
 */
namespace Quarnel;

/// <summary>A tournament's defence, which is made of the tournament's mirrors of the player's units.</summary>
public sealed class TournamentEditTeamSnapshot : FortressEditTeamSnapshot
{
    const int LEAST_HEROES = 4;

    readonly int m_defenderSlot;

    public TournamentEditTeamSnapshot(int defenderSlot) : base(0)
    {
        battleModel = BattleMode.BATTLE_MODE_TOURNAMENT;
        m_defenderSlot = defenderSlot;
        m_showEditTeam = true;
        m_teamInit = new();
        // GetUsedIds asks with m_defenderSlot, so the slot is set before this, and m_teamInit is
        // filled before ResetTeam reads it.
        m_teamInit.AddUnits(TournamentRoster.WhoMayStay(EditTeam, GetUsedIds()));
        ResetTeam();
    }

    public override int Power => SelectedUnitDic.Values.Sum(static members =>
        TournamentMgr.Instance.CalcLocalTeamPower(members.ConvertAll(static member => member.HeroId)));

    public override List<string> GetUsedIds() => TournamentMgr.Instance.GetDisableDefenderHeroes(m_defenderSlot) ?? [];

    public override List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass) => TournamentRoster.Reserve(HeroIdList, GetUsedIds());

    public override List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc) => uc == UnitClass.HERO ? TournamentRoster.Members(HeroIdList) : [];

    public override UIBattlePveHeroInfo? GetHeroTips(string heroId) => TournamentMgr.Instance.GetMirrorHeroTips(heroId);

    public override void ResetTeam()
    {
        foreach (var members in SelectedUnitDic.Values) members.Clear();
        // The used ids are asked for again, so a hero who has become unavailable since the start
        // does not return.
        EditTeam.AddRange(TournamentRoster.WhoMayStay(m_teamInit?.GetUnits(UnitClass.HERO) ?? [], GetUsedIds()));
    }

    public override bool TurnForward()
    {
        // Three heroes get the message and stay here; four go on to the base's step.
        if (EditTeam.Count >= LEAST_HEROES) return base.TurnForward();
        GameUI.MessageBox(UIUtility.GetLocal("TOURNAMENT/TIP_DEPLOY_NOT_READY_OK"));
        return false;
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        TournamentRoster.OfferHeroesOnly(m_slotInfo);
    }
}
