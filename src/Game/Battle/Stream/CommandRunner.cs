namespace Quarnel;

/// <summary>
/// The one queue through which a battle's events pass: strictly in order, and never in the frame that posted them.
/// What it runs in a battle it records, and a replay is that record run again.
/// </summary>
public sealed class CommandRunner : Component
{
    public const string STREAM_FILE = "Brandmere Combat Streams/BattleStream.dat";
    const int DATA_VERSION = 1;
    const int IDS_PER_TEAM = 1 << 24;
    const float LONGEST_WAIT = 0.5f;

    sealed class Shared { public CommandRunner? s_instance; }

    readonly List<CommandBase> m_postedCommands = [];
    readonly Queue<CommandBase> m_activeCommands = [];
    int m_seqNum = 1;
    int lastHeroId;
    double m_startTime;

    /// <summary>Heard after each command, with all that it changed in place.</summary>
    public event Action<CommandBase>? onCommandProcessed;

    static Shared S => World.State<Shared>();

    public static CommandRunner Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("CommandRunner").Add<CommandRunner>());

    /// <summary>The header of the stream that is being recorded.</summary>
    public MsgCombatCommandSetHeader? CombatInitData
    {
        get;
        set
        {
            field = value;
            field?.version = DATA_VERSION;
        }
    }

    public bool ReplayStarted { get; private set; }

    /// <summary>Posted or loaded, and not yet run.</summary>
    public int WaitingCount => m_activeCommands.Count;

    /// <summary>Seconds since the battle began. Subtracted as doubles: after hours the float clock skips frames.</summary>
    public float GetTime() => (float)(World.Current.Time.Now - m_startTime);

    public void InitializeTime(int delayTime) => m_startTime = World.Current.Time.Now + delayTime;

    public void Clear()
    {
        m_activeCommands.Clear();
        m_postedCommands.Clear();
        lastHeroId = 0;
        ReplayStarted = false;
        m_startTime = 0;
        CombatInitData = null;
        m_seqNum = 1;
    }

    public int CreateHeroId(Team team) => (int)team * IDS_PER_TEAM + ++lastHeroId;

    public void AddCommand(CommandBase command)
    {
        command.SequenceNum = m_seqNum++;
        m_activeCommands.Enqueue(command);
    }

    public void ProcessCommands()
    {
        if (m_activeCommands.Count == 0) return;
        var playback = CombatMgr.IsPlayback;
        var running = playback ? ReplayStarted : CombatMgr.GetCombatMode() == GameMode.GAMEMODE_BATTLE;
        if (!running) return;

        while (m_activeCommands.TryPeek(out var command) && OkToProcess(command))
        {
            m_activeCommands.Dequeue();
            if (!playback) m_postedCommands.Add(command);
            command.Process();
            onCommandProcessed?.Invoke(command);
        }
    }

    /// <summary>Marks the place in the record. What the armies still do follows it.</summary>
    public void EndCombat() => m_postedCommands.Add(new CommandArmyCombatEnd(CommandBase.NO_ARMY));

    /// <summary>Once for a battle: it adds the spells to the header.</summary>
    public MsgCombatCommandSet GetReplayData()
    {
        var stream = new MsgCombatCommandSet { header = CombatInitData };
        if (CombatInitData is { } header) CompleteLineUps(header);
        stream.commands.AddRange(m_postedCommands.Select(command => command.GetProtoBuf()));
        return stream;
    }

    public void LoadStreamData(IEnumerable<MsgCombatCommand> records)
    {
        m_activeCommands.Clear();
        m_postedCommands.Clear();
        foreach (var record in records)
            if (CommandBase.CreateCommandFromProto(record) is { } command) m_activeCommands.Enqueue(command);
    }

    public void StartReplay() => ReplayStarted = true;

    public bool IsReplayDone() => CombatMgr.IsPlayback && ReplayStarted && m_activeCommands.Count == 0;

    /// <summary>The stream that a developer has put among the game's files; an empty one if there is none to read.</summary>
    public MsgCombatCommandSet DeserializeFromFile()
    {
        if (Files.Read(STREAM_FILE) is not { } bytes)
        {
            Log.Error("No stream filename exists, replay not possible.");
            return new();
        }
        try
        {
            return QuarnelSerializer.Read<MsgCombatCommandSet>(bytes);
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            Log.Error("Corrupted reply file, unable to play.");
            return new();
        }
    }

    protected override void OnFrame() => ProcessCommands();

    bool OkToProcess(CommandBase command)
    {
        var now = GetTime();
        if (command.CreationTime >= now) return false;
        if (now <= command.CreationTime + LONGEST_WAIT) return command.CheckPreconditions();

        Log.Warn("CommandRunner: Allowing command to run because of timeout.  "
            + $"Creation time {command.CreationTime}, current time {now}, type {command.GetType().Name}");
        return true;
    }

    static void CompleteLineUps(MsgCombatCommandSetHeader header)
    {
        foreach (var hero in header.playerHeroes.Concat(header.enemyHeroes))
            if (CombatObjMgr.Instance.GetArmy(hero.heroId) is ICombatObject army) hero.combatStats = army.ICO_CombatStats.GetProtobuf();

        foreach (var bot in CombatMgr.Instance.spellBots)
        {
            if (bot.GetBattleHero() is not { } spell) continue;
            if (bot.ICO_Team == Team.TEAM_FRIEND) header.playerHeroes.Add(spell);
            else if (bot.ICO_Team == Team.TEAM_ENEMY) header.enemyHeroes.Add(spell);
        }
    }
}
