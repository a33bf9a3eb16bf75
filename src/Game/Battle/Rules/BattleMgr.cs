using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>Holds which battle this is. What leads through it is <see cref="CombatMgr"/>.</summary>
public static class BattleMgr
{
    sealed class Shared
    {
        public BattleKind Last = new BattleMgrCampaign();
        public BattleKind? Rest = new BattleMgrCampaign();
    }
    static Shared S => World.State<Shared>();

    /// <summary>The one that was opened last. It still answers when the field is left: for the report, and for the way out.</summary>
    public static BattleKind Last => S.Last;

    /// <summary>The rules of the battle that is on; between battles they are the campaign's.</summary>
    public static BattleKind Instance => S.Rest ?? S.Last;

    public static void Reset() => S.Rest = new BattleMgrCampaign();

    public static BattleKind SetBattleMode(BattleMode mode) => Open(new() { mode = mode });

    public static BattleKind Open(MsgCombatInitRsp opening) => Open(Of(opening.mode), opening);

    internal static BattleKind Open(BattleKind kind, MsgCombatInitRsp opening)
    {
        kind.Begin(opening);
        S.Last = kind;
        S.Rest = null;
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
    /// <returns>False if no such battle is fought. Before one the realm tells him, and one that is only watched goes on.</returns>
    public static bool CallOff(BattleMode mode)
    {
        var battle = Instance;
        if (battle.Mode != mode || battle.IsComplete() || !CombatMgr.Instance.IsInCombat) return false;
        battle.SetRetreat();
        return true;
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
