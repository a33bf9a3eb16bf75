namespace Quarnel.Realm;

/// <summary>One boss against many: his wounds, everybody's tries, and the two boards.</summary>
sealed class BossFight(Turn turn, BossLedger ledger, BossCrowd crowd)
{
    /// <summary>Shares are told in ten-thousandths.</summary>
    public const int WHOLE = 10_000;
    const int DAMAGE_FOR_A_COIN = 20;

    sealed record Deed(string Id, int Total, int Best, long Battle);

    public BossLedger Ledger => ledger;
    public TimeSpan Age => turn.Now - ledger.Start;
    public bool IsOver => Age >= crowd.Stay || Left == 0;
    public int Lost => (int)Math.Min(ledger.Health, ByPlayers + ByCrowd);
    public int Left => ledger.Health - Lost;
    public int Progress => (int)((long)Lost * WHOLE / ledger.Health);

    long ByPlayers => ledger.Tries.Sum(static one => (long)one.totalDamage);

    /// <summary>They never take what players have taken already.</summary>
    long ByCrowd => (long)Math.Min(ledger.Health * crowd.Share * Math.Clamp(Age / crowd.Stay, 0, 1), Math.Max(0, ledger.Health - ByPlayers));

    public WorldBossCampaignTry TryOf(Player player)
    {
        if (ledger.Find(player.Id) is not { } own) ledger.Tries.Add(own = new() { userId = player.Id });
        return own;
    }

    /// <exception cref="Refusal">One of these units has fought him before.</exception>
    public void DemandFresh(Player player, IEnumerable<BattleHero> team)
    {
        var used = ledger.Find(player.Id)?.usedUnits ?? [];
        if (team.Any(fighter => used.Contains(fighter.memHero!.id))) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);
    }

    /// <summary>A try begins: it counts, and its heroes have fought.</summary>
    public void Begin(Player player, IEnumerable<BattleHero> team)
    {
        var own = TryOf(player);
        own.tryCount++;
        own.usedUnits.AddRange(team.Where(Spoils.MustRest).Select(static fighter => fighter.memHero!.id).Except(own.usedUnits));
    }

    /// <summary>What a battle has done to him. Its gold is paid; of its drops the player keeps one.</summary>
    /// <param name="kind">Of <see cref="BossDrops"/>.</param>
    public MsgWorldBossCampaignResultRsp Book(Player player, OpenBattle battle, MsgCombatEndReq outcome, int mostCoins, string kind, string drops)
    {
        var dealt = Strike(player, battle, outcome);
        var result = new MsgWorldBossCampaignResultRsp
        {
            progress = Progress,
            progressInc = (int)((long)dealt * WHOLE / ledger.Health),
            damageDealt = dealt,
            rank = ledger.IsSettled ? 0 : RankOf(player.Id, total: false),
        };
        result.damageReward = Reward(player, battle, outcome, dealt, Math.Clamp(dealt / DAMAGE_FOR_A_COIN, 1, mostCoins));
        if (dealt > 0) result.lootDrops.AddRange(BossDrops.Offer(player, kind, drops));
        return result;
    }

    /// <summary>Gold for what counts. Whoever has only hit one who had fallen already gets his food back.</summary>
    public static GameThingInfo? Reward(Player player, OpenBattle battle, MsgCombatEndReq outcome, int dealt, int coins)
    {
        if (dealt > 0) return player.Give(GameThing.GameGoldCurrency, coins)[0];
        return DamageIn(battle, outcome) > 0 ? player.Give(battle.Price).FirstOrDefault() : null;
    }

    /// <summary>Answers what counts: nobody takes more than the boss has left. Once he is gone no board shows it any more.</summary>
    public int Strike(Player player, OpenBattle battle, MsgCombatEndReq outcome)
    {
        var counted = (int)Math.Min(DamageIn(battle, outcome), Left);
        var own = TryOf(player);
        own.totalDamage += counted;
        if (counted <= own.maxDamage) return counted;
        own.maxDamage = counted;
        if (ledger.IsSettled) return counted;
        Recordings.Release(turn, own.battleId);
        own.battleId = Recordings.Hold(turn, battle.Id) ? battle.Id : 0;
        return counted;
    }

    /// <summary>Places count from 1; 0 is for those who have done nothing.</summary>
    public int RankOf(string player, bool total)
    {
        var own = ledger.Find(player);
        var damage = total ? own?.totalDamage : own?.maxDamage;
        return damage is null or 0 ? 0 : 1 + Deeds().Count(deed => (total ? deed.Total : deed.Best) > damage);
    }

    public MsgWorldBossRecordRsp Record(Player player, string boss)
    {
        var own = ledger.Find(player.Id) ?? new() { userId = player.Id };
        var record = new MsgWorldBossRecordRsp
        {
            tryCount = own.tryCount, maxDamage = own.maxDamage, totalDamage = own.totalDamage,
            maxRank = RankOf(player.Id, total: false), totalRank = RankOf(player.Id, total: true),
        };
        record.usedUnits.AddRange(own.usedUnits);
        record.enemyHeroes.Add(new() { heroId = boss, casualty = Lost, hp = ledger.Health, defeated = Left == 0, isBoss = true });
        return record;
    }

    public MsgWorldBossHistoryRsp Boards(int most)
    {
        var boards = new MsgWorldBossHistoryRsp();
        boards.maxDamageHistory.AddRange(Board(most, static deed => deed.Best, static deed => deed.Battle));
        boards.totalDamageHistory.AddRange(Board(most, static deed => deed.Total, static _ => 0));
        return boards;
    }

    /// <summary>How he stands at the beginning of a battle.</summary>
    public CombatHeroState State(string boss) => new() { heroId = boss, casualty = Lost, maxHp = ledger.Health, ownedBy = Team.TEAM_ENEMY };

    /// <summary>Against one whom nobody remembers any more: he stands as he did when the battle was set up.</summary>
    public static BossFight Recall(Turn turn, OpenBattle battle)
    {
        var before = battle.Field.state[0];
        var ledger = new BossLedger { Visit = battle.Visit, Start = turn.Now, Health = before.maxHp, IsSettled = true, Tries = [new() { totalDamage = before.casualty }] };
        return new(turn, ledger, new(battle.Visit, [], 0, TimeSpan.MaxValue, TimeSpan.MaxValue));
    }

    static long DamageIn(OpenBattle battle, MsgCombatEndReq outcome)
    {
        var before = battle.Field.state[0];
        var after = outcome.heroStatus.Find(status => status.ownedBy == Team.TEAM_ENEMY && status.heroId == before.heroId);
        return Math.Max(0, (after?.causalty ?? 0L) - before.casualty);
    }

    IEnumerable<Deed> Deeds() => crowd.Deeds(ByCrowd, Age).Select(static deed => new Deed(deed.Card.Id, deed.Total, deed.Best, 0))
        .Concat(ledger.Tries.Select(static own => new Deed(own.userId, own.totalDamage, own.maxDamage, own.battleId)));

    IEnumerable<WorldBossCampaignHistory> Board(int most, Func<Deed, int> damage, Func<Deed, long> battle) =>
        Deeds().Where(deed => damage(deed) > 0).OrderByDescending(damage).Take(most).Select((deed, index) => (Deed: deed, Rank: index + 1, Who: Names.Of(turn, deed.Id)))
            .Where(static row => row.Who is not null)
            .Select(row => new WorldBossCampaignHistory
            {
                userId = row.Deed.Id, name = row.Who!.userName, level = row.Who.level, icon = row.Who.portrait, frameIcon = row.Who.portraitFrame, allianceName = row.Who.allianceName,
                rank = row.Rank, damage = damage(row.Deed), battleId = battle(row.Deed),
            });
}
