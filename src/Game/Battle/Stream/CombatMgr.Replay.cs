/*
 * Sets up a recorded battle for playback from one of three sources. A server replay and a
 * broadcast both need the idle state, open the battle, call PreparePlayback and go on to load the
 * scene. The replay brings its commands along, while a broadcast gets them later through
 * TvLoadMatchCommands. The debug replay stays on the loaded field and creates its armies at once.
 * In the first two, PreparePlayback empties CommandRunner, so commands must be loaded after it.
 */
namespace Quarnel;

/// <summary>Whose battle a replay shows.</summary>
public sealed record ReplayOwner(string Id, string Name, string Portrait, string PortraitFrame);

// How a recorded battle is taken up: from the server's answer, a broadcast, or a developer's file.
public sealed partial class CombatMgr
{
    const string UNKNOWN_OWNER = "Unknown";

    bool m_debugLoad;
    ReplayMode m_replayMode;
    UIReplayInfo? m_replayBattleInfo;
    ReplayOwner m_replayOwner = new("", "", "", "");

    public bool DebugReplayMode { get; set; }

    /// <summary>
    /// Both loaders refuse to start in any other state, and they do so before they change anything.
    /// </summary>
    public bool IsIdle => m_sm.IsState(k_idleState);

    /// <summary>A stream without these could not be set up, or would never end.</summary>
    public static bool IsPlayable(MsgCombatCommandSet? stream) =>
        stream is { header: { battleIdSpecified: true, modeSpecified: true, sceneSpecified: true } }
        && stream.commands.TrueForAll(command => float.IsFinite(command.header?.timestamp ?? 0));

    /// <summary>A fault in a battle. In a replay whose commands come faster than the figures move it only costs a sight.</summary>
    public static void LogOutOfStep(string text)
    {
        if (IsPlayback) Log.Warn(text);
        else Log.Error(text);
    }

    public void HandleLoadReplay(UIReplayInfo? currReplayInfo, MsgCombatReplayRsp battleStream)
    {
        if (!IsIdle)
        {
            Log.Error($"CombatMgr.HandleLoadReplay:  State is not idle ({State})");
            return;
        }
        // Checked before anything is changed, so a bad answer leaves the previous replay's details
        // and the open battle as they were.
        if (battleStream.replayData is not { header: { } header } stream || !IsPlayable(stream))
        {
            Log.Error("Received Invalid Replay Response message from the server.");
            return;
        }
        // Let go of the old info before it is replaced; otherwise it would go on reporting here,
        // and loading the same info twice would report twice.
        m_replayBattleInfo?.onCheatReported -= NotifyCheatRepored;
        m_replayBattleInfo = currReplayInfo;
        m_replayBattleInfo?.onCheatReported += NotifyCheatRepored;

        m_replayMode = battleStream.replayMode;
        m_replayOwner = OwnerOf(battleStream);
        // An id that was not sent is passed as null and not as the field's default, so that
        // OpeningOf can tell the two apart.
        BattleMgr.Open(OpeningOf(header, battleStream.descIdSpecified ? battleStream.descId : null, battleStream.realmId));

        // Must come before LoadStreamData, since it clears the runner and would throw the new
        // commands away.
        PreparePlayback(GameMode.GAMEMODE_REPLAY, header.playerHeroes, header.enemyHeroes);
        CommandRunner.Instance.LoadStreamData(stream.commands);
        GoTo(k_loadSceneState);
    }

    /// <summary>The match's commands follow by <see cref="TvLoadMatchCommands"/>.</summary>
    public bool TvLoadMatchResources(TVUIReplayHeader header)
    {
        if (!IsIdle)
        {
            Log.Error($"CombatMgr.HandleLoadTvMatch:  State is not idle ({State})");
            return false;
        }
        // A broadcast has neither a replay mode nor a known owner, so what an earlier replay left
        // in these fields is overwritten.
        m_replayMode = ReplayMode.RM_Invalid;
        m_replayOwner = new(UNKNOWN_OWNER, UNKNOWN_OWNER, "", "");
        BattleMgr.Open(new() { battleId = header.BattleId, mode = header.BattleMode, opponentUserId = header.OpponentUserId, scene = header.Scene });

        PreparePlayback(GameMode.GAMEMODE_TV, header.PlayerBattleHeroes, header.EnemyBattleHeroes);
        // The scene starts loading before there are any commands. True tells the caller that the
        // load has begun; false means that nothing was changed.
        GoTo(k_loadSceneState);
        return true;
    }

    public void TvLoadMatchCommands(List<MsgCombatCommand> commands)
    {
        // A second call replaces the commands of the first and does not add to them.
        CommandRunner.Instance.Clear();
        CommandRunner.Instance.LoadStreamData(commands);
    }

    /// <summary>On the field that is loaded.</summary>
    public void HandleDebugReplay()
    {
        var stream = CommandRunner.Instance.DeserializeFromFile();
        // Without a header there is no battle to open and no list of heroes, so the call ends with
        // no army created.
        if (stream.header is not { } header) return;
        BattleMgr.Open(OpeningOf(header, key: null, realm: null));
        CommandRunner.Instance.LoadStreamData(stream.commands);
        // The sides are turned in different ways: enemies against the field's deploy direction,
        // friends along their own march direction.
        foreach (var hero in header.enemyHeroes) CreateDebugArmy(hero, Team.TEAM_ENEMY, -Field.DeployForward);
        foreach (var hero in header.playerHeroes) CreateDebugArmy(hero, Team.TEAM_FRIEND, GetMarchDirection(Team.TEAM_FRIEND));
    }

    /// <summary>
    /// Builds a header such as HandleDebugReplay reads. The heroes come from the proxies present at
    /// the time of the call; the battle id and the mode are fixed.
    /// </summary>
    public MsgCombatCommandSetHeader CreateDebugBattleData()
    {
        var header = new MsgCombatCommandSetHeader { battleId = 0, mode = BattleMode.BATTLE_MODE_CAMPAIGN, scene = SceneName };
        header.playerHeroes.AddRange(m_friendProxies.Select(proxy => proxy.GetBattleHero()));
        header.enemyHeroes.AddRange(m_enemyProxies.Select(proxy => proxy.GetBattleHero()));
        return header;
    }

    /// <summary>By the name under which others read of it, a kind of battle finds out where it was fought.</summary>
    static MsgCombatInitRsp OpeningOf(MsgCombatCommandSetHeader header, string? key, string? realm)
    {
        // A copy, because the split below rewrites it by reference, while shareDescId and
        // challengeId need the key whole.
        var place = key ?? "";
        CampaignMgr.SplitTierFromCampaignId(ref place, out var tier);
        return new()
        {
            battleId = header.battleId, mode = header.mode, scene = header.scene, opponentUserId = header.opponentUserIdSpecified ? header.opponentUserId : null,
            realmId = realm, shareDescId = key, campaignName = place, campaignTier = tier, challengeId = key,
        };
    }

    /// <summary>The player himself, but for what the server says otherwise. A name brings its portrait along.</summary>
    static ReplayOwner OwnerOf(MsgCombatReplayRsp replay)
    {
        var player = PlayerMgr.GetLocalPlayer();
        // The id and the name are decided separately, so the server may send one and leave the
        // other to the local player. With no local player the gaps are filled with empty strings.
        var id = replay.ownerIdSpecified ? replay.ownerId : player?.m_userId ?? "";
        return replay.ownerNameSpecified
            ? new(id, replay.ownerName, replay.ownerPortrait, replay.ownerPortraitFrame)
            : new(id, player?.name ?? "", player?.portrait ?? "", player?.portraitFrame ?? "");
    }

    /// <summary>
    /// The part that a server replay and a broadcast share. It takes over the heroes, changes the
    /// game mode, empties the command queue and ends the defence.
    /// </summary>
    void PreparePlayback(GameMode mode, List<BattleHero> playerHeroes, List<BattleHero> enemyHeroes)
    {
        m_debugLoad = false;
        // New lists, so that adding or removing heroes here does not alter the message they came
        // from.
        m_playerHeroes = [.. playerHeroes];
        m_enemyHeroes = [.. enemyHeroes];
        ClientControl.Instance?.ChangeGameMode(mode, false, null);
        CommandRunner.Instance.Clear();
        Defence.End();
    }

    void CreateDebugArmy(BattleHero record, Team team, Vector3 facing)
    {
        // Comes first because the next line takes memHero to be present. A record that fails is
        // passed over and the other armies are still created.
        if (!BattleHeroValid(record)) return;
        var hero = new Hero(record.memHero!);
        // Only towers, infantry and archers are placed. A hero without a definition fails this
        // test too.
        if (hero.Def?.type is not (UnitType.UNIT_TOWER or UnitType.UNIT_INFANTRY or UnitType.UNIT_ARCHER)) return;
        var place = Field.GetDeployPosFor(team, record.row, record.column);
        Factory.CreateArmy(record, record.heroId, hero, place, Turn.Towards(facing), team);
    }
}
