namespace Quarnel.Tests;

/// <summary>What the road has taken and given so far.</summary>
sealed class Diary
{
    int m_battles, m_lost, m_foodSpent, m_goldEarned, m_chapter;
    int? m_food, m_gold;
    int m_hoursWaited;

    static Player Player => PlayerMgr.GetLocalPlayer()!;

    public void NoteBattle(bool isWon)
    {
        m_battles++;
        if (!isWon) m_lost++;
    }

    public void NoteWait(int hours) => m_hoursWaited += hours;

    /// <summary>Looks into the purse, often enough to miss nothing.</summary>
    public void Look()
    {
        if (PlayerMgr.GetLocalPlayer() is null) return;
        var (food, gold) = (Player.GetFood(), Player.GetResource(ResourceType.ResGoldCurrency));
        m_foodSpent += Math.Max(0, (m_food ?? food) - food);
        m_goldEarned += Math.Max(0, gold - (m_gold ?? gold));
        m_food = food;
        m_gold = gold;
    }

    public void EndChapter()
    {
        m_chapter++;
        Tell($"CHAPTER {m_chapter}");
        File.AppendAllText("/tmp/journey.txt", "    " + string.Join(" ", Player.Items.Select(static item => $"{item.name}:{item.number}")) + "\n");
    }

    public void Tell(string what)
    {
        var team = BattleTeam();
        var line = $"{what}: {m_battles} battles, {m_lost} lost, {Clock.RealNow / 3600 - m_hoursWaited:0.0} h + {m_hoursWaited}, level {Player.level}, heroes {Describe(team, UnitClass.HERO)}, troops {Describe(team, UnitClass.TROOP)}, "
            + $"food {m_foodSpent} spent {m_food} left, gold {m_goldEarned} earned {m_gold} left, gems {Player.gemCurrency}, power {team.Sum(Realm.Growth.Power)}";
        File.AppendAllText("/tmp/journey.txt", line + "\n");
    }

    static List<MemHero> BattleTeam() => Realm.Growth.BestTeam(HeroMgr.GetAllUnit(UnitClass.UC_NONE)!.Select(static unit => unit.info).Where(static unit => unit.state == HeroState.HERO_STATE_READY), Player.level);

    static string Describe(List<MemHero> team, UnitClass kind) =>
        string.Join(" ", team.Where(unit => Realm.Growth.ClassOf(unit.id) == kind).Select(static unit => $"{unit.id.Split('_')[1]}:{unit.level}*{unit.star}"));
}
