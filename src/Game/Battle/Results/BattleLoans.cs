using static net.quarnel.proto.AbilitySlot;

namespace Quarnel;

/// <summary>What the player changed on his heroes for one battle only. It is undone when that ends or is called off.</summary>
public sealed class BattleLoans(CombatMgr battle)
{
    // By hero id, as it was before the first change.
    readonly Dictionary<string, string?> m_awakenings = [];
    readonly Dictionary<string, Artifact?> m_artifacts = [];

    public void LendAwakening(string heroId, string type)
    {
        if (battle.GetOwnRecord(heroId) is not { awakening: { } awakening } record) return;
        m_awakenings.TryAdd(heroId, new Hero(record).AwakeningSelected);
        if (battle.IsTournament) TournamentMgr.Instance.ChangeAwakeningAbilityInTournamentHeroes(heroId, type);
        else awakening.selected = type;
    }

    /// <param name="artifact">One that nobody wears.</param>
    public void LendArtifact(string heroId, Artifact artifact)
    {
        if (HeroMgr.GetMemHero(heroId) is not { } record) return;
        m_artifacts.TryAdd(heroId, record.artifact);
        if (record.artifact is { } worn) ArtifactMgr.AddArtifact(worn);
        ArtifactMgr.RemoveArtifact(artifact);
        Wear(heroId, artifact);
    }

    /// <summary>The realm never hears of a loan, and lists the abilities that the hero has without it.</summary>
    public void Teach(BattleHero fighter)
    {
        if (fighter.memHero?.id is not { } id || battle.GetOwnRecord(id) is not { } record) return;
        if (m_artifacts.ContainsKey(id) && record.artifact is { } worn)
            Teach(fighter, AS_Artifact, ArtifactMgr.GetArtifactDef(worn.name)?.ability, worn.abilityLevel);
        if (m_awakenings.ContainsKey(id)) Teach(fighter, AS_Awaken, new Hero(record).AwakeningAbilityName, 1);
    }

    public void Return()
    {
        Guard.Call(ReturnAwakenings);
        Guard.Call(ReturnArtifacts);
        m_awakenings.Clear();
        m_artifacts.Clear();
    }

    static void Teach(BattleHero fighter, AbilitySlot slot, string? ability, int level)
    {
        fighter.abilities.RemoveAll(known => known.slot == (int)slot);
        if (!string.IsNullOrEmpty(ability)) fighter.abilities.Add(new() { ability = ability, level = level, slot = (int)slot });
    }

    static void Wear(string heroId, Artifact? artifact)
    {
        var unit = new Hero(HeroMgr.GetMemHero(heroId)!);
        unit.info.artifact = artifact;
        PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(unit);
    }

    void ReturnAwakenings()
    {
        foreach (var (heroId, selected) in m_awakenings) battle.GetOwnRecord(heroId)?.awakening?.selected = selected;
        if (battle.IsTournament && m_awakenings.Count > 0) TournamentMgr.Instance.ResetManualPerson();
    }

    /// <summary>All are laid down before anybody takes his own: two heroes may have swapped theirs.</summary>
    void ReturnArtifacts()
    {
        var lent = m_artifacts.Where(static loan => HeroMgr.GetMemHero(loan.Key) is { } record && record.artifact?.id != loan.Value?.id).ToList();
        foreach (var (heroId, _) in lent)
            if (HeroMgr.GetMemHero(heroId)!.artifact is { } artifact) ArtifactMgr.AddArtifact(artifact);
        foreach (var (heroId, own) in lent)
        {
            if (own is not null) ArtifactMgr.RemoveArtifact(own);
            Wear(heroId, own);
        }
    }
}
