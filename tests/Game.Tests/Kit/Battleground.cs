namespace Quarnel.Tests;

/// <summary>
/// Fights and replays seeded battles without a window, a screen or the realm, one after another in a game that has reached
/// its city. It takes the player's own units away, because they would stand in for the match's. docs/battle.md shows how.
/// </summary>
public sealed class Battleground(World world)
{
    const float LOADING_FRAME = 0.1f, LONGEST_LOADING = 60, LONGEST_BATTLE = 900, SECONDS_BETWEEN_SPELLS = 6;
    const int FIRST_FIGHTER = 1001;

    Match m_match = new([], []);
    Chronicle? m_chronicle;
    float m_frameTime = LOADING_FRAME;
    int m_spellsCast;

    /// <summary>Heard after each frame of a fight or a replay.</summary>
    public event Action? Stepped;

    /// <summary>Off where only the time is measured: writing it down costs more than the battle.</summary>
    public bool KeepsChronicle { get; init; } = true;

    static CombatMgr Battle => CombatMgr.Instance;

    /// <summary>The first army of a unit on a side.</summary>
    public static Army ArmyOf(string unit, Team team = Team.TEAM_FRIEND) =>
        CombatObjMgr.Instance.GetAllArmies().First(army => army.Team == team && army.MyHero.info.id == unit);

    public Chronicle Fight(Match match)
    {
        Begin(match);
        return Finish();
    }

    /// <summary>Until the player may move his armies.</summary>
    public void Deploy(Match match)
    {
        m_match = match;
        m_spellsCast = 0;
        Leave();
        HeroMgr.ClearAllUnits();
        RememberCells(match.Own);
        BattleChoices.SetBooleanToPlayerPrefs(BattleChoices.AUTO, match.Mode, match.Auto);
        Battle.LoadDebugBattle(OpeningOf(match));
        Until(() => Battle.State == CombatMgr.k_installBattleState, LONGEST_LOADING);
        Rand.Seed(match.Seed);
        Until(() => Battle.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle, LONGEST_LOADING);
    }

    /// <summary>Until just before the fight's first frame.</summary>
    public void Begin(Match match)
    {
        Deploy(match);
        Rand.Seed(match.Seed);
        m_frameTime = match.FrameTime;
        Listen();
        Battle.FinishDeploy();
        if (match.DoubleSpeed) CombatTimebase.Instance.RequestSpeedup(2, use2XInBattle: true);
    }

    /// <summary>Fights on to the end. The armies stay on the field until the next battle, or <see cref="Leave"/>.</summary>
    public Chronicle Finish()
    {
        var chronicle = m_chronicle!;
        Until(() => !Battle.IsInCombat, LONGEST_BATTLE);
        BattleMgr.Instance.GetFinalResults(out var result, out var score, out _);
        chronicle.Result = result;
        chronicle.Score = score;
        chronicle.Seconds = Battle.Tracker!.CombatTime;
        Until(() => Battle.State == CombatMgr.k_debugRestartState);
        chronicle.Stream = ThroughTheWire(CommandRunner.Instance.GetReplayData());
        return StopListening();
    }

    /// <param name="setSpeed">Called when the stream begins to run, to double the speed or to catch up as a broadcast does.</param>
    public Chronicle Replay(MsgCombatCommandSet stream, float frameTime = 1 / 30f, Action<CombatTimebase>? setSpeed = null)
    {
        Leave();
        Battle.HandleLoadReplay(null, new() { replayData = ThroughTheWire(stream), replayMode = ReplayMode.RM_InstantReplay, realmId = m_match.Realm });
        return Watch(frameTime, setSpeed);
    }

    /// <summary>Sees a replay through that is being loaded.</summary>
    public Chronicle Watch(float frameTime = 1 / 30f, Action<CombatTimebase>? setSpeed = null)
    {
        Listen();
        Until(() => Battle.State == CombatMgr.k_replayState, LONGEST_LOADING);
        m_frameTime = frameTime;
        setSpeed?.Invoke(CombatTimebase.Instance);
        Until(() => Battle.IsIdle, LONGEST_BATTLE);
        return StopListening();
    }

    /// <summary>Clears the field, and stays there.</summary>
    public void Leave()
    {
        m_frameTime = LOADING_FRAME;
        if (m_chronicle is not null) StopListening();
        Until(() => Battle.State is not (null or CombatMgr.k_awakeState));
        Battle.AbortCombat();
        CombatObjMgr.Instance.Clear();
        Step();
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            if (Battle.IsInCombat) PlayThePlayersPart();
            world.Step(m_frameTime);
            Stepped?.Invoke();
        }
    }

    /// <param name="seconds">Of real time, after which it fails.</param>
    public void Until(Func<bool> isSo, float seconds = 60)
    {
        for (var left = seconds; !isSo(); left -= m_frameTime)
        {
            if (left <= 0) throw new TimeoutException($"Not so after {seconds} s, in \"{Battle.State}\" of {m_match}.\n{Describe()}");
            Step();
        }
    }

    /// <summary>Who stands where and does what, for a failure's message.</summary>
    public static string Describe() => string.Join('\n', CombatObjMgr.Instance.GetAllArmies().Select(army =>
        $"{army.ArmyId} {army.MyHero.info.id} {army.Team}: {army.ArmyState}, {army.Health}/{army.MaxHp} at {army.Position.X:0.0} {army.Position.Z:0.0}"));

    /// <summary>Gives the fighters their battle ids, as the realm does.</summary>
    public static void Number(MsgCombatInitRsp opening)
    {
        foreach (var (index, fighter) in opening.playerHeroes.Concat(opening.configuredHeros).Index()) fighter.heroId = FIRST_FIGHTER + index;
    }

    static MsgCombatCommandSet ThroughTheWire(MsgCombatCommandSet stream) => QuarnelSerializer.Read<MsgCombatCommandSet>(QuarnelSerializer.ToBytes(stream));

    static MsgCombatInitRsp OpeningOf(Match match)
    {
        var opening = new MsgCombatInitRsp { battleId = match.Seed, mode = match.Mode, scene = match.Scene, realmId = match.Realm };
        opening.playerHeroes.AddRange(match.Own);
        opening.configuredHeros.AddRange(match.Foes);
        opening = QuarnelSerializer.Read<MsgCombatInitRsp>(QuarnelSerializer.ToBytes(opening));
        Number(opening);
        return opening;
    }

    /// <summary>The player's armies stand where his saved team has them.</summary>
    static void RememberCells(IEnumerable<BattleHero> own)
    {
        var teams = PlayerMgr.GetLocalPlayer()!.Teams;
        var team = own.Select(fighter => new BattleTeamUnit { unitId = fighter.memHero!.id, row = fighter.row, column = fighter.column, hasValidPos = true });
        teams.SetCurrent(BattleTeamType.BattleTeam_Campaign);
        teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, [.. team], null);
    }

    void PlayThePlayersPart()
    {
        var seconds = Battle.Tracker!.CombatTime;
        if (seconds >= m_match.RetreatAfter) Battle.Retreat();
        else if (m_match.CastSpells && seconds >= (m_spellsCast + 1) * SECONDS_BETWEEN_SPELLS) CastSpell(m_spellsCast++);
    }

    /// <summary>One of the player's spells, at the first living enemy.</summary>
    public static void CastSpell(int index)
    {
        var spell = Battle.spellBots.Where(bot => bot.ICO_Team == Team.TEAM_FRIEND).ElementAtOrDefault(index);
        var foe = CombatObjMgr.Instance.GetAllArmies().Find(army => army.Team == Team.TEAM_ENEMY && army.IsAlive);
        if (spell is null || foe is null || !spell.CreateObject()) return;
        spell.Node.Position = foe.Position;
        spell.DeployRow = (int)foe.Position.Z;
        spell.DeployColumn = (int)foe.Position.X;
        spell.StartTrigger();
    }

    void Listen()
    {
        m_chronicle = new();
        if (KeepsChronicle) CommandRunner.Instance.onCommandProcessed += m_chronicle.Note;
    }

    Chronicle StopListening()
    {
        var chronicle = m_chronicle!;
        m_chronicle = null;
        CommandRunner.Instance.onCommandProcessed -= chronicle.Note;
        chronicle.Close();
        return chronicle;
    }
}
