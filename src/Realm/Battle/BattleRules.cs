namespace Quarnel.Realm;

/// <summary>What one mode of battle adds to the course that all of them share.</summary>
abstract class BattleRules
{
    /// <summary>The table of modes: a feature that has one adds its row.</summary>
    public static BattleRules Of(BattleMode mode) => mode switch
    {
        BattleMode.BATTLE_MODE_CAMPAIGN => new CampaignBattle(),
        BattleMode.BATTLE_MODE_TUTORIAL => new LessonBattle(),
        BattleMode.BATTLE_MODE_PVP => new ArenaBattle(),
        BattleMode.BATTLE_MODE_DUNGEON => new DungeonBattle(),
        BattleMode.BATTLE_MODE_RANDOM_DUNGEON => new CartBattle(),
        BattleMode.BATTLE_MODE_AWAKENING => new AwakeningBattle(),
        BattleMode.BATTLE_MODE_WORLDBOSS => new WorldBossBattle(),
        BattleMode.BATTLE_MODE_DAILY_CHALLENGE => new VisitorBattle(),
        BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE => new StairBattle(),
        BattleMode.BATTLE_MODE_MINIBOSS => new StrayBattle(),
        BattleMode.BATTLE_MODE_EVENT => new FairBossBattle(),
        BattleMode.BATTLE_MODE_TOURNAMENT => new KnockOutBattle(),
        BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN => new RaidBattle(),
        BattleMode.BATTLE_MODE_ALLIANCE_WAR => new WarBattle(),
        BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS => new HouseStrayBattle(),
        _ => throw new Refusal(ErrorCode.BATTLE_INFO_NOT_EXIST),
    };

    /// <summary>Heroes whom others have lent may fight here.</summary>
    public virtual bool TakesGuests => false;

    /// <summary>Checks his right, and names price, scene and fighters. It takes nothing: he may still turn back.</summary>
    public abstract void SetUp(Turn turn, OpenBattle battle);

    /// <summary>By which others read what was fought, when the battle is shared. The client's class for this mode knows what it names.</summary>
    public virtual string ShareKey(Turn turn, OpenBattle battle) => battle.Field.campaignName;

    /// <summary>The price has just been taken. Tries are counted here.</summary>
    public virtual void Start(Turn turn, OpenBattle battle) { }

    /// <summary>Pays, and completes the report, which has the result, the score and the fallen already.</summary>
    /// <param name="outcome">As the client tells it; a bare retreat for a battle that it has left.</param>
    public abstract void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report);

    /// <summary>Where a battle was fought for nothing.</summary>
    protected static void GiveBack(Player player, OpenBattle battle, MsgCombatEndRsp report) => report.rewards.AddRange(player.Give(battle.Price));
}
