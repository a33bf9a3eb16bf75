/*
 * Tests what lies over the game: notices held back by a pause, the memory of announced themes, and
 * the strip of bonuses. The overlay is created on an inactive node and woken by the notice test
 * once the dialog and the game are ready. The strip test passes its data through m_bonuses, which
 * a fake provider reads whenever it is asked, so a change is made by replacing the list and then
 * raising the provider's event.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class OverlayTests : InterfaceTest
{
    readonly GameUICommon m_common;
    List<UICommonBuffInfo> m_bonuses = [];

    public OverlayTests() => m_common = new Node("overlay") { Active = false }.Add<GameUICommon>();

    /// <summary>
    /// Three steps during the pause show nothing. After Resume one step brings out one of the three
    /// notices, not the whole queue.
    /// </summary>
    [Fact]
    public void Notices_wait_for_the_end_of_a_pause_and_come_one_by_one()
    {
        var notice = AddDialog("CityNotice");
        Begin();
        m_common.Node.Active = true;
        GameCore.Pause();
        for (var i = 0; i < 3; i++) m_common.AddCenterMessageWhenGamePause(new() { content = $"{i}" });
        Step(3);
        Assert.Empty(notice.Passbys);

        GameCore.Resume();
        Step();
        Assert.Single(notice.Passbys);
    }

    /// <summary>
    /// The stored text is a theme and a flag, parted at the last colon: dawn:1:true means theme
    /// dawn:1 with true. A stored false counts as not yet told.
    /// </summary>
    [Theory]
    [InlineData("", "dawn", false)]
    [InlineData("dawn:false", "dawn", false)]
    [InlineData("dawn:true", "dawn", true)]
    [InlineData("dawn:true", "dusk", false)]
    [InlineData("dawn:1:true", "dawn", false)]
    [InlineData("dawn:1:true", "dawn:1", true)]         // themes may hold colons
    public void New_heroes_are_announced_once_for_each_theme(string stored, string theme, bool isKnown)
    {
        if (stored != "") Settings.Set("PromoEvent", stored);       // by an earlier version
        Assert.Equal(isKnown, !Told.IsNew("PromoEvent", theme));
        Told.Note("PromoEvent", theme);
        Assert.False(Told.IsNew("PromoEvent", theme));
        Assert.True(Told.IsNew("PromoEvent", "noon"));
    }

    /// <summary>
    /// A leftTime of 0 keeps a bonus off the strip, while a negative one shows.
    /// </summary>
    [Fact]
    public void A_strip_of_bonuses_fills_only_what_has_changed()
    {
        var strip = new Node("strip").Add<UICommonBuffPanel>();
        strip.buffRoot = new Node("grid", strip.Node).Add<Grid>();
        strip.buffItemPrefab = new(Template());
        // The lambda reads the field on each call; capturing the first list would hide the later
        // ones.
        var bonuses = Fake.Of<IUICommonBuffInfoProvider>(fake => fake.On["GetBuffs"] = _ => m_bonuses);
        m_bonuses = [new() { Id = "sun", icon = "sun", leftTime = 60 }, new() { Id = "wall", icon = "wall", leftTime = -1 }, new() { Id = "over", leftTime = 0 }];
        strip.SetContent(bonuses);
        Assert.Equal(["sun", "wall"], Shown());

        var sun = strip.buffRoot.Node.Children[0].Get<UICommonBuffItem>()!;
        // A marker: if the item is filled again, its time label is rewritten and the marker is
        // gone.
        sun.timeLabel!.Text = "untouched";
        // 57 instead of 60 and -9 instead of -1 must not count as changes. The later fall to 20
        // must.
        m_bonuses = [new() { Id = "sun", icon = "sun", leftTime = 57 }, new() { Id = "wall", icon = "wall", leftTime = -9 }, new() { Id = "over", leftTime = 0 }];
        Fake.Raise(bonuses, "OnBuffInfoUpdate");
        Assert.Equal("untouched", sun.timeLabel.Text);

        m_bonuses = [new() { Id = "sun", icon = "sun", leftTime = 20 }];
        Fake.Raise(bonuses, "OnBuffInfoUpdate");
        Assert.NotEqual("untouched", sun.timeLabel.Text);
        Assert.Equal(["sun"], Shown());

        // Keeps what follows the last closing bracket of a node's name: item(x)sun has it at 6, so
        // the name is cut from 7 and gives sun. Without a bracket the search gives -1 and the
        // whole name stays.
        string[] Shown() => [.. strip.buffRoot!.Node.Children.Where(static child => child.Active).Select(static child => child.Name[(child.Name.LastIndexOf(')') + 1)..])];
    }

    static Node Template()
    {
        var item = Node.Template("item");
        item.Add<UICommonBuffItem>().timeLabel = Node.Template("time", item).Add<Label>();
        return item;
    }
}
