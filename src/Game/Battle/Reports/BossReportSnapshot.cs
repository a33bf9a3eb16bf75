namespace Quarnel;

/// <summary>A fight against a boss whom many wear down. It is never shown as lost, and one of its drops may be chosen.</summary>
public abstract class BossReportSnapshot(MsgCombatEndRsp rsp, MsgWorldBossCampaignResultRsp? raid, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), IAllianceRaidReportInfo
{
    UIGameThingInfo? m_selectedItem;
    ErrorCode? m_claimAnswer;
    bool m_isClaimed, m_isLeaving;

    public bool HasChoose { get; set; } = raid is { lootDrops.Count: 0 };
    public float Progress => (raid?.progress ?? 0) / (float)QUtility.PRECISION_PERCENTAGE;
    public float AddProgress => (raid?.progressInc ?? 0) / (float)QUtility.PRECISION_PERCENTAGE;
    public int Damage => raid?.damageDealt ?? 0;
    public override bool CanShareAndReplay => m_selectedItem is not null || HasChoose;
    public override string? RewardCustomisedText => IsTooLate ? UIUtility.GetLocal("DAILYCHALLENGE/REFUND_HINT") : null;

    /// <summary>He had fallen already, so the fight was for nothing.</summary>
    bool IsTooLate => raid?.damageReward is { thing: GameThing.GameFoodCurrency };

    public override UICombatType GetCombatType() => UICombatType.Boss;

    public override UICombatResult Result() => rsp.result == CombatResult.CombatResult_Unknown ? UICombatResult.Unknown : UICombatResult.Victory;

    public override List<UIGameThingInfo?> GetRewards(string? tag) => tag switch
    {
        "damage" when raid?.damageReward is { } reward => [Describe(reward)],
        null or "" => [.. (raid?.lootDrops ?? []).Select(Describe)],
        _ => [],
    };

    public bool SetSelectedItem(UIGameThingInfo gameThingInfo)
    {
        m_selectedItem = gameThingInfo;
        return true;
    }

    /// <summary>Claims what has been chosen. A double click on the way out asks twice.</summary>
    public bool SaveSelectedThing()
    {
        if (m_selectedItem is not { } chosen || HasChoose || m_isClaimed) return false;
        var drop = raid?.lootDrops.Find(drop => drop.thing == chosen.thing && Describe(drop).id == chosen.id);
        if (drop is null) return false;
        m_isClaimed = Claim(drop, HandleClaimAnswer);
        return true;
    }

    public string GetRankDesc()
    {
        if (raid is { rank: >= 1 }) return UIUtility.Format(UIUtility.GetLocal("COMBAT/SINGLE_BATTLE_RANK_DESC"), $"[FFFF00FF]{raid.rank}");
        return IsTooLate ? UIUtility.GetLocal("REPORT/OTHERS_WERE_FASTER") : "";
    }

    public string GetRewardDesc() => UIUtility.GetLocal("COMBAT/BOSS_REWARD_DESC");

    public void SendMessageToChat() { }

    /// <summary>What has been claimed is shown on the way out, once the realm has given it.</summary>
    public override void TurnForward()
    {
        m_isLeaving = true;
        if (!m_isClaimed || HasChoose || m_claimAnswer is not null) GoOn();
    }

    /// <returns>Whether the realm has been asked.</returns>
    protected abstract bool Claim(GameThingInfo drop, Action<ErrorCode> answered);

    protected abstract void Leave();

    void HandleClaimAnswer(ErrorCode error)
    {
        m_claimAnswer = error;
        if (m_isLeaving) GoOn();
    }

    void GoOn()
    {
        if (m_claimAnswer == ErrorCode.NONE && !HasChoose) NotifyLastClaimed(m_selectedItem!);
        else Leave();
    }

    void NotifyLastClaimed(UIGameThingInfo chosen) => GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
    {
        title = "ALLIANCE/LOOT/REWARD_TITLE", desc = "ALLIANCE/LOOT/REWARD_CONTENT", needLoc = true, items = [chosen],
        OnCloseCallBack = OnCloseNotifyLastClaimed,
    });

    void OnCloseNotifyLastClaimed()
    {
        HasChoose = true;
        Leave();
    }
}
