/*
 * Tests a bar of three tabs, heroes, guardian and spells, by clicking their buttons and reading
 * what the Listener on the same node was told. A tab has an off button, an on picture, a lock, a
 * news mark and a page, and TabManager switches these parts. Where the bar starts out visible, the
 * first Run opens heroes, so that message comes first in the lists.
 */
namespace Quarnel.Tests;

public sealed class TabTests : WidgetTest
{
    readonly TabManager m_tabs;
    readonly Listener m_listener;

    public TabTests()
    {
        var bar = Box("bar", 600);
        m_listener = bar.Add<Listener>();
        m_tabs = bar.Add<TabManager>();
        // Tab looks the bar up by name, so the bar must exist before this line.
        m_tabs.tabs = [Tab("heroes", -200), Tab("guardian", 0), Tab("spells", 200)];
    }

    [Fact]
    public void A_tab_shows_its_page_and_clears_its_news()
    {
        Ui.Run(0.1f);
        m_tabs.SetNotice("spells", true);

        Ui.Click("spells off");

        Assert.Equal(["tab heroes", "tab spells"], m_listener.Heard);
        Assert.Equal("spells", m_tabs.currentTabFilter);
        // In order: the old page is hidden, the new one shows, the old tab can be clicked again,
        // and the news mark is gone.
        Assert.Equal((false, true, true, false), (m_tabs.tabs[0].target!.Active, m_tabs.tabs[2].target!.Active, m_tabs.tabs[0].off!.Active, m_tabs.tabs[2].notice!.Active));
    }

    [Fact]
    public void Chosen_while_hidden_a_tab_is_where_the_player_begins()
    {
        m_tabs.Node.Active = false;
        // Nothing is sent now; the message comes when the bar appears, and heroes must not be
        // opened before it.
        m_tabs.SwitchToTab("spells", sendMessage: false);
        m_tabs.Node.Active = true;
        Ui.Run(0.1f);

        Assert.Equal(["tab spells"], m_listener.Heard);
    }

    /// <summary>
    /// The lock button reports the click without switching. Unlocking must also give the off button
    /// its place back, or the second click would miss.
    /// </summary>
    [Fact]
    public void A_locked_tab_says_so_and_stays_shut()
    {
        Ui.Run(0.1f);
        m_tabs.SetLock("spells", true);
        Ui.Click("spells lock");
        m_tabs.SetLock("spells", false);
        Ui.Click("spells off");

        Assert.Equal(["tab heroes", "locked spells", "tab spells"], m_listener.Heard);
    }

    [Fact]
    public void The_tutorial_can_keep_the_guardians_tab_shut_once_its_extra_news_is_seen()
    {
        m_tabs.guardiansNotic = Box("guardians' news");
        Ui.Run(0.1f);
        // Moved away from the guardian tab, because a box is touchable and would take the click
        // itself.
        m_tabs.guardiansNotic.LocalPosition = new(0, 300, 0);
        ButtonMgr.Instance.SetButtonEnable("BattleTab_Guardians_Off", false);

        // The first click is refused but puts the extra news away. With that gone the second click
        // opens the tab, although the button was never enabled again.
        Ui.Click("guardian off");
        Assert.Equal("heroes", m_tabs.currentTabFilter);
        Assert.False(m_tabs.guardiansNotic.Active);

        Ui.Click("guardian off");
        Assert.Equal("guardian", m_tabs.currentTabFilter);
    }

    TabManager.Tab Tab(string filter, float x)
    {
        var tab = new TabManager.Tab
        {
            filter = filter, off = Button($"{filter} off", Ui.Find("bar")).Node, on = Box($"{filter} on", parent: Ui.Find("bar")), lockBtn = Button($"{filter} lock", Ui.Find("bar")).Node,
            notice = new($"{filter} news", Ui.Find("bar")), target = new($"{filter} page", Ui.Find("bar")),
        };
        // The three parts of a tab lie in one place, so the lock starts hidden to leave the touch
        // to the off button.
        foreach (var part in (Node[])[tab.off, tab.on, tab.lockBtn]) part.LocalPosition = new(x, 0, 0);
        tab.lockBtn.Active = false;
        return tab;
    }
}
