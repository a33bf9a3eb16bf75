/*
 * Drives the rune page's preset boxes with taps and checks the runes worn, the gold and the
 * requests sent. A test prepares the realm's player in the callback of Begin, goes to the rune
 * page and opens the dialog through OpenBoxes. A successful load closes the round by returning to
 * the "Hero" screen, so the dialog has to be opened again before the next box is used. Choose
 * changes the hero, while the boxes stay the same for both heroes.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RunePresetTests : GearPageTest
{
    const string DIALOG = "RunePreset", COST = "StoreRefreshConfirmation";

    /// <summary>
    /// Searches the scene on each use, so the count follows a box that has just been bought and no
    /// stale item is tapped.
    /// </summary>
    List<UIRunePresetItem> Boxes => World.Root.GetAllDown<UIRunePresetItem>();

    [Fact]
    public void A_box_is_saved_named_and_put_on_another_hero_without_what_was_sold()
    {
        var ids = new List<int>();
        // AddRange runs the lazy query inside the callback, while the realm's player is at hand.
        // ids[n] is the rune of slot n + 1.
        Begin(player => ids.AddRange(Enumerable.Range(1, 4).Select(slot => Wear(player, Carve(player, "Rune_Hearth2", slot)))));
        ToRunes();
        OpenBoxes();
        Tap(Boxes[0].btnSave);
        Tap(Boxes[0].btnRename);
        var dialog = The<GameDialogRunePreset>();
        Tap(dialog.input);
        Game.Hand.Type("Winter");
        Tap(dialog.btnChangeName);
        Game.Until(() => Boxes[0].slotName!.Text == "Winter");
        Answer(DIALOG, "btnClose");
        // Indexes 2 and 3 are slots 3 and 4, so ids[2] and ids[3] are sold while the box still
        // remembers four runes.
        foreach (var slot in Page.slotItems[2..4])
        {
            Tap(slot);
            Tap(Page.OwnInfoPanel.btnSell);
            Answer("RuneSell", "btnConfirm");
        }

        Choose(OTHER_HERO);
        OpenBoxes();
        // This hero wears nothing yet. Saving must be turned down with a message and must not
        // overwrite the box, or the load below would find nothing.
        Tap(Boxes[0].btnSave);
        AssertTold("RUNE/PRESET_HERO_HAS_NO_RUNE");
        Assert.Equal("Winter", Boxes[0].slotName!.Text);
        Tap(Boxes[0].btnLoad);
        UntilScreen("Hero");

        Assert.Single(World.Root.GetAllDown<Label>(), label => label.Text == UIUtility.GetLocal("RUNE/PRESET_CANNOT_GET_RUNE"));
        Assert.Equal(ids[..2], Worn);
        // The runes move from one hero to the other; they are not copied.
        Assert.Empty(HeroMgr.GetMemHero(HERO)!.runes);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_third_load_of_a_day_costs_gold_and_the_sixth_box_gems()
    {
        Begin(player => Wear(player, Carve(player, "Rune_Hearth2", 1)));
        ToRunes();
        OpenBoxes();
        Tap(Boxes[0].btnSave);
        // The hero already wears just these runes, so no request may leave. The count of 3 further
        // down would otherwise be 4.
        Tap(Boxes[0].btnLoad);
        AssertTold("RUNE/HERO_RUNE_SAME_WITH_PRESET");
        Answer(DIALOG, "btnClose");

        // The other hero comes first because HERO still wears the saved rune and would only get
        // the message above.
        foreach (var hero in (string[])[OTHER_HERO, HERO])
        {
            Choose(hero);
            OpenBoxes();
            // While the request is held, a second click, and for HERO also a click on close, must
            // neither send another load nor spoil the running one.
            Game.Line.Hold(MSG_LOAD_PRESET_RUNE_REQ);
            Tap(Boxes[0].btnLoad);
            Game.Hand.Click(Boxes[0].btnLoad!.Node);
            if (hero == HERO) Game.Hand.Click(The<GameDialogRunePreset>().btnClose!.Node);
            Game.Line.Release();
            Game.UntilAnswered();
            UntilScreen("Hero");
            Assert.Single(Worn);
        }
        Assert.Equal(PURSE, Gold);
        Choose(OTHER_HERO);
        OpenBoxes();
        Tap(Boxes[0].btnLoad);
        Answer(COST, "buttonConfirm");
        UntilScreen("Hero");
        // Two free loads and one paid load make three requests and cost 1000 gold once.
        Assert.Equal((3, PURSE - 1000, 1), (Game.Line.Count(MSG_LOAD_PRESET_RUNE_REQ), Gold, Worn.Length));

        OpenBoxes();
        The<GameDialogRunePreset>().runePresetScroll!.SetDragAmount(0, 1, bars: true);
        Game.Step(3);
        Tap("anotherBox");
        Answer(COST, "buttonConfirm");
        OpenBoxes();
        Assert.Equal((6, 50), (Boxes.Count, Player.gemCurrency));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_full_bag_takes_no_rune_more_but_a_box_may_replace_one()
    {
        var worn = 0;
        Begin(player =>
        {
            worn = Wear(player, Carve(player, "Rune_Hearth2", 1));
            Wear(player, Carve(player, "Rune_Hearth2", 1), OTHER_HERO);
            // The only Bark rune, made for slot 1, so the first tile of its category later
            // displaces the saved rune.
            Carve(player, "Rune_Bark2", 1);
            while (player.Data.runes.Count < Quarnel.Realm.Design.Setting("RuneBagSize")) Carve(player, "Rune_Hearth2", 2);
        });
        ToRunes();
        OpenBoxes();
        Tap(Boxes[0].btnSave);
        Answer(DIALOG, "btnClose");
        Choose(OTHER_HERO);
        OpenBoxes();
        // This hero's own rune of slot 1 would have to go into the full bag, so the load stops
        // before a request is sent.
        Tap(Boxes[0].btnLoad);
        AssertTold("ERROR/NOT_ENOUGH_SPACE");
        Assert.Equal((0, 1), (Game.Line.Count(MSG_LOAD_PRESET_RUNE_REQ), Worn.Length));
        Answer(DIALOG, "btnClose");

        Choose(HERO);
        Tap("RuneCategory_Bark");
        Tap(Page.gridRunes.Node.GetAllDown<UIRuneListItem>()[0]);
        Tap(Page.CompareInfoPanel.btnUse);
        Assert.NotEqual([worn], Worn);
        OpenBoxes();
        // The saved rune now lies in the bag and trades places with the Bark rune, so the number
        // in the bag does not grow.
        Tap(Boxes[0].btnLoad);
        UntilScreen("Hero");
        Assert.Equal([worn], Worn);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refusal_leaves_the_box_as_it_was_and_its_buttons_at_work()
    {
        Begin(player => Wear(player, Carve(player, "Rune_Hearth2", 1)));
        ToRunes();
        OpenBoxes();
        // The refusal is spent on one request: the same tap succeeds when repeated below.
        Game.Line.Refuse(MSG_SAVE_PRESET_RUNE_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Tap(Boxes[0].btnSave);
        Game.UntilAnswered();
        Game.Step(3);
        Assert.False(Boxes[0].btnLoad!.Enabled);
        Tap(Boxes[0].btnSave);
        Answer(DIALOG, "btnClose");

        Choose(OTHER_HERO);
        OpenBoxes();
        Game.Line.Refuse(MSG_LOAD_PRESET_RUNE_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Tap(Boxes[0].btnLoad);
        Game.UntilAnswered();
        Game.Step(3);
        Tap(Boxes[0].btnLoad);
        UntilScreen("Hero");
        Assert.Single(Worn);
    }

    /// <summary>
    /// Needs the rune page to be open. The extra frames after the dialog appears let it settle
    /// before a box is tapped.
    /// </summary>
    void OpenBoxes()
    {
        Tap(Page.btnRunePreset);
        UntilDialog(DIALOG);
        Game.Step(20);
    }
}
