/*
 * Tests the tips that pop up beside things: where they are put, how one replaces another, and how
 * the loot tip arranges its background. Overlay builds a GameUICommon with two hidden tips for the
 * second test; the others work on a single tip directly.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class TipTests : WidgetTest
{
    /// <summary>
    /// A tip goes 210 above the given point and is then kept within bounds: 200 + 210 = 410 and
    /// -660 + 210 = -450, but 650 + 210 = 860 is held at 625. The depth of 3 passes through
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData(400, 200, 400, 410)]
    [InlineData(1190, 200, 1090, 410)]          // at the right its own width counts
    [InlineData(-1190, -660, -510, -450)]
    [InlineData(0, 650, 0, 625)]
    public void A_tip_stays_on_the_screen(int x, int y, int atX, int atY)
    {
        var tip = new Node("tip", Ui.Root.Node).Add<UIPopBasePanel>();
        tip.SetPopPosition(x, y, 3);
        Assert.Equal(new Vector3(atX, atY, 3), tip.Node.LocalPosition);
    }

    [Fact]
    public void One_tip_takes_the_place_of_another_and_the_interface_hears_of_it()
    {
        var heard = new List<string>();
        GameUI.OnTipsOpen += () => heard.Add("open");
        GameUI.OnTipsClosed += () => heard.Add("closed");
        var common = Overlay();

        common.ShowResTips(default, new() { desc = "Soup" });
        common.ShowItemTips(default, new() { itemType = UIItemType.Resource, name = "" });
        Assert.Equal((false, true), (common.popResTips!.Node.Active, common.popCommonPanel!.Node.Active));
        // This call and HideToolTips together may report only one closing, since just one tip is
        // open.
        common.ShowItemTips(default, new() { itemType = UIItemType.Hero });      // has none
        common.HideToolTips(null);

        Assert.Equal(["open", "closed", "open", "closed"], heard);
        Assert.False(common.popCommonPanel.Node.Active);
    }

    /// <summary>
    /// Outside a campaign the background's lower edge moves up by the height of the drop line; in a
    /// campaign it stays where the layout has it.
    /// </summary>
    [Fact]
    public void The_ground_behind_a_description_follows_the_drop_line()
    {
        var tip = Ui.Show<UIPopLootCommonPanel>();
        // Taken before the first SetInfo, as the layout has them. Contexts come in pairs because
        // the shift must be reckoned from this offset: added to the last one, the second tip would
        // stand two lines up.
        var offset = tip.descBg!.Anchors.Bottom.Offset;
        var line = tip.labelDropRate!.Height;
        float[] offsets = [.. new[] { "", "", "campaign", "campaign", "" }.Select(context =>
        {
            tip.SetInfo(new() { name = "", context = context });
            return tip.descBg.Anchors.Bottom.Offset - offset;
        })];
        Assert.Equal([line, line, 0, 0, line], offsets);
    }

    GameUICommon Overlay()
    {
        // Inactive until its tips are set and hidden, so that the overlay wakes with them in place
        // and none open.
        var node = new Node("overlay", Ui.Root.Node) { Active = false };
        var common = node.Add<GameUICommon>();
        (common.popResTips, common.popCommonPanel) = (Ui.Show<UIPopResTips>(), Ui.Show<UIPopLootCommonPanel>());
        (common.popResTips.Node.Active, common.popCommonPanel.Node.Active) = (false, false);
        node.Active = true;
        return common;
    }
}
