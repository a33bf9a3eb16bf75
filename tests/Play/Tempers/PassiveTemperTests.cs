/*
 * Plays the game with a player who leaves his choices alone: the overrides fall back on the base
 * behaviour when IsPatient is set, or where he could not go on without it. Live drives the run.
 * The theory runs twice, and m_listens decides whether a defeat leads to TakeAdvice or to the
 * base's way of leaving the report.
 */
namespace Quarnel.Tests;

/// <summary>He looks on. He fights with the team that stands there, and does nothing that no lesson shows him.</summary>
public sealed class PassiveTemperTests : Temper
{
    const int TOUCHES = 10;

    bool m_listens;

    /// <param name="listens">After a defeat he does what the report advises.</param>
    [Theory(Explicit = true)]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_only_looks_on(bool listens)
    {
        m_listens = listens;
        Game.Start();
        Live();
    }

    protected override void LeaveReport()
    {
        // Without a report on screen the list is empty, and hints with an inactive root are
        // dropped.
        var hints = All<UICombatReportDefeat>().FirstOrDefault()?.hintPanelList.FindAll(static hint => hint.root is { Active: true }) ?? [];
        if (m_listens && !IsPatient && !GameUI.IsAnyDialogOpened && hints.Count > 0) TakeAdvice(hints[Chance.Next(hints.Count)]);
        else base.LeaveReport();
    }

    protected override void MakeUpTeam()
    {
        var editor = World.Root.GetDown<GameScreenBasicEditTeam>();
        // With no hero taken in, the base makes up the team even for him.
        if (IsPatient || editor is not null && TakenIn(editor, UnitClass.HERO).Count == 0) base.MakeUpTeam();
    }

    protected override void LookAfterTheTown()
    {
        if (IsPatient) base.LookAfterTheTown();
    }

    protected override void Fight()
    {
        if (IsPatient) base.Fight();
        else NoteBattle();
    }

    void TakeAdvice(UICombatReportDefeat.UIDefeatHintPanel hint)
    {
        Game.Step(60);
        if (!Tap(hint.btnShowMe?.Node)) return;
        Game.Step(90);
        Note($"  he is advised {hint.type} of {hint.heroId}, and comes to {Place}");
        // A type without a case here changes nothing; he only comes home.
        switch (hint.type)
        {
            case DefeatHintType.StarUp: RaiseStar(hint.heroId); break;
            case DefeatHintType.Level: GiveAllMeals(hint.heroId); break;
            case DefeatHintType.ElementAbility: Fiddle(TOUCHES); break;
            case DefeatHintType.Ability: Teach(hint.heroId); break;
            case DefeatHintType.HeroRune: PutOnRunes(hint.heroId); break;
            case DefeatHintType.TroopTactic: TakeUpTactics(hint.heroId); break;
        }
        ComeHome();
    }
}
