/*
 * Checks the post: how long a letter lasts, what claiming does, how written text is cleaned, and
 * when a box takes nothing more. The tests read a box with Box, as its owner would. The welcome
 * letter, which a new player already has, serves them as the letter to watch.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class LetterTests : RealmTest
{
    [Fact]
    public void A_letter_lasts_thirty_days_and_leaves_what_was_in_it()
    {
        var client = Player();
        var gems = client.Load().gemCurrency;
        Wait(TimeSpan.FromDays(29.9));
        Assert.Contains(Box(client), IsWelcome);
        // Together 30.1 days, so the two looks lie just before and just after the limit.
        Wait(TimeSpan.FromDays(0.2));
        Assert.DoesNotContain(Box(client), IsWelcome);
        // Nobody has claimed the 50 gems; they are paid out when the letter runs out.
        Assert.Equal(gems + 50, client.Load().gemCurrency);
    }

    [Fact]
    public void A_claimed_letter_goes()
    {
        var client = Player();
        var claim = new MsgMailOpReq { mailId = Box(client).Single(IsWelcome).mailId, op = MailOp.MAIL_CLAIM };
        // Replies of other kinds give null here, which OfType drops. What remains shows that the
        // claim is followed by a deletion.
        var told = client.Send(MsgProto.Of(MSG_MAIL_OP_REQ, claim)).Select(reply => reply.body?.mailOpRsp?.op).OfType<MailOp>();
        Assert.Equal([MailOp.MAIL_CLAIM, MailOp.MAIL_DELETE], told);
        Assert.DoesNotContain(Box(client), IsWelcome);
    }

    /// <summary>
    /// Cutting [b] out of the second text leaves [FF0000], which must go as well, so one pass is
    /// not enough. The joiner inside the emoji stays, while the direction mark, the bell, half a
    /// surrogate pair and the space left at the end go. A word in brackets that is no code is kept.
    /// </summary>
    [Theory]
    [InlineData("[b]Bold[/b] [FF0000]red[-]", "Bold red")]
    [InlineData("[FF[b]0000]hidden", "hidden")]
    [InlineData("\u202Eturned\u2060 \ud83d\udc69\u200d\ud83d\ude80", "turned \ud83d\udc69\u200d\ud83d\ude80")]
    [InlineData("two\nlines\u0007 and a half \ud83d", "two\nlines and a half")]
    [InlineData("[smile] stays", "[smile] stays")]
    public void What_players_write_comes_without_codes(string written, string read)
    {
        var (ada, bob) = (Player(), Player("bob"));
        Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_MAIL_SEND_REQ, new MsgMailSendReq { toUserId = bob.Id, title = "Hello", text = written }));
        Assert.Equal(read, Box(bob)[0].text);
    }

    [Fact]
    public void A_full_box_takes_no_letters_but_the_realms_and_nobody_hears_from_whom_he_has_blocked()
    {
        var (ada, bob) = (Player(), Player("bob"));
        var letter = new MsgMailSendReq { toUserId = bob.Id, title = "Hello", text = "Again." };
        Change(bob, player => player.Data.blackInfoList.Add(new() { userId = ada.Id, userName = "ada" }));
        // The sender is told NONE, so he does not learn that he is blocked, but no letter arrives.
        Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_MAIL_SEND_REQ, letter));
        var first = Box(bob).Count;
        Assert.DoesNotContain(Box(bob), mail => mail.sender == "ada");

        Change(bob, player => player.Data.blackInfoList.Clear());
        // Fills up what is left: with one letter there already, 99 are sent.
        for (var i = first; i < 100; i++) Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_MAIL_SEND_REQ, letter));
        Assert.Equal(ErrorCode.NOT_ENOUGH_SPACE, ada.AskInVain(MSG_MAIL_SEND_REQ, letter));
        // The realm's own letter goes in as number 101. Dated back, it moves to the end, because
        // the newest lie first.
        Change(bob, player => Post.Send(player, "title", "text").sendTime -= 1000);
        Assert.Equal((101, "title"), (Box(bob).Count, Box(bob)[^1].title));        // they lie in the order of their dates
    }

    static bool IsWelcome(Mail mail) => mail.title == "LETTER/WELCOME_TITLE";

    static List<Mail> Box(GameClient client) => client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails;
}
