using static net.quarnel.proto.MessageId;

namespace Quarnel;

public sealed class PeekPlayerContent
{
    public PeekPlayerContext PlayerCtx = null!;
    public List<MemHero> Heroes = [];
}

/// <summary>Looks at another player's units.</summary>
public static class PeekMgr
{
    const string k_dialogName = "PlayerPeek";

    sealed class Shared
    {
        public PeekPlayerContent? s_currentContent;
        public bool showAllPlayerRune;
        public bool m_hideHeroStatsFromPublic = true;
        public string peekUserId = "";
    }

    static Shared S => World.State<Shared>();

    /// <summary>Whom the player looked at last.</summary>
    public static PeekPlayerContent? PeekContent => S.s_currentContent;
    public static bool showAllPlayerRune => S.showAllPlayerRune;

    /// <summary>Whoever has no alliance is in nobody's.</summary>
    public static bool GetInSameAlliance =>
        PlayerMgr.Instance.GetAllianceNameById(S.peekUserId) is { Length: > 0 } alliance && alliance == PlayerMgr.GetLocalPlayer()?.allianceName;

    /// <summary>He shows his heroes' stats to friends only, and the player is none.</summary>
    public static bool HideHeroStatsFromPublic => S.m_hideHeroStatsFromPublic && !GetInSameAlliance;

    public static void Init() => S.showAllPlayerRune = GameCore.Configuration.GetBool("PeekShowAllPlayerRune", false);

    /// <summary>The hero screen opens when the units have come.</summary>
    public static void Peek(string userId, string userName, string userInfo, string? portrait, string? frame, int level)
    {
        var player = new PeekPlayerContext
        {
            UserId = userId, UserName = userName, UserInfo = userInfo, UserPortrait = portrait ?? "", UserFrame = frame ?? "", UserLv = level,
        };
        var s = S;
        s.peekUserId = userId;
        s.m_hideHeroStatsFromPublic = false;
        s.s_currentContent = null;
        QNetworkClient.Ask<MsgPeekPlayerRsp>(MSG_PEEK_PLAYER_REQ, new MsgPeekPlayerReq { peekUserId = userId }, MSG_PEEK_PLAYER_RSP, (_, reply) =>
        {
            if (S.peekUserId != userId) return;     // he has asked for somebody else since
            if (reply is null) Close();
            else Show(player, reply);
        });
    }

    public static void Close()
    {
        if (GameUI.IsDialogOpened(k_dialogName)) GameUI.CloseDialog(k_dialogName);
    }

    static void Show(PeekPlayerContext player, MsgPeekPlayerRsp reply)
    {
        S.m_hideHeroStatsFromPublic = bool.TryParse(reply.showHeroStat, out var isHidden) && isHidden;
        S.s_currentContent = new() { PlayerCtx = player, Heroes = [.. reply.heroes] };
        if (QNetworkClient.IsAskerGone) return;

        // The list or the letter in which he was met would lie over the screen.
        GameUI.CloseDialogs();
        var snapshot = new PeekPlayerSnapShot(null, reply.heroes, player, true) { curScreenType = ScreenUnitType.HERO, IsDefeatHint = false };
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.HeroTempleSelect, new()
        {
            Snapshot = snapshot, BI = "screen_herocouncil_peek",
        });
    }
}
