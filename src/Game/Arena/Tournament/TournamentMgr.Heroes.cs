namespace Quarnel;

/// <summary>
/// Nobody fights here with his heroes as they are: each takes part as a mirror of tournament strength. What is answered as a
/// <see cref="Hero"/> is a copy.
/// </summary>
public sealed partial class TournamentMgr
{
    const int MIRROR_LEVEL = 50;

    /// <summary>The entry as it was when an attack was prepared: the battle goes on with it, whatever replies bring meanwhile.</summary>
    TournamentParticipant? m_manualPerson;

    static IEnumerable<MemHero> Records(TournamentParticipant? person, bool alsoBanned = true) =>
        person?.heroes.Where(entry => alsoBanned || !entry.ban).Select(static entry => entry.hero).OfType<MemHero>() ?? [];

    /// <summary>Whom the player may apply with, and whom of them he has chosen so far. None before the list's first news, nor once he is on it.</summary>
    public UITournamentHeroSelectInfo? GetTournamentHeroSelectInfo() => m_HeroSelectInfo;

    UITournamentHeroSelectInfo CreateHeroSelectInfo()
    {
        var free = TournamentResMgr.GetFreeHeroes() ?? [];
        var info = new UITournamentHeroSelectInfo { selected = m_heroes, maxSelected = GetMaxApplyCount() };
        foreach (var hero in Candidates())
        {
            if (hero.Def is null) continue;
            var mirror = new Hero(MirrorOf(hero)) { IsFree = free.Contains(hero.info.id) };
            if (m_heroes.Contains(hero.info.id)) mirror.AwakeningSelected = AwakeningChosenFor(hero.info.id);
            mirror.UpdatePower();
            info.heroList.Add(mirror);
        }
        return info;
    }

    /// <summary>With the choice of a hero stays how he shall fight.</summary>
    string? AwakeningChosenFor(string heroId) => m_HeroSelectInfo?.heroList.Find(hero => hero.info.id == heroId)?.AwakeningSelected;

    /// <summary>All who are ready, and those whom the tournament lends.</summary>
    static List<Hero> Candidates()
    {
        var candidates = PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes ?? [];
        var owned = candidates.Select(static hero => hero.info.id).ToHashSet();
        var lent = TournamentResMgr.GetFreeHeroes() ?? [];
        candidates.AddRange(lent.Where(id => !owned.Contains(id)).Select(static id => HeroMgr.GetUnit(id, true)).OfType<Hero>());
        return candidates;
    }

    /// <summary>Others are lent each day, and the player's own may be on an errand.</summary>
    void DropWhoHasGone()
    {
        var present = Candidates().Select(static hero => hero.info.id).ToHashSet();
        m_heroes.RemoveAll(id => !present.Contains(id));
    }

    public Hero? GetOwnMirrorHero(string heroId) => Records(m_person).FirstOrDefault(hero => hero.id == heroId) is { } found ? new(found) : null;

    public List<Hero> GetOwnMirrorHeroes() => [.. Records(m_person).Select(static hero => new Hero(hero))];

    public List<Hero> GetOwnVaildMirrorHeroes() => [.. Records(m_person, alsoBanned: false).Select(static hero => new Hero(hero))];

    public Hero? GetMirrorHero(string userId, string heroId) => FindMirror(heroId, person => person.userId == userId);

    public Hero? GetMirrorHero(string heroId) => FindMirror(heroId, static _ => true);

    public int CalcLocalTeamPower(List<string>? team) => team?.Sum(id => GetOwnMirrorHero(id) is { } hero ? PowerOf(hero) : 0) ?? 0;

    public void InitManualPerson() => m_manualPerson = m_person ?? m_manualPerson;

    public void ResetManualPerson() => m_manualPerson = null;

    /// <summary>The record itself, which the battle may change.</summary>
    public MemHero? GetTournamentMemHero(string heroId) => Records(m_manualPerson, alsoBanned: false).FirstOrDefault(hero => hero.id == heroId);

    public void ChangeAwakeningAbilityInTournamentHeroes(string heroId, string awakeningType)
    {
        foreach (var hero in Records(m_manualPerson, alsoBanned: false))
            if (hero.id == heroId) hero.awakening?.selected = awakeningType;
    }

    public List<string>? GetOppHeroesId() => IdsInSquad(own: false, static _ => true);

    public List<string>? GetOppBanHeroesId() => IdsInSquad(own: false, static entry => entry.ban);

    public List<string>? GetOwnBanHeroesId() => IdsInSquad(own: true, static entry => entry.ban);

    /// <summary>Those whom the server lists with the player's attacks: they are still free to attack.</summary>
    public List<string>? GetUsedHeroes() => GetLastOwnInfo()?.attackers.SelectMany(static team => team.usedUnits).ToList();

    /// <summary>Those who cannot attack any more.</summary>
    public List<string>? GetHeroes()
    {
        if (GetLastOwnInfo() is not { } own) return null;
        var free = GetUsedHeroes() ?? [];
        return [.. Records(own, alsoBanned: false).Select(static hero => hero.id).Where(id => !free.Contains(id))];
    }

    /// <summary>The banned, and those who stand in the other defence.</summary>
    public List<string>? GetDisableDefenderHeroes(int slot)
    {
        if (slot < 0 || GetLastOwnInfo() is not { } own) return null;
        var banned = own.heroes.Where(static entry => entry.ban).Select(static entry => entry.hero?.id).OfType<string>().ToList();
        return [.. banned, .. UnitsElsewhere(own, slot).Distinct().Where(id => !banned.Contains(id))];
    }

    public List<string>? GetUsedDefenderUsedUnits(int slot) =>
        slot < 0 || GetLastOwnInfo() is not { } own ? null : [.. UnitsElsewhere(own, slot)];

    public DefenderInfo? GetTournamentDeployTeamInfo(int slot)
    {
        var team = slot < 0 ? null : GetLastOwnInfo()?.defenses.Find(defence => defence.pos == slot);
        return team is null ? new() : team.defenderTeam;
    }

    public List<TournamentHero> GetDefendTeamHeroes(TournamentParticipant? participant, DefenderInfo? defender)
    {
        if (participant is null || defender is null) return [];
        return [.. defender.units.Select(unit => participant.heroes.Find(entry => entry.hero?.id == unit.id)).OfType<TournamentHero>()];
    }

    static IEnumerable<string> UnitsElsewhere(TournamentParticipant own, int slot) =>
        own.defenses.Where(team => team.pos != slot).SelectMany(static team => team.defenderTeam?.units ?? []).Select(static unit => unit.id);

    static int PowerOf(Hero hero) => hero.info.power > 0 ? hero.info.power : UnitPower.EvaluateHeroPower(hero.info);

    /// <summary>As the realm will make it of whoever is chosen, with the keepsake that each is carved with.</summary>
    static MemHero MirrorOf(Hero hero)
    {
        var mirror = HeroMgr.GetSummonedHeroInfo(hero.info.id, HeroState.HERO_STATE_READY, artifactId: 0, commandAbility: "");
        mirror.level = MIRROR_LEVEL;
        mirror.star = HeroMgr.UnitMaxStar;
        HeroMgr.SetAbilityLevelUp(mirror, GameCore.Configuration.GetInt("TournamentAbilityLevel", 1) - 1);
        mirror.awakening = new();
        mirror.awakening.awakenings.AddRange(MgrResAwakening.GetAllAwakeningRes(HeroMgr.GetDefIdFromHeroId(mirror.id)).ConvertAll(static row => row.awakeningType));
        if (hero.info.awakening is { selected: { Length: > 0 } selected }) mirror.awakening.selected = selected;
        else if (mirror.awakening.awakenings is [var first, ..]) mirror.awakening.selected = first;
        return mirror;
    }

    Hero? FindMirror(string heroId, Func<TournamentParticipant, bool> isMeant)
    {
        var people = GetLastSquad()?.participants.Where(isMeant) ?? [];
        return people.SelectMany(static person => Records(person)).FirstOrDefault(hero => hero.id == heroId) is { } found ? new(found) : null;
    }

    /// <summary>Nothing for a squad that is no pair yet.</summary>
    List<string>? IdsInSquad(bool own, Func<TournamentHero, bool> isMeant)
    {
        if (GetLastSquad() is not { } squad) return null;
        if (squad.participants.Count != 2) return [];
        var entries = squad.participants.Where(person => person.userId == LocalUser == own).SelectMany(static person => person.heroes).Where(isMeant).ToList();
        return entries.Exists(static entry => entry.hero is null) ? null : entries.ConvertAll(static entry => entry.hero!.id);
    }
}
