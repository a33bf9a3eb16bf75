/*
 * Keeps the war summary, the rating and the rank list of the player's alliance, and turns server
 * data into events for the screens. UpdateWarInfo with a full summary is the main entry: it stores
 * the summary on m_alliance and then picks the event that fits the state. UpdateWar and the short
 * UpdateWarInfo handle later changes against that stored summary. ShowRunningWar and Fill build
 * the view data, taking times and points from AllianceWarMgr. State is written before an event is
 * raised, because handlers may read it back through the properties.
 */
using static net.quarnel.proto.AllianceWarState;

namespace Quarnel;

/// <summary>What the war tab of the player's own alliance shows.</summary>
public sealed partial class AllianceMgr
{
    bool m_canWar;
    /// <summary>
    /// An empty list and null both mean that there is nothing to show yet. Null is set when a war
    /// finishes, so that the next rank request goes to the server.
    /// </summary>
    List<UIAllianceRankInfo>? m_warLeaderBoardCache = [];
    /// <summary>
    /// -1 until a summary or a leaderboard reply brings a rating. ShowAllianceWarRankRuleInfo
    /// prints only ratings above 0.
    /// </summary>
    int m_allianceWarRating = -1;

    public event Action? OnAllianceWarUpdate;
    public event Action? OnAllianceWarRankDataReady;
    public event Action<UIAllianceWarChooseInfo>? OnOpponentDataReady;
    public event Action<UIAllianceWarPrepareInfo>? OnWarPrepareDataReady;
    public event Action<UIAllianWarBattleInfo>? OnAllianWarDataReady;
    public event Action<UIAllianceWarResultInfo>? OnWarEndDataReady;
    public event Action? OnWarDataUpdateTrigger;

    public bool WarEnable => true;

    public bool InWarProcess => m_alliance?.warInfo is { state: AllianceWarInProcess };

    public int AllianceWarRating => m_allianceWarRating;

    /// <summary>Seconds until the fighting begins.</summary>
    public int WarLeftTime => m_alliance?.warInfo is { allianceWarId: > 0, state: AllianceWarInProcess } summary
        ? (int)Math.Max(0, AllianceWarMgr.PrepareTime / 1000 - (QUtility.NowMilliSec - summary.startTime) / 1000) : 0;

    /// <summary>Whether the player was a member when the war began.</summary>
    public bool CanAllianceWar() => m_canWar;

    public bool IsWarStart() => m_alliance?.warInfo is { } summary && AllianceWarMgr.IsWarStart(summary.state, summary.startTime);

    /// <summary>
    /// Takes the first side whose id differs, so with two sides and the player's own id it is the
    /// opponent. Null without a summary.
    /// </summary>
    public AllianceWarAlliance? GetOtherWarAllianceData(long allianceId) =>
        m_alliance?.warInfo?.alliances.Find(alliance => alliance.allianceId != allianceId);

    public bool AllianceWar()
    {
        // The member count matters only when a summary exists and its war is not running. Without
        // a summary the request goes out unchecked, and an unset requirement of 0 lets every count
        // pass.
        if (m_alliance?.warInfo is { state: not AllianceWarInProcess } && GetMemberCount() < GameCore.Configuration.GetInt("AllianceWarActiveMemberRequire", 0))
        {
            GameUI.Warn("ERROR/ALLIANCE_WAR_NOT_ENOUGH_ACTIVE_MEMBER");
            return false;
        }
        AllianceMessage.SendAllianceWarInfoReq();
        return true;
    }

    public void NotifyAllianceWarTimeUp() => OnAllianceWarUpdate?.Invoke();

    public void UpdateWarInfo(AllianceWarInfo? info, bool canWar)
    {
        // Kept even when there is no alliance to hold the summary.
        m_canWar = canWar;
        if (m_alliance is not { } alliance) return;
        // Must be stored before ShowRunningWar runs, since WarLeftTime reads the start time and
        // state from here. A null info clears the old summary and raises no event.
        alliance.warInfo = info;
        if (info is null) return;
        // A summary without a rating leaves the last known one in place.
        if (info.ratingSpecified) m_allianceWarRating = info.rating;
        if (info.state == AllianceWarInProcess)
        {
            // While the sides prepare, only the preparation event is raised. Once the fighting has
            // begun, the battle event is followed by OnAllianceWarUpdate below.
            if (ShowRunningWar(info.startTime, info.alliances)) return;
        }
        else if (!info.guardTimeSpecified || info.guardTime > 0 && QUtility.NowMilliSec >= info.guardTime)
        {
            // Reached when no rest time was sent or a positive one has run out, even if the state
            // is finished. A rest time sent as 0 does not come here: a finished war then shows its
            // result with coolTime 0.
            UpdateWarOpponents(info.warOpponents);
            return;
        }
        else if (info.state == AllianceWarFinished)
        {
            OnWarEndDataReady?.Invoke(new()
            {
                coolTime = info.guardTime > 0 ? Math.Max(0, (info.guardTime - QUtility.NowMilliSec) / 1000) : 0,
                allianceList = info.alliances.ConvertAll(static side => Fill(new UIAllianceWarEndInfo { result = side.win }, side)),
            });
        }
        OnAllianceWarUpdate?.Invoke();
    }

    /// <summary>A war has begun or ended.</summary>
    public void UpdateWarInfo(long warId, long startTime, AllianceWarState state)
    {
        if (m_alliance?.warInfo is not { } summary) return;
        summary.allianceWarId = warId;
        summary.state = state;
        summary.startTime = startTime;
        // The war may have changed the ranking, so the next SendAllianceWarRankReq has to ask
        // again.
        if (state == AllianceWarFinished) m_warLeaderBoardCache = null;
        OnAllianceWarUpdate?.Invoke();
        OnWarDataUpdateTrigger?.Invoke();
    }

    /// <summary>How long the sides rest after a war stands only in the summary.</summary>
    public void UpdateWar(AllianceWarDetail? detail)
    {
        if (detail?.state == AllianceWarFinished)
        {
            m_warLeaderBoardCache = null;
            // The detail lacks the rest time, so the result is shown only after a fresh summary is
            // asked for.
            AllianceMessage.SendAllianceWarInfoReq();
        }
        else if (detail?.state == AllianceWarInProcess)
            ShowRunningWar(m_alliance?.warInfo?.startTime ?? detail.startTime, detail.alliances.Count == 2 ? detail.alliances : []);
    }

    /// <summary>
    /// Raises OnOpponentDataReady with one row per opponent, empty strings standing for missing
    /// names and logos. The bonus text appears only if the setting is above 0 and the opponent is
    /// marked as a bonus target.
    /// </summary>
    public void UpdateWarOpponents(List<AllianceWarOpponentInfo> opponents)
    {
        if (m_alliance is null) return;
        var bonus = GameCore.Configuration.GetInt("AllianceWarWinBonus", 0);
        OnOpponentDataReady?.Invoke(new()
        {
            opponentList = opponents.ConvertAll(one => new UIAllianceWarOpponentInfo
            {
                name = one.name ?? "", allianceId = one.allianceId, icon = GetLogoStr(one.logo)?.icon ?? "", frame = GetLogoStr(one.frameLogo)?.icon ?? "",
                power = one.power, rating = one.rating,
                bonus = bonus > 0 && one.bonusTarget ? UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/OPPONENT_BONUS"), bonus) : "",
            }),
        });
    }

    /// <summary>Asks only when there is nothing to show yet.</summary>
    public bool SendAllianceWarRankReq()
    {
        // A filled cache answers at once, inside this call, so the caller must have subscribed and
        // be ready before calling. True is returned on either path.
        if (m_warLeaderBoardCache is { Count: > 0 }) OnAllianceWarRankDataReady?.Invoke();
        else AllianceMessage.SendAllianceWarLeaderBoardReq();
        return true;
    }

    /// <summary>
    /// Hands out the cached list itself, so a caller that changes it changes the cache.
    /// </summary>
    public List<UIAllianceRankInfo> GetWarRankList() => m_warLeaderBoardCache ?? [];

    public void HandleAllianceWarLeaderBoardRsp(MsgAllianceWarLeaderBoardRsp? rsp)
    {
        // A null reply keeps the old list and rating, and no event tells of it.
        if (rsp is null) return;
        m_warLeaderBoardCache = rsp.allianceLeaderBoard.ConvertAll(CreateRankItem);
        m_allianceWarRating = rsp.rating;
        OnAllianceWarRankDataReady?.Invoke();
    }

    public void ShowAllianceWarRankRuleInfo() => GameUI.OpenDialog("Rule", new UIRuleInfo
    {
        title = "RULE/ALLIANCE_RATING_TITLE", content = "RULE/ALLIANCE_RATING_CONTENT",
        extraParms = m_allianceWarRating > 0 ? ["RULE/ALLIANCE_RATING_EXTRA_CONTENT", m_allianceWarRating.ToString()] : ["RULE/ALLIANCE_RATING_EXTRA_CONTENT"],
    });

    /// <summary>True while both sides still prepare.</summary>
    bool ShowRunningWar(long startTime, List<AllianceWarAlliance> alliances)
    {
        var sides = alliances.ConvertAll(static side => Fill(new UIAllianceWarAllianceDetailInfo(), side));
        // With 10 minutes of preparation and a start 90 seconds ago, 90,000 is below 600,000:
        // still preparing, and WarLeftTime gives 600 - 90 = 510 seconds.
        var isPreparing = QUtility.NowMilliSec - startTime < AllianceWarMgr.PrepareTime;
        if (isPreparing) OnWarPrepareDataReady?.Invoke(new() { prepareTime = WarLeftTime, allianceList = sides });
        else OnAllianWarDataReady?.Invoke(new() { allianceList = sides });
        return isPreparing;
    }

    /// <summary>
    /// Fills the object it is given and returns it with its own type, so that the running and the
    /// finished war can share this code.
    /// </summary>
    static T Fill<T>(T info, AllianceWarAlliance alliance) where T : UIAllianceWarAllianceDetailInfo
    {
        info.icon = GetLogoStr(alliance.logo)?.icon ?? "";
        info.frame = GetLogoStr(alliance.frameLogo)?.icon ?? "";
        info.name = alliance.name ?? "";
        info.allianceId = alliance.allianceId;
        // Points sent with the side win. Otherwise they are summed from its realms for the present
        // round, which gives 0 while AllianceWarMgr holds no war.
        info.capturePoint = alliance.warPointSpecified ? alliance.warPoint : AllianceWarMgr.Instance.GetTotalRealmPoint(alliance);
        info.totalPoint = AllianceWarMgr.MostPoints;
        info.itSelf = alliance.allianceId == PlayerMgr.GetLocalPlayer()?.allianceId;
        return info;
    }
}
