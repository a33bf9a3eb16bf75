/*
 * Builds a payload from its design data, together with the payloads chained behind it. The
 * constructor picks a targeter, a delivery and one behaviour per design entry, then
 * RegisterChainedPayload constructs the next link, whose constructor does the same in turn. The
 * recursion ends at a payload without a usable successor or at LONGEST_CHAIN. Later links are
 * registered with AbilityManager but stay inactive until the link before them fires; the first is
 * returned to the caller unregistered. Unknown design types are logged and get a base or stub
 * object, so construction still completes.
 */
using static net.quarnel.proto.AbilityPayloadDeliveryType;
using static net.quarnel.proto.AbilityPayloadType;
using static net.quarnel.proto.AbilityTargetShape;

namespace Quarnel;

public sealed partial class AbilityPayload
{
    // A design whose chain leads back into itself would otherwise never be made.
    const int LONGEST_CHAIN = 32;

    /// <summary>
    /// The number link is the position in the chain, 0 for the first payload. m_info must be set
    /// first, because the Create methods and RegisterChainedPayload read it.
    /// </summary>
    AbilityPayload(PayloadInfo info, Ability? parent, Node? worldTarget, bool isProc, int link)
    {
        var data = info.PayloadData;
        m_info = info;
        m_parent = parent;
        m_targeter = CreateTargeter();
        m_targeter.WorldTarget = worldTarget;
        m_delivery = CreateDelivery(data.Delivery);
        m_behaviors = new(data.Behaviors.Count);
        foreach (var behavior in data.Behaviors) m_behaviors.Add(CreateBehavior(data.Type, behavior, isProc));
        // Worked out once from the owner's stats at creation; later stat changes do not alter the
        // tick interval of this payload.
        m_tickTime = data.GetTickTime(info.AbilityLevel, info.Owner.ICO_Stats);
        // Constructs the whole rest of the chain before this constructor returns, so the last link
        // is registered first.
        m_chainedPayloadId = RegisterChainedPayload(worldTarget, isProc, link + 1);
        m_fxMgr = new(data.FXPack?.m_persistentFX);
    }

    /// <summary>The caller registers and activates it. The links of its chain are registered already.</summary>
    public static AbilityPayload CreateForCommander(int seqNum, Ability? parent, int abilityLevel, AbilityData data,
        AbilityDataPayload payloadData, ICombatObject owner, IAbilitySoldierQuery soldier, ICombatObject? target,
        Node? worldTarget, bool isProc)
    {
        var id = AbilityManager.Instance.GetCommanderId(owner);
        var info = new PayloadInfo(id, seqNum, abilityLevel, data, payloadData, owner, soldier, target, owner);
        return new(info, parent, worldTarget, isProc, link: 0);
    }

    /// <summary>
    /// Returns the id of the registered next link, or null if the chain ends here: no name, not a
    /// commander's payload, an id that is not executable, too many links, or a level that the next
    /// design does not admit.
    /// </summary>
    int? RegisterChainedPayload(Node? worldTarget, bool isProc, int link)
    {
        var name = m_info.PayloadData.ChainedPayloadName;
        if (name == "" || !IsCommanderPayload || !AbilityPayloadIdMgr.IsExecutable(GetId())) return null;
        // The first payload is link 0, so links 1 to 31 may follow, 32 payloads in all; link 32 is
        // refused. A design that names itself therefore stops here instead of overflowing the
        // stack.
        if (link >= LONGEST_CHAIN)
        {
            Log.Error($"The chain of payload {name} has more than {LONGEST_CHAIN} links and is cut off. Does it lead back into itself?");
            return null;
        }
        var data = AbilityDataPayload.GetAbilityDataPayload(name);
        if (!data.CheckLevel(m_info.AbilityLevel)) return null;
        var owner = m_info.Owner;
        var id = AbilityManager.Instance.GetIdOfMyType(owner, GetId());
        // The next link keeps the sequence number, level, ability, owner, soldier and primary
        // target of this one; only the id and payload data differ. Its targeted armies and
        // initiator are set when it is fired.
        var info = new PayloadInfo(id, m_info.SequenceNumber, m_info.AbilityLevel, m_info.AbilityData, data, owner,
            m_info.Soldier, m_info.PrimaryTarget, owner);
        AbilityManager.Instance.RegisterPayload(new(info, m_parent, worldTarget, isProc, link));
        return id;
    }

    /// <summary>
    /// Several shapes share a targeter class, which receives the whole m_info and not the shape
    /// alone.
    /// </summary>
    AbilityPayloadTargeter CreateTargeter()
    {
        var shape = m_info.PayloadData.TargetShape;
        AbilityPayloadTargeter? targeter = shape switch
        {
            ATS_Single => new AbilityPayloadTargeterSingle(m_info),
            ATS_Radius => new AbilityPayloadTargeterRadius(m_info),
            ATS_Splash => new AbilityPayloadTargeterSplash(m_info),
            ATS_Wave => new AbilityPayloadTargeterWave(m_info),
            ATS_Line => new AbilityPayloadTargeterLine(m_info),
            ATS_Team or ATS_TeamWithCaster => new AbilityPayloadTargeterTeam(m_info),
            ATS_Random or ATS_RandomUnique => new AbilityPayloadTargeterRandom(m_info),
            ATS_Nearest or ATS_NearestUnique => new AbilityPayloadTargeterNearest(m_info),
            ATS_Deploy => new AbilityPayloadTargeterDeploy(m_info),
            ATS_NearestDamaged => new AbilityPayloadTargeterNearestDamaged(m_info),
            ATS_RadiusGround => new AbilityPayloadTargeterRadiusGround(m_info),
            ATS_LowestHealth or ATS_LowestHealthPct or ATS_HighestHealth or ATS_HighestHealthPct =>
                new AbilityPayloadTargeterHealth(m_info),
            ATS_MostBuffs or ATS_MostDeBuffs => new AbilityPayloadTargeterMostBuffsOrDeBuffs(m_info),
            _ => null,
        };
        if (targeter is null) Log.Error($"Unable to create Ability Payload Targeter of type {shape}");
        // The base targeter keeps m_targeter non-null, as the rest of the class uses it unchecked.
        return targeter ?? new(m_info);
    }

    AbilityPayloadDelivery CreateDelivery(AbilityPayloadDeliveryType deliveryType)
    {
        if (deliveryType == APD_Instant) return new AbilityPayloadDeliveryInstant(m_info);
        if (deliveryType is APD_Projectile or APD_HomingProjectile) return new AbilityPayloadDeliveryProjectile(m_info);
        Log.Error($"Unable to create Ability Delivery of type {deliveryType}");
        return new(m_info);
    }

    /// <summary>
    /// The payload's type, not the behaviour's, chooses the class. A stub results from an invalid
    /// behaviour type, logged here, from an unknown payload type, also logged, or from APT_Invalid,
    /// which passes without a message.
    /// </summary>
    AbilityPayloadBehavior CreateBehavior(AbilityPayloadType type, AbilityDataBehavior behaviorData, bool isProc)
    {
        if (behaviorData.Type == AbilityPayloadBehaviorType.APBT_Invalid)
            Log.Error($"Invalid behavior type {behaviorData.Type} in payload {m_info.PayloadData.Name}.  Creating stub behavior.");
        else if (type is APT_FireOnce or APT_BasicAttack)
            return new AbilityPayloadBehaviorFireOnce(m_info, behaviorData, isProc);
        else if (type is APT_Persistent or APT_PersistentAura)
            return new AbilityPayloadBehaviorPersistent(m_info, behaviorData, isProc);
        else if (type != APT_Invalid) Log.Error($"Unable to create Ability Behavior of type {type}");
        return new AbilityPayloadBehaviorStub(m_info, behaviorData, isProc);
    }
}
