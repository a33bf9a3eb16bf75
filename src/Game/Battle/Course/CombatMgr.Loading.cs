namespace Quarnel;

/// <summary>Which battle this is: what the server said when it opened it, and what heads its record.</summary>
public sealed partial class CombatMgr
{
    string m_deployScreen = DEPLOY_SCREEN;
    List<BattleHero> m_playerHeroes = [], m_enemyHeroes = [];
    readonly Dictionary<(Team Side, string HeroId), CombatHeroState> m_carriedOver = [];

    /// <summary>Of the battle that was opened last, or is watched. It still answers when the field is left: for the report, and for the way out.</summary>
    public BattleKind Kind => BattleMgr.Last;
    public BattleMode BattleMode => Kind.Mode;
    public long BattleId => Kind.Opening.battleId;
    public string LocalName => IsPlayback ? "" : Kind.Title;
    public string SceneName => Kind.Opening.scene;
    public string CampaignName => Kind.Opening.campaignName;
    public int CampaignTier => Kind.Opening.campaignTier;
    public string CampaignUId => Kind.CampaignUId;
    public string RealmId => Kind.Opening.realmId;
    public string? OpponentId => Kind.OpponentId;
    public string DailyChallengeId => Kind.Opening.challengeId;
    public string AwakeningId => Kind.Opening.awakeningId;
    public string? ShareDescId => Kind.Opening.shareDescIdSpecified ? Kind.Opening.shareDescId : null;
    public List<BattleHero> PlayerHeroes => m_playerHeroes;
    public List<BattleHero> EnemyHeroes => m_enemyHeroes;
    public bool IsRevenge { get; set; }

    /// <summary>The player fights his own defence.</summary>
    public bool IsTestBattle => Kind is BattleMgrPvp { IsAgainstOwnDefence: true };

    /// <summary>A bout against an ally's defence, with nothing at stake.</summary>
    public bool IsPvpTestAll => Kind.Opening.isPvpTest;

    public static bool BattleHeroValid(BattleHero hero) =>
        hero is { memHero: not null, heroIdSpecified: true, rowSpecified: true, columnSpecified: true };

    /// <summary>What an earlier round of this battle left of a hero.</summary>
    public CombatHeroState? GetHeroState(Team team, string heroId) => m_carriedOver.GetValueOrDefault((team, heroId));

    /// <summary>Whom the player leads, as he may change him for this battle: in a tournament that is the hero's mirror.</summary>
    public MemHero? GetOwnRecord(string heroId) =>
        IsTournament ? TournamentMgr.Instance.GetTournamentMemHero(heroId) : HeroMgr.GetMemHero(heroId);

    /// <summary>Where the company was chosen. It can ask for the battle again; null where nobody can.</summary>
    public IBattleEditTeamBasicInfoProvider? Editor { get; set; }

    public void HandleLoadBattle(MsgCombatInitRsp? initCombatMsg)
    {
        if (initCombatMsg is not { } rsp)
        {
            QNetworkClient.ScreenDisplayError(ErrorCode.UNKNOWN_EXCEPTION);
            return;
        }
        var kind = BattleMgr.Find(rsp.mode);

        // The realm takes nothing before the fight begins, so an unwanted battle can be left alone.
        if (QNetworkClient.IsAskerGone && State is k_idleState && kind is not { IsLesson: true }) return;

        // Nobody would be there, and nothing would end it.
        if (kind is { HasObjective: true } && RealmMgr.Instance.GetInfo(rsp.realmId) is null)
        {
            Log.Error($"RealmMgr - Realm does not exist: {rsp.realmId}");
            QNetworkClient.ScreenDisplayError(ErrorCode.DUNGEON_RES_NOT_EXIST);
            DeployReload.HandleRefusal();
            return;
        }
        // A team changed in deploy opens the battle anew: nothing of the abandoned one may stay.
        if (State is not (k_idleState or k_awakeState)) GoTo(k_idleState);

        m_debugLoad = false;
        setNewAbility = false;
        BattleMgr.Open(rsp);
        AutoBattleMode = SavedAutoBattleMode;
        Use2XBattleMode = Saved2XBattleMode;
        m_playerHeroes = [.. rsp.playerHeroes];
        m_playerHeroes.ForEach(Loans.Teach);
        m_enemyHeroes = [.. rsp.configuredHeros];
        ClientContext.Instance.SwitchIn(ContextNodeType.Battle, new() { IgnoreIdle = true });

        m_deployScreen = DEPLOY_SCREEN;
        m_carriedOver.Clear();
        foreach (var state in rsp.state) m_carriedOver[(state.ownedBy, state.heroId)] = state;
        Defence.End();
        DeployMgr.Instance.isDefendDeploy = false;
        GoTo(k_loadSceneState);
    }

    /// <summary>Loads a field on which the player sets up his defence.</summary>
    public void DeployDefender(DefenderInfo? overrideOne, int fortressSlot, string? allianceWarNodeSlot, AllianceWarPhase phase,
        int tournamentSlot, int pvpChapter)
    {
        Editor = null;
        var scene = Defence.Begin(overrideOne, fortressSlot, allianceWarNodeSlot, phase, tournamentSlot, pvpChapter) ?? SceneName;
        BattleMgr.Open(new BattleMgrDefence(), new() { scene = scene });
        m_deployScreen = DEFENDER_DEPLOY_SCREEN;
        m_playerHeroes = [];
        m_enemyHeroes = [];
        DeployMgr.Instance.isDefendDeploy = true;
        GoTo(k_loadSceneState);
    }

    /// <summary>All that a replay needs to build the same armies on the same spots.</summary>
    public MsgCombatCommandSetHeader CreateBattleData()
    {
        var header = new MsgCombatCommandSetHeader { battleId = BattleId, mode = BattleMode, opponentUserId = OpponentId, scene = SceneName };
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army.Team == Team.TEAM_FRIEND) header.playerHeroes.Add(RecordOf(army));
            else if (army.Team == Team.TEAM_ENEMY) header.enemyHeroes.Add(RecordOf(army));
        }
        return header;
    }

    static BattleHero RecordOf(Army army)
    {
        var offset = army.IsSpellUnit ? Battlefield.SpellGridOffset : default;
        var record = new BattleHero
        {
            memHero = army.MyHero.info,
            heroId = army.ArmyId,
            row = army.DeployRow - offset.y,
            column = army.DeployColumn - offset.x,
            facingRow = army.DeployFacingRow,
            facingColumn = army.DeployFacingColumn,
            maxHp = army.MaxHp,
        };
        if (army.IsBoss) record.isBoss = true;
        if (army.MaxHp > army.Health) record.casualty = army.MaxHp - army.Health;
        foreach (var (slot, ability) in army.Abilities ?? [])
            record.abilities.Add(new() { ability = ability.Name, level = ability.Level, slot = (int)slot });
        return record;
    }
}
