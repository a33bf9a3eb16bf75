/*
 * Sets up a player with two heroes, a troop and a purse of gold, and leads him to the hero screen
 * and its rune page. Begin changes the realm's player and goes home; Carve and Wear are meant for
 * use inside it, as they work on that player directly. After that ToTable, Choose, Tap and Answer
 * act as the player's hand. They step some frames after each action, so that the page has caught
 * up before a test reads it. Unit, Record, Stats and Worn look up the current hero anew each time.
 */
using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>A player with runes and tactics at the Long Table.</summary>
public abstract class GearPageTest : TownTest
{
    protected const string HERO = "Hero_Brann", OTHER_HERO = "Hero_Maren", TROOP = "Troop_Boar";
    protected const int PURSE = 30000;

    protected static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    protected static UIHeroInfo Unit => PlayerSnapshot.Instance.CurrentUnit!;

    protected static MemHero Record => HeroMgr.GetMemHero(Unit.id)!;

    protected static HeroStatsState Stats =>
        HeroMgr.GetHeroStats(Record.id, Record.level, Record.star, Record.runes, Record.artifact, Record.tacticsData);

    /// <summary>
    /// In order of id, not of slot, so that two readings can be compared whatever order the record
    /// keeps.
    /// </summary>
    protected static int[] Worn => [.. Record.runes.Select(rune => rune.id).Order()];

    protected UIHeroRunesPanel Page => The<UIHeroRunesPanel>();

    /// <summary>A rune whose main attribute is a share of that stat.</summary>
    internal static Rune Carve(RealmPlayer player, string template, int slot, string stat = "Health", int rank = 1)
    {
        // The slot is the seed, so the same arguments give the same rolls in every run.
        var dice = new Random(slot);
        var rune = Charms.NewRune(template, dice);
        while (Charms.NameOf(rune.attrs[0]) != stat + "_%") rune = Charms.NewRune(template, dice);
        // Replaces the slot that was rolled, so a test can fill slots 1 to 6 as it likes.
        rune.slot = (RuneSlot)slot;
        while (rune.colorRank < rank) Charms.Raise(rune, dice);
        return player.AddRune(rune);
    }

    /// <summary>
    /// The rune has to be in the bag, where Carve leaves it; it moves to the hero, so that it isn't
    /// counted in both places.
    /// </summary>
    internal static int Wear(RealmPlayer player, Rune rune, string hero = HERO)
    {
        player.Data.runes.Remove(rune);
        player.Unit(hero).runes.Add(rune);
        return rune.id;
    }

    internal void Begin(Action<RealmPlayer> more)
    {
        Game.Given(player =>
        {
            player.AtStop("C3_E1").With(GameThing.GameGoldCurrency, PURSE).With(GameThing.GameGemCurrency, 150);
            foreach (var unit in (string[])[HERO, OTHER_HERO, TROOP])
                if (!player.Company.Any(owned => owned.id.StartsWith(unit))) player.AddUnit(unit);
            // Comes after the purse and the units, so a test can replace the gold or change units
            // that are sure to exist.
            more(player);
        });
        Home();
    }

    protected void ToRunes(string hero = HERO)
    {
        ToTable();
        Choose(hero);
        Tap("runesOff");
    }

    protected void ToTable()
    {
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_HEROTEMPLE, true, "tap_building");
        UntilScreen("Hero");
        Game.Step(40);
    }

    protected void Choose(string unit)
    {
        // Ids are compared by their beginning, because an owned unit's id may be longer than its
        // name here.
        PlayerSnapshot.FocusHero(HeroMgr.GetAllUnit(UnitClass.UC_NONE)!.First(owned => owned.info.id.StartsWith(unit)).info.id);
        Game.Until(() => Unit.id.StartsWith(unit));
        Game.Step(40);
    }

    protected void Tap(string name)
    {
        Game.Click(name);
        Game.Step(3);
    }

    /// <summary>
    /// Fails with a clear message if the control is missing or hidden, instead of clicking at a
    /// place where nothing is.
    /// </summary>
    protected void Tap(Component? control)
    {
        Assert.True(control is { IsLive: true }, "The control is not on the screen.");
        Game.Hand.Click(control.Node);
        Game.Step(3);
    }

    /// <summary>Taps a button of a dialog that closes by it.</summary>
    protected void Answer(string dialog, string button)
    {
        // Waits for the dialog, steps on so that it can take a click, and returns after it has
        // closed and the realm has answered. The button is sought inside the named dialog, as
        // another open one may have a button of the same name.
        UntilDialog(dialog);
        Game.Step(20);
        Game.Hand.Click(World.Root.GetAllDown<IGameDialog>().Cast<Component>().Single(open => open.Node.Name == dialog).Node.Find(button)!);
        Game.Until(() => !GameUI.IsDialogOpened(dialog));
        Game.UntilAnswered();
        Game.Step(30);
    }

    protected void AssertTold(string key) => Assert.Contains(World.Root.GetAllDown<Label>(), label => label.Text == UIUtility.GetLocal(key));
}
