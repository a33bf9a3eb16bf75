/*
 * Plays with very short pauses and doubles his own clicks. The constructor hooks TapAgain to the
 * end of each frame, where it reads the input events, stores a place and a due frame in
 * m_secondTaps, and later pushes the second press and release. Act runs apart from that and
 * sometimes backs out of a screen that has just changed.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>He taps twice, is gone before a screen has come, and takes whoever stands first.</summary>
public sealed class HastyTemperTests : Temper
{
    const int LONGEST_PAUSE = 4, SECOND_TAP = 3, LEAVES = 3, TOUCHES = 6;

    readonly List<(int Frame, Vector2 Place)> m_secondTaps = [];
    Vector2 m_down;
    string m_screen = "";

    public HastyTemperTests() => World.Frame.On(Phase.FrameEnd, TapAgain);

    [Fact(Explicit = true)]
    public void Whoever_has_no_time()
    {
        Game.Start();
        Live();
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(LaterLessons))]
    public void Whoever_has_no_time_for_a_later_lesson(string lesson)
    {
        GoTo(lesson);
        Game.Start();
        Live();
    }

    protected override int Pause => 1 + Chance.Next(LONGEST_PAUSE);

    /// <summary>Each click is a double one; its second half comes one to three frames later.</summary>
    void TapAgain()
    {
        // While he is patient no clicks are gathered or repeated. Taps already stored stay in the
        // list, and the comparison with <= below still finds them later.
        if (IsPatient) return;
        foreach (var happened in Input.Events)
        {
            // Only a release exactly where the press was counts, so drags are not repeated. Clicks
            // < 2 leaves out the taps pushed below, which carry 2; without it each echo would call
            // forth another.
            if (happened.Kind == InputKind.Down) m_down = happened.Place;
            else if (happened.Kind == InputKind.Up && happened.Place == m_down && happened.Clicks < 2)
                m_secondTaps.Add((Clock.Frame + Chance.Next(SECOND_TAP), happened.Place));
        }
        foreach (var (_, place) in m_secondTaps.FindAll(static tap => tap.Frame <= Clock.Frame))
        {
            Input.Push(new(InputKind.Down) { Place = place, Clicks = 2 });
            Input.Push(new(InputKind.Up) { Place = place, Clicks = 2 });
        }
        m_secondTaps.RemoveAll(static tap => tap.Frame <= Clock.Frame);
    }

    protected override void Act()
    {
        var screen = $"{GameUI.CurrentScreen}{GameUI.GetCurDialogName()}";
        var isNew = screen != m_screen;
        // Stored before the choice, so one screen and dialog counts as new only on the first look,
        // and he has a single one in three chance to leave it.
        m_screen = screen;
        if (isNew && !IsLed && GameUI.CurrentScreen is not ("Manor" or "RegionSelect") && Chance.Next(LEAVES) == 0) Leave();
        else Obey();
    }

    void Leave()
    {
        Game.Hand.Back();
        if (GameUI.GetCurDialogName() == "Prompt") Tap("buttonNo", patience: 0);
    }

    /// <summary>One hero has to do, with the troops that stand there.</summary>
    protected override void MakeUpTeam()
    {
        if (World.Root.GetDown<GameScreenBasicEditTeam>() is not { } editor) return;
        if (IsReasonable || TakenIn(editor, UnitClass.TROOP).Count == 0)
        {
            base.MakeUpTeam();
            return;
        }
        // All but the first hero are taken out; if none was in, the first fighter is added, so the
        // team is not left without a hero.
        foreach (var id in TakenIn(editor, UnitClass.HERO).Skip(1)) Toggle(editor, id);
        if (TakenIn(editor, UnitClass.HERO).Count == 0) Toggle(editor, Fighters(UnitClass.HERO)[0]);
    }

    protected override void LookAfterTheTown()
    {
        if (IsReasonable) base.LookAfterTheTown();
        else Fiddle(TOUCHES);
    }
}
