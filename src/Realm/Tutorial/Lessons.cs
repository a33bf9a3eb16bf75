using System.Collections.Immutable;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What a player has learnt. Some flags lie among the lessons, which only the realm gives.</summary>
static class Lessons
{
    public const string RUNES = "tutorial_flag_get_rune", FIRST_TOWER = "TowerGain", FREE_FOOD = "FIRST_FREE_BUY_FOOD_PACKAGE";

    /// <summary>Whoever has opened one by himself need not be shown.</summary>
    public const string FIRST_CHEST = "FirstChest";

    /// <summary>The stop whose first victory brings runes.</summary>
    const string RUNE_STOP = "C2_E7";

    const string MAP = "TutorialLessonMap", DAILY = "DailyLessonMap", SUB = "SubLessonMap", END = "TutorialComplete";

    static readonly ImmutableArray<string> FLAGS = [RUNES, FIRST_TOWER, FREE_FOOD];

    /// <summary>Those that the client reports: a sub lesson belongs to another one.</summary>
    static IEnumerable<SheetRow> Reported => Design.Rows(MAP).Where(static row => row.Tab != SUB);

    public static List<MsgLessonInfo> Of(Player player) => player.Thing<MsgTutorialLessonUpdate>().lessonList;

    public static bool Knows(Player player, string lesson) => Of(player).Exists(known => known.lessonName == lesson && known.lessonComplete);

    public static void Report(Player player, string lesson)
    {
        var row = Reported.FirstOrDefault(row => IdOf(row) == lesson) ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        Learn(player, lesson, row.Tab == DAILY ? player.Today : null);
    }

    /// <summary>For a player whom nobody has to teach.</summary>
    public static void LearnAll(Player player)
    {
        foreach (var row in Reported.Where(static row => row.Tab != DAILY)) Learn(player, IdOf(row));
        Learn(player, RUNES);
    }

    public static void ForgetAll(Player player) => Of(player).RemoveAll(static lesson => !FLAGS.Contains(lesson.lessonName));

    /// <summary>Gives a flag once, and tells the client at once.</summary>
    public static void Flag(Player player, string flag)
    {
        if (player.IsRobot || Knows(player, flag)) return;
        var told = new MsgTutorialLessonUpdate();
        told.lessonList.Add(Learn(player, flag));
        player.Push(MSG_TUTORIAL_LESSON_UPDATE, told);
    }

    public static void NoteFirstVictory(Player player, string stop)
    {
        if (stop == Road.NameOf(RUNE_STOP, 1)) Flag(player, RUNES);
    }

    /// <summary>What the client hears at its login. Daily lessons that are not of today come again.</summary>
    public static MsgTutorialLessonUpdate Describe(Player player)
    {
        CatchUp(player);
        var told = new MsgTutorialLessonUpdate();
        told.lessonList.AddRange(Of(player).Where(lesson => lesson.lastZoneDate is not { } date || new DateOnly(date.year, date.month, date.day) == player.Today));
        return told;
    }

    /// <summary>Nobody is taught what he has done already: by winning a stop, or by having learnt the end.</summary>
    static void CatchUp(Player player)
    {
        var main = Reported.Where(static row => row.Tab != DAILY).ToList();
        if (Knows(player, END))
            foreach (var row in main.TakeWhile(static row => IdOf(row) != END)) Learn(player, IdOf(row));
        foreach (var row in main)
            if (row["Done By"] is { Length: > 0 } stop && Road.IsWon(player, Road.NameOf(stop, 1))) Learn(player, IdOf(row));
        if (Road.IsWon(player, Road.NameOf(RUNE_STOP, 1))) Learn(player, RUNES);
        if (player.Thing<Ledger>().HasHadFreePackage) Learn(player, FREE_FOOD);
    }

    static MsgLessonInfo Learn(Player player, string lesson, DateOnly? day = null)
    {
        var lessons = Of(player);
        var known = lessons.Find(known => known.lessonName == lesson);
        if (known is null) lessons.Add(known = new() { lessonName = lesson, lessonEnabled = true });
        known.lessonComplete = true;
        if (day is { } date) known.lastZoneDate = new() { year = date.Year, month = date.Month, day = date.Day };
        return known;
    }

    static string IdOf(SheetRow row) => row["Lesson Name"] + row["Affix"];
}
