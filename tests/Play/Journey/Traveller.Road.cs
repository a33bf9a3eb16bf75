namespace Quarnel.Tests;

/// <summary>On the road: which stop he takes, and what he does when it is too hard.</summary>
public abstract partial class Traveller
{
    const int HUNGRY_HOURS = 4, MOST_PRACTICE = 3, ALL_STARS = 3, TRIES_A_DAY = 2, DEFEATS_AN_EVENING = 2;

    protected readonly Dictionary<string, int> m_fought = [];     // today, on each way of each stop

    readonly HashSet<string> m_unbeaten = [];       // ways on which he has lost and not won since

    string? m_restedBefore;         // the stop before which he has been at home; none sends him there
    protected int m_defeats;                  // at the next stop
    protected int m_practice;                 // battles that he wants to win elsewhere before he tries it again
    protected int m_lostTonight;
    protected bool m_isReported, m_isEvening;

    /// <summary>Stops that he has passed, each the hard way if that is open.</summary>
    static IEnumerable<string> Known => Realm.Road.Stops.Select(static row => row["Name"]).TakeWhile(static name => name != NextStop)
        .Where(static name => CampaignMgr.CanChallengeCampaign(name, CampaignMgr.GetHighestTier(name)));

    bool IsTooYoung => NextStop is { } next && Player.level < Realm.Design.Row("CampaignChapterInfo", Realm.Road.Stop(next)["Chapter"]).Int("Min Player Lv");

    /// <summary>The stop where he fights next. None: he has had enough for today.</summary>
    protected string? Goal
    {
        get
        {
            if (!m_isEvening && m_practice == 0 && !IsTooYoung) return NextStop;
            var lackingStars = Known.FirstOrDefault(IsWorthAnotherTry);
            return m_isEvening ? lackingStars : lackingStars ?? Known.LastOrDefault(IsWithinReach);
        }
    }

    protected static int PriceOf(string stop) => Realm.Road.Tier(stop, CampaignMgr.GetHighestTier(stop)).Int("Food Cost");

    static string WayOf(string stop) => Realm.Road.NameOf(stop, CampaignMgr.GetHighestTier(stop));

    bool IsWorthAnotherTry(string stop) => CampaignMgr.GetStars(WayOf(stop)) < ALL_STARS && m_fought.GetValueOrDefault(WayOf(stop)) < TRIES_A_DAY;

    /// <summary>He has won there, last time too.</summary>
    bool IsWithinReach(string stop) => CampaignMgr.GetStars(WayOf(stop)) > 0 && !m_unbeaten.Contains(WayOf(stop));

    protected override void TakeNextStep()
    {
        m_diary.Look("road");
        if (TActionDrag.Ins is not null || Current == "PlacingB")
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
            case "RegionSelect" when m_restedBefore != NextStop: Press("RegionSelectBack"); break;
            case "RegionSelect": ChooseStop(); break;
            case "BattlePveSetup": EnterBattle(); break;
            case "BattlePveEditTeam":
                MakeUpTeam();
                Press("EditTeamConfirm");
                break;
            case "CombatNew" when !Current.StartsWith("Opening"): Fight(); break;
            case "DefenderDeploy": Tap("buttonStart", patience: 0); break;
            case "CombatReport":
                ReadReport();
                LeaveReport();
                break;
            case "RolReport": _ = Tap("btnRolQuit", patience: 0) || Tap("btnRolNext", patience: 0); break;
            default: base.TakeNextStep(); break;
        }
    }

    protected bool EnterBattle() => Tap("btnEnterBattle", patience: 0) || Tap("btnBossBattle", patience: 0) || Tap("btnNewBossBattle", patience: 0);

    void ChooseStop()
    {
        if (Goal is not { } stop) return;
        if (Player.GetFood() < PriceOf(stop))
        {
            Wait(TimeSpan.FromHours(HUNGRY_HOURS));
            m_restedBefore = null;
        }
        else if (ButtonMgr.Instance.GetButton("RegionNode" + stop) is { } node && Tap(node.Node)) return;
        else TurnTo(stop[1]);
    }

    /// <param name="chapter">Its figure, as in "C3_E1".</param>
    bool TurnTo(char chapter)
    {
        var shown = All<UIRegionNodeItem>().Find(static node => Ui.Testing.UiHost.CentreOf(node.Node).X is > 0 and var x && x < Screen.Width)?.Node.Name[1];
        return shown is not null && Tap(chapter < shown ? "prevRegion" : "nextRegion", patience: 0);
    }

    /// <summary>Hands the battle over to the computer once it may lead, and until then strikes with whoever is ready.</summary>
    protected virtual void Fight()
    {
        NoteBattle();
        if (!CombatMgr.Instance.AutoBattleMode) Press("CombatAuto");
        if (!CombatMgr.Instance.Use2XBattleMode) Tap("timeScaleControl", patience: 0);
        if (CombatMgr.Instance.AutoBattleMode) return;
        foreach (var hero in Fighters(UnitClass.HERO)) Press("CombatHero_" + hero);
    }

    /// <summary>Once or often, while it lasts.</summary>
    protected void NoteBattle()
    {
        var battle = CombatMgr.Instance;
        var isOldDefeat = battle.BattleMode == BattleMode.BATTLE_MODE_CAMPAIGN && m_unbeaten.Contains(CampaignMgr.CampaignUID);
        m_diary.NoteBattle(battle.BattleId, isNews: !isOldDefeat);
    }

    protected virtual void ReadReport()
    {
        if (m_isReported || CombatMgr.Instance.BattleMode != BattleMode.BATTLE_MODE_CAMPAIGN || CombatMgr.Instance.Report.Reply is not { } report) return;
        m_isReported = true;
        var way = CampaignMgr.CampaignUID;
        m_diary.Tell($"{way}: {report.result} {report.score}, level {Player.level}, {Describe(UnitClass.HERO)} | {Describe(UnitClass.TROOP)}, "
            + $"{Player.GetFood()} food, {Player.GetResource(ResourceType.ResGoldCurrency)} gold, {Player.gemCurrency} gems");
        if (way.EndsWith('2')) Saw("the hard way");
        var isWon = report.result == CombatResult.CombatResult_Victory;
        m_fought[way] = isWon ? m_fought.GetValueOrDefault(way) + 1 : TRIES_A_DAY;      // whoever has beaten him can wait until tomorrow
        if (isWon) m_unbeaten.Remove(way);
        else
        {
            m_unbeaten.Add(way);
            m_diary.NoteDefeat();
        }
        if (m_isEvening) m_isEvening = isWon || ++m_lostTonight < DEFEATS_AN_EVENING;
        else Learn(isWon);
    }

    /// <summary>After a defeat he looks after his company and wins some battles elsewhere, more of them each time, and then he tries again.</summary>
    void Learn(bool isWon)
    {
        if (!isWon)
        {
            if (m_practice == 0) m_practice = Math.Min(++m_defeats, MOST_PRACTICE);
            m_restedBefore = null;
        }
        else if (m_practice == 0) m_defeats = 0;
        else if (--m_practice == 0) m_restedBefore = null;
    }
}
