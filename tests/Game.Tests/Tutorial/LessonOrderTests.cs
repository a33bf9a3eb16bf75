/*
 * Runs TutorialMgr on small lesson sheets written in the tests, without playing the game. The
 * constructor lays out the tutorial sheets and a few named actions; Teach adds a test's lessons
 * and steps and starts the tutorial. From then on OnEventTrigger releases steps that wait, and
 * Step runs the World's frames, in which the tutorial is updated. The tests look at which lesson
 * is current and at the buttons and gestures that its actions have changed.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Which lesson runs when, and what its end means for the others.</summary>
public sealed class LessonOrderTests : WorldTest
{
    /// <summary>
    /// Lesson Name and Affix together make the id: "LessonMap,Road,A" is RoadA, and without an
    /// affix "LessonMap,Late," is just Late. The Tab tells main lessons, hints (SubLessonMap) and
    /// daily ones (DailyLessonMap) apart.
    /// </summary>
    const string MAP = "Tab,Lesson Name,Affix,Enabled,BIStep,Pre Lessons,Event Trigger,Event Condition,Follow Lesson,Force End Lessons";

    readonly DesignBundle m_sheets;

    public LessonOrderTests()
    {
        m_sheets = new();
        new Node("Network").Add<QNetworkClient>();
        // Gives each tutorial sheet its headings and no rows. This comes before the calls that add
        // rows under some of the same names.
        foreach (var sheet in DesignSheets.Names.Where(name => name.StartsWith("Tutorial"))) m_sheets.Add(sheet, $"Tab,{string.Join(',', DesignSheets.Get(sheet).Headings)}");
        // The second column is the name by which a lesson's steps call an action: Fight waits for
        // CombatStart, Spell for CombatUsedSpell.
        m_sheets.Add("TutorialWaitEventTrigger", "Tab,Name,EventTrigger", "WaitEventTrigger,Fight,CombatStart", "WaitEventTrigger,Spell,CombatUsedSpell");
        m_sheets.Add("TutorialUiVisable", "Tab,Name,UI Type,Visable", "UIVisable,HidePause,CombatPause,No", "UIVisable,ShowPause,CombatPause,Yes");
        m_sheets.Add("TutorialSetButtonEnable", "Tab,Name,Button Type,Enable", "SetButtonEnable,Shut,Door,No", "SetButtonEnable,Unlock,Door,Yes");
        // Open starts the lesson Hint beside the one that is running, and Close ends it.
        m_sheets.Add("TutorialThread", "Tab,Name,Lesson Id,On", "Thread,Open,Hint,Yes", "Thread,Close,Hint,No");
    }

    /// <summary>Nobody is logged in to whom the end of a lesson could be reported.</summary>
    public override void Dispose()
    {
        ForgetErrors("before login");
        base.Dispose();
    }

    static TutorialMgr Lessons => TutorialMgr.Instance;

    [Fact]
    public void The_first_lesson_that_is_ready_begins_and_triggers_go_to_it_alone()
    {
        // RoadA needs the condition In_Campaign, RoadB needs RoadA and a CombatStart of its own,
        // and Late needs only RoadB.
        Teach([$"LessonMap,Road,A,Yes,,,,In_Campaign,,", "LessonMap,Road,B,Yes,,RoadA,CombatStart,,,", "LessonMap,Late,,Yes,,RoadB,,,,"],
            ["Road,A,,Fight", "Road,B,,Spell", "Late,,,Fight"]);
        Assert.False(TutorialMgr.InLessoning);

        Lessons.SetEventCondition(TutorialEventCondition.In_Campaign);
        Assert.Equal("RoadA", Lessons.CurrentLessonId);
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);       // ends A, and so is over when B waits for it
        Assert.Null(Lessons.CurrentLessonId);
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Assert.Equal("RoadB", Lessons.CurrentLessonId);
        // Ends RoadB. Late has no trigger or condition to wait for, so it begins within the same
        // call.
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatUsedSpell);
        Assert.Equal("Late", Lessons.CurrentLessonId);
    }

    [Fact]
    public void A_lesson_that_is_followed_takes_its_followers_along_and_what_it_forces_to_end_never_starts()
    {
        // The last two columns are Follow Lesson and Force End Lessons: WayR, WayA and WayB all
        // name WayC as the lesson to follow, and WayR also forces WayA to end.
        Teach(["LessonMap,Way,R,Yes,,,GameEntry,,WayC,WayA", "LessonMap,Way,A,Yes,,,,,WayC,", "LessonMap,Way,B,Yes,,WayR,,In_Campaign,WayC,", "LessonMap,Way,C,Yes,,WayB,,,,"],
            ["Way,R,,Fight", "Way,A,,Fight", "Way,B,,Fight", "Way,C,,Fight"]);
        Assert.Equal("WayR", Lessons.CurrentLessonId);
        // Ends WayR. WayA waits for nothing and would begin now if it had not been forced to end;
        // WayB still lacks In_Campaign.
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Assert.Null(Lessons.CurrentLessonId);

        // WayB has WayR behind it and would start with In_Campaign. As WayC, which it names as its
        // Follow Lesson, is reported complete, WayB counts as done too.
        Lessons.UpdateLessonFromServer(new() { lessonName = "WayC", lessonComplete = true });
        Lessons.SetEventCondition(TutorialEventCondition.In_Campaign);
        Assert.Null(Lessons.CurrentLessonId);
    }

    [Fact]
    public void A_hint_that_is_called_off_brings_back_what_it_has_hidden_and_runs_no_further_step()
    {
        // Main opens Hint and waits in Fight; Hint hides the pause button and waits in a Fight of
        // its own, with a second HidePause after it.
        Teach(["LessonMap,Main,,Yes,,,,,,", "SubLessonMap,Hint,,Yes,,,,,,"], ["Main,,,Open", "Main,,,Fight", "Main,,,Close", "Main,,,Spell", "Hint,,,HidePause", "Hint,,,Fight", "Hint,,,HidePause"]);
        Step(2);
        Assert.True(ButtonMgr.Instance.IsHideButton("CombatPause"));
        // No step waits for this trigger, so nothing may move and the button stays hidden.
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
        Assert.True(ButtonMgr.Instance.IsHideButton("CombatPause"));

        Lessons.AbortThread("Hint");
        // Both lessons were waiting for this. If the aborted Hint still heard it, its second
        // HidePause would run and the button would be hidden again.
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Step(2);
        Assert.False(ButtonMgr.Instance.IsHideButton("CombatPause"));
    }

    [Fact]
    public void A_hint_that_is_called_off_gives_back_the_buttons_and_the_gestures_that_it_has_forbidden()
    {
        var door = new Node("door");
        var knocks = 0;
        door.Add<Button>().OnClick.Add(() => knocks++);
        GameButton.ScriptSetup(door, "Door");
        // Lets through only places with X above 0: (5, 5) passes and the default (0, 0) does not.
        // Getting true and false for these two later proves that this very filter is back, and not
        // one that allows everything.
        Gestures.Filter = static (_, place) => place.X > 0;

        Teach(["LessonMap,Main,,Yes,,,,,,", "SubLessonMap,Hint,,Yes,,,,,,"], ["Main,,,Open", "Main,,,Fight", "Hint,,,Shut", "Hint,,,ForbidGesture", "Hint,,,Fight"]);
        Step(3);
        Assert.True(TActionSetButtonEnable.IsButtonDisabled("Door"));
        Assert.False(Gestures.Filter(0, new(5, 5)));

        Lessons.AbortThread("Hint");
        Assert.False(TActionSetButtonEnable.IsButtonDisabled("Door"));
        Assert.Equal((true, false), (Gestures.Filter(0, new(5, 5)), Gestures.Filter(0, default)));
        foreach (var knock in door.Get<Button>()!.OnClick.All) knock();
        // Exactly one knock: the button's own work is back, and it was not added twice.
        Assert.Equal(1, knocks);
    }

    [Fact]
    public void A_forbidden_button_that_is_made_anew_with_its_screen_keeps_its_own_work()
    {
        var knocks = "";
        void MakeDoor(string sound)
        {
            var door = new Node("door");
            door.Add<Button>().OnClick.Add(() => knocks += sound);
            GameButton.ScriptSetup(door, "Door");
        }

        MakeDoor("old");
        Teach(["LessonMap,Main,,Yes,,,,,,"], ["Main,,,Shut", "Main,,,Fight", "Main,,,Unlock"]);
        Step(2);
        // The door goes while it is forbidden, and the ban must go with it, or a door made later
        // would be born disabled.
        Node.DestroyNow(Scene.Find("door"));
        Assert.False(TActionSetButtonEnable.IsButtonDisabled("Door"));

        MakeDoor("new");
        // Releases Unlock, which now meets the new door. Had it put back what it kept from the
        // first one, the sound would be "old" and not "new".
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Step(2);
        foreach (var knock in Scene.Find("door")!.Get<Button>()!.OnClick.All) knock();
        Assert.Equal("new", knocks);
    }

    [Fact]
    public void Allowing_gestures_again_brings_back_the_filter_that_was_there()
    {
        Gestures.Filter = static (_, place) => place.X > 0;
        Teach(["LessonMap,Main,,Yes,,,,,,"], ["Main,,,ForbidGesture", "Main,,,Fight", "Main,,,EnableGesture"]);
        // No Step is needed: the first actions run while Teach starts the tutorial, and those
        // after Fight run within the trigger's own call.
        Assert.False(Gestures.Filter(0, new(5, 5)));
        Lessons.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Assert.Equal((true, false), (Gestures.Filter(0, new(5, 5)), Gestures.Filter(0, default)));
    }

    [Fact]
    public void Switched_off_nobody_is_taught_and_nobody_is_held_back()
    {
        // Has to be set before Teach, which starts the tutorial at once.
        Settings.Set("TutorialDebugDisable", "Yes");
        Teach(["LessonMap,Main,,Yes,,,,,,", "DailyLessonMap,Morning,,Yes,,,,,,"], ["Main,,,Fight", "Morning,,,HidePause"]);
        Step(2);
        Assert.False(TutorialMgr.InLessoning);
        // Main is not completed, yet its token is there, so whatever asks for the token is not
        // held back by a lesson that nobody gives.
        Assert.True(Lessons.HasToken("Main"));
        Assert.False(Lessons.IsLessonCompleted("Main"));
        Assert.True(ButtonMgr.Instance.IsHideButton("CombatPause"));        // the daily one
        Assert.NotNull(Lessons.GetDailyDate("Morning"));
    }

    /// <summary>Begins the tutorial with these lessons; its frames are the World's.</summary>
    void Teach(string[] lessons, string[] steps)
    {
        m_sheets.Add("TutorialLessonMap", [MAP, .. lessons]);
        // Each step given has four fields, and the four commas fill it up to the eight headings:
        // "Road,A,,Fight" has Fight as Action1 and leaves Action2 to Action5 empty.
        m_sheets.Add("TutorialLessons", ["Tab,Affix,BIStep,Action1,Action2,Action3,Action4,Action5", .. steps.Select(step => step + ",,,,")]);
        TutorialMgr.Initialize();
        Lessons.StartTutorial();
        // Without this, Step would run frames in which the tutorial stands still.
        World.Frame.On(Phase.Frames, Lessons.UpdateTutorial);
    }
}
