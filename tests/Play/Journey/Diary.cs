namespace Quarnel.Tests;

/// <summary>What the road has taken and given so far, chapter by chapter, beside what it is meant to.</summary>
sealed class Diary
{
    /// <summary>An evening. Battles, hours, food and gold count from the first lesson on.</summary>
    /// <param name="Hours">Played, without nights and waits.</param>
    /// <param name="Heroes">The level and stars of each.</param>
    /// <param name="Food">Spent.</param>
    /// <param name="Gold">Won on the road.</param>
    /// <param name="Power">Of the whole team, as the player reads it.</param>
    /// <param name="Bare">Of heroes and troops without their gear, as the company has none that the enemies are measured with.</param>
    readonly record struct Page(int Battles, double Hours, int Level, string Heroes, int Food, int Gold, int Power, int Bare);

    /// <summary>The company that a chapter's last stop expects adds its bare power.</summary>
    static readonly Page[] MEANT =
    [
        new(13, .3, 7, "10*1", 75, 1_900, 6_000, 0),
        new(36, .8, 14, "19*2", 240, 9_700, 17_000, 0),
        new(65, 1.6, 21, "27*2", 450, 23_000, 28_000, 0),
        new(93, 2.6, 28, "34*3", 710, 54_000, 57_000, 0),
        new(125, 4.1, 36, "42*4", 1_040, 102_000, 85_000, 0),
    ];

    readonly HashSet<long> m_battles = [], m_newBattles = [];
    readonly SortedDictionary<string, int> m_goldFrom = [], m_foodFrom = [];
    DateTimeOffset? m_begin;
    TimeSpan m_waited;
    int m_chapters, m_lost, m_foodSpent;
    int? m_food, m_gold;

    static Player Player => PlayerMgr.GetLocalPlayer()!;

    /// <summary>Of every kind.</summary>
    public int Battles => m_battles.Count;

    /// <summary>Without those against whoever had beaten him already.</summary>
    public int NewBattles => m_newBattles.Count;

    public void NoteBattle(long id, bool isNews)
    {
        m_battles.Add(id);
        if (isNews) m_newBattles.Add(id);
    }

    public void NoteDefeat() => m_lost++;

    public void NoteWait(TimeSpan time) => m_waited += time;

    /// <summary>Looks into the purse, often enough to miss nothing.</summary>
    /// <param name="where">He has been since the last look.</param>
    public void Look(string where)
    {
        if (PlayerMgr.GetLocalPlayer() is null) return;
        m_begin ??= Clock.Date;
        var (food, gold) = (Player.GetFood(), Player.GetResource(ResourceType.ResGoldCurrency));
        m_foodSpent += Math.Max(0, (m_food ?? food) - food);
        m_goldFrom[where] = m_goldFrom.GetValueOrDefault(where) + Math.Max(0, gold - (m_gold ?? gold));
        m_foodFrom[where] = m_foodFrom.GetValueOrDefault(where) + Math.Max(0, food - (m_food ?? food));
        m_food = food;
        m_gold = gold;
    }

    public void EndChapter(string lastStop)
    {
        var team = Realm.Growth.BestTeam(HeroMgr.GetAllUnit(UnitClass.UC_NONE)!.Select(static unit => unit.info)
            .Where(static unit => unit.state == HeroState.HERO_STATE_READY), Player.level);
        var heroes = team.Where(static unit => Realm.Growth.ClassOf(unit.id) == UnitClass.HERO).Select(static unit => $"{unit.level}*{unit.star}");
        var armies = team.Where(static unit => Realm.Growth.IsArmy(unit.id));
        var hours = Clock.RealNow / 3600 - m_waited.TotalHours;
        var page = new Page(Battles, Math.Round(hours, 1), Player.level, string.Join(" ", heroes), m_foodSpent, m_goldFrom["road"],
            team.Sum(Realm.Growth.Power), armies.Sum(PowerWithoutGear));
        var meant = MEANT[m_chapters++] with { Bare = RoadCompany.At(lastStop).Own.Sum(static fighter => fighter.memHero!.power) };
        Tell($"Chapter {m_chapters}, day {(Clock.Date.Date - m_begin!.Value.Date).Days + 1}, {m_lost} lost, {m_waited.TotalHours:0} hours waited");
        Tell($"    gold from {List(m_goldFrom)}; {m_gold} left");
        Tell($"    food from {List(m_foodFrom)}; {m_food} left");
        Tell($"    is    {page}");
        Tell($"    meant {meant}");
    }

    static int PowerWithoutGear(MemHero unit)
    {
        var bare = new MemHero { id = unit.id, level = unit.level, star = unit.star };
        bare.abilities.AddRange(unit.abilities);
        return Realm.Growth.Power(bare);
    }

    static string List(SortedDictionary<string, int> sources) =>
        string.Join(", ", sources.Where(static part => part.Value > 0).Select(static part => $"{part.Key} {part.Value}"));

    /// <summary>Hears it too.</summary>
    public Action<string> Told { get; set; } = static _ => { };

    public void Tell(string what)
    {
        TestContext.Current.TestOutputHelper?.WriteLine(what);
        Told(what);
    }
}
