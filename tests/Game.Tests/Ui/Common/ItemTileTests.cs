/*
 * Fills reward tiles with item data and checks which parts show and what the surrounding panel is
 * told. The constructor puts one inventory tile below a panel whose Listener writes down presses,
 * releases and clicks in order, and the tests on fragments, numbers and touches share that pair.
 * The rank test and the reward test show layouts of their own.
 */
namespace Quarnel.Tests;

public sealed class ItemTileTests : WidgetTest
{
    readonly Listener m_panel;
    readonly UIInventoryItem m_tile;

    public ItemTileTests()
    {
        m_panel = Box("panel", 600, 600).Add<Listener>();
        // The tile must be made below the panel, because its messages go up the tree to the
        // Listener.
        m_tile = Layouts.Make<UIInventoryItem>(m_panel.Node);
    }

    [Theory]
    [InlineData(true, false, false, true)]      // a fragment lies in its mask
    [InlineData(true, true, true, false)]       // unless there is no frame at all
    [InlineData(false, false, true, false)]
    public void A_fragment_has_a_mask_of_its_own(bool isFragment, bool isHideFrame, bool icon, bool mask)
    {
        m_tile.SetInfo(new UIInventoryItemInfo { id = "key", isFragment = isFragment, isHideFrame = isHideFrame }, showQuantity: true);
        Assert.Equal((icon, mask), (m_tile.icon!.Active, m_tile.fragmentIcon!.Active));
    }

    /// <summary>
    /// Even with showQuantity set, 0 and 1 leave the label empty; numbers begin at 2.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "")]
    [InlineData(2, "2")]
    public void A_single_thing_needs_no_number(int quantity, string text)
    {
        m_tile.SetInfo(new UIInventoryItemInfo { id = "key", quantity = quantity }, showQuantity: true);
        Assert.Equal(text, m_tile.labelQuantity!.Text);
    }

    [Fact]
    public void The_panel_hears_of_clicks_and_of_fingers_that_rest()
    {
        m_tile.SetInfo(new UIInventoryItemInfo { id = "key" }, showQuantity: true);
        m_tile.SetPressable(true);
        // Set twice on purpose: one touch must still give one press and one release, not two of
        // each.
        m_tile.SetPressable(true);
        m_panel.Heard.Clear();

        Ui.Click(m_tile.Node);
        // This takes away the click alone. The second touch still reports its press and release,
        // which is why the expected list ends without a second click.
        m_tile.SetClickable(false);
        Ui.Click(m_tile.Node);

        Assert.Equal(["pressed", "released", "clicked key", "pressed", "released"], m_panel.Heard);
    }

    [Fact]
    public void A_tile_keeps_the_colour_of_its_rank_while_a_tip_shows()
    {
        var tile = Ui.Show<UIInventoryItem>();
        tile.SetInfo(new UIGameThingInfo { colorRank = 4 });

        // This tells the interface that a tip has opened; the effect at index 4, chosen by
        // colorRank, has to stay active through it.
        GameUI.NotifyTipsOpen();

        Assert.True(tile.frameFxTran!.colorRankFxTran[4]!.Active);
    }

    /// <summary>
    /// No finger touches the tile here, so the release comes from SetInfo itself. Setting the same
    /// id again keeps a press alive, as when a list is refreshed under the finger; only the change
    /// from key to chest ends it.
    /// </summary>
    [Fact]
    public void Another_thing_on_the_tile_ends_the_press()
    {
        m_tile.SetInfo(new UIInventoryItemInfo { id = "key" }, showQuantity: true);
        m_tile.SetInfo(new UIInventoryItemInfo { id = "key" }, showQuantity: true);
        Assert.Empty(m_panel.Heard);
        m_tile.SetInfo(new UIInventoryItemInfo { id = "chest" }, showQuantity: true);
        Assert.Equal(["released"], m_panel.Heard);
    }

    /// <summary>
    /// A Hero reward is divided further by its unit class, while a trap shares the tower part
    /// without having a class.
    /// </summary>
    [Theory]
    [InlineData(UIItemType.Hero, UnitClass.STRUCTURE, "tower")]
    [InlineData(UIItemType.Hero, UnitClass.TROOP, "troop")]
    [InlineData(UIItemType.Hero, UnitClass.HERO, "hero")]
    [InlineData(UIItemType.trap, UnitClass.UC_NONE, "tower")]
    [InlineData(UIItemType.HeroPromo, UnitClass.UC_NONE, "resource")]
    [InlineData(UIItemType.Artifact, UnitClass.UC_NONE, "default")]
    [InlineData(UIItemType.HeroSkin, UnitClass.UC_NONE, "normal")]
    public void Any_reward_finds_its_part(UIItemType type, UnitClass unit, string part)
    {
        var holder = Ui.Show<GenericHolder>("ItemGenericSample");
        // The holder first shows a chest, so the second SetInfo has to put away what the first one
        // brought out.
        holder.item!.SetInfo(new() { itemType = UIItemType.Chest, count = 2 }, hide: false);
        foreach (var unitPart in (UIItemGeneric.Base[])[holder.item.itemHero!, holder.item.itemTroop!, holder.item.itemTower!]) unitPart.frameIcon = null;        // ranks stand in the design sheets
        holder.item.SetInfo(new() { itemType = type, unitClass = unit, heroStar = 3 }, hide: false);

        // The names of the active parts are compared as a whole list, so a part left over from the
        // chest fails the test as surely as a missing one.
        var shown = holder.Node.Children[0].Children.Where(static child => child.Active).Select(static child => child.Name);
        Assert.Equal([part], shown);
    }
}
