/*
 * Answers requests to like, block and befriend other players, working on the lists and counters in
 * the player's own data. Likes go on to AddHeart, which credits a robot or a real player in
 * different ways. Blocking refuses with an error what it can't do, while the friend methods leave
 * the list as it is and send it back whole through Friends.
 */
namespace Quarnel.Realm;

/// <summary>Whom a player likes, knows, or does not want to hear.</summary>
static class RelationAnswers
{
    const int MOST_BLOCKED = 100, MOST_FRIENDS = 51, MOST_LIKES_A_DAY = 200;
    const string LIKES = "likes";

    /// <summary>Each of the others once a day.</summary>
    [Answers(MSG_LIKE_PLAYER_REQ, MSG_LIKE_BLOCK_RSP)]
    static void Like(Turn turn, MsgLikePlayerReq request)
    {
        var (player, other) = (turn.Player, turn.Other(request.likeUserId));
        // OnceToday is asked last, so a like of himself or one beyond the 200 never reaches it.
        if (other == player || player.TimesToday(LIKES) >= MOST_LIKES_A_DAY || !player.OnceToday($"{LIKES} {other.Id}")) return;
        player.CountToday(LIKES);
        AddHeart(turn, other);
    }

    public static void AddHeart(Turn turn, Player other)
    {
        if (Robots.Card(turn, other.Id) is { } robot)
        {
            Robots.Like(turn, robot);
            return;
        }
        // The count in belikedTwice leads and hearts follows it, as it does again before loading.
        // From 7, both become 8.
        other.Data.hearts = ++other.Data.belikedTwice;
        other.News.Purse = true;
    }

    /// <summary>His program drops the lines; here is only kept whose.</summary>
    [Answers(MSG_BLACK_BLOCK_PLAYER_REQ, MSG_LIKE_BLOCK_RSP)]
    static void Block(Turn turn, MsgBlockPlayerReq request)
    {
        var blocked = turn.Player.Data.blackInfoList;
        var other = Names.Of(turn, request.blockUserId) ?? throw new Refusal(ErrorCode.PLAYER_NOT_EXIST);
        // Comes before the check for space, so blocking somebody twice is no error even when the
        // list is full.
        if (other.userId == turn.Player.Id || blocked.Exists(member => member.userId == other.userId)) return;
        if (blocked.Count >= MOST_BLOCKED) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        // Name and portrait are noted as they are now; nothing here renews them later.
        blocked.Add(new() { userId = other.userId, userName = other.userName, portrait = other.portrait, portraitFrame = other.portraitFrame });
    }

    [Answers(MSG_BLACK_REMOVE_PLAYER_REQ, MSG_LIKE_BLOCK_RSP)]
    static void Unblock(Turn turn, MsgRemoveBlockPlayerReq request) =>
        turn.Player.Data.blackInfoList.RemoveAll(member => member.userId == request.removeBlockUserId);

    [Answers(MSG_ADD_FRIEND_REQ, MSG_ADD_REMOVE_FRIEND_RSP)]
    static MsgAddRemoveFriendRsp AddFriend(Turn turn, MsgAddFriendReq request)
    {
        var friends = turn.Player.Data.friendList;
        var isNew = request.playerUserId != turn.Player.Id && !friends.Contains(request.playerUserId);
        // The name is looked up only for a new friend who still has room. Himself, a duplicate, a
        // full list or an unknown player all end in the unchanged list.
        if (isNew && friends.Count < MOST_FRIENDS && Names.Of(turn, request.playerUserId) is not null) friends.Add(request.playerUserId);
        return Friends(turn);
    }

    [Answers(MSG_REMOVE_FRIEND_REQ, MSG_ADD_REMOVE_FRIEND_RSP)]
    static MsgAddRemoveFriendRsp RemoveFriend(Turn turn, MsgRemoveFriendReq request)
    {
        turn.Player.Data.friendList.Remove(request.removePlayerUserId);
        return Friends(turn);
    }

    static MsgAddRemoveFriendRsp Friends(Turn turn)
    {
        var reply = new MsgAddRemoveFriendRsp();
        reply.userList.AddRange(turn.Player.Data.friendList);
        return reply;
    }
}
