/*
 * Disturbs the lessons in each of their steps and checks that they still come to their end.
 * QuitEverywhereUntil restarts the game once in each step it meets; Dawdle waits, clicks wrongly
 * and resizes instead. Both rely on CurrentStep, whose text names lesson and step, and on a set of
 * steps already disturbed, so that Travel plays on through those. What the realm remembers, read
 * by Learnt, decides which lessons may not come again.
 */
using System.Reflection;

namespace Quarnel.Tests;

public sealed class QuitTests : LessonTest
{
    /// <summary>The main lesson's, with its number.</summary>
    static string? CurrentStep
    {
        get
        {
            // Read by reflection: renaming m_threads or m_stepIndex breaks this only when the
            // tests run, not when they compile.
            var threads = Private<OrderedDictionary<string, TutorialThread>>(TutorialMgr.Instance, "m_threads");
            // Gives, for example, "UpgradeAbilityB 2", and null when the main thread has no
            // lesson.
            return threads.GetValueOrDefault(TutorialMgr.MAIN_THREAD_TAG)?.CurrentLesson is { } lesson ? $"{lesson.Id} {Private<int>(lesson, "m_stepIndex")}" : null;
        }
    }

    [Fact]
    public void Whoever_quits_in_every_step_of_every_lesson_still_reaches_the_end()
    {
        Game.Given(player => player.With(GameThing.GameFoodCurrency, 2000));
        // The hook below meets the same verdict in many frames; the set keeps it once, so that its
        // rewards are not counted twice.
        var verdicts = new HashSet<MsgCombatEndRsp>();
        World.Frame.On(Phase.FrameEnd, () =>
        {
            // The state is asked first, because during a restart the combat manager is not ready
            // to be read.
            if (ClientControl.Instance is { CurrentState: > ClientControl.State.Postload } && CombatMgr.Instance.Report.Reply is { } verdict) verdicts.Add(verdict);
        });
        Game.Start();
        var left = QuitEverywhereUntil("TutorialComplete");
        Assert.True(left.Count > 30, $"He has left {left.Count} times.");
        Game.UntilAnswered();
        var found = verdicts.SelectMany(static verdict => verdict.rewards).Where(static thing => thing.key == "Minor_XP_Hero").Sum(static thing => thing.count);
        // With three found in battles he must hold five. More would mean that a restart gave the
        // lesson's oil again, fewer that it took some away.
        Assert.Equal(2 + found, PlayerMgr.GetLocalPlayer()!.GetItem("Minor_XP_Hero")!.number);      // two to begin with, one won, one eaten
        // Lessons hide and disable buttons for a while; quitting in between must not leave them
        // so.
        foreach (var button in (string[])["CombatPause", "CombatAuto"]) Assert.False(ButtonMgr.Instance.IsHideButton(button), button);
        foreach (var button in (string[])["CombatStart", "ExitDeploy"]) Assert.False(TActionSetButtonEnable.IsButtonDisabled(button), button);
    }

    [Theory]
    [InlineData(null, "TutorialComplete")]
    [InlineData("SpellLessonA", "SpellLessonB")]
    [InlineData("RuneLessonA", "RuneLessonB")]
    [InlineData("PvpLessonB", "PvpLessonDefenseB")]
    public void Whoever_dawdles_in_every_step_still_reaches_the_end(string? start, string last)
    {
        // No start means the whole way from the opening, for which the company is trained a
        // little.
        if (start is not null) GoTo(start);
        else Game.Given(player => Train(player.With(GameThing.GameFoodCurrency, 2000)));
        Game.Start();
        var seen = new HashSet<string>();
        while (!Knows(last))
        {
            // Stops at a step not yet seen or at the end. Steps already in the set are simply
            // played.
            Travel(() => CurrentStep is { } step && !seen.Contains(step) || Knows(last));
            // Adds and asks in one: Dawdle runs only the first time a step appears.
            if (CurrentStep is { } now && seen.Add(now)) Dawdle();
        }
        Game.Step(120);
        Assert.False(GameUI.IsOpMasked && Light is not null);
    }

    [Theory]
    [InlineData("SpellLessonA", "SpellLessonA", "SpellLessonB", 3)]
    [InlineData("RuneLessonA", "RuneLessonA", "RuneLessonB", 5)]
    [InlineData("TowerUnlock", "TowerUnlock", "PvpLessonB", 2)]       // who has gone from the Ring's lesson twice is left alone
    [InlineData("PvpLessonB", "PvpLessonDefenseA", "PvpLessonDefenseB", 2)]
    public void The_later_lessons_can_be_left_anywhere_too(string start, string first, string last, int times)
    {
        GoTo(start);
        Game.Start();
        Travel(() => Current == first);
        // The number in the row is the fewest steps he must have left; more than 20 would mean
        // that he is going in circles.
        Assert.InRange(QuitEverywhereUntil(last).Count, times, 20);
        Assert.False(GameUI.IsOpMasked && Light is not null);
    }

    [Fact]
    public void The_nights_captions_come_again_for_whoever_begins_anew()
    {
        string? Caption() => World.Root.GetDown<StoryDialogHUD>()?.m_storyText.Text;

        Game.Start();
        Game.Until(() => Caption() is { Length: > 0 });
        GameCore.Restart();
        Game.Until(() => GameCore.Instance is null);
        // The old caption has to vanish with the old game, or the wait below would be met by what
        // was left over.
        Assert.Null(Caption());
        Game.Until(() => Caption() is { Length: > 0 });
    }

    /// <summary>Answers in which steps he has quit.</summary>
    HashSet<string> QuitEverywhereUntil(string last)
    {
        var left = new HashSet<string>();
        var learnt = new HashSet<string>();
        while (true)
        {
            // During a step he stops if it is a new one; between lessons he stops only once the
            // last is known. So no current step afterwards means the end.
            Travel(() => CurrentStep is { } step ? !left.Contains(step) : Knows(last));
            if (CurrentStep is null) return left;
            // A lesson that the realm held as complete at the last restart must not be played
            // again.
            Assert.DoesNotContain(Current, learnt);
            left.Add(CurrentStep!);
            // Strengthens the company before C1_E6, since he does not feed it here.
            if (NextStop == "C1_E6") Game.Given(Train);
            // Asked before the restart, while there is still a local player to ask for.
            learnt = Learnt();
            GameCore.Restart();
            Game.Until(() => GameCore.Instance is null);
            Assert.True(Root.IsSeen);
        }
    }

    /// <summary>Leaves the game alone for a minute, clicks beside the light, thinks of leaving, and turns his window.</summary>
    void Dawdle()
    {
        Game.Step(3600);
        Game.Hand.Click(Corner);
        Game.Step(30);
        Game.Hand.Back();
        Game.Step(60);
        // Back may have pressed a lit arrow instead of asking, so the question is answered only if
        // it is there.
        if (GameUI.IsDialogOpened("Prompt")) Game.Click("buttonNo");
        // Goes back and forth between two widths, so each call really changes the window.
        Game.Hand.Resize(Screen.Width == 960 ? 1280 : 960, 720);
        Game.Step(90);
    }

    /// <summary>He keeps his oil, so that the lessons' can be counted.</summary>
    protected override void Feed() { }

    static void Train(Realm.Player player)
    {
        foreach (var unit in player.Company) (unit.level, unit.star) = (10, 2);
    }

    /// <summary>As the realm remembers it.</summary>
    HashSet<string> Learnt()
    {
        var learnt = new HashSet<string>();
        // Without a local player nothing is known yet, and the set stays empty.
        if (PlayerMgr.GetLocalPlayer() is { } player)
            Game.Realm.Change(player.m_userId, turn => learnt.UnionWith(Realm.Lessons.Of(turn.Player).Where(static lesson => lesson.lessonComplete).Select(static lesson => lesson.lessonName)));
        return learnt;
    }

    /// <summary>
    /// Finds a private field only if the object's own class declares it; one inherited from a base
    /// class would not be found.
    /// </summary>
    static T Private<T>(object of, string field) => (T)of.GetType().GetField(field, BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(of)!;
}
