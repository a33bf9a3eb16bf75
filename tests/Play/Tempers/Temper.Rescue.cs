namespace Quarnel.Tests;

/// <summary>Where he gets no further others try in his place, from a patient hand to a new start. What only a new start mends is a dead end.</summary>
public abstract partial class Temper
{
    const int PATIENCE = 12 * 60 * FRAMES_A_SECOND;     // without anything new; a battle may take half of it
    const int TRIAL = 8000;             // frames in which a rescuer has to get on
    const int EVERYTHING = 60, ALL_SCREENS = 6;

    string m_progress = "";
    long m_lastNews;

    static bool HasPlayer => CampaignMgr.Instance is not null && PlayerMgr.GetLocalPlayer() is not null;

    string Progress => HasPlayer ? $"{StopsWon} stops, {LessonsKnown} lessons, level {Player.level}, {m_diary.NewBattles} new battles" : Current;

    static int StopsWon => Realm.Road.Stops.Count(static stop => IsWon(stop["Name"]));

    static int LessonsKnown => Realm.Design.Rows("TutorialLessonMap").Count(static row => Knows(row["Lesson Name"] + row["Affix"]));

    /// <summary>Time in which he is away is no time in which he gets no further.</summary>
    protected void ComeBack() => m_lastNews = m_frames;

    void Watch()
    {
        NotePlace();
        NoteLoss();
        if (Progress != m_progress)
        {
            m_progress = Progress;
            m_lastNews = m_frames;
            Note($"NEWS {m_progress}");
        }
        if (m_frames - m_lastNews > PATIENCE) BeRescued();
    }

    void BeRescued()
    {
        var place = Place;
        Note($"STUCK at {place}, where he reads \"{Texts}\" and can touch {string.Join(" ", Sight.Things().Select(static thing => NameOf(thing.Node)))}");
        var isRescued = TryWith("a patient hand", static () => { })
            || TryWith("a touch of everything", TouchEverything)
            || TryWith("the back key", LeaveAll)
            || TryWith("an hour", () => Wait(TimeSpan.FromHours(1)))
            || TryWith("a day", () => Wait(TimeSpan.FromDays(1)));
        if (isRescued) return;
        var end = TryWith("a new start", StartAgain) ? "until a new start" : "for good";
        Assert.Fail($"A dead end at {place}, {end}. He came there by {string.Join("; ", m_trail)}");

        bool TryWith(string rescuer, Action help)
        {
            help();
            if (!GetsOnPatiently()) return false;
            m_diary.Tell($"He was stuck at {place}; {rescuer} led on.");
            m_lastNews = m_frames;
            return true;
        }
    }

    bool GetsOnPatiently()
    {
        IsPatient = true;
        m_practice = 0;
        for (var end = m_frames + TRIAL; m_frames < end && Progress == m_progress; NotePlace()) Move();
        IsPatient = false;
        return Progress != m_progress;
    }

    void TouchEverything()
    {
        for (var i = 0; i < EVERYTHING && Sight.Things().ToList() is { Count: > 0 } things; i++)
        {
            Game.Hand.Click(things[Chance.Next(things.Count)].Place);
            Game.Step(20);
        }
    }

    void LeaveAll()
    {
        for (var i = 0; i < ALL_SCREENS; i++)
        {
            Game.Hand.Back();
            Game.Step(40);
        }
    }

    void StartAgain()
    {
        GameCore.Restart();
        Game.Until(static () => GameCore.Instance is null);
        Game.Until(static () => GameCore.Instance is not null && GameUI.Objects is not null);
    }
}
