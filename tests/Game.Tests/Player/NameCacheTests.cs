/*
 * Checks the cache of other players' names, activity and likes in PlayerMgr. After the login the
 * constructor replaces the realm's answer to name requests by one that notes the ids of each
 * request in m_asked and returns a name for each id. The tests then fill the cache by lookups or
 * directly and read it back.
 */
namespace Quarnel.Tests;

public sealed class NameCacheTests : NetTest
{
    readonly List<string> m_asked = [];

    public NameCacheTests()
    {
        Login();
        Realm.Answers[MessageId.MSG_ID_NAME_MAPPING_REQ] = body =>
        {
            m_asked.Add(string.Join(",", body!.idNameMappingReq!.userIds));
            return body.idNameMappingReq.userIds.Select(Name);
        };
        PlayerMgr.Instance.UpdatePlayer("anna", "Anna");
    }

    static PlayerMgr Players => PlayerMgr.Instance;

    [Fact]
    public void Unknown_players_are_asked_for_together_and_once()
    {
        Assert.Equal("Anna", Players.GetNameById("anna"));
        foreach (var id in (string[])["bert", "carl", "bert"]) Assert.Null(Players.GetNameById(id));
        // "dora" is looked up without leave to ask, so she must be missing from the request below,
        // as must the second "bert" and the local player "anna".
        Players.GetInfoById("dora", queryServer: false);
        Step(12);
        Assert.Equal(["bert,carl"], m_asked);
        Assert.Equal("carl", Players.GetNameById("carl"));
        Step(12);
        Assert.Single(m_asked);
    }

    [Fact]
    public void The_later_activity_counts()
    {
        Players.UpdateIdNameCache("bert", new() { userId = "bert", userName = "Bert", activetime = 50 });
        Players.UpdateIdNameCacheLastActive("bert", 70);
        Players.UpdateIdNameCache("bert", new() { userId = "bert", userName = "Berta", activetime = 60 });
        // The name comes from the last update, but its time 60 is older than the 70 already known,
        // so 70 stays.
        Assert.Equal(("Berta", 70), (Players.GetNameById("bert"), Players.GetLastActiveTimeById("bert")));
    }

    /// <summary>
    /// The cache holds 5. A shown 3 lags behind, so the like makes it 5 + 1 = 6; a shown 7 is ahead
    /// and is taken as it is, not raised to 8.
    /// </summary>
    [Theory]
    [InlineData(3, 6)]
    [InlineData(7, 7)]
    public void A_like_counts_at_once(int shown, int likes)
    {
        Players.UpdateIdNameCache("bert", new() { userId = "bert", userName = "Bert", beLikedTwice = 5 });
        Players.UpdateLocalLikeTwice("bert", shown);
        Assert.Equal(likes, Players.GetLikedTwiceById("bert"));
    }
}
