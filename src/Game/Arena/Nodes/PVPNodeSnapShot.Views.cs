/*
 * Translates the place, the boards, the reward tiers and the battle history into view objects for
 * the dialog. The figures are read from the managers and the local player at each call, so a tab
 * has to ask again after a change. GetTeamInfo and GetChallengeOpponentInfo share Describe and
 * then add their own prices; both give null without a player or without somebody to show. Rewards
 * are looked up by weekday, which RewardDay settles for the list and TopRewards runs through for
 * the tip.
 */
namespace Quarnel;

/// <summary>What the dialog's tabs show. Every answer is new and belongs to the caller.</summary>
public sealed partial class PVPNodeSnapShot
{
    /// <summary>
    /// Weekdays are numbered as in DayOfWeek, where Sunday is 0.
    /// </summary>
    const int DAYS = 7, MONDAY = 1;

    /// <summary>Tomorrow's, once today's rewards have been paid.</summary>
    public static int RewardDay
    {
        get
        {
            PlayerMgr.GetPvpRankingSettleTime(out var settlement, out _);
            var now = QUtility.UserNow;
            var day = (int)now.DayOfWeek;
            // The remainder takes Saturday to Sunday: (6 + 1) % 7 is 0. The very moment of
            // settlement already belongs to the next day.
            return now.TimeOfDay >= settlement ? (day + 1) % DAYS : day;
        }
    }

    public static Vector4 GetColor(int rank, Vector4 defaultColor) => PowerRankMgr.GetColor(rank, defaultColor);

    public UIPVPTeamViewInfo? GetTeamInfo()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || Holder is not { } holder) return null;
        var view = Describe(holder, player);
        view.attackCostInfo = Thing(GameThing.GamePvpTicket, holder.cost);
        view.changeCostInfo = Thing(refreshCostThing, refreshCost);
        return view;
    }

    public UIPVPTeamViewInfo? GetChallengeOpponentInfo()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || m_challengeOpponent is not { } challenged) return null;
        var view = Describe(challenged, player);
        view.challengeCostInfo = Thing(GameThing.GameGemCurrency, challenged.cost);
        // This price goes by who holds the place, not by the challenged player, whose own cost is
        // the one in gems.
        view.challenge2CostInfo = Thing(GameThing.GamePvpTicket, ticketCost);
        return view;
    }

    public UIPVPRankingViewInfo GetRankingsInfo(string filter)
    {
        var ownRank = PvpMgr.GetOwnRank(filter);
        // Only a chapter's board allows challenges, and only upwards: with an own rank of 5, the
        // ranks 1 to 4 can be challenged. An own rank of 0 sets no bound, so everybody on the
        // board can be.
        var isChapter = filter is not (PvpMgr.RANK_BEST or PvpMgr.RANK_TOTAL);
        var board = PvpMgr.GetPvpLeaderBoards(filter) ?? [];
        // The colour follows the position in the list, counted from 1, whereas the rank shown is
        // the one in the entry.
        return new()
        {
            ownDesc = GetOwnRankDesc(filter, ownRank),
            notice = PvpMgr.GetHighestTier(PvpTierType.TierWorshipped, RewardDay)?.filter.ToLowerInvariant() ?? "",
            rankList = [.. board.Select((entry, at) => new UIRankListItemInfo
            {
                color = GetColor(at + 1, Vector4.One),
                playerId = entry.userId,
                playerName = entry.name,
                allianceName = entry.allianceName ?? "",
                level = entry.level,
                rank = entry.rank,
                rating = entry.rating,
                icon = entry.icon ?? "",
                frameIcon = entry.frameIcon ?? "",
                enableChallenge = isChapter && (ownRank == 0 || entry.rank < ownRank),
                isOwn = entry.userId == QNetworkClient.Instance?.UserId,
            })],
        };
    }

    public UIPVPRewardsViewInfo GetRewardsInfo()
    {
        PlayerMgr.GetPvpRankingSettleTime(out _, out var settlement);
        // Read once, so that all leagues are looked up for the same day even if the settlement
        // passes meanwhile.
        var day = RewardDay;
        var rows = new List<UIRankListItemBaseInfo>();
        // TierNone and TierEnd only mark the ends and are left out. A league is listed if its
        // value lies between them.
        for (var league = PvpTierType.TierNone + 1; league < PvpTierType.TierEnd; league++)
            foreach (var tier in PvpMgr.GetTires(league, day)) rows.Add(RewardRow(tier));
        // The rows were gathered league by league; the comparer alone decides the final order.
        // List.Sort is not stable, so rows it holds equal may change places.
        rows.Sort(new PvpRewardItemCompare());
        return new() { timeDesc = UIUtility.Format(UIUtility.GetLocal("PVP/PVP_REWARD_DESC"), UIUtility.GetLocal(settlement ?? "")), rewardList = rows };
    }

    /// <summary>
    /// Both lists are limited to this place's chapter; isAttack comes from whoever holds the place
    /// now.
    /// </summary>
    public UIPVPHistoryViewInfo GetHistoryInfo() => new()
    {
        isAttack = IsAttack,
        attackList = BattleHistoryMgr.Instance.GetHistory(true, m_chapter),
        defendList = BattleHistoryMgr.Instance.GetHistory(false, m_chapter),
    };

    public UIPVPRefillViewInfo GetRefillInfo() => UIPVPRefillViewInfo.Of(maxTicket, refillCost);

    /// <summary>The best of each day's rewards, from Monday on.</summary>
    public UIPVPRewardsTipInfo GetRewardsTipInfo() => TopRewards(PvpTierType.TierWorshipped);

    public static UIPVPRewardsTipInfo TopRewards(PvpTierType league)
    {
        var tip = new UIPVPRewardsTipInfo { title = "PVP/RANKING_REWARDS" };
        for (var i = 0; i < DAYS; i++)
        {
            // Runs through 1 to 6 and then 0, so Sunday comes last. A day without a tier is
            // skipped, and the tip may have fewer than seven entries.
            if (PvpMgr.GetHighestTier(league, (MONDAY + i) % DAYS) is not { } tier) continue;
            tip.topRewards.Add(new() { name = tier.locDayOfWeek, desc = tier.locDayOfWeekDesc, rewards = [.. tier.rewards!.Select(Thing)] });
        }
        return tip;
    }

    /// <summary>
    /// Rank and rating are the tier's minimum values. Rewards with a count below 1 are left out
    /// here, while TopRewards shows them all.
    /// </summary>
    public static UIRankListRewardInfo RewardRow(PvpTiresInfo tier) => new()
    {
        color = tier.titleColor,
        rank = tier.rankMin,
        rating = tier.ratingMin,
        playerName = tier.locTitleKey,
        itemsRewards = [.. tier.rewards!.Where(static reward => reward.count >= 1).Select(Thing)],
    };

    static string GetOwnRankDesc(string filter, int rank)
    {
        var key = filter switch { PvpMgr.RANK_BEST => "PVP/OWN_BEST_RANK", PvpMgr.RANK_TOTAL => "PVP/OWN_TOTAL_RANK", _ => "PVP/OWN_RANK" };
        return $"{UIUtility.GetLocal(key)} : {UIUtility.NumFormat(rank)}";
    }

    static UIGameThingInfo Thing(GameThing thing, int count) => Thing(new GameThingInfo { thing = thing, count = count });

    static UIGameThingInfo Thing(GameThingInfo thing) => SnapshotUtility.Shown<UICombatReward>(thing);

    UIPVPTeamViewInfo Describe(CombatOpponentInfo holder, Player player)
    {
        // Decides about the buffs: they are the local player's and are listed only if he holds the
        // place himself. The defence points are filled in either way.
        var isAttack = IsOther(holder);
        return new()
        {
            ownDefensePoint = PvpMgr.Instance.GetDefenderPoint(m_chapter),
            maxDefensePoint = PvpMgr.Instance.GetMaxDefenderPoint(),
            isAttack = isAttack,
            playerName = holder.name,
            playerFrame = holder.portraitFrame ?? "",
            playerIcon = holder.portrait,
            allianceName = holder.allianceName ?? "",
            pvpPower = holder.power,
            pvpReputation = holder.rating,
            realmBuffs = isAttack ? [] : player.GetRealmBuffs(),
            units = [.. holder.heros.Select(PvpMgr.CreateTeamRow).OfType<UIBattleHeroInfo>()],
        };
    }
}
