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
        /// <summary>Whose units are awaited.</summary>
        public PeekPlayerContext? s_currentCtx;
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
        var s = S;
        s.s_currentCtx = new()
        {
            UserId = userId, UserName = userName, UserInfo = userInfo, UserPortrait = portrait ?? "", UserFrame = frame ?? "", UserLv = level,
        };
        s.peekUserId = userId;
        s.m_hideHeroStatsFromPublic = false;
        s.s_currentContent = null;
        SendPeekPlayerReq(userId);
    }

    public static void SendPeekPlayerReq(string peekUserId) =>
        QNetworkClient.Ask(MSG_PEEK_PLAYER_REQ, new MsgPeekPlayerReq { peekUserId = peekUserId }, MSG_PEEK_PLAYER_RSP, error =>
        {
            if (error != ErrorCode.NONE) Close();
        });

    /// <summary>Only the player asked for last is shown.</summary>
    public static void HandlePeekPlayerRsp(MsgPeekPlayerRsp? rsp)
    {
        if (rsp is not { peekUserIdSpecified: true }) return;
        var s = S;
        s.m_hideHeroStatsFromPublic = bool.TryParse(rsp.showHeroStat, out var isHidden) && isHidden;
        if (s.s_currentCtx is not { } player || player.UserId != rsp.peekUserId) return;
        s.s_currentContent = new() { PlayerCtx = player, Heroes = [.. rsp.heroes] };
        s.s_currentCtx = null;
        if (QNetworkClient.IsAskerGone) return;

        // The list or the letter in which he was met would lie over the screen.
        foreach (var dialog in GameUI.Objects?.OpenDialogs ?? []) GameUI.CloseDialog(dialog.name);
        var snapshot = new PeekPlayerSnapShot(null, rsp.heroes, player, true) { curScreenType = ScreenUnitType.HERO, IsDefeatHint = false };
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.HeroTempleSelect, new()
        {
            Snapshot = snapshot, BI = "screen_herocouncil_peek",
        });
    }

    public static void Close()
    {
        if (GameUI.IsDialogOpened(k_dialogName)) GameUI.CloseDialog(k_dialogName);
    }
}
