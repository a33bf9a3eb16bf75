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
        battle.Kind.Book(player, result);
        BattleAnalytics.PlayEnds(battle, player, result);
    }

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
}
