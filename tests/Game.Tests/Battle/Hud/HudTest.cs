/*
 * Groundwork for tests that play a campaign battle through the buttons and touches of the screen.
 * HomeWithCompany comes first, as it grants the units and saves them as the campaign team; Fight
 * then deploys at the stop and waits for the combat screen. View, Cards and the lookups built on
 * them search the live screen at each read, so they need that screen to exist.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A player who fights by hand, against the realm.</summary>
public abstract class HudTest : TownTest
{
    protected const string BRANN = "Hero_Brann", SORREL = "Hero_Sorrel", STAR = "Spell_0001", RAIN = "Spell_0002";
    protected const string STOP = "C1_E5";

    static readonly string[] COMPANY = [BRANN, SORREL, "Hero_Maren", "Troop_Boar", STAR, RAIN];

    protected static CombatMgr Battle => CombatMgr.Instance;
    protected static GameScreenCombatNew View => GameUI.Objects!.Node.GetDown<GameScreenCombatNew>(inactiveToo: true)!;
    protected static List<UICombatSpellItem> Cards => View.spellGrid!.Node.GetAllDown<UICombatSpellItem>(inactiveToo: true);

    protected static UICombatCommanderBarItem SlotOf(string hero) => View.commanderBarPlayer.GetCommanderItem(Battleground.ArmyOf(hero).ArmyId)!;

    /// <summary>
    /// Single throws unless exactly one card matches, and it reads them all, so each card must have
    /// its SpellBot by then.
    /// </summary>
    protected static UICombatSpellItem CardOf(string spell) => Cards.Single(card => card.SpellBot!.SpellBook == spell);

    protected static Vector2 Pixel(Vector3 place) => Camera.Main!.ToScreen(place).AsVector2();

    protected void HomeWithCompany()
    {
        Game.Given(player =>
        {
            player.AtStop(STOP).AtLevel(30).With(GameThing.GameFoodCurrency, 100);
            foreach (var unit in COMPANY) player.With(unit);
        });
        Home();
        var heroes = Player.HeroMgr;
        var team = new TeamBaseInfo();
        var owned = heroes.ReadyHeroes.Concat(heroes.ReadyTroops).Concat(heroes.ReadySpell).ToList();
        // The team takes the id of the owned copy, not of the definition, hence the lookup. First
        // throws when a unit of the company is not among the ready ones.
        foreach (var unit in COMPANY) team.AddUnit(new(owned.First(own => own.Def!.id == unit).info.id, false));
        Player.Teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, team, save: true, null);
    }

    protected void Fight(string stop = STOP, bool auto = false)
    {
        Game.ToDeploy(stop);
        Game.StartBattle(auto);
        Game.Until(() => GameUI.CurrentScreen == CombatMgr.CombatUIName);
        Game.Step(2);
    }

    protected void Pause()
    {
        Game.Click("CombatPause");
        Game.Step(20);
    }

    protected void RetreatByHand()
    {
        // The steps inside Pause give the dialog time to open before its buttons are clicked.
        Pause();
        Game.Click("buttonRetreat");
        Game.Hand.Click(GameUI.Objects!.Node.GetDown<GameDialogCombatPause>()!.buttonConfirm!.Node);
        Game.FinishBattle();
    }

    protected void WatchReplay(long battleId)
    {
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, battleId);
        Game.Until(() => Battle.State == CombatMgr.k_replayState && GameUI.CurrentScreen == CombatMgr.CombatUIName);
    }

    protected void PassGameTime(float seconds)
    {
        // Measured on the game's clock and not in frames, so the number of steps may vary and the
        // wait can overrun by part of a step.
        var until = Clock.Now + seconds;
        Game.Until(() => Clock.Now >= until);
    }

    protected void Touch(InputKind kind, Vector2 place)
    {
        // Pushes one event only; a press and its release take two calls.
        Input.Push(new(kind) { Place = place });
        Game.Step(2);
    }
}
