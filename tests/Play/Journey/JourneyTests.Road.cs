/*
 * Takes one step along the road per call of TakeNextStep, chosen by the screen that is showing;
 * what it does not handle goes to the base class. ChooseStop heads for Goal, which is the next
 * stop or an earlier one for practice. ReadReport moves the counters behind Goal after each
 * campaign battle. m_restedBefore links road and town: while it differs from NextStop, the map
 * sends him back to Manor, where LookAfterTheTown runs first.
 */
namespace Quarnel.Tests;

/// <summary>On the road: which stop he takes, and what he does when it is too hard.</summary>
public sealed partial class JourneyTests
{
    const int HUNGRY_HOURS = 4, MOST_PRACTICE = 3;

    /// <summary>
    /// The stop for which the town has already been looked after. Setting it to null makes another
    /// visit due.
    /// </summary>
    string? m_restedBefore;
    int m_losses, m_practice;       // at the next stop; battles that he still wants to fight at an earlier one
    /// <summary>
    /// How far back he practises: with A, B and C before the next stop, 1 gives C and 2 gives B. At
    /// 4 nothing is left, and Goal falls back to the next stop.
    /// </summary>
    int m_stepsBack = 1;
    /// <summary>
    /// The report stays up over several steps, and this keeps one battle from being counted twice.
    /// </summary>
    bool m_isReported;

    static Quarnel.Content.SheetRow RowOf(string stop) => Realm.Road.Tier(stop, 1);

    /// <summary>An earlier stop, while the next one is closed or too hard.</summary>
    string? Practised => NextStop is { } next ? Realm.Road.Stops.Select(static row => row["Name"]).TakeWhile(name => name != next).SkipLast(m_stepsBack - 1).LastOrDefault() : null;

    bool IsTooYoung => NextStop is { } next && Player.level < Realm.Design.Row("CampaignChapterInfo", Realm.Road.Stop(next)["Chapter"]).Int("Min Player Lv");

    /// <summary>
    /// Null only when there is no next stop. Being too young sends him back even with no practice
    /// due.
    /// </summary>
    string? Goal => (m_practice > 0 || IsTooYoung) && Practised is { } known ? known : NextStop;

    protected override void TakeNextStep()
    {
        m_diary.Look();
        // Comes before the dialog check, so that a placing under way is left to the base and not
        // broken off with Back.
        if (TActionDeployDrag.Ins is not null || Current == "PlacingB")
        {
            base.TakeNextStep();
            return;
        }
        if (GameUI.IsAnyDialogOpened)
        {
            Game.Hand.Back();
            return;
        }
        if (GameUI.CurrentScreen != "CombatReport") m_isReported = false;
        switch (GameUI.CurrentScreen)
        {
            case "Manor":
                if (m_restedBefore != NextStop) LookAfterTheTown();
                m_restedBefore = NextStop;
                Press("ManorEnterCampaign");
                break;
            // Must stand before the plain RegionSelect case, which would otherwise choose a stop
            // without the visit to town.
            case "RegionSelect" when m_restedBefore != NextStop: Press("RegionSelectBack"); break;
            case "RegionSelect": ChooseStop(); break;
            case "BattlePveSetup": _ = Tap("btnEnterBattle", patience: 0) || Tap("btnBossBattle", patience: 0) || Tap("btnNewBossBattle", patience: 0); break;
            case "BattlePveEditTeam":
                MakeUpTeam();
                Press("EditTeamConfirm");
                break;
            case "CombatNew" when !Current.StartsWith("Opening"): Fight(); break;
            case "CombatReport":
                ReadReport();
                LeaveReport();
                break;
            case "RolReport": _ = Tap("btnRolQuit", patience: 0) || Tap("btnRolNext", patience: 0); break;
            default: base.TakeNextStep(); break;
        }
    }

    void ChooseStop()
    {
        // Without food for the stop he lets hours pass and makes the town due again. Otherwise he
        // taps the stop's node or turns the page by comparing chapter figures: for "C3_E1" with
        // page 4 showing, '3' < '4' turns back.
        if (Goal is not { } stop) return;
        if (Player.GetFood() < RowOf(stop).Int("Food Cost"))
        {
            Game.Pass(TimeSpan.FromHours(HUNGRY_HOURS));
            m_diary.NoteWait(HUNGRY_HOURS);
            m_restedBefore = null;
        }
        else if (ButtonMgr.Instance.GetButton("RegionNode" + stop) is { } node && Tap(node.Node)) return;
        else if (PageShown is { } chapter) Tap(stop[1] < chapter ? "prevRegion" : "nextRegion", patience: 0);
    }

    /// <summary>The chapter's figure, as in "C3_E1".</summary>
    static char? PageShown => All<UIRegionNodeItem>().Find(static node => Ui.Testing.UiHost.CentreOf(node.Node).X is > 0 and var x && x < Screen.Width)?.Node.Name[1];

    /// <summary>Hands the battle over to the computer once it may lead, and until then strikes with whoever is ready.</summary>
    void Fight()
    {
        if (!CombatMgr.Instance.AutoBattleMode) Press("CombatAuto");
        if (!CombatMgr.Instance.Use2XBattleMode) Tap("timeScaleControl", patience: 0);
        // The press above may not have taken effect, so the mode is read again; only without it
        // are the heroes pressed one by one.
        if (CombatMgr.Instance.AutoBattleMode) return;
        foreach (var hero in Fighters(UnitClass.HERO)) Press("CombatHero_" + hero);
    }

    void ReadReport()
    {
        if (m_isReported || CombatMgr.Instance.CurrentBattleMode != BattleMode.BATTLE_MODE_CAMPAIGN || CombatMgr.Instance.Report.Reply is not { } report) return;
        m_isReported = true;
        var isWon = report.result == CombatResult.CombatResult_Victory;
        m_diary.NoteBattle(isWon);
        // Written before the counters change, because Goal depends on m_practice and could name
        // another stop afterwards.
        m_diary.Tell($"{Goal}: {report.result} {report.score}, level {Player.level}, {Describe(UnitClass.HERO)} | {Describe(UnitClass.TROOP)}, {Player.GetFood()} food, {Player.GetResource(ResourceType.ResGoldCurrency)} gold, {Player.gemCurrency} gems");
        // The first loss sets one practice win, the second two, and from the third on it stays at
        // three. A loss during practice keeps the number due but goes one stop further back. A win
        // with no practice due clears losses and steps.
        if (isWon && m_practice == 0) (m_losses, m_stepsBack) = (0, 1);
        else if (isWon) m_practice--;
        else if (m_practice > 0) m_stepsBack++;
        else m_practice = Math.Min(++m_losses, MOST_PRACTICE);
        if (!isWon || m_practice == 0) m_restedBefore = null;
    }
}
