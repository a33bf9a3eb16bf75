/*
 * Plays the game against its own guidance, with chance deciding how far. Act sends prompts to
 * Answer, lets about one other step in six obey, and leaves the remainder to Resist. The overrides
 * for team, battle and town hand over to the base class while IsReasonable holds, and otherwise
 * play badly on purpose.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>He does anything but what he is shown, and now and then gives in.</summary>
public sealed class ContraryTemperTests : Temper
{
    const int STUBBORN = 6, RETREATS = 10, MOST_HEROES = 3, TOUCHES = 12;

    static readonly string[] REFUSALS = ["buttonNo", "buttonCancel", "btnCancel", "buttonClose", "btnClose", "buttonConfirm"];

    [Fact(Explicit = true)]
    public void Whoever_does_the_opposite()
    {
        Game.Start();
        Live();
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(LaterLessons))]
    public void Whoever_does_the_opposite_in_a_later_lesson(string lesson)
    {
        GoTo(lesson);
        Game.Start();
        Live();
    }

    /// <summary>
    /// Each reading draws anew, so Act and Answer decide independently of one another.
    /// </summary>
    bool GivesIn => Chance.Next(STUBBORN) == 0;

    protected override void Act()
    {
        if (GameUI.IsPrompting) Answer();
        else if (GivesIn) Obey();
        else Resist();
    }

    void Resist()
    {
        // Cases 0 to 2 have one chance in five each; 3 and 4 both fall to the default, so two in
        // five click something that can really be touched.
        switch (Chance.Next(5))
        {
            case 0: Game.Hand.Back(); break;
            case 1: Game.Hand.Drag(Anywhere(), Anywhere()); break;
            case 2: Game.Hand.Click(Anywhere()); break;
            default:
                if (Sight.Things().ToList() is { Count: > 0 } things) Game.Hand.Click(things[Chance.Next(things.Count)].Place);
                break;
        }
    }

    Vector2 Anywhere() => new(Chance.Next(Screen.Width), Chance.Next(Screen.Height));

    /// <summary>No, as often as he is asked.</summary>
    protected override bool Answer()
    {
        Game.Step(15);
        if (GivesIn) return Agree();
        // Any stops at the first button that could be tapped, so the order matters: buttonConfirm
        // stands last, for prompts that offer no refusal. Failing them all, he tries the back key.
        if (REFUSALS.Any(button => Tap(button, patience: 0))) return true;
        Game.Hand.Back();
        Game.Step(20);
        return true;
    }

    /// <summary>The weakest heroes, and not all of them, with the troops that stand there.</summary>
    protected override void MakeUpTeam()
    {
        if (World.Root.GetDown<GameScreenBasicEditTeam>() is not { } editor) return;
        // The path below changes heroes only, so a team without troops is left to the base class.
        if (IsReasonable || TakenIn(editor, UnitClass.TROOP).Count == 0)
        {
            base.MakeUpTeam();
            return;
        }
        // Whoever is in goes out first, then the one to three heroes of least power come in.
        foreach (var id in TakenIn(editor, UnitClass.HERO)) Toggle(editor, id);
        var weakest = Company(UnitClass.HERO).OrderBy(Realm.Growth.Power).Take(1 + Chance.Next(MOST_HEROES)).ToList();
        foreach (var hero in weakest) Toggle(editor, hero.id);
    }

    /// <summary>Every other battle he leaves.</summary>
    protected override void Fight()
    {
        if (IsReasonable)
        {
            base.Fight();
            return;
        }
        NoteBattle();
        // Battles with an odd id are never left; in the others each call has one chance in ten.
        if (CombatMgr.Instance.BattleId % 2 == 0 && Chance.Next(RETREATS) == 0) Retreat();
    }

    void Retreat()
    {
        if (!Tap("buttonPause", patience: 0)) return;
        Game.Step(20);
        Tap("buttonRetreat");
        Game.Step(20);
        Agree();
    }

    protected override void LookAfterTheTown()
    {
        if (IsReasonable) base.LookAfterTheTown();
        else Fiddle(TOUCHES);
    }
}
