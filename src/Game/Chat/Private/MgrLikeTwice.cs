namespace Quarnel;

/// <summary>Whom the player has liked today: each of them once a day, whatever restarts there are.</summary>
public static class MgrLikeTwice
{
    sealed class Shared { public string? savePath; }

    static Shared S => World.State<Shared>();
    static int Today => QUtility.UserNow.DayOfYear;

    public static void Init(string puid) => S.savePath = ChatFile.NameFor(puid, "_chat_like.json");

    /// <summary>Tells the player registry. The first like of an earlier day ends the list.</summary>
    public static void InitLikeList()
    {
        foreach (var line in ChatFile.Lines(S.savePath) ?? [])
        {
            var parts = line.Split(';');
            var day = int.TryParse(parts.ElementAtOrDefault(1), out var written) ? written : 0;
            if (day < Today)
            {
                ForgetLikes();
                return;
            }
            if (day == Today) PlayerMgr.Instance.UpdateLoaclDailyLikeList(parts[0]);        // a later day was last year's
        }
    }

    public static void ForgetLikes()
    {
        if (S.savePath is { } path) Files.Delete(path);
    }

    public static void SaveLikeUser(string user)
    {
        if (!string.IsNullOrEmpty(user) && S.savePath is { } path) Files.AppendLine(path, $"{user};{Today}");
    }
}
