/*
 * Checks single rune tiles without opening the rune page. One tile is built from its layout and
 * touched by the hand, to tell a tap from a long press; the others are bare nodes that only carry
 * data for the sort.
 */
namespace Quarnel.Tests;

public sealed class RuneTileTests : GearPageTest
{
    [Fact]
    public void An_offering_is_marked_by_a_tap_and_explained_only_to_a_resting_finger()
    {
        Begin(player => Carve(player, "Rune_Burr3", 2));
        var tile = Layouts.Make(nameof(UIRuneSacrificeItem), GameUI.Common!.Node.Find("tips")).Get<UIRuneSacrificeItem>()!;
        tile.SetContent(SnapshotUtility.GetRuneItemInfo(Player.Runes.Single()), null);
        var tips = 0;
        // Counts at the end of each frame, so that a panel which flashes up and vanishes between
        // two checks is still noticed.
        World.Frame.On(Phase.FrameEnd, () => tips += GameUI.Common.popSpellSacrificeRunePanel!.IsLive ? 1 : 0);
        Game.Step(3);

        Game.Hand.DoubleClick(tile.Node);
        Game.Step(60);
        Assert.Equal((true, 0), (tile.mutiSelectMark!.Active, tips));
        Game.Hand.Hold(tile.Node.Name, 0.8f);
        Game.Step(3);
        Assert.True(tips > 0);
        Assert.False(GameUI.Common.popSpellSacrificeRunePanel!.IsLive);
    }

    /// <summary>
    /// Ids compare as text, so "100" precedes "99" in both directions; only the level order turns
    /// round. The empty tile has an empty id, hence the trailing space.
    /// </summary>
    [Theory]
    [InlineData(true, "7 100 99 ")]
    [InlineData(false, "100 99 7 ")]
    public void Tiles_sort_by_level_then_by_the_letters_of_their_ids_with_empty_ones_last(bool ascending, string order)
    {
        UIRuneItemInfo?[] runes = [null, new() { id = "99", level = 5 }, new() { id = "7", level = 2 }, new() { id = "100", level = 5 }];
        var tiles = runes.Select(rune =>
        {
            var tile = new Node("tile").Add<UIRuneListItem>();
            tile.itemInfo = rune;
            return tile;
        });

        Assert.Equal(order, string.Join(' ', tiles.Order(new UIRuneLevelSortCategory(ascending)).Select(tile => tile.Id)));
    }
}
