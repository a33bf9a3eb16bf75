using System.Numerics;

namespace Quarnel.Tests;

/// <summary>He taps twice, is gone before a screen has come, and takes whoever stands first.</summary>
public sealed class HastyTemperTests : Temper
{
    const int LONGEST_PAUSE = 4, SECOND_TAP = 3, LEAVES = 3, TOUCHES = 6;

    readonly List<(int Frame, Vector2 Place)> m_secondTaps = [];
    Vector2 m_down;
    int m_ownTaps;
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

    /// <summary>Each tap has a second one, one to three frames later.</summary>
    void TapAgain()
    {
        if (IsPatient) return;
        foreach (var happened in Input.Events)
        {
            if (happened.Kind == InputKind.Down) m_down = happened.Place;
            if (happened.Kind != InputKind.Up || happened.Place != m_down) continue;
            if (m_ownTaps > 0) m_ownTaps--;
            else m_secondTaps.Add((Clock.Frame + Chance.Next(SECOND_TAP), happened.Place));
        }
        foreach (var (_, place) in m_secondTaps.FindAll(static tap => tap.Frame <= Clock.Frame))
        {
            m_ownTaps++;
            Input.Push(new(InputKind.Down) { Place = place });
            Input.Push(new(InputKind.Up) { Place = place });
        }
        m_secondTaps.RemoveAll(static tap => tap.Frame <= Clock.Frame);
    }

    protected override void Act()
    {
        var screen = $"{GameUI.CurrentScreen}{GameUI.GetCurDialogName()}";
        var isNew = screen != m_screen;
        m_screen = screen;
        if (isNew && !IsLed && GameUI.CurrentScreen is not ("Manor" or "RegionSelect") && Chance.Next(LEAVES) == 0) Leave();
        else Obey();
    }

    void Leave()
    {
        Game.Hand.Back();
        if (GameUI.GetCurDialogName() == "Prompt") Tap("buttonNo", patience: 0);
    }

    /// <summary>One hero has to do.</summary>
    protected override void MakeUpTeam()
    {
        if (IsReasonable)
        {
            base.MakeUpTeam();
            return;
        }
        if (World.Root.GetDown<GameScreenBasicEditTeam>() is not { } editor) return;
        foreach (var id in TakenIn(editor, UnitClass.HERO).Skip(1)) Toggle(editor, id);
        if (TakenIn(editor, UnitClass.HERO).Count == 0) Toggle(editor, Fighters(UnitClass.HERO)[0]);
    }

    protected override void LookAfterTheTown()
    {
        if (IsReasonable) base.LookAfterTheTown();
        else Fiddle(TOUCHES);
    }
}
