namespace Quarnel;

public static partial class PrivateChatHistory
{
    static List<string> FriendList => PlayerMgr.GetLocalPlayer()?.FriendList ?? [];

    /// <summary>Has the server asked for the friends of whom this machine knows nothing. Answers false before the login.</summary>
    public static bool InitFriend()
    {
        var s = S;
        if (s.saveFriendPath is null) return false;
        if (Friends() is { } friends) s.localUsers = [.. friends.Select(friend => friend.uid)];
        foreach (var id in FriendList.Where(id => !s.localUsers.Contains(id))) PlayerMgr.Instance.GetInfoById(id, true);
        return true;
    }

    /// <summary>All whom the player has talked with, as they were last seen; null if there is nobody.</summary>
    public static List<SaveFriendInfo>? InitFriendList()
    {
        if (S.saveFriendPath is null) return null;
        foreach (var id in FriendList.ToArray())
            if (PlayerMgr.Instance.GetInfoById(id, true) is { } details && S.localUsers.Add(id)) SaveFriend(details);
        var friends = Friends();
        foreach (var friend in friends ?? []) PlayerMgr.Instance.GetInfoById(friend.uid, true);
        return friends;
    }

    /// <summary>Keeps him here, and tells the server if it does not know.</summary>
    public static void SaveFriend(IdNameMapping playerInfo)
    {
        if (S.saveFriendPath is not { } path || !S.m_friends.Add(playerInfo.userId)) return;
        Files.AppendLine(path, Json.Write(new SaveFriendInfo
        {
            uid = playerInfo.userId, uName = playerInfo.userName, ulv = playerInfo.level, uIcon = playerInfo.portrait ?? "",
            uIconF = playerInfo.portraitFrame ?? "", aName = playerInfo.allianceName ?? "",
        }));
        SaveFriend(playerInfo.userId);
    }

    /// <summary>Only tells the server.</summary>
    public static void SaveFriend(string playerId)
    {
        if (PlayerMgr.GetLocalPlayer() is { } player && !player.FriendList.Contains(playerId)) PlayerMessage.sendSaveFriendReq(playerId);
    }

    public static void RemoveFriend(string userId)
    {
        S.m_friends.Remove(userId);
        ChatFile.Remove(S.saveFriendPath, line => SaveFriendInfo.GetFromJSON(line)?.uid == userId);
    }

    /// <summary>Each run adds those it meets once more, and the last line knows most.</summary>
    static List<SaveFriendInfo>? Friends() => ChatFile.Lines(S.saveFriendPath) is { } lines
        ? [.. lines.Select(SaveFriendInfo.GetFromJSON).OfType<SaveFriendInfo>().GroupBy(friend => friend.uid).Select(same => same.Last())] : null;
}
