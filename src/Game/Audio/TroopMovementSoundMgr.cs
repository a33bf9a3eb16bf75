/*
 * Counts the soldiers of the registered armies and turns the numbers into six sounds: moving
 * troops, moving armies and attackers, each for infantry and archers. OnFrame counts at intervals
 * and passes the numbers on, which only starts or stops loops; OnFixedStep then moves their
 * volumes. Counting runs between Enable and Disable, and an army counts from Register to
 * UnRegister.
 */
namespace Quarnel;

/// <summary>Mixes the noise of all soldiers on the field by how many march and fight.</summary>
public sealed class TroopMovementSoundMgr : Component
{
    const float k_updateTime = 0.25f;
    const int ATTACKERS_HEARD = 40;     // a few blows already sound like a fight

    sealed class Shared { public TroopMovementSoundMgr? s_instance; }

    readonly List<IArmySoundEvents> m_armies = [];
    TroopMovementSound m_infantrySound = null!, m_archerSound = null!, m_infantryArmySound = null!, m_archerArmySound = null!;
    TroopAttackSound m_infantryAttackersSound = null!, m_archerAttackersSound = null!;
    float m_updateTimer;
    bool m_enabled;

    /// <summary>
    /// Reading this creates the manager when there is none; InstanceValid asks without creating it.
    /// </summary>
    public static TroopMovementSoundMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = new Node("TroopMovementSoundMgr").Add<TroopMovementSoundMgr>());

    public static bool InstanceValid => Live.Exists(World.State<Shared>().s_instance);

    public void Enable() => m_enabled = true;

    /// <summary>What sounds dies away.</summary>
    public void Disable()
    {
        // Stop only begins the fading, which OnFixedStep completes; that is why it runs on without
        // looking at m_enabled.
        m_enabled = false;
        m_infantrySound.Stop();
        m_archerSound.Stop();
        m_infantryArmySound.Stop();
        m_archerArmySound.Stop();
        m_infantryAttackersSound.Stop();
        m_archerAttackersSound.Stop();
    }

    /// <summary>
    /// An army registered twice is counted twice, and UnRegister takes out one entry at a time.
    /// </summary>
    public void Register(IArmySoundEvents army) => m_armies.Add(army);

    public void UnRegister(IArmySoundEvents army) => m_armies.Remove(army);

    protected override void OnCreated()
    {
        Node.SetParent(CombatMgr.Root, keepWorld: false);
        m_infantrySound = new(Node, UnitType.UNIT_INFANTRY, "_troopmove_");
        m_archerSound = new(Node, UnitType.UNIT_ARCHER, "_troopmove_");
        m_infantryArmySound = new(Node, UnitType.UNIT_INFANTRY, "_armymove_");
        m_archerArmySound = new(Node, UnitType.UNIT_ARCHER, "_armymove_");
        m_infantryAttackersSound = new(Node, UnitType.UNIT_INFANTRY, "_troopattack_");
        m_archerAttackersSound = new(Node, UnitType.UNIT_ARCHER, "_troopattack_");
    }

    protected override void OnFrame()
    {
        if (!m_enabled) return;
        m_updateTimer -= Clock.Delta;
        if (m_updateTimer > 0) return;
        // The timer starts afresh instead of making up lost time, so a long frame leads to one
        // count, not several.
        m_updateTimer = k_updateTime;

        // This counts the soldiers that move, the next count the full strength of armies on the
        // march: with 30 of 100 moving, the first gets 30 and, if IsArmyMoving holds, the second
        // 100.
        var (melee, ranged) = Count(static army => army.GetNumMovingTroops());
        m_infantrySound.SetTroopCount(melee);
        m_archerSound.SetTroopCount(ranged);
        (melee, ranged) = Count(static army => army.IsArmyMoving() ? army.GetNumTroops() : 0);
        m_infantryArmySound.SetTroopCount(melee);
        m_archerArmySound.SetTroopCount(ranged);
        (melee, ranged) = Count(static army => army.GetAttackingTroops());
        // The number of attackers doesn't matter, only whether there are some: 3 become 40, and 0
        // stays 0 and lets the sound die away.
        m_infantryAttackersSound.SetTroopCount(melee > 0 ? ATTACKERS_HEARD : 0);
        m_archerAttackersSound.SetTroopCount(ranged > 0 ? ATTACKERS_HEARD : 0);
    }

    protected override void OnFixedStep()
    {
        m_infantrySound.Update();
        m_archerSound.Update();
        m_infantryArmySound.Update();
        m_archerArmySound.Update();
        m_infantryAttackersSound.Update();
        m_archerAttackersSound.Update();
    }

    (int Melee, int Ranged) Count(Func<IArmySoundEvents, int> troops)
    {
        var (melee, ranged) = (0, 0);
        foreach (var army in m_armies)
            if (army.ArmySoundIsRanged) ranged += troops(army);
            else melee += troops(army);
        return (melee, ranged);
    }
}
