/*
 * GetTargets is the way in: it fills an empty list through InternalGetTargets, which a shape
 * overrides, and then filters it by unit class and element. The list is kept from call to call
 * until ClearTargets, so a presentation and the tick after it can see the same armies. Shapes can
 * draw their candidates from GetPotentialTargets or GetCandidatesInRadius and enter them with
 * Choose. The ids of those targeted are kept in the shared PayloadInfo, which outlives the list.
 */
using static net.quarnel.proto.AbilityElementFilter;
using static net.quarnel.proto.AbilityTargetFilter;
using static net.quarnel.proto.AbilityTargetType;

namespace Quarnel;

/// <summary>
/// Tells a payload whom it reaches at its next tick, where, and from which side. By itself it finds nobody.
/// </summary>
public class AbilityPayloadTargeter(PayloadInfo info)
{
    protected const string NULL_TARGET = "null target specified in ability payload targeter.  Setting target to player location.";

    protected readonly PayloadInfo m_info = info;
    protected readonly List<ICombatObject> m_currentTargets = [];
    /// <summary>
    /// True from the start, so a targeter that needs time has to clear it itself.
    /// </summary>
    protected bool m_done = true;
    protected PlayedFX m_fx;
    /// <summary>
    /// Made at first need and then reused, so a result of GetPotentialTargets is overwritten by the
    /// next call.
    /// </summary>
    List<Army>? m_candidates;

    public float TargetRadius { get; set; } = info.PayloadData.GetTargetRadius(info.AbilityLevel);

    /// <summary>The tactic point of a placeable ability. No shape aims at it.</summary>
    public Node? WorldTarget { get; set; }

    protected AbilityDataPayload Data => m_info.PayloadData;

    protected Vector3 OwnerPosition => PositionOf(m_info.Owner);

    /// <summary>
    /// World forward if the owner has no commander, so that a direction always exists.
    /// </summary>
    protected Vector3 OwnerForward => CommanderOf(m_info.Owner)?.Forward ?? Vector3.UnitZ;

    /// <summary>Its own list, which stays until <see cref="ClearTargets"/>.</summary>
    public List<ICombatObject> GetTargets()
    {
        // An empty list means "not searched yet" as well as "nobody found", so a search without
        // result is repeated at the next call.
        if (m_currentTargets.Count == 0) InternalGetTargets();
        else NoteTargets();
        // Both filters also run over a kept list. If they empty it, the next call searches again.
        FilterTargetsByType();
        FilterTargetsByElement();
        return m_currentTargets;
    }

    public void ClearTargets() => m_currentTargets.Clear();

    public bool IsDone() => m_done;

    public bool TargetPointIsEnemy() => Data.TargetType == ATT_Enemy;

    public bool TargetPointIsFriend() => Data.TargetType is ATT_Friend or ATT_Self;

    public virtual void Update() { }

    /// <summary>
    /// Without a primary target the blow goes where the caster faces. Otherwise it runs from the
    /// initiator, which in a chain may be another army than the owner, towards the present target
    /// location.
    /// </summary>
    public virtual Vector3 GetAttackDirection() =>
        m_info.PrimaryTarget is null ? OwnerForward : (GetCurrentTargetLocation() - PositionOf(m_info.Initiator)).Unit();

    /// <summary>Whom a presentation shows before the payload is let go.</summary>
    public virtual List<ICombatObject> GetPreCalculatedTargets() => GetTargets();

    /// <summary>
    /// Target types that are neither enemy nor friend, such as ATT_Everyone, have no point of their
    /// own and give zero; a shape that needs one has to override this.
    /// </summary>
    public virtual Vector3 GetInitialTargetLocation()
    {
        if (TargetPointIsEnemy()) return PositionOf(m_info.PrimaryTarget);
        return TargetPointIsFriend() ? OwnerPosition : Vector3.Zero;
    }

    public virtual Vector3 GetCurrentTargetLocation() => GetInitialTargetLocation();

    /// <summary>Called once, when the delivery has arrived.</summary>
    public virtual void FireFX() { }

    public virtual void OnComplete() => m_fx.End();

    protected virtual void InternalGetTargets() { }

    /// <summary>
    /// The armies of the side that the design names. The list is the caller's to change, until the next call.
    /// </summary>
    protected List<Army> GetPotentialTargets()
    {
        var candidates = m_candidates ??= [];
        // Cleared before the switch, so a target type without a case returns an empty list and not
        // the last answer.
        candidates.Clear();
        var owner = m_info.Owner;
        switch (Data.TargetType)
        {
            case ATT_Enemy:
                TargetMgr.Instance.GetAllTargets(owner.ICO_Team, TargetMgr.TargetEnemies, candidates);
                break;
            case ATT_Friend:
                TargetMgr.Instance.GetAllTargets(owner.ICO_Team, TargetMgr.TargetFriends, candidates);
                break;
            case ATT_OurRace:
                TargetMgr.Instance.GetAllTargets(owner.ICO_Team, owner.ICO_RaceId, TargetMgr.TargetFriends, candidates);
                break;
            // An owner that is not found among the armies fails the condition, and the list stays
            // empty.
            case ATT_Self when CombatObjMgr.Instance.GetArmy(owner.ICO_Id) is { } own:
                candidates.Add(own);
                break;
            case ATT_Everyone:
                candidates.AddRange(CombatObjMgr.Instance.GetAllArmies());
                break;
        }
        return candidates;
    }

    /// <summary>The candidates whose commanders stand within the target radius of its present location.</summary>
    protected List<Army> GetCandidatesInRadius(List<Army> result)
    {
        // The radius is measured from the current location, so a shape that moves it by an
        // override also moves this search.
        CombatMgr.Instance.GetTargetsInRadius(GetPotentialTargets(), GetCurrentTargetLocation(), TargetRadius, result);
        return result;
    }

    /// <summary>
    /// Notes the id along with the target, so that WasTargeted knows the army even after
    /// ClearTargets.
    /// </summary>
    protected void Choose(ICombatObject target)
    {
        m_currentTargets.Add(target);
        m_info.TargetedArmies.Add(target.ICO_Id);
    }

    protected bool WasTargeted(ICombatObject army) => m_info.TargetedArmies.Contains(army.ICO_Id);

    protected bool IsOwner(ICombatObject army) => army.ICO_Id == m_info.Owner.ICO_Id;

    protected void LeaveOutOwner(List<Army> candidates)
    {
        // The candidates are armies, so an owner of another kind cannot be among them.
        if (m_info.Owner is Army owner) candidates.Remove(owner);
    }

    /// <summary>
    /// Null for a soldier's payload, so that only the commander's shows the effect.
    /// </summary>
    protected Node? TargetFX => m_info.IsCommander ? Data.FXPack?.m_targetFX : null;

    protected static Node? CommanderOf(ICombatObject? fighter) =>
        QUtility.IsNull(fighter) ? null : fighter.ICO_Commander_Transform.OrNone();

    /// <summary>Where its commander stands; zero for one that is gone.</summary>
    protected static Vector3 PositionOf(ICombatObject? fighter) => CommanderOf(fighter)?.Position ?? Vector3.Zero;

    /// <summary>Those chosen for a presentation are forgotten when the payload before this one hands on its own.</summary>
    void NoteTargets()
    {
        // The ids form a set, so noting an army twice changes nothing.
        foreach (var target in m_currentTargets) m_info.TargetedArmies.Add(target.ICO_Id);
    }

    void FilterTargetsByType()
    {
        // A filter without a case here leaves the list as it is.
        switch (Data.TargetFilter)
        {
            case ATF_Invalid:
                DeleteAllFor($"Target Filter of type {Data.TargetFilter}");
                break;
            case ATF_AllowHero:
                m_currentTargets.RemoveAll(static target => target.ICO_HeroUnitClass != UnitClass.HERO);
                break;
            case ATF_AllowTroop:
                m_currentTargets.RemoveAll(static target => target.ICO_HeroUnitClass != UnitClass.TROOP);
                break;
        }
    }

    void FilterTargetsByElement()
    {
        var filter = Data.TargetElementFilter;
        if (filter == AEF_AllowAll) return;
        // The list is empty after this, so the loop below has nothing to do.
        if (filter == AEF_Invalid) DeleteAllFor($"Target Element Filter of type {filter}");
        // Any filter not named here gives null, which differs from every actual element, so armies
        // that have one are all removed.
        Element? allowed = filter switch
        {
            AEF_AllowFire => Element.FIRE,
            AEF_AllowWater => Element.WATER,
            AEF_AllowAir => Element.AIR,
            AEF_AllowEarth => Element.EARTH,
            AEF_AllowVoid => Element.VOID,
            _ => null,
        };
        // Backwards, so that a removal does not shift those still to be tested.
        for (var i = m_currentTargets.Count - 1; i >= 0; i--)
        {
            if (m_currentTargets[i].ICO_Element != allowed) m_currentTargets.RemoveAt(i);
        }
    }

    void DeleteAllFor(string filter)
    {
        Log.Error($"Ability Targeter: Payload data {Data.Name} has a {filter}, all targets will be deleted.");
        m_currentTargets.Clear();
    }
}
