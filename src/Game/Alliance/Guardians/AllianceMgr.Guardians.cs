/*
 * Keeps the guardians of the alliance and the list of those for hire, as the realm last told them.
 * Requests go out through AllianceMessage, whose handlers come back to the Update, Dispatch and
 * Recall methods here. Only those change m_guardians or its slots, and they raise
 * OnGuardianDataReady afterwards so that listeners read the new state. The list for hire is
 * replaced without that event.
 */
namespace Quarnel;

/// <summary>Heroes whom members lend to each other for a battle.</summary>
public sealed partial class AllianceMgr : IAllianceGuardInfoProvider
{
    AllianceGuardiansDetail? m_guardians;

    public event Action? OnGuardianDataReady;

    public IAllianceGuardInfoProvider guardInfoProvider => this;

    /// <summary>Those whom the player may take along; null before the realm has told them.</summary>
    public List<AllianceGuardianInfo>? guardiansHireable { get; private set; }

    /// <summary>
    /// Counts the slots, filled or empty; 0 before the first answer.
    /// </summary>
    public int deployMaxCount => OwnGuardians.Count;
    public int deployCurCount => OwnGuardians.Count(static slot => slot.hero is not null);

    /// <summary>
    /// Before the first answer this is a new empty list at each call, so anything added to it would
    /// be lost.
    /// </summary>
    List<AllianceGuardianInfo> OwnGuardians => m_guardians?.ownGuardians ?? [];

    /// <summary>As he fights for the player: no stronger than the player's level allows.</summary>
    public static HeroInfo CapHeroHired(HeroInfo hero)
    {
        // Without a local player there is no cap, and the caller gets the argument itself instead
        // of a copy.
        if (PlayerMgr.GetLocalPlayer() is not { } player) return hero;
        // A copy, so the lender's data stays as it is. At player level 60 a hero of level 80
        // fights at 60 and one of 40 stays at 40; stars are not capped.
        var hired = new HeroInfo { id = hero.id, star = hero.star, level = Math.Min(player.level, hero.level) };
        // Optional fields go over only if they were given, so the copy doesn't claim values that
        // the source lacked. Fields not named here are left out.
        if (hero.casualtySpecified) hired.casualty = hero.casualty;
        if (hero.colSpecified) hired.col = hero.col;
        if (hero.rowSpecified) hired.row = hero.row;
        if (hero.skinSlotSpecified) hired.skinSlot = hero.skinSlot;
        if (hero.mainAbilityLvSpecified) hired.mainAbilityLv = Math.Min(player.level, hero.mainAbilityLv);
        return hired;
    }

    public AllianceGuardianInfo? GetHireableGuardian(string id) => guardiansHireable?.Find(guardian => guardian.hero?.id == id);

    public AllianceGuardianInfo? GetGuardian(string id) => GetHireableGuardian(id);

    /// <summary>
    /// Own slots are searched before those of other members; empty ones don't match an id.
    /// </summary>
    public AllianceGuardianInfo? GetGuardianHeroDetail(string heroId) =>
        OwnGuardians.Concat(m_guardians?.otherGuardians ?? []).FirstOrDefault(guardian => guardian.hero?.id == heroId);

    /// <summary>The player's own guardian of the same design.</summary>
    public AllianceGuardianInfo? GetOwnGuardian(string heroId) =>
        OwnGuardians.Find(slot => slot.hero is { } hero && HeroMgr.GetDefIdFromHeroId(hero.id) == HeroMgr.GetDefIdFromHeroId(heroId));

    public void ReqGuardianData(Action<ErrorCode>? answered = null) => AllianceMessage.SendAllianceGuardiansReq(answered);

    /// <summary>Both only ask: the slots change with the realm's answer.</summary>
    public bool DispatchHero(string heroId, int index)
    {
        AllianceMessage.SendAllianceGuardianDispatchReq(index, heroId);
        return true;
    }

    public bool RecallHero(string heroId)
    {
        AllianceMessage.SendAllianceGuardianRecallReq(heroId);
        return true;
    }

    /// <summary>
    /// Takes the object over without copying; later dispatches and recalls write into its slots.
    /// </summary>
    public void UpdateGuardians(AllianceGuardiansDetail guardians)
    {
        m_guardians = guardians;
        OnGuardianDataReady?.Invoke();
    }

    public void DispatchGuaridan(int index, AllianceGuardianInfo guardian)
    {
        // Also covers an answer that comes before the slots are known: the count is then 0 and no
        // index fits.
        if (index < 0 || index >= OwnGuardians.Count) return;
        Fill(OwnGuardians[index], guardian.hero, guardian.time, guardian.totalHired);
    }

    public void RecallGuardian(string heroId)
    {
        // A hero who stands in no slot is ignored and no event is raised. The slot itself stays in
        // the list, emptied, so the others keep their index.
        if (OwnGuardians.Find(slot => slot.hero?.id == heroId) is { } slot) Fill(slot, null, 0, 0);
    }

    public void UpdateGuardianHireable(List<AllianceGuardianInfo> guardians) => guardiansHireable = guardians;

    void Fill(AllianceGuardianInfo slot, HeroInfo? hero, long time, int totalHired)
    {
        slot.hero = hero;
        slot.time = time;
        slot.totalHired = totalHired;
        // Raised last, so listeners never see a slot with a new hero and an old time.
        OnGuardianDataReady?.Invoke();
    }
}
