/*
 * Fills a reward list and reads the tiles back from the nodes below its root. The constructor
 * supplies the root and the tile to build from; Show fixes the arguments that do not matter here
 * and always clears earlier tiles.
 */
namespace Quarnel.Tests;

public sealed class RewardListTests : WidgetTest
{
    readonly UIReportLootBaseView m_list;

    public RewardListTests()
    {
        m_list = Box("list").Add<UIReportLootBaseView>();
        m_list.rewardItemRoot = new Node("root", m_list.Node);
        m_list.rewardItemCommon = Layouts.Make(nameof(UIRewardItemDefault), Ui.Root.Node);
    }

    /// <summary>
    /// Merging adds the two A rewards, 2 + 3 = 5; without it the given order stays.
    /// </summary>
    [Theory]
    [InlineData(true, "1 A5 E1")]           // what has no name comes first
    [InlineData(false, "A2 1 A3 E1")]
    public void Equal_rewards_share_a_tile_however_often_they_are_shown(bool merge, string tiles)
    {
        UIGameThingInfo[] rewards = [new() { id = "A", count = 2 }, new() { count = 1 }, new() { id = "A", count = 3 }, new() { id = "E", count = 1 }];
        // Both rounds use the same objects. If merging wrote its sum into the first A, the second
        // round would show 5 + 3 = 8.
        for (var round = 0; round < 2; round++) Show(rewards, merge);
        Assert.Equal(tiles, string.Join(" ", Tiles.Select(tile => $"{tile.gameThingInfo!.id}{tile.gameThingInfo.count}")));
    }

    [Fact]
    public void A_long_list_ends_at_its_limit()
    {
        Show([.. Enumerable.Range(0, 120).Select(i => new UIGameThingInfo { id = $"{i}" })], merge: true);
        // Tiles are numbered from 0, so the 99th and last is loot_98.
        Assert.Equal((99, "loot_98"), (Tiles.Count, Tiles[^1].Node.Name));
    }

    [Theory]
    [InlineData(1, "", "1")]
    [InlineData(36, "?", "??")]
    [InlineData(0, "", null)]
    public void A_tile_tells_the_number_of_single_things_too(int count, string context, string? text)
    {
        Show([new() { id = "A", count = count, context = context }], merge: false);
        var label = Tiles[0].labelQuantity!;
        // A hidden label counts as null, whatever text it still holds.
        Assert.Equal(text, label.Node.Active ? label.Text : null);
    }

    List<UIRewardItemDefault> Tiles => [.. m_list.rewardItemRoot!.Children.Select(static child => child.Get<UIRewardItemDefault>()!)];

    void Show(UIGameThingInfo[] rewards, bool merge) => m_list.CreateRewards(rewards, m_list.rewardItemRoot, clickable: false, pressable: true, layer: -1,
        clearChildren: true, quantityActive: true, boxColider: true, showIndex: false, merge);
}
