using static net.quarnel.proto.BattleMode;
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>Writes the server's verdict into the player: rewards, levels, and what each mode keeps count of.</summary>
sealed class BattleBooking(CombatMgr battle, Player player, MsgCombatEndRsp result)
{
    const int LAST_LEVEL_WITH_A_NEXT = 49;

    /// <summary>The player before the rewards, from whom the report's bar starts.</summary>
    public UIPlayerInfo LastPlayerInfo { get; } = new()
    {
        icon = player.portrait,
        frameIcon = player.portraitFrame,
        level = player.level,
        expCurrent = player.exp - Enumerable.Range(1, Math.Max(player.level - 1, 0)).Sum(level => PlayerMgr.GetLevelStaticInfo(level).exp),
        expTotal = PlayerMgr.GetLevelStaticInfo(Math.Min(player.level, LAST_LEVEL_WITH_A_NEXT)).exp,
    };

    /// <summary>Both are zero when the level stayed.</summary>
    public int LevelUpFrom { get; private set; }
    public int LevelUpTo { get; private set; }

    bool IsVictory => result.result == CombatResult.CombatResult_Victory;

    /// <summary>Leaves one entry of gold and one of food, each where its first stood.</summary>
    public static void ConsolidateRewards(MsgCombatEndRsp result)
    {
        foreach (var currency in (GameThing[])[GameThing.GameGoldCurrency, GameThing.GameFoodCurrency])
        {
            var entries = result.rewards.FindAll(reward => reward.thing == currency);
            if (entries is not [var first, _, ..]) continue;
            first.count = entries.Sum(reward => reward.count);
            result.rewards.RemoveAll(reward => reward.thing == currency && !ReferenceEquals(reward, first));
        }
    }

    public void Book()
    {
        ConsolidateRewards(result);
        BookRewards();
        if (!battle.IsTournament) BookHeroes();
        BookMode();
        BattleAnalytics.PlayEnds(battle, player, result);
    }

    static void Notify(GameEventType type, params object[] args) => EventTriggerMgr.Instance.NotifyGameEventTrigger(type, args);

    int Total(GameThing thing) => result.rewards.Where(reward => reward.thing == thing).Sum(reward => reward.count);

    void BookRewards()
    {
        player.gemCurrency += Total(GameThing.GameGemCurrency);
        ItemMgr.LogSummonItemReceived(result.rewards);
        var before = player.level;
        player.AddExp(Total(GameThing.GameExp));
        if (player.level == before) return;
        LevelUpFrom = before;
        LevelUpTo = player.level;
        Guard.Call(QBi.LogUserInfoUpdate);
    }

    void BookHeroes()
    {
        foreach (var record in result.resultHeroes.Select(entry => entry.hero).OfType<MemHero>())
        {
            if (HeroMgr.GetUnit(record.id, false) is not { } unit) continue;
            unit.info.level = record.level;
            unit.info.exp = record.exp;
            unit.UpdatePower();
        }
    }

    void BookMode()
    {
        switch (battle.BattleMode)
        {
            case BATTLE_MODE_CAMPAIGN when result.record is { } record:
                CampaignMgr.Instance.UpdateCampaignHistory(record);
                Notify(GAME_EVENT_TYPE_CAMPAIGN, record.name, record.score);
                break;
            case BATTLE_MODE_PVP when battle.OpponentId != player.m_userId && result.pvpSelfMini is { } rating:
                player.rating = rating.orgRating + rating.ratingOffset;
                Notify(GAME_EVENT_TYPE_PVPMATCH, IsVictory, "attack");
                break;
            case BATTLE_MODE_DUNGEON when result.dungeon is { } dungeon:
                DungeonMgr.Instance.UpdateDungeon(dungeon);
                if (IsVictory) Notify(GAME_EVENT_TYPE_DUNGEON_END_BATTLE, dungeon.defId, dungeon.tier - 1);
                break;
            case BATTLE_MODE_DAILY_CHALLENGE when result.challengeIdSpecified:
                ChallengeSharing.ShareDaily(battle.BattleId, player, result);
                if (IsVictory) Notify(GAME_EVENT_TYPE_DAILYCHALLENGE, result.challengeId);
                break;
            case BATTLE_MODE_SPECIAL_CHALLENGE when GameCore.Configuration.GetBool("EnableSpecialChallengeAutoShare", true):
                ChallengeSharing.ShareSpecial(battle.BattleId, player, result);
                break;
            case BATTLE_MODE_WORLDBOSS:
                WorldBossMgr.Instance.AddTryCount();
                break;
            case BATTLE_MODE_ALLIANCE_MINIBOSS:
                AllianceMiniBossMgr.Instance.AddTryCount();
                break;
        }
    }
}
