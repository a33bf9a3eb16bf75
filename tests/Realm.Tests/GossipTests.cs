/*
 * Checks the board of remarks that players keep about a hero: who may speak, how often, what is
 * refused, how many remarks stay and how likes add up. Say and Like return the error code of their
 * request, NONE when it is granted, and Read fetches the board to see what really changed. A
 * remark's place on the board matters, as the newest stands last.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class GossipTests : RealmTest
{
    const string BRANN = "Hero_Brann";

    [Fact]
    public void A_board_keeps_the_newest_fifty_and_takes_one_word_a_minute_from_each()
    {
        var client = Player();
        Assert.Equal(ErrorCode.NONE, Say(client, "First!"));
        // No time passes between the two remarks, so the second falls within the same minute and
        // is refused.
        Assert.Equal(ErrorCode.HERO_DISCUSS_ADD_FAILED, Say(client, "Again!"));
        for (var i = 0; i < 50; i++)
        {
            Wait(TimeSpan.FromMinutes(1));
            Assert.Equal(ErrorCode.NONE, Say(client, $"{i}"));
        }
        var board = Read(client);
        // The board starts with three remarks, so "First!" and the fifty numbers make 54. The four
        // oldest drop out, leaving "0" first and "49" last.
        Assert.Equal((50, "0", "49"), (board.Count, board[0].content, board[^1].content));
    }

    [Theory]
    [InlineData("", BRANN)]
    [InlineData("[b][/b]", BRANN)]
    [InlineData("Hello", "Hero_Nobody")]
    [InlineData("Seventy-one letters are one more than fit on the slate beside his door.", BRANN)]
    public void Nobody_says_nothing_or_too_much_or_talks_about_nobody(string words, string hero)
    {
        var client = Player();
        Assert.NotEqual(ErrorCode.NONE, Say(client, words, hero));
        Assert.Equal(3, Read(client).Count);
    }

    [Fact]
    public void Each_player_likes_a_remark_once_and_three_likes_make_it_hot()
    {
        var clients = new[] { "ada", "bob", "cleo", "dora" }.Select(Player).ToList();
        Say(clients[0], "He can dance.");
        var remark = Read(clients[0])[^1].discussId;
        foreach (var client in clients.Skip(1))
        {
            // Looked at before each like, so the remark is seen with none, one and two likes and
            // is not yet hot. The third like tips it.
            Assert.False(Read(client)[^1].isHot);
            Assert.Equal(ErrorCode.NONE, Like(client, remark));
        }
        Assert.Equal(ErrorCode.HERO_DISCUSS_ALREADY_LIKED, Like(clients[1], remark));
        // The count is still three, so bob's refused second like was not added.
        Assert.Equal((3, true), (Read(clients[0])[^1].likeTwice, Read(clients[0])[^1].isHot));
        Assert.Equal([remark], clients[1].Load().likedDisscussId);
    }

    static ErrorCode Say(GameClient client, string words, string hero = BRANN) =>
        client.AskInVain(MSG_HERO_DISCUSS_ADD_REQ, new MsgHeroDiscussAddReq { heroId = hero, context = words });

    static ErrorCode Like(GameClient client, long remark) => client.AskInVain(MSG_HERO_DISCUSS_LIKE_REQ, new MsgHeroDiscussLikeReq { discussId = remark });

    /// <summary>
    /// Asks for Brann's board whichever hero a remark was meant for.
    /// </summary>
    static List<HeroDiscussData> Read(GameClient client) =>
        client.Ask<MsgOpenHeroDiscussRsp>(MSG_OPEN_HERO_DISCUSS_REQ, new MsgOpenHeroDiscussReq { heroId = BRANN }).data;
}
