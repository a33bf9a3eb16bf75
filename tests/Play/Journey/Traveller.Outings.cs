/*
 * Picks one outing at a time between two stops of the road, plays it through the interface and
 * brings him back to the manor. GoOut takes the open entries of Outings, prefers one that is not
 * yet in m_seen, and hands its method to TryOuting, which comes home and tries once more if the
 * first attempt fails. Outings with a battle tap their way forward and leave the rest to FightOut.
 * m_seen and m_lastDay remember what has been done, and SeeTheRest uses m_seen at the end to
 * assert that no outing or habit was missed.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>What the town and the road offer besides: each as soon as it is open to him, and again each day where it pays.</summary>
public abstract partial class Traveller
{
    /// <summary>
    /// Counted in the steps given to Game.Step. It bounds each waiting loop by itself, not the
    /// outing as a whole.
    /// </summary>
    const int LONGEST_OUTING = 12_000;

    /// <summary>What he does at home and on the road by himself.</summary>
    static readonly string[] HABITS =
    [
        "the day's gift", "a task's reward", "an errand's reward", "a chest", "goods from the market", "a parcel", "a rune", "tactics", "a chisel", "a star", "the hard way",
    ];

    /// <summary>He comes back for the runes, the marks and the gold.</summary>
    static readonly string[] PAYS_DAILY = ["the visitor", "a dungeon", "the house's raid", "the arena"];

    /// <summary>
    /// Holds keys of Outings as well as entries of HABITS, so the words given to Saw must match
    /// those exactly or SeeTheRest will miss them.
    /// </summary>
    readonly HashSet<string> m_seen = [];
    /// <summary>
    /// Written by GoOut alone, with the date and no time of day. An outing that is missing here
    /// counts as never made.
    /// </summary>
    readonly Dictionary<string, DateTime> m_lastDay = [];

    /// <summary>When it is open to him, and how he gets to it.</summary>
    Dictionary<string, (Func<bool> IsOpen, Func<bool> Go)> Outings => new()
    {
        ["the letters"] = (static () => true, ReadLetters),
        ["an errand"] = (static () => true, SendOnErrand),
        ["the chat"] = (static () => true, Chat),
        ["a broadcast"] = (() => IsLit("btnTv"), WatchBroadcast),
        ["the visitor"] = (static () => DailyChallengeMgr.IsHeroShow, MeetVisitor),
        ["a dungeon"] = (static () => IsOpen(BuildingType.BUILDING_DUNGEON), GoDown),
        ["a house"] = (static () => IsOpen(BuildingType.BUILDING_ALLIANCE), JoinHouse),
        ["the season"] = (static () => SeasonEventMgr.Instance.RedDot(), TakeSeasonsPackage),
        ["the house's raid"] = (static () => Player.allianceId != 0, RaidWithHouse),
        ["the tournament"] = (static () => IsOpen(BuildingType.BUILDING_TOC) && Company(UnitClass.HERO).Count() >= 6, RingTheBell),
        ["the giant"] = (static () => WorldBossMgr.Instance.CanWorldBossCampaign() && WorldBossMgr.Instance.GetCampaignActive(), MeetGiant),
        ["the arena"] = (static () => IsOpen(BuildingType.BUILDING_FORTRESS), EnterRing),
        ["the house's war"] = (static () => Player.allianceId != 0, FightOnTheHeath),
    };

    void Saw(string what)
    {
        // Add answers false for what is already in the set, so the diary hears of each thing once.
        if (m_seen.Add(what)) m_diary.Tell($"He has seen {what}.");
    }

    /// <summary>One thing between two stops is enough, and what he doesn't know comes first.</summary>
    void GoOut()
    {
        var open = Outings.Where(static outing => outing.Value.IsOpen()).Select(static outing => outing.Key).ToList();
        // Something unseen wins over something that pays again. With the letters seen and the
        // arena seen yesterday, an open, unseen dungeon is chosen first, and the arena has its
        // turn when nothing open is unseen.
        var choice = open.Find(name => !m_seen.Contains(name)) ?? open.Find(PaysToday);
        if (IsLed || choice is null) return;
        if (TryOuting(Outings[choice].Go))
        {
            // Reached also when both attempts failed but an overridden LeadNowhere put up with it.
            // The outing then counts as seen and isn't chosen again as something new.
            Saw(choice);
            m_lastDay[choice] = Clock.Date.Date;
        }
        // Needed after a failure too, since an outing may break off on a foreign screen or with a
        // dialog open.
        ComeHome();
    }

    /// <summary>
    /// A missing entry yields the earliest DateTime, which lies before today. Dates are compared
    /// without hours, so an arena visit at 23:00 allows another one just after midnight.
    /// </summary>
    bool PaysToday(string outing) => PAYS_DAILY.Contains(outing) && m_lastDay.GetValueOrDefault(outing) < Clock.Date.Date;

    /// <summary>A lesson may come between, or a dialog that he has to close first.</summary>
    bool TryOuting(Func<bool> go)
    {
        if (go()) return true;
        // Kept before ComeHome changes the screen, so that the message can name the place where
        // the first attempt got stuck.
        var place = WhereHeIs;
        ComeHome();
        // If a lesson has taken over, the answer is false even when the second attempt succeeded.
        // The outing then stays unseen and can be chosen again later.
        if (IsLed || go()) return !IsLed;
        LeadNowhere($"{go.Method.Name} led nowhere, but to {place}, and then to {WhereHeIs}.");
        return true;        // whoever puts up with it does not try again
    }

    /// <summary>
    /// Fails the test here. An override that returns normally lets TryOuting report the outing as
    /// done.
    /// </summary>
    protected virtual void LeadNowhere(string what) => Assert.Fail(what);

    static string WhereHeIs => string.Join(" ", [GameUI.CurrentScreen, GameUI.GetCurDialogName(), .. All<MessageDialog>().Select(static dialog => $"\"{dialog.labelContent?.Text}\"")]);

    /// <summary>At the road's end he has time for what he has missed.</summary>
    protected void SeeTheRest()
    {
        // A visit to the town makes one outing at most, so there are as many rounds as outings:
        // enough if each round brings a new one, and an end if one never opens.
        for (var rounds = 0; rounds < Outings.Count && !Outings.Keys.All(m_seen.Contains); rounds++)
        {
            Travel(static () => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
            LookAfterTheTown();
        }
        // The loop above watches the outings alone. The habits are checked here, having been
        // reported by Saw from wherever he practises them.
        Assert.Empty(Outings.Keys.Concat(HABITS).Except(m_seen));
    }

    /// <summary>
    /// Makes one move for the screen he is on, waits 30 steps and looks again, until the manor is
    /// idle without a dialog. It gives up silently after 400 rounds or when a lesson takes over, so
    /// callers can't take arrival for granted.
    /// </summary>
    protected void ComeHome()
    {
        for (var waited = 0; waited < LONGEST_OUTING && !IsLed && !(GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened); waited += 30)
        {
            // A prompt comes first because it wants a yes, whereas the last branch would go back
            // from it. Patience 0 means a single look, as this loop does the waiting.
            if (GameUI.IsIdle && GameUI.IsPrompting) Agree();
            else if (GameUI.IsIdle && GameUI.CurrentScreen == "RolReport") _ = Tap("btnRolQuit", patience: 0) || Tap("btnRolNext", patience: 0);
            else if (GameUI.IsIdle && GameUI.CurrentScreen == "CombatReport") LeaveReport();
            else if (GameUI.CurrentScreen == "DefenderDeploy") Tap("buttonStart", patience: 0);
            else if (GameUI.IsIdle) Game.Hand.Back();
            Game.Step(30);
        }
    }

    /// <summary>A boss offers several things, of which one can be taken.</summary>
    protected virtual void LeaveReport()
    {
        // One move per call: a dialog is closed first, then a tile is chosen if buttonGrey is lit,
        // and otherwise the report is confirmed. Callers come back for the next move.
        if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        else if (IsLit("buttonGrey")) Tap(All<UICombatReportVictory>().FirstOrDefault()?.Node.GetAllDown<UIInventoryItemAll>().Find(static tile => tile.Node.ActiveInScene)?.Node);
        else Tap("buttonConfirm", patience: 0);
    }

    /// <summary>From a tap that leads to the team's editor until the battle's report.</summary>
    bool FightOut()
    {
        // Tells a screen after the battle from one before it, since both end up in the default
        // case below.
        var hasFought = false;
        for (var waited = 0; waited < LONGEST_OUTING && !IsLed; waited += 12)
        {
            Game.Step(12);
            // Noted before the idle check, so that a battle counts even while the interface is
            // busy.
            hasFought |= CombatMgr.Instance is { IsInCombat: true };
            if (!GameUI.IsIdle) continue;
            switch (GameUI.CurrentScreen)
            {
                case "BattlePveEditTeam":
                    if (GameUI.IsDialogOpened("CityNotice")) break;     // it passes
                    // Any other dialog blocks the editor. Giving up lets TryOuting clear it
                    // through ComeHome and begin again.
                    if (GameUI.IsAnyDialogOpened) return false;
                    MakeUpTeam();
                    Tap("btnFight", patience: 0);
                    break;
                case "CombatDeploy": Tap("buttonStart", patience: 0); break;
                case "CombatNew": Fight(); break;
                case "Empty" or "Loading": break;
                default:
                    // An unlisted screen after a battle means that it is over, whether won or
                    // lost. Without a battle he allows for slow changes of screen and gives up at
                    // the first idle look past 600, which is 612 at the earliest.
                    if (hasFought) return true;
                    if (waited > 600) return false;
                    break;
            }
        }
        return hasFought;
    }

    bool Chat()
    {
        if (!Tap("chatToggle")) return false;
        Game.Step(30);
        // The field must be tapped before typing, so that the text has somewhere to go.
        if (!Tap(GameUI.Common!.panelChat!.input!.Node)) return false;
        Game.Hand.Type("Good morning!");
        var isSaid = Tap("buttonSend");
        Game.Step(60);
        // The same toggle closes the panel again, whether or not the message could be sent.
        Tap("chatToggle");
        return isSaid;
    }

    bool ReadLetters()
    {
        // The button may lie open or inside the menu at the top right. One look settles the first
        // case, and only then is the menu opened.
        if (!Tap("buttonMail", patience: 0) && !(Tap("buttonTopRightMenu") && Tap("buttonMail"))) return false;
        if (!Comes("Mail")) return false;
        Game.UntilAnswered();
        Game.Step(30);
        if (!Tap(All<UIMailListItem>().FirstOrDefault()?.Node)) return false;
        Game.Step(30);
        // Patience 8 gives three looks, at 0, 4 and 8. The result is ignored because a letter
        // without anything to claim has been read all the same.
        Tap("btnClaim", patience: 8);
        Game.UntilAnswered();
        CloseDialogs();
        return true;
    }

    /// <summary>Whoever doesn't fight can go.</summary>
    bool SendOnErrand()
    {
        if (!Tap("buttonQuest", patience: 0) && !(Tap("buttonTopRightMenu") && Tap("buttonQuest"))) return false;
        if (!Comes("Quest")) return false;
        Tap("missionsOff", patience: 8);
        Game.Step(30);
        foreach (var errand in All<UIMissionItem>())
        {
            if (!Tap(errand.btnStart.Node)) continue;
            Game.Step(30);
            // Heroes from the fighting team are passed over, so that an errand doesn't weaken the
            // next battle.
            var free = All<UIMissionHeroItem>().Find(static hero => !Fighters(UnitClass.HERO).Contains(hero.heroID));
            // Choosing the hero comes first, since the view's button is judged afterwards. If it
            // isn't enabled, he goes back and tries the next errand.
            if (Tap(free?.Node) && All<UIMissionSelectHeroView>() is [{ btnOkay.Enabled: true } view, ..] && Tap(view.btnOkay.Node))
            {
                Game.UntilAnswered();
                return true;
            }
            Game.Hand.Back();
            Game.Step(30);
        }
        return false;
    }

    bool WatchBroadcast()
    {
        if (!Tap("btnTv")) return false;
        // Running out of time doesn't end the outing here; whether the closing button and its
        // question appear decides below.
        for (var waited = 0; waited < LONGEST_OUTING && !TVMgr.Instance.TvReadyForPlay; waited += 30) Game.Step(30);
        Game.Step(300);
        return Tap("btnClose") && Agree();
    }

    bool GoDown()
    {
        if (!Enter(BuildingType.BUILDING_DUNGEON, "RolCityEntrances")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        // Without a matching door the null makes Tap answer false, and the chain stops before it
        // waits for a screen that can't come.
        return Tap(All<UIRolListItem>().Find(static door => door.unlockInfo!.ActiveInScene)?.btnPlay?.Node) && Comes("RolSetup") && Tap("btnEnterBattle") && FightOut();
    }

    /// <summary>He walks about in the town, now and then behind a house.</summary>
    bool MeetVisitor()
    {
        UntilViewRests();
        for (var waited = 0; waited < LONGEST_OUTING && !IsLed; waited += 30)
        {
            // He is looked up anew each round because he moves, and if he isn't in town there is
            // nothing to wait for.
            if (World.Current.Root.GetAllDown<CityVisualEntity>().Find(static figure => figure.Node.Name.EndsWith("DailyChallenge")) is not { } visitor) return false;
            var at = Camera.Main!.ToScreen(visitor.Node.Position + Vector3.UnitY);
            var place = new Vector2(at.X, at.Y);
            // Clicks when the ray meets him first and no interface lies over the spot. Behind a
            // house it would meet the house, so he waits 30 steps and aims again.
            if (Physics.Cast(Camera.Main.RayAt(place), float.PositiveInfinity, -1, out var seen) && seen.Collider.Node == visitor.Node && !UiInput.IsOverUi(place))
            {
                Game.Hand.Click(place);
                return Comes("ScreenDailyChallenge") && Tap("btnEnterBattle") && FightOut();
            }
            Game.Step(30);
        }
        return false;
    }

    bool EnterRing()
    {
        // If something else came up instead of the setup, buttonCancel may clear it, and the
        // screen gets a second chance.
        if (!Enter(BuildingType.BUILDING_FORTRESS, "BattlePvpSetup") && !(Tap("buttonCancel") && Comes("BattlePvpSetup"))) return false;
        Game.UntilAnswered();
        Game.Step(60);
        // Takes the last opponent in the list, which must be filled by now; hence the waiting
        // before it.
        return Tap(All<GameScreenBattlePvpSetup>().FirstOrDefault()?.opponentList[^1].btnFight?.Node) && Tap("btnFight") && FightOut();
    }

    bool JoinHouse()
    {
        if (!Enter(BuildingType.BUILDING_ALLIANCE, "AllianceJoin")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        foreach (var house in All<UIAllianceListItem>())
        {
            Tap(house.btnJoin?.Node);
            Game.UntilAnswered();
            Game.Step(60);
            // Membership is the proof, not the tap. If a house didn't take him, its dialogs are
            // closed so that the next row can be reached.
            if (Player.allianceId != 0) return true;
            CloseDialogs();
        }
        return false;
    }

    /// <summary>
    /// Expects him to be a member already, as the conditions of the raid and the war in Outings
    /// demand.
    /// </summary>
    bool EnterHouse()
    {
        if (!Enter(BuildingType.BUILDING_ALLIANCE, "Alliance")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        return true;
    }

    bool RaidWithHouse()
    {
        if (!EnterHouse() || !Tap("btnRaid")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap(All<UIAllianceRaidItem>().Find(static row => row.chapterId == "1")?.btnTarget?.Node)) return false;
        if (GameUI.IsAnyDialogOpened) Agree();
        Game.UntilAnswered();
        Game.Step(60);
        return Tap("btnAttack") && FightOut();
    }

    /// <summary>Whoever has been in a house for a while may call another one, and two minutes later they fight.</summary>
    bool FightOnTheHeath()
    {
        if (!EnterHouse() || !Tap("btnWar")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap(All<UIAllianceWarOpponentItem>().FirstOrDefault()?.iconBtn?.Node) || !Agree()) return false;
        Game.Step(60);
        if (!Tap(All<UIAllianceWarView>().FirstOrDefault()?.btnPrepare?.Node) || !Comes("AllianceWarMap")) return false;
        Wait(TimeSpan.FromMinutes(2));
        Game.UntilAnswered();
        Game.Step(60);
        // Copied into a list before the first click, because clicks and answers may change the
        // nodes. Nodes without data don't match the pattern and drop out.
        foreach (var place in World.Current.Root.GetAllDown<UIAllianceWarNode>().Where(static place => AllianceWarMgr.Instance.GetNodeData(place.slotType) is { ownerId: 0 }).ToList())
        {
            var at = Camera.Main!.ToScreen(place.Node.Position);
            Game.Hand.Click(new Vector2(at.X, at.Y));
            Game.UntilAnswered();
            Game.Step(30);
            // The first place that offers an attack decides the outcome; the others are not tried
            // after it.
            if (Tap(All<UIAllianceWarNodeTeamView>().FirstOrDefault()?.btnAttack?.Node)) return FightOut();
        }
        return false;
    }

    /// <summary>At the full hour he enters his heroes. The battles come without him.</summary>
    bool RingTheBell()
    {
        // Waits until five seconds past the next full hour. At second 7300, 100 seconds into the
        // hour, that is 3600 - 100 + 5 = 3505, which leads to 10805. Exactly on the hour he waits
        // 3605.
        Wait(TimeSpan.FromSeconds(3600 - QUtility.NowSecond % 3600 + 5));
        Game.UntilAnswered();
        if (!Enter(BuildingType.BUILDING_TOC, "TournamentHeroSelect")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap("btnAutoSelect") || !Tap("btnApply")) return false;
        Game.Step(60);
        return Tap(All<GameDialogResourceCostConfirm>().FirstOrDefault()?.btnOkay?.Node) && Comes("Tournament");
    }

    bool TakeSeasonsPackage()
    {
        if (!Tap("eventBtn") || !Comes("SyntheticalEvent")) return false;
        Tap(All<UISynthetiaclEventButton>().Find(static tab => tab.btnType == SyntheticalType.Event)?.btnOff?.Node);
        Game.UntilAnswered();
        Game.Step(60);
        // Searches again after each claim, since the list may have changed, and ends when no
        // active button can be tapped.
        while (Tap(All<UISeasonClaimButton>().Find(static package => package.claimButton.Node.ActiveInScene)?.claimButton.Node))
        {
            Game.UntilAnswered();
            Game.Step(60);
            CloseDialogs();
        }
        // The same sign that opened this outing must have gone out, so a package left unclaimed
        // counts as a failure while it keeps the sign lit.
        return !SeasonEventMgr.Instance.RedDot();
    }

    /// <summary>An arrow at the map's edge leads to his page.</summary>
    bool MeetGiant()
    {
        Press("ManorEnterCampaign");
        if (!Comes("RegionSelect")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        // The arrow is optional: if it can't be tapped, the entrance may already be in view, and
        // the next line looks for it either way.
        if (Tap(All<UIRegionEntranceHelper>().FirstOrDefault()?.GetEntranceItem(UIEntranceType.WorldBoss)?.Node)) Game.Step(60);
        var entrance = All<UIRegionEntranceItem>().FindLast(static item => item.Node.Name.EndsWith("_WorldBoss") && Ui.Testing.UiHost.CentreOf(item.Node).X is > 0 and var x && x < Screen.Width);
        return Tap(entrance?.Node) && Comes("BattlePveSetup") && EnterBattle() && FightOut();
    }
}
