namespace Quarnel.Tests;

/// <summary>What the road has taken and given so far, chapter by chapter, beside what it is meant to.</summary>
sealed class Diary
{
    readonly record struct Page(int Battles, double Hours, int Level, string Heroes, int Food, int Gold, int Power);

    static readonly Page[] MEANT =
    [
        new(10, .3, 7, "10*1", 39, 1_500, 8_000),
        new(26, .8, 14, "19*2", 119, 6_300, 19_000),
        new(50, 1.6, 21, "27*2", 263, 19_000, 34_000),
        new(82, 2.6, 28, "34*3", 519, 46_000, 57_000),
        new(127, 4.1, 36, "42*4", 969, 102_000, 85_000),
    ];

    readonly List<Page> m_pages = [];
    int m_battles, m_lost, m_foodSpent, m_goldEarned, m_hoursWaited;
    int? m_food, m_gold;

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
        var team = Realm.Growth.BestTeam(HeroMgr.GetAllUnit(UnitClass.UC_NONE)!.Select(static unit => unit.info)
            .Where(static unit => unit.state == HeroState.HERO_STATE_READY), Player.level);
        var heroes = team.Where(static unit => Realm.Growth.ClassOf(unit.id) == UnitClass.HERO).Select(static unit => $"{unit.level}*{unit.star}");
        m_pages.Add(new(m_battles, Clock.RealNow / 3600 - m_hoursWaited, Player.level, string.Join(" ", heroes), m_foodSpent, m_goldEarned, team.Sum(Realm.Growth.Power)));
        Tell($"Chapter {m_pages.Count}, {m_lost} lost, {m_hoursWaited} hours waited");
        Tell($"    is    {m_pages[^1]}");
        Tell($"    meant {MEANT[m_pages.Count - 1]}");
    }

    public void Tell(string what) => TestContext.Current.TestOutputHelper?.WriteLine(what);
}
