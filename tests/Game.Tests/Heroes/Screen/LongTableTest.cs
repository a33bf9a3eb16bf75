/*
 * Drives the hero screen for the tests that derive from it. ToLongTable goes home, enters through
 * the temple building and chooses a hero; from there a test presses buttons with Click and accepts
 * a prompt with Agree. These steps let the game run on for a moment, so that the next one finds a
 * page that has come to rest.
 */
namespace Quarnel.Tests;

/// <summary>A player at the hero screen.</summary>
public abstract class LongTableTest : TownTest
{
    protected const string BRANN = "Hero_Brann";

    protected GameScreenHero Screen => The<GameScreenHero>();
    protected static string? Figure => HeroViewer.Instance!.Model?.Name;

    protected static MemHero Unit(string id) => HeroMgr.GetMemHero(id)!;
    protected static int Count(string item) => Player.GetItem(item)?.number ?? 0;

    protected void ToLongTable(string? hero = BRANN)
    {
        Home();
        Enter();
        if (hero is not null) Choose(hero);
    }

    protected void Enter()
    {
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_HEROTEMPLE, true, "tap_building");
        UntilScreen("Hero");
        Settle();
    }

    protected void Choose(string unit)
    {
        Screen.SelectUnitById(unit);
        Settle();
    }

    /// <summary>Each has its moment to appear.</summary>
    protected void Click(params string[] names)
    {
        foreach (var name in names)
        {
            Game.Click(name);
            Game.Hand.Run(0.3f);
        }
    }

    /// <summary>
    /// The hero screen is awaited before the realm's answer, so that both the page and the player's
    /// data are up to date on return.
    /// </summary>
    protected void Agree()
    {
        UntilDialog(GameUI.DIALOG_PROMPT);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        UntilScreen("Hero");
        Game.UntilAnswered();
    }

    protected static void Settle() => Game.Hand.Run(1);

    protected bool Says(string key) => Shows(UIUtility.GetLocal(key));
}
