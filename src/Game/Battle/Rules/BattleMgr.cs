using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>
/// Holds the rules of the battle that is being fought; between battles they are the campaign's. What leads through a battle is <see cref="CombatMgr"/>.
/// </summary>
public static class BattleMgr
{
    sealed class Shared { public BattleKind m_instance = new BattleMgrCampaign(); }
    static Shared S => World.State<Shared>();

    public static BattleKind Instance => S.m_instance;

    public static void Reset() => S.m_instance = new BattleMgrCampaign();

    public static BattleKind SetBattleMode(BattleMode mode)
    {
        var kind = Of(mode);
        S.m_instance = kind;
        return kind;
    }

    public static BattleKind Of(BattleMode mode) => Find(mode) ?? Unsupported(mode);

    /// <summary>The table of kinds, each in the state in which its battle begins. Null for what is none: others can send any number.</summary>
    public static BattleKind? Find(BattleMode mode) => mode switch
    {
        BATTLE_MODE_CAMPAIGN => new BattleMgrCampaign(),
        BATTLE_MODE_PVP => new BattleMgrPvp(),
        BATTLE_MODE_TUTORIAL => new BattleMgrTutorial(),
        BATTLE_MODE_DUNGEON => new BattleMgrDungeon(),
        BATTLE_MODE_RANDOM_DUNGEON => new BattleMgrRandomDungeon(),
        BATTLE_MODE_EVENT => new BattleMgrEventBoss(),
        BATTLE_MODE_DAILY_CHALLENGE => new BattleMgrDailyChallenge(),
        BATTLE_MODE_SPECIAL_CHALLENGE => new BattleMgrSpecialChallenge(),
        BATTLE_MODE_AWAKENING => new BattleMgrAwakening(),
        BATTLE_MODE_WORLDBOSS => new BattleMgrWorldBoss(),
        BATTLE_MODE_MINIBOSS => new BattleMgrMiniBoss(),
        BATTLE_MODE_ALLIANCE_MINIBOSS => new BattleMgrAllianceMiniBossCampaign(),
        BATTLE_MODE_ALLIANCE_CAMPAIGN => new BattleMgrAllianceCampaign(),
        BATTLE_MODE_ALLIANCE_WAR => new BattleMgrAllianceWar(),
        BATTLE_MODE_TOURNAMENT => new BattleMgrTournament(),
        _ => null,
    };

    /// <summary>Whoever was to be beaten there is gone, and with him any battle against him.</summary>
    public static void CallOff(BattleMode mode)
    {
        var battle = Instance;
        if (battle.Mode == mode && !battle.IsComplete()) battle.SetRetreat();
    }

    /// <summary>The living of one side cheer, all others run.</summary>
    internal static void SignalWinner(Team winner)
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            if (ai == null || !ai.MyArmy.IsAlive) continue;
            if (ai.MyArmy.Team == winner) ai.Victory();
            else ai.Retreat();
        }
    }

    static BattleMgrCampaign Unsupported(BattleMode mode)
    {
        Log.Error($"BattleMgr: Unsupported BattleMode ({mode})");
        return new();
    }
}
