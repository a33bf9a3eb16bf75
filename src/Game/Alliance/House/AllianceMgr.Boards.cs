/*
 * Keeps what the alliance boards show: the ranking, the house book of transactions and the
 * community flag. A screen asks through a Send method, the reply handler replaces the stored list,
 * and an event tells the screen to read it again with the matching Get method. The ranking is
 * answered from its cache when that has rows. The two flags at the end live on the loaded alliance
 * and read as false without one.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    List<UIAllianceRankInfo>? m_leaderBoardCache = [];
    /// <summary>
    /// Minus one stands for a power not yet received, since 0 is a value that can be shown.
    /// </summary>
    int m_alliancePower = -1;
    List<AllianceRecordInfo> transactionRecordInfos = [];

    public event Action? OnAllianceRankDataReady;

    /// <summary>The house book has come.</summary>
    public event Action? OnTransactionRecords;

    /// <summary>Asks only once, until the screen is left.</summary>
    public bool SendAllianceRankReq()
    {
        // With rows at hand the event fires before this method returns, so listeners must
        // subscribe first. An empty ranking counts as none and is asked for again.
        if (m_leaderBoardCache is { Count: > 0 }) OnAllianceRankDataReady?.Invoke();
        else AllianceMessage.SendAllianceLeaderBoardReq();
        return true;
    }

    /// <summary>
    /// Hands out the cached list itself: sorting or changing it changes the cache.
    /// </summary>
    public List<UIAllianceRankInfo> GetRankList() => m_leaderBoardCache ?? [];

    public void ShowAllianceRankRuleInfo()
    {
        var parameters = new List<string> { "RULE/ALLIANCE_EXTRA_CONTENT" };
        // Before the first ranking reply the power line is left out of the rules.
        if (m_alliancePower >= 0) parameters.Add(m_alliancePower.ToString());
        GameUI.OpenDialog("Rule", new UIRuleInfo
        {
            title = "RULE/ALLIANCE_RANK_TITLE", content = "RULE/ALLIANCE_RANK_CONTENT", extraParms = [.. parameters],
        });
    }

    public void HandleAllianceLeaderBoardRsp(MsgAllianceLeaderBoardRsp? rsp)
    {
        if (rsp is null) return;
        // Turned into screen rows once, on arrival. List and power are both set before the event,
        // so listeners find them together.
        m_leaderBoardCache = rsp.allianceLeaderBoard.ConvertAll(CreateRankItem);
        m_alliancePower = rsp.conquerPower;
        OnAllianceRankDataReady?.Invoke();
    }

    public void OpenAllianceTransactionRecordView() => GameUI.OpenDialog("AllianceRecords", this);

    public void SendAllianceTransactionReq() => AllianceMessage.SendAllianceTransactionReq();

    public List<UIAllianceTransactionRecordInfo> GetTransactionRecordList() => transactionRecordInfos.ConvertAll(static record =>
        new UIAllianceTransactionRecordInfo { executorName = record.executorName, targetName = record.targetName, operation = record.operation, time = record.time });

    public void ReplaceTransactionRecords(List<AllianceRecordInfo> records)
    {
        transactionRecordInfos = records;
        OnTransactionRecords?.Invoke();
    }

    public bool IsRankTop100() => m_alliance?.rankTop100 == true;

    public bool GetCommunityRequested() => m_alliance?.bCommunityRequested == true;

    /// <summary>
    /// Does nothing while no alliance is loaded.
    /// </summary>
    public void SetCommunityRequested(bool isRequested) => m_alliance?.bCommunityRequested = isRequested;

    static UIAllianceRankInfo CreateRankItem(AllianceLeaderBoardEntry entry) => new()
    {
        allianceName = entry.name, allianceIcon = GetLogoStr(entry.logo)?.icon ?? "", allianceFrame = GetLogoStr(entry.frameLogo)?.icon ?? "",
        rank = entry.rank, conqueringPower = entry.conquerPower,
    };
}
