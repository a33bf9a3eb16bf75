namespace Quarnel;

public sealed partial class PlayerMgr
{
    const string TOWNSFOLKS_FRAME = "frame_player_townsfolk";

    /// <summary>Whom the player has liked today.</summary>
    public readonly List<string> myLikeList = [];

    readonly Dictionary<string, BlackMemberInfo> myblackMemberInfo = [];

    /// <summary>Whether the realm plays who wears this frame.</summary>
    public static bool IsTownsfolk(string? frame) => frame == TOWNSFOLKS_FRAME;

    public void UpdateServerBlackList(List<BlackMemberInfo> members)
    {
        myblackMemberInfo.Clear();
        foreach (var member in members) myblackMemberInfo.TryAdd(member.userId, member);
    }

    /// <summary>Answers whether this is new; the server has to be told by the caller.</summary>
    public bool UpdateLoaclBlackList(string userId) => !myblackMemberInfo.ContainsKey(userId) && myblackMemberInfo.TryAdd(userId, new()
    {
        userId = userId, userName = GetNameById(userId)!, portrait = GetPortraitById(userId)!, portraitFrame = GetPortraitFrameById(userId)!,
    });

    public bool RemoveUserFromLoaclBlackList(string userId) => myblackMemberInfo.Remove(userId);

    public bool HasBlocked(string? userId) => !string.IsNullOrEmpty(userId) && myblackMemberInfo.ContainsKey(userId);

    /// <summary>Null while nobody is blocked.</summary>
    public Dictionary<string, BlackMemberInfo>? GetBlackInfo() => myblackMemberInfo.Count > 0 ? myblackMemberInfo : null;

    /// <summary>Answers whether the player may still be liked today.</summary>
    public bool UpdateLoaclDailyLikeList(string userId)
    {
        if (myLikeList.Contains(userId)) return false;
        myLikeList.Add(userId);
        return true;
    }

    public bool HasLiked(string? userId) => !string.IsNullOrEmpty(userId) && myLikeList.Contains(userId);

    internal static void LoadRelations(Player player, MsgPlayerDataRsp data)
    {
        Instance.UpdateServerBlackList(data.blackInfoList);
        if (data.belikedTwiceSpecified) player.beLikedTwice = data.belikedTwice;
        player.FriendList = data.friendList;
        player.SetLikedDiscussId(data.likedDisscussId);
    }
}
