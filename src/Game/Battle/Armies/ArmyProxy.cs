namespace Quarnel;

/// <summary>Marks an army of a test battle in a scene: who, how strong, on which side, and by its node where.</summary>
public sealed class ArmyProxy : Component
{
    public string m_heroId = "";
    public int m_heroLevel = 1;
    public int m_heroStar = 1;
    public int m_defaultAbilityLevel;
    public int m_activeAbilityLevel = 1;
    public int m_defaultPassiveAbilityLevel = 1;
    public bool m_logCombat;
    /// <summary>Its army only stands there.</summary>
    public bool m_dummy;
    public Team m_team;

    /// <summary>The id that its army will have.</summary>
    public int HeroId { get; set; }

    public MemHero GetMemHero()
    {
        var hero = new MemHero { id = m_heroId, level = m_heroLevel, star = m_heroStar };
        if (HeroMgr.GetDef(m_heroId) is not { } def) return hero;
        foreach (var slot in (ReadOnlySpan<int>)[(int)AbilitySlot.AS_Active, (int)AbilitySlot.AS_Passive])
            if (def.GetAbility(slot) is { Length: > 0 } ability) hero.abilities.Add(new() { ability = ability, slot = slot, level = 1 });
        return hero;
    }

    public BattleHero GetBattleHero()
    {
        var cell = CombatMgr.Instance.GetDeployRelativePos(m_team, Node.Position);
        return new() { memHero = GetMemHero(), heroId = HeroId, column = cell.x, row = cell.y };
    }

    protected override void OnFirstFrame()
    {
        HeroId = CommandRunner.Instance.CreateHeroId(m_team);
        CombatMgr.Instance.RegisterArmyProxy(this);
        Node.Active = false;
    }
}
