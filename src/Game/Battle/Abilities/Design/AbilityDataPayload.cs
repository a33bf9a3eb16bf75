/*
 * Loads the payload sheet into a table by name and answers what a payload reaches, and for how
 * long, at a given level. Init reads each row, which looks up its behaviours and so loads their
 * table first, then attaches the modifiers and stores the record. The first look-up runs Init if
 * nothing has. Sizes grow with the level alone, while persist time and tick time also depend on
 * the army's stats. Payloads can name a follower, and Chain walks along those names.
 */
using static net.quarnel.proto.AbilityGrowthStat;
using static net.quarnel.proto.AbilityStatModType;

namespace Quarnel;

/// <summary>
/// The design of one effect of an ability: whom it reaches, how it travels, how long it lives, what it does.
/// </summary>
public sealed class AbilityDataPayload
{
    /// <summary>
    /// NO_BOUND marks a level limit that is not set. DEPLOY_DIRECTIONS is the number of "Deploy
    /// Target Loc" columns that are read, so a fifth column would go unread until it is raised.
    /// </summary>
    const int NO_BOUND = -1, DEPLOY_DIRECTIONS = 4;
    /// <summary>
    /// A marker for a payload that stays until something else removes it, not a length of time.
    /// </summary>
    const float ENDLESS = -1;

    sealed class Shared { public Dictionary<string, AbilityDataPayload>? m_abilityPayloads; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Private because they are the values before growth. Other classes have to ask the Get
    /// methods, which take the level.
    /// </summary>
    float m_targetLength, m_targetWidth, m_targetRadius, m_persistTime, m_tickTime;
    string m_fxPackName = "";
    AbilityFXPackPayload? m_cachedFXPack;

    public string Name { get; init; } = "Invalid Ability";
    /// <summary>
    /// Both limits are inclusive, and each can be left open on its own.
    /// </summary>
    public int MinEnableLevel { get; init; } = NO_BOUND;
    public int MaxEnableLevel { get; init; } = NO_BOUND;
    public bool DestroyOnOwnerDeath { get; init; }
    /// <summary>
    /// An empty name means that nothing follows.
    /// </summary>
    public string ChainedPayloadName { get; init; } = "";
    public AbilityDataPayloadSoundPack SoundPack { get; init; } = new();
    public float TargetOffset { get; init; }
    public float WaveSpeed { get; init; }
    public bool FaceTarget { get; init; }
    public AbilityElementFilter TargetElementFilter { get; init; }
    public AbilityTargetFilter TargetFilter { get; init; }
    public AbilityTargetShape TargetShape { get; init; }
    public AbilityTargetType TargetType { get; init; }
    public AbilityTargetPoint RadiusTargetPoint { get; init; }
    public int MaxTargets { get; init; } = 1;
    public bool FirstTargetMitigation { get; init; }
    public List<AbilityDeployTargetLoc> DeployTargetLocations { get; init; } = [];
    public AbilityPayloadDeliveryType Delivery { get; init; }
    public float ProjectileLaunchAngle { get; init; }
    public float ProjectileSpeed { get; init; } = 1;
    public AbilityPayloadType Type { get; init; }
    public bool SkipFirstTick { get; init; }
    public AbilityDeathType DeathBehavior { get; init; }
    public AbilityHitFXType HitFXType { get; init; }
    public AbilityStatModSet StatMods { get; } = new();
    public AbilityGrowthModSet GrowthMods { get; } = new();
    /// <summary>
    /// Shared records from the behaviour table, not copies. FindWith relies on this.
    /// </summary>
    public List<AbilityDataBehavior> Behaviors { get; init; } = [];

    /// <summary>
    /// Looks at the sheet's value and not at GetPersistTime, where growth or stat modifiers could
    /// move the -1 and hide the marker.
    /// </summary>
    public bool IsInfinitePersist => m_persistTime == ENDLESS;

    public AbilityFXPackPayload? FXPack => GetFXPack();

    public static void Init()
    {
        // A repeated Init starts a new table. Records that abilities already hold stay the old
        // ones, so abilities have to be loaded again after it.
        var payloads = S.m_abilityPayloads = [];
        foreach (var payload in AbilityRow.AllOf("AbilityPayloads").Select(Read))
        {
            // Runs before the record is stored, so a payload found in the table has its modifiers.
            payload.LoadMods();
            if (!payloads.TryAdd(payload.Name, payload))
                Log.Error($"AbilityDataPayload.Init() duplicate entry: {payload.Name}");
        }
    }

    /// <summary>
    /// Like its counterpart for behaviours it does not return null. The blank record for an unknown
    /// name has no behaviours and no follower, so it does nothing and ends a chain.
    /// </summary>
    public static AbilityDataPayload GetAbilityDataPayload(string payloadName)
    {
        if (S.m_abilityPayloads is null) Init();
        if (S.m_abilityPayloads!.TryGetValue(payloadName, out var payload)) return payload;
        Log.Error($"AbilityDataPayload: Unable to find ability payload '{payloadName}'.");
        return new();
    }

    /// <summary>The first payload that has the behaviour.</summary>
    public static AbilityDataPayload? FindWith(AbilityDataBehavior behavior)
    {
        if (S.m_abilityPayloads is null) Init();
        // Contains compares references, as the class defines no equality of its own. It finds a
        // behaviour because payloads hold the very objects of the behaviour table. If only the
        // behaviours were loaded again, the new objects would match no payload.
        return S.m_abilityPayloads!.Values.FirstOrDefault(payload => payload.Behaviors.Contains(behavior));
    }

    public bool CheckLevel(int abilityLevel)
    {
        // With limits of 3 and 5 the levels 3, 4 and 5 pass and 2 and 6 do not. With NO_BOUND and
        // 5, every level up to 5 passes.
        var fires = (MinEnableLevel == NO_BOUND || abilityLevel >= MinEnableLevel)
            && (MaxEnableLevel == NO_BOUND || abilityLevel <= MaxEnableLevel);
        // Being filtered by level is normal, so it is reported only while debugging.
        if (!fires && AbilityManager.DebugEnabled)
            Log.Warn($"Ability Payload {Name} filtered because ability level {abilityLevel} is not between min {MinEnableLevel} and max {MaxEnableLevel}");
        return fires;
    }

    /// <summary>Itself and what follows it, each once.</summary>
    public IEnumerable<AbilityDataPayload> Chain()
    {
        // Seeding the set with "" ends the walk at a payload without a follower, and seeding it
        // with its own name ends it when a chain comes back to the start.
        var seen = new HashSet<string> { "", Name };
        var link = this;
        yield return link;
        // Add returns false for a name already seen, which keeps a ring in the sheet from looping
        // for ever. If A names B and B names A, the walk gives A and B and then stops. Look-ups
        // happen while the caller enumerates, so an unknown name is logged only once the walk gets
        // there.
        while (seen.Add(link.ChainedPayloadName))
        {
            link = GetAbilityDataPayload(link.ChainedPayloadName);
            yield return link;
        }
    }

    public float GetTargetLength(int abilityLevel) =>
        m_targetLength + GrowthMods.GetTotalGrowthValue(AGS_TargetLength, abilityLevel);

    public float GetTargetWidth(int abilityLevel) =>
        m_targetWidth + GrowthMods.GetTotalGrowthValue(AGS_TargetWidth, abilityLevel);

    /// <summary>
    /// Growth is added to the sheet's radius, so a radius of 4 with a growth of 1.5 at that level
    /// gives 5.5.
    /// </summary>
    public float GetTargetRadius(int abilityLevel) =>
        m_targetRadius + GrowthMods.GetTotalGrowthValue(AGS_TargetRadius, abilityLevel);

    /// <summary>
    /// Check IsInfinitePersist first, since an endless payload has -1 as its base here and the sum
    /// then means nothing.
    /// </summary>
    public float GetPersistTime(int abilityLevel, ArmyStats stats) => m_persistTime
        + GrowthMods.GetTotalGrowthValue(AGS_PayloadPersistTime, abilityLevel)
        + StatMods.GetTotalModValue(ASM_PayloadPersistTime, stats, abilityLevel);

    /// <summary>
    /// This is the interval between ticks, so a negative growth or modifier makes the payload tick
    /// more often.
    /// </summary>
    public float GetTickTime(int abilityLevel, ArmyStats stats) => m_tickTime
        + GrowthMods.GetTotalGrowthValue(AGS_TickTime, abilityLevel)
        + StatMods.GetTotalModValue(ASM_PayloadTickTime, stats, abilityLevel);

    /// <summary>
    /// Decided by the target shape and not by the payload's Type. AbilityData uses this to find its
    /// deploy payload.
    /// </summary>
    public bool IsDeployPayload() => TargetShape == AbilityTargetShape.ATS_Deploy;

    /// <summary>Whether it does something at once, as opposed to leaving a buff.</summary>
    public bool HasDamageBehavior() =>
        Behaviors.Exists(static behavior => behavior.IsDamageType || behavior.IsCleanseType || behavior.IsPurgeType);

    /// <summary>
    /// A payload that only leaves buffs is left out unless one of its behaviours asks to be
    /// included.
    /// </summary>
    public bool IncludeInPresentation() =>
        HasDamageBehavior() || Behaviors.Exists(static behavior => behavior.ForceIncludeInPresentation);

    /// <summary>
    /// A pack that was not found is not remembered, so the next call looks for it again.
    /// </summary>
    public AbilityFXPackPayload? GetFXPack() =>
        m_cachedFXPack ??= FXPacks.Load<AbilityFXPackPayload>(m_fxPackName, "Payload FX Pack not found for payload ", Name);

    void LoadMods()
    {
        // Modifiers are matched by the payload's name, so without a name there is nothing to
        // match.
        if (Name == "") return;
        StatMods.Load(Name);
        // A wrong kind of modifier is reported, but the payload is still stored and can be used.
        if (!StatMods.VerifyModsForPayload())
            Log.Error($"Ability Payload {Name}: Attempt to load Stat Mods with invalid Output Type.");
        GrowthMods.Load(Name);
        if (!GrowthMods.VerifyModsForPayload())
            Log.Error($"Ability Payload {Name}: Attempt to load Growth Mods with invalid Stat Type.");
    }

    static AbilityDataPayload Read(AbilityRow row)
    {
        // Read ahead of the record because ReadDeployLocations needs it for its error message.
        var name = row.Text("Name");
        // With an empty cell the payload gets an empty sound pack, and no look-up is made.
        var soundPack = row.Text("Sound Pack");
        return new()
        {
            Name = name,
            MinEnableLevel = row.Int("Min Enable Level", NO_BOUND),
            MaxEnableLevel = row.Int("Max Enable Level", NO_BOUND),
            DestroyOnOwnerDeath = row.Flag("Destroy on Owner Death"),
            ChainedPayloadName = row.Text("Chained Payload"),
            m_fxPackName = row.Text("FX Pack"),
            SoundPack = soundPack == "" ? new() : AbilityDataPayloadSoundPack.GetAbilityDataPayloadSoundPack(soundPack),
            FaceTarget = row.Flag("Face Target"),
            TargetElementFilter = row.Member<AbilityElementFilter>("Target Element Filter"),
            TargetFilter = row.Member<AbilityTargetFilter>("Target Filter"),
            TargetShape = row.Member<AbilityTargetShape>("Target Shape"),
            TargetOffset = row.Float("Target Offset"),
            m_targetLength = row.Float("Target Length"),
            m_targetWidth = row.Float("Target Width"),
            m_targetRadius = row.Float("Target Radius"),
            WaveSpeed = row.Float("Wave Speed"),
            RadiusTargetPoint = row.Member<AbilityTargetPoint>("Radius Target Point"),
            TargetType = row.Member<AbilityTargetType>("Target Type"),
            MaxTargets = row.Int("Max Targets", 1),
            FirstTargetMitigation = row.Flag("First Target Mitigation"),
            DeployTargetLocations = ReadDeployLocations(row, name),
            Delivery = row.Member<AbilityPayloadDeliveryType>("Payload Delivery"),
            ProjectileLaunchAngle = row.Float("Projectile Launch Angle"),
            ProjectileSpeed = row.Float("Projectile Speed"),
            Type = row.Member<AbilityPayloadType>("Payload Type"),
            m_persistTime = row.Float("Payload Persist Time"),
            m_tickTime = row.Float("Tick Time"),
            SkipFirstTick = row.Flag("Skip First Tick"),
            DeathBehavior = row.Member<AbilityDeathType>("Death Behavior"),
            HitFXType = row.Member<AbilityHitFXType>("Hit Behavior"),
            Behaviors = [.. row.Names("Behavior").Select(AbilityDataBehavior.GetAbilityDataBehavior)],
        };
    }

    /// <summary>
    /// Keeps the order of the columns, which decides the location that descriptions name. Forward,
    /// ADTL_Invalid, Forward, Left gives Forward and Left, with one error logged for the repeat.
    /// With no valid column the list is empty and not null.
    /// </summary>
    static List<AbilityDeployTargetLoc> ReadDeployLocations(AbilityRow row, string name)
    {
        var locations = new List<AbilityDeployTargetLoc>();
        for (var column = 1; column <= DEPLOY_DIRECTIONS; column++)
        {
            var location = row.Member<AbilityDeployTargetLoc>("Deploy Target Loc " + column);
            // Gaps between the columns are allowed, so a later column still counts after an unused
            // one.
            if (location == AbilityDeployTargetLoc.ADTL_Invalid) continue;
            if (locations.Contains(location))
                Log.Error($"Duplicate deploy location specified in payload {name}.  Ignoring duplicate.");
            else locations.Add(location);
        }
        return locations;
    }
}
