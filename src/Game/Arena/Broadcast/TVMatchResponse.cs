namespace Quarnel;

/// <summary>What the server has said of a channel's match.</summary>
public sealed class TVMatchResponse
{
    public TVMatchResponse(MsgTVMatchRsp reply)
    {
        if (reply.rewardInfos.Count > 0) RewardInfo = reply.rewardInfos;
        ChannelStatus = reply.channelStatus;
        TimeToNextMatchS = Seconds(reply.timeToNextMatchMs);
        CurrentMatchTimeS = Seconds(reply.currentMatchTime);
        TotalMatchTimeS = Seconds(reply.totalMatchTime);
        CombatMatchTimeS = Seconds(reply.combatMatchTime);
        if (reply.replayData is { } replay)
        {
            BattleInfo = new(replay);
            BattleCommands = [.. replay.commands];
        }
        PlayerInfo = Describe(reply.playerInfo);
        EnemyInfo = Describe(reply.enemyInfo);
        NextPlayerInfo = Describe(reply.nextPlayerInfo);
        NextEnemyInfo = Describe(reply.nextEnemyInfo);
        if (reply.nextBattleInfo is { } next) NextBattleInfo = new(next);
        WinnerId = reply.winnerId ?? "";
        MatchSeqNum = reply.matchSeqNum;
        CampaignName = reply.campaignName ?? "";
        NextCampaignName = reply.nextCampaignName ?? "";
        CampaignTier = reply.campaignTier;
        NextCampaignTier = reply.nextCampaignTier;
        PveIcon = reply.pveIcon ?? "";
        PveFrame = reply.pveFrame ?? "";
        TakeReward();
    }

    public TVChannelStatus ChannelStatus { get; }
    public float TimeToNextMatchS { get; }

    /// <summary>How far the channel has come in this match's turn, which also holds the pauses round the battle.</summary>
    public float CurrentMatchTimeS { get; }
    public float TotalMatchTimeS { get; }
    /// <summary>Of the battle alone.</summary>
    public float CombatMatchTimeS { get; }

    public TVUIReplayHeader? BattleInfo { get; }
    public List<MsgCombatCommand>? BattleCommands { get; }
    public UIReplayPlayerInfo? PlayerInfo { get; }
    public UIReplayPlayerInfo? EnemyInfo { get; }
    public UIReplayPlayerInfo? NextPlayerInfo { get; }
    public UIReplayPlayerInfo? NextEnemyInfo { get; }
    public TVUIReplayHeader? NextBattleInfo { get; }
    public string WinnerId { get; }
    public int MatchSeqNum { get; }

    public List<TVAudienceRewardInfoDetail>? RewardInfo { get; }
    /// <summary>The viewer's own; empty if he gets nothing.</summary>
    public string RewardCode { get; private set; } = "";
    /// <summary>Seconds until it is offered.</summary>
    public int RewardDisplayTime { get; private set; }

    /// <summary>The stop of the road that was fought for; empty for a battle between players.</summary>
    public string CampaignName { get; }
    public string NextCampaignName { get; }
    public int CampaignTier { get; }
    public int NextCampaignTier { get; }
    public string PveIcon { get; }
    public string PveFrame { get; }

    static float Seconds(int milliseconds) => milliseconds / 1000f;

    static UIReplayPlayerInfo? Describe(BattleInfoPlayer? side) => side is null ? null : new(side);

    /// <summary>Of several entries for the viewer the last one counts.</summary>
    void TakeReward()
    {
        var viewer = PlayerMgr.GetLocalPlayer()?.m_userId;
        if (RewardInfo?.FindLast(entry => entry.userIdSpecified && entry.userId == viewer) is not { canCalim: true } reward) return;
        RewardDisplayTime = reward.displayTime;
        RewardCode = reward.code ?? "";
    }
}

/// <summary>What the screen shows of a match.</summary>
public sealed class TVUIData(TVMatchResponse match)
{
    public UIReplayPlayerInfo? PlayerInfo { get; set; } = match.PlayerInfo;
    public UIReplayPlayerInfo? EnemyInfo { get; set; } = match.EnemyInfo;
    public UIReplayPlayerInfo? NextPlayerInfo { get; set; } = match.NextPlayerInfo;
    public UIReplayPlayerInfo? NextEnemyInfo { get; set; } = match.NextEnemyInfo;
    public TVUIReplayHeader? ReplayHeader { get; set; } = match.BattleInfo;
    public string WinnerId { get; set; } = match.WinnerId;
    public string CampaignName { get; set; } = match.CampaignName;
    public string NextCampaignName { get; set; } = match.NextCampaignName;
    public int CampaignTier { get; set; } = match.CampaignTier;
    public int NextCampaignTier { get; set; } = match.NextCampaignTier;
    public string PveIcon { get; set; } = match.PveIcon;
    public string PveFrame { get; set; } = match.PveFrame;

    /// <summary>Whom the first player fights, in words.</summary>
    public string OpponentName => CampaignName == ""
        ? EnemyInfo is { name.Length: > 0 } enemy ? enemy.name : UIUtility.GetLocal("CAMPAIGN/ENEMY_NAME")
        : NameOfStop(CampaignName, CampaignTier);

    /// <summary>A stop of the road, and whether it was fought the plain or the hard way.</summary>
    public static string NameOfStop(string campaignName, int tier)
    {
        var stop = UIUtility.GetLocal(campaignName);
        return tier > 0 ? $"{stop} ({CampaignMgr.NameOfTier(tier)})" : stop;
    }
}
