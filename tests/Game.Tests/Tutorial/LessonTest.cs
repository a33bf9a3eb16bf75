/*
 * Plays the game by simulated hand for the lesson tests, clicking only what a player could reach.
 * Go is the loop behind Follow and Travel: each round it clicks the light, or moves a masked text
 * on, or, when nothing is masked and the interface is idle, calls the action it was given. Follow
 * gives it an empty one, Travel gives it TakeNextStep, which chooses by the current screen. GoTo
 * prepares the player and belongs before the game starts. Subclasses may replace TakeNextStep and
 * Feed.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>A new player who does what the lesson shows him, and otherwise goes on along the road.</summary>
public abstract class LessonTest : GameTest
{
    /// <summary>
    /// Both are in frames, so Go makes at most 5,000 rounds. Frames that TakeNextStep spends on its
    /// own, as in Drag or Feed, are not counted against LONGEST.
    /// </summary>
    const int BETWEEN_CLICKS = 12, LONGEST = 60_000;

    /// <summary>
    /// The stop before which he last looked in at the hero screen. While it differs from NextStop
    /// he owes his company a visit; once equal, he may go to battle.
    /// </summary>
    string? m_restedBefore;

    protected override bool IsBeginner => true;

    /// <summary>
    /// Throws while the tutorial panel does not exist, which is why Light asks IsOpMasked before it
    /// reads this.
    /// </summary>
    protected static UIOperationMask Mask => GamePanelTutorial.Ins!.opMask!;

    /// <summary>The middle of what may be clicked, in pixels; null while nothing in particular is lit.</summary>
    protected static Vector2? Light => GameUI.IsOpMasked && Mask.top!.LocalPosition.Y > 0 ? Root.PixelsOf(Mask.root!.Position) : null;

    protected static Vector2 Corner => new(4, Screen.Height / 2f);

    /// <summary>
    /// Gives a word instead of null, so that callers can compare it or call StartsWith without a
    /// check.
    /// </summary>
    protected static string Current => TutorialMgr.Instance.CurrentLessonId ?? "none";

    protected static bool IsInRoadBattle => CombatMgr.Instance is { IsInCombat: true, BattleMode: BattleMode.BATTLE_MODE_CAMPAIGN };

    /// <summary>
    /// Looks through chapters 1 to 5 in order for the first stop whose first tier is unfinished;
    /// null once all are finished.
    /// </summary>
    protected static string? NextStop => Enumerable.Range(1, 5).SelectMany(CampaignMgr.GetChapterCampaignInfos)
        .FirstOrDefault(static stop => !CampaignMgr.IsCampaignFinished(stop.uname_tier1, false))?.name;

    protected static bool Knows(string lesson) => TutorialMgr.Instance.IsLessonCompleted(lesson);

    /// <summary>
    /// Throws when the hero is not on the field, so TakeNextStep asks IsInTeam first.
    /// </summary>
    protected static Army ArmyOf(string hero) => OwnArmies.First(army => army.MyHero?.info.id == hero);

    static bool IsInTeam(string hero) => OwnArmies.Any(army => army.MyHero?.info.id == hero);

    static IEnumerable<Army> OwnArmies => CombatObjMgr.Instance.GetAllArmies().Where(static army => army.Team == Team.TEAM_FRIEND);

    /// <summary>Brings him, with a company that nobody defeats, to where one of the later lessons awaits him.</summary>
    protected void GoTo(string lesson) => Game.Given(player =>
    {
        // A lesson that is not listed here gets no stop of its own, only the strong company below.
        switch (lesson)
        {
            case "FirstChest": player.AtStop("C1_E7").AtLevel(5).With(ItemMgr.CHEST_SILVER_KEY); break;
            case "SpellLessonA": player.AtStop("C2_E4").AtLevel(8).With("Spell_0001"); break;
            case "RuneLessonA": player.AtStop("C2_E8").With("Rune_Hearth1"); break;
            case "TowerUnlock":
                player.AtStop("C3_E2");
                // Leaves him one point short of ExpAfter(15): were that 1000 and his exp 200, he
                // would earn 799 and stand at 999. The next experience he wins carries him to the
                // mark.
                player.Earn(GameThing.GameExp, Realm.Player.ExpAfter(15) - player.Data.exp - 1);
                break;
            case "PvpLessonB": player.AtStop("C3_E4").AtLevel(20); break;
        }
        // Comes after the switch, to reach everybody who is in the company by then, and before
        // BestTeam, which chooses among the raised units.
        foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
        if (!lesson.StartsWith("Pvp") && lesson != "TowerUnlock") return;
        var team = Realm.StartKit.TeamOf(Realm.Growth.BestTeam(player.Company, player.Data.level));
        team.type = BattleTeamType.BattleTeam_Pvp;
        player.Data.battleTeam.Add(team);
    });

    /// <summary>Does as he is told until it is so.</summary>
    protected void Follow(Func<bool> isSo) => Go(isSo, static () => { });

    /// <summary>Does as he is told and wins stop after stop, with a look at his town in between, until it is so.</summary>
    protected void Travel(Func<bool> isSo) => Go(isSo, TakeNextStep);

    protected void Drag(string hero, DeployGridPosition cell)
    {
        // Takes hold one unit above the army's node, at its body and not at the ground under its
        // feet.
        Game.Hand.Drag(PixelOf(ArmyOf(hero).Node.Position + Vector3.UnitY), PixelOf(DeployMgr.Instance.AttackDeployArea!.GridToWorld(cell)));
        Game.Step(20);
    }

    protected void DragSpell(DeployGridPosition cell)
    {
        // A spell is dragged from its button, not from the field, and its cell is reckoned on the
        // spell area's own grid.
        Game.Hand.Drag(UiHost.CentreOf(ButtonMgr.Instance.GetButton("CombatSpell")!.Node), PixelOf(DeployMgr.Instance.SpellDeployArea!.GridToWorld(cell)));
        Game.Step(20);
    }

    void Go(Func<bool> isSo, Action whenFree)
    {
        // The condition is asked before each round, so nothing is clicked if it already holds.
        for (var i = 0; i < LONGEST && !isSo(); i += BETWEEN_CLICKS)
        {
            if (Light is { } place) Game.Hand.Click(place);
            else if (GameUI.IsOpMasked)
            {
                // Masked without a light means that only a text can be moved on; with the text
                // hidden too, he just waits for the lesson.
                if (!GameUI.IsTextHidden()) Game.Hand.Click(Corner);
            }
            else if (GameUI.IsIdle) whenFree();
            Game.Step(BETWEEN_CLICKS);
        }
        // Asks once more, because the last step of the loop may have brought it about.
        if (!isSo())
            Assert.Fail($"Not so after {LONGEST} frames: the lesson is {Current}, the screen is {GameUI.CurrentScreen}, the dialog is {GameUI.GetCurDialogName()}, "
                + $"the light is at {Light}, the mask is {GameUI.IsOpMasked}, the text is {GamePanelTutorial.Ins?.text?.lastFrame?.labelContent?.Text}.");
    }

    /// <summary>What he does while no lesson leads him.</summary>
    protected virtual void TakeNextStep()
    {
        // Dialogs come first, since the screen beneath cannot be used until they are closed.
        if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        else if (TActionDrag.Ins is TActionSpellDrag)
        {
            // While the spell drag is not yet working he does nothing, and Go comes round again.
            if (TActionDrag.IsWorking) DragSpell(TActionDrag.DeployPosFilter);
        }
        else if (TActionDrag.IsWorking)
        {
            // Either hero may be missing from the team, and the cell is read anew for each drag.
            foreach (var hero in (string[])["Hero_Brann", "Hero_Sorrel"])
                if (IsInTeam(hero)) Drag(hero, TActionDrag.DeployPosFilter);
        }
        else switch (GameUI.CurrentScreen)
        {
            // The order of the cases matters. With C1_E3 next and C1_E2 remembered, he visits the
            // temple, feeds, comes back, and only then enters the campaign and presses
            // RegionNodeC1_E3. After that victory NextStop is C1_E4, so RegionSelect sends him
            // home first.
            case "Manor" when m_restedBefore != NextStop:
                // Must be set before the temple is clicked, or he would go in again each time he
                // came back to the town.
                m_restedBefore = NextStop;
                Game.Click(nameof(BuildingType.BUILDING_HEROTEMPLE));
                break;
            case "Manor": Press("ManorEnterCampaign"); break;
            case "Hero":
                Feed();
                Game.Hand.Back();
                break;
            case "RegionSelect" when m_restedBefore != NextStop: Press("RegionSelectBack"); break;
            case "RegionSelect": Press("RegionNode" + NextStop); break;
            case "BattlePveSetup": Press("BattleSetupConfirm"); break;
            case "BattlePveEditTeam":
                FillTeam();
                Press("EditTeamConfirm");
                break;
            // In PlacingB the battle is not started; that case falls through to the waiting one
            // below.
            case "CombatDeploy" when Current != "PlacingB": Press("CombatStart"); break;
            case "CombatReport": Press("CombatReportConfirm"); break;
            case "CombatReportPvp": Press("PvpReportConfirm"); break;
            case "CombatNew" when !Current.StartsWith("Opening"): Strike(); break;
            // These are waited out. Without this case the default would press Back in the middle
            // of a battle or a loading screen.
            case "CombatDeploy" or "CombatNew" or "Empty" or "Loading": break;
            default: Game.Hand.Back(); break;
        }
    }

    /// <summary>Gives everybody oil, as he has learnt it. Who keeps what he wins stays too weak for Thornback.</summary>
    protected virtual void Feed()
    {
        Feed(UnitClass.HERO, "Minor_XP_Hero");
        // The button is there only while the heroes' list is open, so it is clicked only if it can
        // be seen.
        if (Game.Hand.Find("unitTroopOff").ActiveInScene) Game.Click("unitTroopOff");
        Game.Step(BETWEEN_CLICKS);
        Feed(UnitClass.TROOP, "Minor_XP_Troop");
    }

    /// <summary>Where only dearer oil is left, the list would open each time and keep him at the table.</summary>
    void Feed(UnitClass kind, string oil)
    {
        // The ids are copied before anything is pressed, and the stock is asked again for each
        // unit, since the one before may have had the last oil.
        foreach (var unit in HeroMgr.GetAllUnit(kind)!.Select(static unit => unit.info.id).ToList())
            if (PlayerMgr.GetLocalPlayer()!.GetItem(oil) is { number: > 0 }) PressInTurn(UIHeroSelectItem.BUTTON + unit, "ButtonAddXp", "ExpItem_" + oil);
    }

    /// <summary>Takes along whoever still finds a place.</summary>
    void FillTeam()
    {
        var editor = World.Root.GetDown<GameScreenBasicEditTeam>()!;
        var taken = editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().Select(static place => place.heroID)
            .Concat(editor.grideTroopSelected!.Node.GetAllDown<UITroop3DItem>().Select(static place => place.troopId)).ToHashSet();
        foreach (var kind in (UnitClass[])[UnitClass.HERO, UnitClass.TROOP])
        {
            var others = HeroMgr.GetAllUnit(kind)!.Select(static unit => unit.info.id).Where(id => !taken.Contains(id));
            // With four places and three taken, one more is chosen. Zero or less chooses nobody,
            // as Take then yields nothing.
            var places = PlayerMgr.GetSlotCap(PlayerMgr.LocalPlayerLevel, kind) - taken.Count(id => HeroMgr.GetUnitClass(id) == kind);
            PressInTurn(others.Take(places).Select(static id => "EditTeamSelect_" + id));
            // Brings up the troops' list for the second round; heroes have to be picked before it.
            PressInTurn("EditTeamTroopTab");
        }
    }

    void PressInTurn(params IEnumerable<string> buttons)
    {
        foreach (var button in buttons)
        {
            Press(button);
            Game.Step(BETWEEN_CLICKS);
        }
    }

    /// <summary>With every hero who is ready.</summary>
    protected static void Strike()
    {
        // Copied first, because a strike may change the armies while they are being gone through.
        foreach (var army in OwnArmies.ToList())
            if (army.GetCombatStatus().abilityReady) Press("CombatHero_" + army.MyHero.info.id);
    }

    protected static void Press(string button)
    {
        // A button that is missing or not pressable is passed over in silence; Go's next round
        // tries again.
        if (ButtonMgr.Instance.GetButton(button) is not { } found || !TutorialUtility.IsPressable(found)) return;
        var place = UiHost.CentreOf(found.Node);
        // Clicks only if the topmost thing there is the button or a part of it. Otherwise the
        // click would land on whatever covers it.
        if (UiInput.Top(place) is { } hit && (hit == found.Node || hit.IsBelow(found.Node))) Game.Hand.Click(place);
    }

    static Vector2 PixelOf(Vector3 place)
    {
        var at = Camera.Main!.ToScreen(place);
        return new(at.X, at.Y);
    }
}
