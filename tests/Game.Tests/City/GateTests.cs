/*
 * Tests the way into the game when the realm answers in unusual ways: a list of servers,
 * maintenance, missing groups and outside accounts. The constructor puts a transport in front of
 * the realm that notes each address and answers from m_pages if a page is set there, else passes
 * the request to the realm. Tests set or remove pages to change what the game hears and read
 * m_asked to see what it asked. Offer prepares a server list and starts the game; Groups stands in
 * for the source of the group dialog.
 */
using System.Text;

namespace Quarnel.Tests;

/// <summary>The start, with a realm that has more to say than usual.</summary>
public sealed class GateTests : TownTest
{
    const string LIST = "http://realm/servers", STATUS = "http://realm/status";

    /// <summary>
    /// Keyed by the address without its query. Removing a page gives that address back to the
    /// realm.
    /// </summary>
    readonly Dictionary<string, HttpReply> m_pages = [];
    /// <summary>
    /// Addresses in the order asked, with their queries, which is why the tests look for parts or
    /// beginnings of them.
    /// </summary>
    readonly List<string> m_asked = [];

    public GateTests() => World.Http = new FunctionTransport(request =>
    {
        m_asked.Add(request.Address);
        return m_pages.GetValueOrDefault(request.Address.Split('?')[0]) ?? Game.Realm.Answer(request);
    });

    [Fact]
    public void The_chosen_server_is_played_on_and_not_asked_for_again()
    {
        Offer("""[{"name":"North","url":"http://north/game/"},{"name":"South","url":"http://south/game/","chat":"talk.south"}]""");
        UntilDialog("SelectServer");
        // No login may go out before a server has been chosen, as its address depends on the
        // choice.
        Assert.DoesNotContain(m_asked, address => address.Contains("login"));
        Game.Click("buttonServer_1");
        UntilScreen("Manor");
        Assert.Equal("talk.south", Settings.Text("ChatServer"));
        // Single also proves that there was just one login.
        Assert.StartsWith("http://south/game/login", m_asked.Single(address => address.Contains("login")));

        // Forgets the first start, so that what follows sees only the requests of the restart.
        m_asked.Clear();
        Game.Restart();
        Assert.DoesNotContain(LIST, m_asked);
        Assert.StartsWith("http://south/game/login", m_asked.Single(address => address.Contains("login")));
    }

    [Theory]
    [InlineData("a\r\n\r\nhttp://b\nhttps://c/http://d", "a|b|c/d")]
    [InlineData("1\n2\n3\n4\n5\n6\n7", "1|2|3|4|5")]
    [InlineData("""[{"name":"A","url":"a"},{"name":"B","url":7},{"name":"C","url":"c"}]""", "[A] a")]
    [InlineData("""[{"name":"A","url":""},{"name":"B","url":"b"}]""", "[B] b")]
    [InlineData("123456789012345678901234567890\n1234567890123456789012345678901", "123456789012345678901234567890|123456789012345678901234567...")]
    public void The_list_becomes_buttons(string list, string buttons)
    {
        Offer(list);
        UntilDialog("SelectServer");
        Assert.Equal(buttons, string.Join('|', World.Root.GetAllDown<GameDialogServerBtn>().Select(static button => button.label!.Text)));
    }

    /// <summary>
    /// A single address is taken without a dialog. An empty, useless or missing list leaves no
    /// server chosen, and the start goes on all the same.
    /// </summary>
    [Theory]
    [InlineData(200, "http://only/game/", "http://only/game/")]
    [InlineData(200, "", null)]
    [InlineData(200, "[]", null)]
    [InlineData(200, """[{"name":"A"}]""", null)]
    [InlineData(200, """[{"name":"A"},{"name":"B"}]""", null)]
    [InlineData(404, "Not Found", null)]
    public void With_nothing_to_choose_the_start_goes_on(int status, string list, string? kept)
    {
        Offer(list, status);
        UntilScreen("Manor");
        Assert.Equal(kept, GameDialogSelectServer.GameServer);
    }

    [Fact]
    public void A_list_that_never_comes_is_given_up()
    {
        BuiltinConfig.Decide("ServerSelectionAddress", LIST);
        Home();
        // Set only after Home, so that the start itself is not held up and only the request made
        // by Show gets stuck.
        World.Http = new StuckTransport(World.Http, LIST);
        var isOver = false;
        GameDialogSelectServer.Show(() => isOver = true);
        // At thirty steps a second, 290 fall just short of ten seconds; the request must be given
        // up within the thirty steps that follow.
        Game.Step(290);
        Assert.False(isOver);
        Game.Until(() => isOver, frames: 30);
        Assert.True(Shows("[SelectServer] request server list file time out."));
    }

    [Fact]
    public void A_realm_that_is_being_swept_keeps_the_player_out_until_it_opens()
    {
        m_pages[STATUS] = Page("""{"status":"off"}""");
        Game.Start();
        UntilDialog("Maintenance");
        var dialog = The<GameDialogServerMaintenance>();
        Assert.False(dialog.btnForum!.Node.Active);

        Game.Click("buttonReconnet");
        // Looked at before any step is made, while the answer is still out: the button is off, so
        // it cannot be pressed twice.
        Assert.Equal(("Knocking…", false), (dialog.buttonMessage!.Text, dialog.buttonReconnet!.Enabled));
        Game.Step(60);
        Assert.Equal(("Knock again", "Maintenance"), (dialog.buttonMessage.Text, GameUI.GetCurDialogName()));
        Assert.DoesNotContain(m_asked, address => address.Contains("login"));

        // From here on the realm itself answers for its status, so the next knock lets the player
        // in.
        m_pages.Remove(STATUS);
        Game.Click("buttonReconnet");
        UntilScreen("Manor");
    }

    [Fact]
    public void A_game_that_is_too_new_is_left_to_whoever_said_so()
    {
        BuiltinConfig.Decide("MaintenanceSkipUrl", "http://realm/news");
        Home();
        m_asked.Clear();
        var answers = new List<bool>();
        GameUI.OpenDialog("Maintenance", new GameDialogServerMaintenance.Info { mode = GameDialogServerMaintenance.Mode.VersionTooNew, callback = answers.Add });
        UntilDialog("Maintenance");
        Game.Click("btnForum");
        Game.Click("buttonReconnet");
        Game.Step(10);
        Assert.Equal("http://realm/news", ((QuietHost)Host.Current).LastPage);
        // In this mode the button only reports true to the callback. It asks for no status and
        // does not close the dialog.
        Assert.Equal([true], answers);
        Assert.True(GameUI.IsDialogOpened("Maintenance") && !m_asked.Exists(address => address.StartsWith(STATUS)));
    }

    [Theory]
    [InlineData(500, "")]
    [InlineData(200, "<html>")]
    [InlineData(200, """{"groups":[]}""")]
    public void Who_gets_no_list_of_groups_can_ask_again(int status, string list)
    {
        const string GROUPS = "http://realm/game/group";
        m_pages[GROUPS] = Page(list, status);
        Game.Start();
        UntilDialog("MessageTop");
        // Has to come before the click, or the second try would meet the same bad list.
        m_pages.Remove(GROUPS);
        Game.Click("buttonConfirm");
        UntilScreen("Manor");
    }

    [Fact]
    public void Groups_show_by_category_follow_their_list_and_close_when_one_takes_the_player()
    {
        Home();
        var groups = new Groups();
        GameUI.OpenDialog("LoginServerSelect", groups);
        UntilDialog("LoginServerSelect");
        // The dialog opens with the first category, so the rows are those of "old".
        Assert.Equal(["old 0", "old 1", "old 2"], Rows.Select(static row => row.tempServerPos!.Text));

        Game.Hand.Click(World.Root.GetAllDown<UIServerMenuItem>()[1].Node);
        // Raises the event while "new" is open; its rows must go from three to two without another
        // click on the menu.
        groups.ShrinkTo(2);
        Game.Step(3);
        // "new 0" ends in 0 and is turned down, so the dialog stays and the next row can be tried.
        // "new 1" is accepted and closes it.
        Game.Hand.Click(Rows[0].Node);          // it is full
        Game.Hand.Click(Rows[1].Node);
        UntilScreen("Manor");
        Assert.Equal(["new 0", "new 1"], groups.Tried);

        GameUI.OpenDialog("LoginServerSelect", groups);
        // Opened again, the dialog still shows the category chosen last.
        Assert.Equal(["new 0", "new 1"], Rows.Select(static row => row.tempServerPos!.Text));
    }

    /// <summary>
    /// A single known way is tried as the dialog opens, so the click makes it two logins. With two
    /// known ways nothing is tried by itself, and Steam gets no button, so the click on Express is
    /// the only login.
    /// </summary>
    [Theory]
    [InlineData(new[] { QAccount.Type.Facebook }, "buttonFacebook", new[] { QAccount.Type.Facebook, QAccount.Type.Facebook })]
    [InlineData(new[] { QAccount.Type.Express, QAccount.Type.Steam }, "buttonExpress", new[] { QAccount.Type.Express })]
    public void Only_the_known_ways_in_are_offered_and_a_single_one_is_taken_at_once(QAccount.Type[] known, string button, QAccount.Type[] logins)
    {
        Home();
        var account = new OutsideAccount(known);
        QAccount.Register(account);
        GameUI.OpenDialog("Login");
        UntilDialog("Login");
        Assert.Equal([button], The<GameDialogLogin>().Node.GetAllDown<Button>().Select(static shown => shown.Node.Name));
        Game.Click(button);
        Assert.Equal(logins, account.Logins);
    }

    List<UIServerListItem> Rows => World.Root.GetAllDown<UIServerListItem>();

    static HttpReply Page(string text, int status = 200) => new(status, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// The page and the configuration must be in place before the game starts, because the start
    /// reads them.
    /// </summary>
    void Offer(string list, int status = 200)
    {
        m_pages[LIST] = Page(list, status);
        BuiltinConfig.Decide("ServerSelectionEnabled", "true");
        BuiltinConfig.Decide("ServerSelectionAddress", LIST);
        Game.Start();
    }

    sealed class Groups : ILoginServerSelectInfoProvider
    {
        int m_count = 3;

        public List<string> Tried { get; } = [];

        public event Action? NotifyUpdateServerList;

        public List<UIServerMenuItemInfo> GetMenuList() => [new() { menuId = "old" }, new() { menuId = "new" }];

        /// <summary>
        /// Builds the rows anew from m_count at each call, so a dialog sees a smaller count only
        /// when it asks again.
        /// </summary>
        public List<UIServerListItemInfo> GetServerList(string menuId) =>
            [.. Enumerable.Range(0, m_count).Select(i => new UIServerListItemInfo { serverId = $"{menuId} {i}", server = $"{menuId} {i}" })];

        public bool LoginServer(string serverId)
        {
            Tried.Add(serverId);
            // Turns down each server whose id ends in 0, to play one that is full.
            return !serverId.EndsWith('0');
        }

        public void ShrinkTo(int count)
        {
            m_count = count;
            NotifyUpdateServerList?.Invoke();
        }
    }
}
