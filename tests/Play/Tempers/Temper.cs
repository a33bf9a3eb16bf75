namespace Quarnel.Tests;

/// <summary>
/// A beginner with a temper of his own. He plays for TEMPER_HOURS, by the chances of TEMPER_SEED, and has to get on all the time.
/// At the end client and realm have to agree on all his numbers. docs/testing.md.
/// </summary>
public abstract partial class Temper : Traveller
{
    protected const int FRAMES_A_SECOND = 30;

    const int DEFEATS = 2, PATIENT_PAUSE = 12, MOST_MEALS = 60, LONGEST_WAY_HOME = 60_000;

    /// <summary>These lead out of his game, to another account or realm.</summary>
    static readonly string[] ANOTHER_TOWN = ["btnLogout", "btnTransAccount", "btnLinkDevice", "btnSelectGroup", "btnGooglePlus"];

    readonly Dictionary<string, int> m_touched = [];
    long m_frames;

    protected Temper()
    {
        World.Frame.On(Phase.HandOver, CountFrame);
        KeepNotes();
    }

    public static TheoryData<string> LaterLessons => ["SpellLessonA", "RuneLessonA", "TowerUnlock", "PvpLessonB"];

    protected Random Chance { get; } = new(Setting("TEMPER_SEED", 1));

    /// <summary>Somebody else has his hand on the mouse, who does as he is told.</summary>
    protected bool IsPatient { get; private set; }

    /// <summary>When he practises, and before a stop that has beaten him twice, he does as others do.</summary>
    protected bool IsReasonable => IsPatient || m_practice > 0 || m_defeats >= DEFEATS;

    /// <summary>Frames between two decisions.</summary>
    protected virtual int Pause => PATIENT_PAUSE;

    double Hours => m_frames / 3600d / FRAMES_A_SECOND;

    static bool IsAtHome => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened && !IsLed;

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : usual;

    protected void Live()
    {
        var lastStop = Realm.Road.Stops.Last()["Name"];
        for (var hours = Setting("TEMPER_HOURS", 1); Hours < hours && !IsWon(lastStop);)
        {
            Move();
            Watch();
        }
        m_diary.Tell($"{Progress}, {m_defeats} defeats at {NextStop}");
        GoHome();
        Game.AssertSameAfterLogin();
    }

    protected override void TakeNextStep()
    {
        if (GameUI.CurrentScreen == "RegionSelect" && Goal is null) SleepOverIt();
        base.TakeNextStep();
    }

    /// <summary>One decision.</summary>
    protected virtual void Act() => Obey();

    /// <summary>Does as he is told, and otherwise goes on along the road.</summary>
    protected void Obey()
    {
        if (GameUI.CurrentScreen == "ScreenTV" && GameUI.IsPrompting && !IsLed) Agree();       // there the back key only asks
        else if (Light is { } place) Game.Hand.Click(place);
        else if (GameUI.IsOpMasked)
        {
            if (!GameUI.IsTextHidden()) Game.Hand.Click(Corner);
        }
        else if (GameUI.IsIdle) TakeNextStep();
    }

    /// <summary>Says yes or no to a question, and answers whether he could.</summary>
    protected virtual bool Answer() => Agree();

    /// <summary>Touches what he knows least.</summary>
    protected void Fiddle(int touches)
    {
        for (var i = 0; i < touches && !IsLed && GameUI.Objects is not null && CombatMgr.Instance is not { IsInCombat: true }; i++)
        {
            if (GameUI.IsPrompting && Answer()) continue;
            TouchWhatIsNew();
            Game.Step(10 + Chance.Next(20));
            Watch();
        }
    }

    /// <summary>The largest first.</summary>
    protected void GiveAllMeals(string id)
    {
        if (!Tap("btnAddXp", patience: 8)) return;
        var kind = id.StartsWith("Troop") ? "Troop" : "Hero";
        foreach (var size in (string[])["Major", "Middle", "Minor"])
            for (var meals = 0; meals < MOST_MEALS && Tap($"ExpItem_{size}_XP_{kind}", patience: 0); meals++) Game.Step(4);
        Game.UntilAnswered();
    }

    void TouchWhatIsNew()
    {
        var things = Sight.Things().Where(static thing => !ANOTHER_TOWN.Contains(thing.Node.Name)).ToList();
        if (things.Count == 0)
        {
            Game.Hand.Back();
            return;
        }
        var least = things.Min(thing => m_touched.GetValueOrDefault(NameOf(thing.Node)));
        var newest = things.FindAll(thing => m_touched.GetValueOrDefault(NameOf(thing.Node)) == least);
        var (node, place) = newest[Chance.Next(newest.Count)];
        m_touched[NameOf(node)] = least + 1;
        Game.Hand.Click(place);
    }

    /// <summary>He feeds his company when he looks after the town, if at all.</summary>
    protected override void Feed() { }

    /// <summary>What an outing needs he may have spent, or never learnt.</summary>
    protected override void LeadNowhere(string what) => Note(what);

    /// <summary>He has lost on every way that he knows, and tries again tomorrow.</summary>
    void SleepOverIt()
    {
        Note("  has had enough for today");
        Wait(TimeSpan.FromDays(1));
        m_fought.Clear();
        m_practice = 0;
    }

    /// <summary>He may have a battle or a lesson to finish first.</summary>
    void GoHome()
    {
        IsPatient = true;
        for (var end = m_frames + LONGEST_WAY_HOME; m_frames < end && !IsAtHome; NotePlace())
        {
            if (GameUI.Objects is null || IsLed || GameUI.CurrentScreen is "CombatDeploy" or "CombatNew") Move();
            else ComeHome();
        }
        Assert.True(IsAtHome, $"He does not get home from {Place}.");
    }

    void Move()
    {
        try
        {
            if (GameUI.Objects is null) Game.Step();
            else if (IsPatient) Obey();
            else Act();
        }
        catch (Exception slip) when (slip is InvalidOperationException or Xunit.Sdk.IAssertionException)
        {
            Note($"His hand slips: {slip.Message}");        // he finds the next step from wherever he is
        }
        Game.Step(IsPatient ? PATIENT_PAUSE : Pause);
    }

    void CountFrame() => m_frames++;
}
