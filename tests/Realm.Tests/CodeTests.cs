/*
 * Checks gift codes, known words and account transfer codes by sending protocol messages through
 * game clients and comparing the ErrorCode or the reply. Player, Change, Look, Wait and Realm come
 * from RealmTest, so the tests share no state declared here. Promo codes go mostly through Tap,
 * which hands back the verdict, with NONE for a code that was accepted. Transfer codes are asked
 * for with the account and key that Realm.Admit returns. Order matters throughout, because a use,
 * a newer code or a Wait changes the next verdict.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Codes that open gifts and towns.</summary>
public sealed class CodeTests : RealmTest
{
    [Fact]
    public void A_gift_box_is_shared_once_with_each_of_five_and_never_with_its_giver()
    {
        var anna = Player("anna");
        Change(anna, player => player.AddItem("GiftBox_Normal", 1));
        var gift = anna.Ask<MsgGeneratePromoCodeRsp>(MSG_GENERATE_PROMO_CODE_REQ, new MsgGeneratePromoCodeReq { itemId = "GiftBox_Normal" });
        // Making the code takes the box out of the bag at once: one was added, none is left, and
        // the code is good for 5 uses.
        Assert.Equal((5, 0), (gift.times, Look(anna, player => player.CountOf("GiftBox_Normal"))));
        Assert.Equal(PROMO_CODE_REFUSED_USE, Tap(anna, gift.code));
        // The only box was spent on the first code, so a second request has nothing to wrap and
        // must fail, whichever error it gives.
        Assert.NotEqual(NONE, anna.AskInVain(MSG_GENERATE_PROMO_CODE_REQ, new MsgGeneratePromoCodeReq { itemId = "GiftBox_Normal" }));

        var friends = Enumerable.Range(0, 6).Select(number => Player($"friend {number}")).ToList();
        // Tuple parts run left to right, so each friend's first tap succeeds and the second is
        // told that the gift is already his. The repeated taps use up none of the five shares, or
        // the later friends would go without.
        Assert.All(friends[..5], friend => Assert.Equal((NONE, GIFTBOX_ALREADY_RECEIVED), (Tap(friend, gift.code), Tap(friend, gift.code))));
        Assert.Equal(GIFTBOX_ALL_RECEIVED, Tap(friends[5], gift.code));
        Wait(TimeSpan.FromHours(25));
        // The same friend with the same code now hears of its age instead of the empty box, so the
        // time limit is tested before the number of shares.
        Assert.Equal(PROMO_CODE_TIMEOUT, Tap(friends[5], gift.code));
    }

    [Fact]
    public void The_town_calls_out_a_gift_each_day()
    {
        // The date is written out because CallOfTown takes the time as an argument; the code is
        // the third part between colons of the text it returns.
        var code = GiftCodes.CallOfTown(new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero), "900001", "Odda").Split(':')[2];
        var anna = Player("anna");
        Assert.Equal((NONE, GIFTBOX_ALREADY_RECEIVED), (Tap(anna, code), Tap(anna, code)));
        Wait(TimeSpan.FromDays(2));
        // An old town code counts as unknown, while an old gift box code is reported as timed out.
        Assert.Equal(PROMO_CODE_NOT_EXIST, Tap(anna, code));
    }

    [Theory]
    [InlineData("OLDHAND", NONE)]
    [InlineData("FIRSTSNOW", PROMO_CODE_TIMEOUT)]
    [InlineData("ABRACADABRA", PROMO_CODE_NOT_EXIST)]
    [InlineData(" ", PROMO_CODE_IS_EMPTY)]
    public void A_word_is_known_or_not(string word, ErrorCode verdict) =>
        Assert.Equal(verdict, Player().AskInVain(MSG_USE_PROMO_CODE_REQ, new MsgUsePromoCodeReq { id = word }));

    /// <summary>A lost reply comes again, and still nobody can read a key or a code in the file.</summary>
    [Fact]
    public void The_realm_keeps_no_key_and_no_code_that_could_be_read()
    {
        var anna = Player("anna");
        var (account, key) = Realm.Admit("anna");
        // The request is written to bytes once and those same bytes are posted twice. That is what
        // makes the second post a repetition, which must return the first code; a freshly written
        // request would get a new one.
        var asked = anna.Write(MsgProto.Of(MSG_TRANSFER_ACCOUNT_CODE_REQ, new MsgTransferCodeReq { puid = account, pass = key }));
        var code = CodeIn(anna.Post(asked));
        Assert.Equal(code, CodeIn(anna.Post(asked)));
        var recovery = Realm.Recover(account)!;
        // The realm is closed before its file is read, so the search covers what it leaves behind
        // at the end.
        Realm.Dispose();
        var file = System.IO.File.ReadAllText(File);
        // Codes are looked for with and without their spaces, since a copy stored without the gaps
        // would otherwise go unnoticed.
        Assert.All([key, code, code.Replace(" ", ""), recovery, recovery.Replace(" ", ""), anna.Session], secret => Assert.DoesNotContain(secret, file, StringComparison.Ordinal));
    }

    [Fact]
    public void A_newer_code_voids_the_older_and_time_voids_both()
    {
        var (anna, bob) = (Player("anna"), Player("bob"));
        var (account, key) = Realm.Admit("anna");
        string NewCode() => anna.Ask<MsgTransferCodeRsp>(MSG_TRANSFER_ACCOUNT_CODE_REQ, new MsgTransferCodeReq { puid = account, pass = key }).code;
        // Bob asks from his own client, as somebody holding only the code would; this local Look
        // hides the inherited one within the test.
        ErrorCode Look(string code) => bob.AskInVain(MSG_TRANSFER_ACCOUNT_INFO_REQ, new MsgTransferInfoReq { code = code, provider = "GOOGLE_PLAY" });
        // The older code is made first because the tuple is evaluated from left to right.
        var (older, newer) = (NewCode(), NewCode());
        Assert.Equal((TRANSFER_CODE_INFO_NOT_FOUND, NONE), (Look(older), Look(newer)));
        Wait(TimeSpan.FromMinutes(16));
        // A code that a newer one replaced is not found, whereas one that merely aged 16 minutes
        // is still recognised and called not alive.
        Assert.Equal(TRANSFER_CODE_NOT_ALIVE, Look(newer));
    }

    /// <summary>The client holds its next report back until the last one is answered.</summary>
    [Fact]
    public void Every_report_of_an_error_is_answered()
    {
        var anna = Player("anna");
        // The answer bears the same message id as the report. Two rounds on one client show that a
        // second report is answered like the first, even with a line break in the message and an
        // empty trace.
        Assert.All([1, 2], _ => Assert.Equal(MSG_CLIENT_ERROR, anna.Send(MsgProto.Of(MSG_CLIENT_ERROR, new MsgClientError { errorMessage = "a\nb", stackTrace = "" }))[0].header.id));
    }

    static string CodeIn(byte[] reply) => GameClient.Read(reply).messages[0].body!.transferCodeRsp!.code;

    static ErrorCode Tap(GameClient client, string code) =>
        client.AskInVain(MSG_USE_PROMO_CODE_REQ, new MsgUsePromoCodeReq { id = code, source = UsePromoCodeSource.UPCS_CHAT });
}
