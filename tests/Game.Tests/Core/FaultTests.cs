/*
 * Puts faults between the game and its simulated realm, then follows the start until the city, a
 * dialog or the end of the program. Requests pass through the transport set in the constructor,
 * which asks m_fault first and lets the realm answer when that returns null. A test usually sets
 * its fault before Game.Start, waits for the dialog it causes, lifts the fault or presses a
 * button, and waits for the city. Login requests are counted on the way, so that repeats can be
 * checked.
 */
using System.Text;

namespace Quarnel.Tests;

/// <summary>What goes wrong between the program's start and the city, and the way on from there.</summary>
public sealed class FaultTests : GameTest
{
    /// <summary>
    /// Null means no fault for this request. The transport reads the field anew each time, so a
    /// test can change or lift the fault while the game runs.
    /// </summary>
    Func<HttpRequest, HttpReply?> m_fault = _ => null;
    int m_logins;

    public FaultTests() => World.Http = new FunctionTransport(request =>
    {
        // Counted before the fault is asked, so logins that are refused or throw count too.
        if (request.Address.Contains("/login")) m_logins++;
        return m_fault(request) ?? Game.Realm.Answer(request);
    });

    static HttpReply Text(string text) => new(200, Encoding.UTF8.GetBytes(text));

    static bool IsWaiting => ClientControl.Instance is { CurrentState: ClientControl.State.LoginRetryWaiting };

    /// <summary>
    /// Waits for the UI to be idle as well as for the dialog to be open, so that a following click
    /// does not fall into a transition.
    /// </summary>
    void UntilDialog(string name) => Game.Until(() => GameUI.IsDialogOpened(name) && GameUI.IsIdle);

    void UntilCity() => Game.Until(() => ClientControl.Instance is { CurrentState: ClientControl.State.StateManor });

    /// <summary>
    /// The first answer is valid JSON whose result is shown as the reason; the second is no JSON at
    /// all, as from a network's welcome page, and gets a general text.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"asleep","version":""}""", "asleep")]
    [InlineData("<html>Welcome to our inn!</html>", "No realm answers")]
    public void Where_a_login_is_refused_it_is_asked_again_until_the_realm_opens(string answer, string why)
    {
        m_fault = request => request.Address.Contains("/login") ? Text(answer) : null;
        Game.Start();
        UntilDialog("Message");
        Assert.Contains(why, Game.Text("labelContent"));
        Assert.True(IsWaiting);
        m_fault = _ => null;
        UntilCity();
        // One refused login and one after the fault was lifted; more would mean that the retry ran
        // needlessly often.
        Assert.Equal(2, m_logins);
        Assert.False(GameUI.IsDialogOpened("Message"));
    }

    [Fact]
    public void Lost_logins_are_repeated_twice_in_silence_then_with_a_word()
    {
        m_fault = request => request.Address.Contains("/login") ? throw new IOException("no way there") : null;
        Game.Start();
        // The third login is the first one plus two silent repeats. No dialog may be open at that
        // moment; it comes only after this one has failed too.
        Game.Until(() => m_logins == 3);
        Assert.Null(GameUI.GetCurDialogName());
        UntilDialog("Message");
        m_fault = _ => null;
        UntilCity();
    }

    [Fact]
    public void A_realm_that_is_too_slow_to_answer_is_asked_again()
    {
        // Keeps the fixture's own transport, so that putting it back lets the waiting client log
        // in normally.
        var usual = World.Http;
        World.Http = new StuckTransport(usual, "/login");
        Game.Start();
        Game.Until(() => IsWaiting);
        World.Http = usual;
        UntilCity();
    }

    [Fact]
    public void A_player_whose_data_is_spoilt_is_told_and_can_begin_anew()
    {
        ChangeReplies(set =>
        {
            // Adds the player's first quest a second time, so that two entries share a key and the
            // client fails on reading the data.
            if (set.messages.Find(static message => message.body?.playerDataRsp is not null) is { } message) message.body!.playerDataRsp!.quests.Add(message.body.playerDataRsp.quests[0]);
        });
        Game.Start();
        UntilDialog("MessageTop");
        Expect("same key");
        // Lifted before the click, so that the new attempt the button starts gets unspoilt data.
        m_fault = _ => null;
        Game.Click("buttonConfirm");
        UntilCity();
    }

    /// <summary>Otherwise a bad realm's bundles would stay in the player's own game.</summary>
    [Fact]
    public void A_game_with_its_own_bundles_takes_none_from_a_realm()
    {
        const string ANNOUNCED = "nowhere,1,100,1";
        // Plants hot updates from an earlier visit, and the replies then announce the very same
        // version. The start must empty the stored setting rather than take the match as a reason
        // to keep them.
        ResourceMgr.SetHotUpdates("77", ANNOUNCED);
        ChangeReplies(static set => set.messages.ForEach(static message => message.header!.asset = new() { version = "77", info = ANNOUNCED }));
        Game.Start();
        UntilCity();
        Assert.Equal("", Settings.Text("HotUpdates"));
        Assert.False(GameUI.IsDialogOpened("MessageTop"));
    }

    /// <summary>
    /// Here the login reply itself announces bundles that cannot be fetched. Reaching the city
    /// shows that the client does not wait for them.
    /// </summary>
    [Fact]
    public void Nor_does_it_wait_at_the_door_for_them()
    {
        m_fault = request =>
        {
            if (!request.Address.Contains("/login")) return null;
            // Takes the realm's real login reply and alters two fields only, so the rest of the
            // login stays valid.
            var reply = (Dictionary<string, object?>)Json.Read(Encoding.UTF8.GetString(Game.Realm.Answer(request).Body))!;
            reply["asset_version"] = "77";
            reply["asset_update"] = "nowhere,1,100,1";
            return Text(Json.Write(reply));
        };
        Game.Start();
        UntilCity();
    }

    /// <summary>
    /// Unpacks the realm's reply to a POST, lets the caller change its messages and packs it again;
    /// other requests go through untouched. It sets m_fault, so a later assignment ends the
    /// changes. As the result is not null, the transport does not ask the realm a second time.
    /// </summary>
    void ChangeReplies(Action<MsgSet> change) => m_fault = request =>
    {
        if (request.Method != "POST") return null;
        var set = MsgSet.Open(Game.Realm.Answer(request).Body);
        change(set);
        return new(200, QuarnelSerializer.ToBytes(MsgSetPackage.Of(set)));
    };

    [Fact]
    public void A_banned_player_can_only_leave()
    {
        m_fault = request => request.Address.Contains("/login") ? Text("""{"result":"ban","version":""}""") : null;
        Game.Start();
        UntilDialog("Message");
        // Long enough for a retry to show itself; the count must still be one, unlike after other
        // refusals.
        Game.Step(600);
        Assert.Equal(1, m_logins);
        Game.Click("buttonConfirm");
        Assert.True(((QuietHost)Host.Current).HasQuit);
    }

    /// <summary>
    /// The login reports a conflict until a request carries connect=true, which goes on to the
    /// realm. Only the second account was admitted there, so the city can be reached just by
    /// choosing it.
    /// </summary>
    [Fact]
    public void Of_two_accounts_the_player_keeps_the_one_he_chooses()
    {
        var ben = Game.Realm.Admit("Ben");
        // Three dollar signs make single and double braces plain text, so only triple ones insert
        // a value. The whole JSON is then sent as a string inside the reply's data field.
        var accounts = $$$"""
            {"accountA":{"playerName":"Annabel of the Long Bridge","playerLevel":12,"puid":"a","password":"x"},
             "accountB":{"playerName":"Ben","playerLevel":3,"puid":"{{{ben.Account}}}","password":"{{{ben.Key}}}"}}
            """;
        m_fault = request => !request.Address.Contains("/login") || request.Address.Contains("connect=true") ? null
            : Text(Json.Write(new Dictionary<string, object?> { ["result"] = "conflict", ["version"] = "", ["data"] = accounts }));
        Game.Start();
        UntilDialog("Prompt");
        Game.Hand.Back();           // that is no choice
        Game.Step(60);
        // The dialog is still there after the back key. The long name is cut to its first thirteen
        // characters and three dots.
        Assert.Contains("Annabel of th...(Lv.12) or Ben(Lv.3)", Game.Text("labelContent"));
        Game.Click("buttonNo");
        UntilCity();
        Assert.Equal(ben.Account, QNetworkClient.Instance!.UserId);
    }

    [Fact]
    public void Without_a_usable_locator_the_player_can_look_again()
    {
        // Both settings must be decided before Game.Start, as they make the start depend on the
        // locator's answer.
        BuiltinConfig.Decide("ServerLocatorEnabled", "true");
        BuiltinConfig.Decide("UseBuiltinResources", "false");
        m_fault = request => request.Address.Contains("server") ? Text("<html>") : null;
        Game.Start();
        UntilDialog("MessageTop");
        Expect("Failed to locate server: \"Invalid server info format.");
        m_fault = _ => null;
        Game.Click("buttonConfirm");
        UntilCity();
    }

    /// <summary>
    /// Neither an older version nor a text that is no version brings up the prompt. The link is a
    /// number here, which must not stop the offer either.
    /// </summary>
    [Theory]
    [InlineData("2.0.0", true)]
    [InlineData("1.0", false)]
    [InlineData("new", false)]
    public void A_newer_version_is_offered_once_and_nobody_has_to_take_it(string latest, bool isOffered)
    {
        m_fault = request => request.Address.Contains("version.txt") ? Text($$"""{"version":"{{latest}}","link_android":5}""") : null;
        Game.Start();
        if (isOffered)
        {
            UntilDialog("Prompt");
            Game.Step(300);
            // The start is held until the player answers, however many frames pass.
            Assert.False(GameCore.Instance!.IsReady);
            Game.Click("buttonNo");
        }
        UntilCity();
    }

    /// <summary>
    /// Confirming shows the address in a message instead. Closing that leads back to the prompt,
    /// where the player can still decline and play on.
    /// </summary>
    [Fact]
    public void Without_a_browser_the_player_reads_where_the_new_version_lies()
    {
        ((QuietHost)Host.Current).HasBrowser = false;
        m_fault = request => request.Address.Contains("version.txt") ? Text("""{"version":"2.0.0","link_android":"http://pages/new"}""") : null;
        Game.Start();
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        UntilDialog("MessageTop");
        Game.Step(100);
        Assert.EndsWith("http://pages/new", Game.Text("labelContent"), StringComparison.Ordinal);
        Game.Click("buttonConfirm");
        UntilDialog("Prompt");
        Game.Click("buttonNo");
        UntilCity();
    }

    [Fact]
    public void Whoever_is_too_old_for_the_realm_is_told_where_to_go_and_can_leave()
    {
        m_fault = request =>
        {
            if (!request.Address.Contains("/login")) return null;
            var reply = (Dictionary<string, object?>)Json.Read(Encoding.UTF8.GetString(Game.Realm.Answer(request).Body))!;
            // The lowest version the realm admits is raised along with the newest, which turns the
            // offer into a refusal.
            reply["app_version"] = reply["app_version_min"] = "2.0.0";
            return Text(Json.Write(reply));
        };
        Game.Start();
        UntilDialog("MessageTop");
        Assert.EndsWith(UIUtility.GetLocal("VERSION_UPDATE_AT_SOURCE"), Game.Text("labelContent"), StringComparison.Ordinal);
        Game.Click("buttonConfirm");
        Assert.True(((QuietHost)Host.Current).HasQuit);
    }

    [Fact]
    public void A_game_that_lacks_a_part_ends_as_its_button_says()
    {
        // Keeps only the first 1000 bytes, so the bundle is present but cannot be read whole.
        World.Package.Write("design.ab", World.Package.Read("design.ab")![..1000]);
        Game.Start();
        Game.Until(static () => GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        Game.Until(static () => ((QuietHost)Host.Current).HasQuit, frames: 100);
        Expect("design.ab");
    }

    /// <summary>
    /// Text that is not base64 is passed over without a message, while text that decodes but does
    /// not unpack is reported. In both cases a new copy is stored by the time the city is reached.
    /// </summary>
    [Theory]
    [InlineData("no base64!", "")]
    [InlineData("AAAAAAAA", "Exception during decompressing string")]
    public void A_broken_copy_of_the_configuration_is_replaced(string stored, string complaint)
    {
        Settings.Set("Config", stored);
        Game.ToCity();
        if (complaint != "") Expect(complaint);
        Assert.NotEqual(stored, Settings.Text("Config"));
        Assert.Equal("mus_hearth", GameCore.Configuration["MusicCity"]);
    }
}
