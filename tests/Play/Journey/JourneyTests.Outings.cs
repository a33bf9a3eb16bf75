/*
 * Makes one side trip for each call of GoOut: it takes the first entry of Outings that is open,
 * unseen and not yet given up, runs its method, and keeps the result in m_tries and m_seen. The
 * method answers whether it got where it wanted, mostly as a chain of Tap, Enter and Comes that
 * stops at the first miss. Trips that lead to a battle end in FightOut, which plays from the team
 * editor to the report. ComeHome then clears up whatever screen or dialog the trip left behind, so
 * no trip needs its own full way back.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>What the town and the road offer besides, each once, as soon as it is open to him.</summary>
public sealed partial class JourneyTests
{
    /// <summary>
    /// LONGEST_OUTING is measured in what Game.Step is given, not in rounds: at 30 a round,
    /// ComeHome gets 400 rounds.
    /// </summary>
    const int LONGEST_OUTING = 12_000, TRIES = 4;

    /// <summary>
    /// Both are keyed by the names in Outings. This one counts trips begun, m_seen holds those that
    /// succeeded.
    /// </summary>
    readonly Dictionary<string, int> m_tries = [];
    readonly HashSet<string> m_seen = [];

    /// <summary>When it is open to him, and how he gets to it.</summary>
    Dictionary<string, (Func<bool> IsOpen, Func<bool> Go)> Outings => new()
    {
        ["the letters"] = (static () => true, ReadLetters),
        ["an errand"] = (static () => true, SendOnErrand),
        ["the chat"] = (static () => true, Chat),
        ["a broadcast"] = (() => IsLit("btnTv"), WatchBroadcast),
        ["the visitor"] = (static () => DailyChallengeMgr.IsHeroShow, MeetVisitor),
        ["a dungeon"] = (static () => IsOpen(BuildingType.BUILDING_DUNGEON), GoDown),
        ["a house"] = (static () => IsOpen(BuildingType.BUILDING_ALLIANCE) && Player.allianceId == 0, JoinHouse),
        ["a raid"] = (static () => Player.allianceId != 0, RaidWithHouse),
        ["the tournament"] = (static () => IsOpen(BuildingType.BUILDING_TOC) && Company(UnitClass.HERO).Count() >= 6, RingTheBell),
        ["the arena"] = (static () => IsOpen(BuildingType.BUILDING_FORTRESS), EnterRing),
    };

    /// <summary>One thing between two stops is enough.</summary>
    void GoOut()
    {
        // The table is built anew and nothing is removed from it, so in practice it is walked in
        // its written order, and earlier entries go first.
        foreach (var (name, (isOpen, go)) in Outings)
        {
            var tries = m_tries.GetValueOrDefault(name);
            // isOpen is asked last, so a trip that is done or given up costs no look at the game.
            // The fourth try starts with 3 and stores 4; after that the name is passed over.
            if (IsLed || m_seen.Contains(name) || tries >= TRIES || !isOpen()) continue;
            // Counted before the trip starts, so that a failure uses up a try too and cannot block
            // the entries behind it for good.
            m_tries[name] = tries + 1;
            if (go()) m_seen.Add(name);
            m_diary.Tell(m_seen.Contains(name) ? $"He has seen {name}." : $"He does not get to {name}: the screen is {GameUI.CurrentScreen}, the dialog is {GameUI.GetCurDialogName()}.");
            ComeHome();
            return;
        }
    }

    void ComeHome()
    {
        // Home means the Manor screen, idle and without a dialog; the screen name alone would also
        // match while a dialog lies over the town.
        for (var waited = 0; waited < LONGEST_OUTING && !IsLed && !(GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened); waited += 30)
        {
            // While the screen is busy only time passes. A prompt is answered before the screen is
            // looked at, and Back is left for screens that have no branch of their own.
            if (GameUI.IsIdle && GameUI.IsPrompting) Agree();
            else if (GameUI.IsIdle && GameUI.CurrentScreen == "RolReport") _ = Tap("btnRolQuit", patience: 0) || Tap("btnRolNext", patience: 0);
            else if (GameUI.IsIdle && GameUI.CurrentScreen == "CombatReport") LeaveReport();
            else if (GameUI.IsIdle) Game.Hand.Back();
            Game.Step(30);
        }
    }

    /// <summary>A boss offers several things, of which one can be taken.</summary>
    void LeaveReport()
    {
        // Does one thing per call and relies on being called again: closing a dialog, picking the
        // first visible tile while buttonGrey is lit, or confirming.
        if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        else if (IsLit("buttonGrey")) Tap(All<UICombatReportVictory>().FirstOrDefault()?.Node.GetAllDown<UIInventoryItemAll>().Find(static tile => tile.Node.ActiveInScene)?.Node);
        else Tap("buttonConfirm", patience: 0);
    }

    /// <summary>From a tap that leads to the team's editor until the battle's report.</summary>
    bool FightOut()
    {
        // Stays true once a battle has been seen. It tells an unknown screen after the battle,
        // which is success, from one before it.
        var hasFought = false;
        for (var waited = 0; waited < LONGEST_OUTING && !IsLed; waited += 12)
        {
            Game.Step(12);
            hasFought |= CombatMgr.Instance is { IsInCombat: true };
            if (!GameUI.IsIdle) continue;
            switch (GameUI.CurrentScreen)
            {
                case "BattlePveEditTeam":
                    // A dialog over the editor ends the trip as failed, since the team is not
                    // touched beneath it.
                    if (GameUI.IsAnyDialogOpened) return false;
                    MakeUpTeam();
                    Tap("btnFight", patience: 0);
                    break;
                case "CombatDeploy": Tap("buttonStart", patience: 0); break;
                case "CombatNew": Fight(); break;
                // Screens in passing. Without this case they would count as the end of the battle
                // or, beforehand, as a wrong screen.
                case "Empty" or "Loading": break;
                default:
                    if (hasFought) return true;
                    // Leaves time for the way to the editor. Busy rounds count as well, so in
                    // steps of 12 the first failing value is 612.
                    if (waited > 600) return false;
                    break;
            }
        }
        // Time ran out or he is led: having been in a battle is enough, even if its report was not
        // reached.
        return hasFought;
    }

    bool Chat()
    {
        if (!Tap("chatToggle")) return false;
        Game.Step(30);
        if (!Tap(GameUI.Common!.panelChat!.input!.Node)) return false;
        Game.Hand.Type("Good morning!");
        // The answer rests on the send button being reachable, not on the message turning up in
        // the chat.
        var isSaid = Tap("buttonSend");
        Game.Step(60);
        Tap("chatToggle");
        return isSaid;
    }

    bool ReadLetters()
    {
        // The button may be in reach at once or only after the menu is opened. Patience 0 makes
        // the first look a single try.
        if (!Tap("buttonMail", patience: 0) && !(Tap("buttonTopRightMenu") && Tap("buttonMail"))) return false;
        if (!Comes("Mail")) return false;
        Game.UntilAnswered();
        Game.Step(30);
        if (!Tap(All<UIMailListItem>().FirstOrDefault()?.Node)) return false;
        Game.Step(30);
        // A letter need not hold anything to claim, so a miss is ignored. Patience 8 gives three
        // tries, at 0, 4 and 8.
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
            // Leaves out those whom Fighters would take into battle. If nobody else is listed this
            // is null, and Tap answers false for null.
            var free = All<UIMissionHeroItem>().Find(static hero => !Fighters(UnitClass.HERO).Contains(hero.heroID));
            if (Tap(free?.Node) && All<UIMissionSelectHeroView>() is [{ btnOkay.Enabled: true } view, ..] && Tap(view.btnOkay.Node))
            {
                Game.UntilAnswered();
                return true;
            }
            // Leaves the choice of heroes before the next errand is tried.
            Game.Hand.Back();
            Game.Step(30);
        }
        return false;
    }

    bool WatchBroadcast()
    {
        if (!Tap("btnTv")) return false;
        // Waits for TvReadyForPlay, but no longer than LONGEST_OUTING; the closing is tried in
        // either case.
        for (var waited = 0; waited < LONGEST_OUTING && !TVMgr.Instance.TvReadyForPlay; waited += 30) Game.Step(30);
        Game.Step(300);
        return Tap("btnClose") && Agree();
    }

    bool GoDown()
    {
        if (!Enter(BuildingType.BUILDING_DUNGEON, "RolCityEntrances")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        // Takes the first listed entrance whose unlockInfo is showing; if there is none, null
        // reaches Tap and the trip fails.
        return Tap(All<UIRolListItem>().Find(static door => door.unlockInfo!.ActiveInScene)?.btnPlay?.Node) && Comes("RolSetup") && Tap("btnEnterBattle") && FightOut();
    }

    /// <summary>He walks about in the town, as others do.</summary>
    bool MeetVisitor()
    {
        // The list is fixed before the first click, because clicking and stepping can change the
        // figures in the scene.
        foreach (var figure in World.Current.Root.GetAllDown<CityVisualEntity>().Where(static figure => figure.Node.Get<BoxCollider>() is not null).ToList())
        {
            UntilViewRests();
            // Aims one unit above the figure's own position. A Z of 0 or less means that it is not
            // in front of the camera.
            var at = Camera.Main!.ToScreen(figure.Node.Position + Vector3.UnitY);
            if (at.X < 0 || at.X >= Screen.Width || at.Z <= 0) continue;
            Game.Hand.Click(new Vector2(at.X, at.Y));
            if (Comes("ScreenDailyChallenge")) return Tap("btnEnterBattle") && FightOut();
            // The click may have opened something else, which has to be closed before the next
            // figure can be clicked.
            ComeHome();
        }
        return false;
    }

    bool EnterRing()
    {
        // If another screen comes up first, buttonCancel is tried as the way to the setup.
        if (!Enter(BuildingType.BUILDING_FORTRESS, "BattlePvpSetup") && !(Tap("buttonCancel") && Comes("BattlePvpSetup"))) return false;
        Game.UntilAnswered();
        Game.Step(60);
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
            // Membership is read from the player, not from the tap, so a refused request simply
            // leads to the next house.
            if (Player.allianceId != 0) return true;
            CloseDialogs();
        }
        return false;
    }

    bool RaidWithHouse()
    {
        if (!Enter(BuildingType.BUILDING_ALLIANCE, "Alliance")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap("btnRaid")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap(All<UIAllianceRaidItem>().Find(static row => row.chapterId == "1")?.btnTarget?.Node)) return false;
        if (GameUI.IsAnyDialogOpened) Agree();
        Game.UntilAnswered();
        Game.Step(60);
        return Tap("btnAttack") && FightOut();
    }

    /// <summary>At the full hour he enters his heroes. The battles come without him.</summary>
    bool RingTheBell()
    {
        // Lands five seconds past the next full hour: at 3000 seconds into the hour it passes 605,
        // and exactly on the hour 3605.
        Game.Pass(TimeSpan.FromSeconds(3600 - QUtility.NowSecond % 3600 + 5));
        m_diary.NoteWait(1);
        Game.UntilAnswered();
        if (!Enter(BuildingType.BUILDING_TOC, "TournamentHeroSelect")) return false;
        Game.UntilAnswered();
        Game.Step(60);
        if (!Tap("btnAutoSelect") || !Tap("btnApply")) return false;
        Game.Step(60);
        // Applying only brings up the cost; he counts as entered when that dialog's okay could be
        // tapped.
        var isEntered = Tap(All<GameDialogResourceCostConfirm>().FirstOrDefault()?.btnOkay?.Node);
        Game.UntilAnswered();
        return isEntered;
    }
}
