namespace Quarnel;

/// <summary>Lost hit points show as soldiers who fall or fly. None comes back.</summary>
public sealed partial class Army
{
    const float BASIC_THROW_SPEED = 8.3f, BASIC_THROW_DISTANCE = 2;
    const float ABILITY_THROW_SPEED = 15.5f, ABILITY_THROW_DISTANCE = 6;

    readonly List<SoldierThrower> m_throwers = [];

    public int HpPerSoldier => m_maxSoldiers > 0 ? (int)((float)MaxHp / m_maxSoldiers) : 0;

    /// <param name="likelyTarget">Falls first, if any falls.</param>
    /// <param name="bonusThrow">The hit came from the flank, and throws whatever its kind.</param>
    public void AdjustSoldierCount(Soldier? likelyTarget, AbilityDataPayload payloadData, Vector3 attackDirection, Vector3 attackLocation,
        bool bonusThrow, bool isBasicAttack)
    {
        var expected = MaxHp > 0 ? (int)(m_maxSoldiers * ((float)m_stats.CurrentHp / MaxHp)) : 0;
        var losses = m_soldiers.Count - expected;
        if (losses <= 0) return;
        var isThrown = SoldierThrower.ShouldThrow(payloadData.DeathBehavior);
        if (isThrown || bonusThrow)
        {
            var thrower = new SoldierThrower(this);
            var kind = isThrown ? payloadData.DeathBehavior : AbilityDeathType.AD_ThrowForward;
            var speed = isBasicAttack ? BASIC_THROW_SPEED : ABILITY_THROW_SPEED;
            var distance = isBasicAttack ? BASIC_THROW_DISTANCE : ABILITY_THROW_DISTANCE;
            thrower.Throw(losses, kind, attackLocation, attackDirection, speed, distance);
            if (!thrower.IsDone()) m_throwers.Add(thrower);
        }
        else KillInPlace(losses, likelyTarget);
        UpdateArmyPosition();
    }

    /// <summary>False if none is in combat.</summary>
    public bool KillActiveSolider() => Kill(DrawSoldier(static soldier => soldier.IsInCombat(), Rand.Int));

    public void KillRandomSoldier() => Kill(DrawSoldier(static _ => true, Rand.Int));

    public void OnThrowSoldier(Soldier soldier) => m_soldiers.Remove(soldier);

    void KillInPlace(int losses, Soldier? likelyTarget)
    {
        onDeath?.Invoke(CombatMgr.GetArmySoundSize(losses));
        if (Kill(likelyTarget)) losses--;
        for (var i = 0; i < losses; i++)
            if (!KillActiveSolider()) KillRandomSoldier();
    }

    bool Kill(Soldier? soldier)
    {
        if (soldier == null || !m_soldiers.Remove(soldier)) return false;
        soldier.Die();
        return true;
    }

    void KillAllSoldiers()
    {
        foreach (var soldier in m_soldiers) soldier.Die();
        m_soldiers.Clear();
    }

    /// <summary>Any of those who fit, each as likely as the others.</summary>
    Soldier? DrawSoldier(Predicate<Soldier> fits, Func<int, int, int> draw)
    {
        var count = 0;
        foreach (var soldier in m_soldiers)
            if (fits(soldier)) count++;
        var drawn = draw(0, count);
        foreach (var soldier in m_soldiers)
            if (fits(soldier) && drawn-- == 0) return soldier;
        return null;
    }

    void UpdateThrowers()
    {
        if (m_throwers.Count == 0) return;
        foreach (var thrower in m_throwers) thrower.Update();
        m_throwers.RemoveAll(static thrower => thrower.IsDone());
        // Whom the last sweep has missed must not fight on for a dead army.
        if (m_throwers.Count == 0 && !IsAlive) KillAllSoldiers();
    }
}
