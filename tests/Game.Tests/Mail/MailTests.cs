/*
 * Plays the letterbox through its real dialogs: letters are opened, claimed, answered and thrown
 * away by clicks, and the results are read from the labels on screen. Game is the first player,
 * anna, and its Line can refuse, hold and count the requests to the realm. Home comes before any
 * click, and the letterbox must be open before Open can find a row. Bert is a second game, and his
 * steps run inside his own Do, since GameUI is reached statically. Waits are counted in steps, so
 * that a dialog which must not appear has had time to.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Letters between the realm, its townsfolk and two players, by hand.</summary>
public sealed class MailTests : TownTest
{
    [Fact]
    public void The_welcome_letter_names_the_player_and_pays_once()
    {
        Home();
        Assert.True(Sees("notificationMenu"));
        OpenLetterbox(Game);
        Open("A word of welcome");
        Assert.StartsWith("Dear anna,", Game.Text("bodyWithAttachments"));
        Game.UntilAnswered();
        Assert.False(The<UIMailListItem>().notice!.Active);

        // The first claim is turned down. No gains may be shown, and the letter must stay in the
        // list to be opened again below.
        Game.Line.Refuse(MSG_MAIL_OP_REQ, ErrorCode.MAIL_NOT_FOUND);
        Game.Click("btnClaim");
        Game.UntilAnswered();
        Game.Step(60);
        Assert.False(GameUI.IsDialogOpened("GameThingGains"));

        Open("A word of welcome");
        // Keeps the claim under way, so that a second one can be made before the first is
        // answered.
        Game.Line.Hold(MSG_MAIL_OP_REQ);
        Game.Click("btnClaim");
        // Goes past the button straight to the manager, as a second click would need the button to
        // be still there. The count below proves that this sends no further request.
        MailMgr.Instance.ClaimMail(MailMgr.Instance.GetMailList()[0].mailID);
        Game.Step(60);
        Assert.False(GameUI.IsDialogOpened("GameThingGains"));
        Game.Line.Release();
        TakeGains();
        Game.Step(60);
        Assert.Equal(3, Game.Line.Count(MSG_MAIL_OP_REQ));      // read, refused, and claimed
        Assert.False(Shows("A word of welcome"));
        Assert.Equal("350", Game.Text("gemValue"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_level_that_comes_with_a_letter_is_told_once_its_gifts_are_put_away()
    {
        // The letter is posted before she comes home. Its 300 experience is enough for a new
        // level, which the end of the test relies on.
        Game.Given(static player => Realm.Post.Send(player, "Homework", "Well done.", [Realm.Loot.Thing(GameThing.GameExp, 300)]));
        Home();
        OpenLetterbox(Game);
        Open("Homework");
        Game.Click("btnClaim");
        UntilDialog("GameThingGains");
        // Long enough for the level dialog to show up if it did not wait for the gains to be
        // closed.
        Game.Step(240);
        Assert.False(GameUI.IsDialogOpened("PlayerLevelUp"));
        GameUI.CloseDialog("GameThingGains");
        UntilDialog("PlayerLevelUp");
    }

    [Fact]
    public void An_unread_letter_is_announced_every_evening_and_its_link_opens_the_help_page()
    {
        Home();
        OpenLetterbox(Game);
        Open("A word of welcome");
        Game.Click("btnClose");
        // The evening is played in the game handed to the lambda, so the helpers are given that
        // one and not left to their default.
        NextEvening(game =>
        {
            game.Step(60);
            Assert.True(Sees("notificationMenu"));
            OpenLetterbox(game);
            Open("Where the answers hang", game);
            game.Click("btnOpenLinkWithoutAttachments");
            var page = ((QuietHost)Host.Current).LastPage;
            // The link is followed by asking the realm directly for the page that the host was
            // told to open.
            Assert.Contains("<h1>Help</h1>", System.Text.Encoding.UTF8.GetString(game.Realm.Answer(new("GET", page, new Dictionary<string, string>(), [])).Body));
            Game.Hand.Back();
            game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle);
            game.Step(60);
            Assert.False(Sees("notificationMail"));
        });
    }

    [Fact]
    public void Two_players_write_to_each_other_and_townsfolk_answer()
    {
        Home();
        var bert = Game.Meet("bert");
        Write(bert.Read(() => Player.m_userId), "bert", "The ladder", "Can I have it?[b]");
        // A letter to one of the townsfolk, whose answer is opened further down.
        Write("900007", "Somebody", "Good morning", "How is the goose?");

        bert.Do(() =>
        {
            // Gives the letter time to arrive before he looks.
            bert.Pass(TimeSpan.FromSeconds(1));
            OpenLetterbox(bert);
            Open("The ladder", bert);
            Assert.Equal("Can I have it?", bert.Text("bodyWithoutAttachments"));
            bert.Click("btnReplyWithoutAttachments");
            bert.Until(() => GameUI.IsDialogOpened("MailEdit") && GameUI.IsIdle);
            // He types what looks like the key of a text. It must reach her as typed: were it
            // looked up as the realm's own letters are, she would read the welcome letter instead.
            Fill(bert, "content", "LETTER/WELCOME_TEXT");
            bert.Click("btnSend");
            bert.UntilAnswered();
        });

        // The townsfolk take their time to answer, so the clock is moved on before she looks.
        Game.Pass(TimeSpan.FromMinutes(2));
        OpenLetterbox(Game);
        Open("The ladder");
        Assert.Equal("LETTER/WELCOME_TEXT", Game.Text("bodyWithoutAttachments"));
        // The text has the very shape that SecondLook reports as a bare key, so the error is
        // announced as expected.
        Expect("LETTER/WELCOME_TEXT");     // she reads what he wrote
        Open("Good morning");
        Assert.StartsWith("Dear anna,", Game.Text("bodyWithoutAttachments"));
        Game.Click("btnTranslate");
        Game.Until(() => Shows(UIUtility.GetLocal("CHAT/NO_TRANSLATION")));
    }

    [Fact]
    public void A_letter_without_a_subject_stays_open_and_a_thrown_one_is_gone()
    {
        Home();
        // Opened without a subject, so the cursor waits in that field and the send button has
        // something to refuse.
        GameUI.OpenMailEdit("900007", "Somebody");
        UntilDialog("MailEdit");
        Assert.Equal("subject", UiInput.CurrentField?.Node.Name);
        Game.Click("btnSend");
        Game.Step(30);
        Assert.True(GameUI.IsDialogOpened("MailEdit"));
        // The dialog staying open is not enough: the letter must not have left for the realm
        // either.
        Assert.Equal(0, Game.Line.Count(MSG_MAIL_SEND_REQ));
        Game.Hand.Press(Key.Escape);
        Game.Step(30);
        Assert.False(GameUI.IsDialogOpened("MailEdit"));

        OpenLetterbox(Game);
        Assert.StartsWith("today at", The<UIMailListItem>().sendTimeValue!.Text);
        // The same letter's time is worded anew as the day changes, with the letterbox left open.
        Game.Pass(TimeSpan.FromDays(1));
        Assert.StartsWith("yesterday at", The<UIMailListItem>().sendTimeValue!.Text);
        // Neither letter is claimed first. The gems checked below therefore come from deleting the
        // welcome letter, and match what claiming it yields in the first test.
        foreach (var title in (string[])["A word of welcome", "Where the answers hang"])
        {
            Open(title);
            Game.Click("btnDelete");
            UntilDialog("Prompt");
            Game.Click("buttonConfirm");
            Game.UntilAnswered();
            Game.Step(60);
            Assert.False(Shows(title));
        }
        Assert.True(Sees("emptyRoot"));
        Assert.Equal("350", Game.Text("gemValue"));     // what was in it
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// What stands before the "#" is the key, what follows fills its gap. A parameter may be a
    /// hero, whose name is put in, or a key itself. An unknown one shows what is between its
    /// braces, and an unfinished "${" leaves the gap empty. Text whose first part is no key stays
    /// whole, and so does a key that has no gap for its parameter.
    /// </summary>
    [Theory]
    [InlineData("PLAYER/FRAME_6_NAME", "Townsfolk")]
    [InlineData("Plain words #1", "Plain words #1")]
    [InlineData("ALLIANCE/LAST_LOGIN_TIME#${hero=Hero_Maren}", "Maren ago")]
    [InlineData("ALLIANCE/LAST_LOGIN_TIME#${hero=Hero_Nobody}", "hero=Hero_Nobody ago")]
    [InlineData("ALLIANCE/LAST_LOGIN_TIME#PLAYER/FRAME_6_NAME", "Townsfolk ago")]
    [InlineData("ALLIANCE/LAST_LOGIN_TIME#${ac=AC99}", "ac=AC99 ago")]
    [InlineData("ALLIANCE/LAST_LOGIN_TIME#${", " ago")]
    [InlineData("PLAYER/FRAME_6_NAME#unused", "PLAYER/FRAME_6_NAME#unused")]
    public void The_realms_letters_are_keys_with_parameters(string written, string read)
    {
        Home();
        Assert.Equal(read, MailMgr.GetLocalizeMailInfo(written));
    }

    /// <summary>
    /// Writes from the first player's game, by way of the other's menu as a player would. It
    /// returns once the notice of success is on screen, so a refused letter fails here and not
    /// later.
    /// </summary>
    void Write(string userId, string name, string subject, string text)
    {
        GameDialogRemoteUserMenu.Open(new() { UserId = userId, UserName = name }, showLike: true);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonMail");
        UntilDialog("MailEdit");
        Fill(Game, "subject", subject);
        Fill(Game, "content", text);
        Game.Click("btnSend");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.True(Shows(UIUtility.GetLocal("ALLIANCE/MAIL_SENT_SUCCESS")));
    }

    /// <summary>
    /// Typing names no field, so the click has to come first to put the cursor there.
    /// </summary>
    static void Fill(Game game, string field, string text)
    {
        game.Click(field);
        Game.Hand.Type(text);
    }

    /// <summary>
    /// Needs an open letterbox, and a title that matches exactly. The rows are searched in the
    /// current interface, so a letter of bert's has to be opened from within his Do.
    /// </summary>
    void Open(string title, Game? whose = null)
    {
        var game = whose ?? Game;
        var row = GameUI.Objects!.Node.GetAllDown<UIMailListItem>().Find(row => row.title!.Text == title);
        Assert.True(row is not null, $"There is no letter \"{title}\".");
        game.Click(row.Node.Name);
        game.Step(10);
    }

    void TakeGains()
    {
        UntilDialog("GameThingGains");
        // Lets the gains finish appearing before they are closed, and the steps after it let the
        // dialog go before the next check.
        Game.Step(240);
        GameUI.CloseDialog("GameThingGains");
        Game.Step(60);
    }
}
