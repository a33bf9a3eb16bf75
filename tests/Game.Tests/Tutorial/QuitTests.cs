using System.Reflection;

namespace Quarnel.Tests;

public sealed class QuitTests : LessonTest
{
    const string END = "TutorialComplete";

    /// <summary>The main lesson's, with its number.</summary>
    static string? CurrentStep
    {
        get
        {
            var threads = Private<OrderedDictionary<string, TutorialThread>>(TutorialMgr.Instance, "m_threads");
            return threads.GetValueOrDefault(TutorialMgr.MAIN_THREAD_TAG)?.CurrentLesson is { } lesson ? $"{lesson.Id} {Private<int>(lesson, "m_stepIndex")}" : null;
        }
    }

    [Fact]
    public void Whoever_quits_in_every_step_of_every_lesson_still_reaches_the_end()
    {
        Game.Given(player => player.With(GameThing.GameFoodCurrency, 2000));
        Game.Start();
        var left = new HashSet<string>();
        var isTrained = false;
        var learnt = new HashSet<string>();
        while (true)
        {
            Travel(() => Knows(END) || CurrentStep is { } step && !left.Contains(step));
            if (Knows(END)) break;
            Assert.DoesNotContain(Current, learnt);
            left.Add(CurrentStep!);
            if (!isTrained && NextStop == "C1_E6") Game.Given(Train);
            isTrained |= NextStop == "C1_E6";
            learnt = Learnt();
            GameCore.Restart();
            Game.Until(() => GameCore.Instance is null);
        }

        Assert.True(left.Count > 30, $"He has left {left.Count} times.");
        Game.UntilAnswered();
        Assert.Equal(2, PlayerMgr.GetLocalPlayer()!.GetItem("Minor_XP_Hero")!.number);      // two to begin with, one won, one eaten
        foreach (var button in (string[])["CombatPause", "CombatAuto"]) Assert.False(ButtonMgr.Instance.IsHideButton(button), button);
        foreach (var button in (string[])["CombatStart", "ExitDeploy"]) Assert.False(TActionSetButtonEnable.IsButtonDisabled(button), button);
    }

    /// <summary>As the realm remembers it.</summary>
    HashSet<string> Learnt()
    {
        var learnt = new HashSet<string>();
        if (PlayerMgr.GetLocalPlayer() is { } player)
            Game.Realm.Change(player.m_userId, turn => learnt.UnionWith(Realm.Lessons.Of(turn.Player).Where(static lesson => lesson.lessonComplete).Select(static lesson => lesson.lessonName)));
        return learnt;
    }

    static T Private<T>(object of, string field) => (T)of.GetType().GetField(field, BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(of)!;
}
