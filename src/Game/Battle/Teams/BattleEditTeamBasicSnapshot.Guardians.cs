/*
 * Handles heroes on loan from the alliance: requests those on offer, lists them, and limits the
 * team to one. The reply to SendAllianceGuardianHeroesReq leads to UpdateGuradians and
 * onHeroListUpdate, and GetGuardianHeros reads the list from AllianceMgr. HeroSelected calls
 * AdmitGuardian before a lent hero joins.
 */
namespace Quarnel;

/// <summary>The one hero that a member of the player's alliance may lend him.</summary>
public abstract partial class BattleEditTeamBasicSnapshot
{
    public event Action? onHeroListUpdate;

    public void SendAllianceGuardianHeroesReq()
    {
        if (!m_slotInfo.isShow(EditTeamFilter.Guardians) || !AllianceMgr.isInAlliance) return;
        AllianceMessage.SendAllianceGuardiansHireableReq(BattleMode.BATTLE_MODE_CAMPAIGN, _ => UpdateGuradians());
    }

    public List<UIBattlePlayerHeroInfo> GetGuardianHeros()
    {
        var items = new List<UIBattlePlayerHeroInfo>();
        // A missing list counts as empty. The hero is passed twice, so his strength is shown
        // uncapped here, unlike in the team.
        foreach (var guardian in AllianceMgr.Instance.guardiansHireable ?? [])
            if (guardian.hero is { } hero && GetGuardianInfo(StatusOf(hero.id), hero, hero) is { } item) items.Add(item);
        return items;
    }

    public bool HasGuardianInTeam() => EditTeam.Exists(static hero => HeroMgr.IsGuardianId(hero.HeroId));

    protected virtual void UpdateGuradians() => onHeroListUpdate?.Invoke();

    protected static void GuardianSelectPopUp() => GameUI.MessageBox(UIUtility.GetLocal("TEAM_SELECT_GUARDIAN_HINT"));

    /// <summary>
    /// An id that carries no user id, or the player's own, is not lent.
    /// </summary>
    static bool IsLent(string id) => HeroMgr.GetUserIdFromHeroId(id) is { } owner && owner != PlayerMgr.GetLocalPlayer()?.m_userId;

    bool AdmitGuardian()
    {
        if (HasGuardianInTeam())
        {
            GameUI.Warn("ERROR/EDIT_TEAM_SELECT_ONE_GURADIAN_ONLY");
            return false;
        }
        // Just a hint, shown while there is room. A full team is not refused here but in
        // UpdateUnit, which counts the slots.
        if (EditTeam.Count < GetTeamUnitLimit(UnitClass.HERO)) GuardianSelectPopUp();
        return true;
    }

    /// <summary>In the team a guardian is no stronger than the player's level allows.</summary>
    UIBattlePlayerHeroInfo? GetHiredGuardianInfo(string id)
    {
        if (AllianceMgr.Instance.GetHireableGuardian(id)?.hero is not { } hero) return null;
        return GetGuardianInfo(HeroItemStatus.Selected, hero, AllianceMgr.CapHeroHired(hero));
    }

    /// <summary>
    /// Id and awakening come from hero; level, star and skin come from shown, which may be the
    /// capped one.
    /// </summary>
    UIBattlePlayerHeroInfo? GetGuardianInfo(HeroItemStatus status, HeroInfo hero, HeroInfo shown)
    {
        var chosen = hero.awakening is { selectedSpecified: true } awakening ? awakening.selected : null;
        var best = AwakeningMgr.GetBestAwakeningType(hero.awakening?.awakenings);
        return GetHeroHpRateUIInfo(status, hero.id, shown.level, shown.star, shown.skinSlot, chosen, best);
    }
}
