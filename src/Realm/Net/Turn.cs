namespace Quarnel.Realm;

/// <summary>One message on its way through the realm: whose it is, when it came, all that it changes, and what is told in return.</summary>
sealed class Turn
{
    /// <summary>Owns the shared records, and is no player.</summary>
    public const long EVERYBODY = 0;

    /// <summary>Milliseconds by which a good clock may be set back.</summary>
    const long MOST_SLIP = 60_000;

    readonly Dictionary<long, Player> m_players = [];

    public Turn(Records records, long player, DateTimeOffset now, Random dice)
    {
        Records = records;
        Dice = dice;
        Shared = new(records, EVERYBODY);
        PassedSeconds = Shared.Find<PassedTime>()?.Seconds ?? 0;
        Now = now.AddSeconds(PassedSeconds);
        Player = m_players[player] = new(this, player);
    }

    public Player Player { get; }

    /// <summary>The records that belong to no single player.</summary>
    public Shelf Shared { get; }

    /// <summary>For what has a table of its own.</summary>
    public Records Records { get; }

    public DateTimeOffset Now { get; }

    /// <summary>Of <see cref="Now"/>, what only developers have let pass. A client adds it to its own clock.</summary>
    public long PassedSeconds { get; }

    /// <summary>The owner of the realm allows developers' commands.</summary>
    public bool HasCommands { get; init; }

    public int Second => (int)Now.ToUnixTimeSeconds();
    public long Millisecond => Now.ToUnixTimeMilliseconds();

    /// <summary>How long ago that was. What lies well ahead is from a clock that was once wrong, and long over: nobody waits for that date.</summary>
    public TimeSpan Since(long millisecond) => IsFromWrongClock(millisecond) ? TimeSpan.MaxValue : TimeSpan.FromMilliseconds(Millisecond - millisecond);

    /// <summary>For what has happened already.</summary>
    public bool IsFromWrongClock(long millisecond) => millisecond - Millisecond >= MOST_SLIP;

    public bool IsFromWrongClock(DateTimeOffset time) => IsFromWrongClock(time.ToUnixTimeMilliseconds());

    public TimeSpan Since(DateTimeOffset time) => Since(time.ToUnixTimeMilliseconds());

    public Random Dice { get; }

    /// <summary>The asking client's, by its hash.</summary>
    public string Session { get; init; } = "";

    /// <summary>The reply has a key or a code in it, and must not lie open in the realm's file.</summary>
    public bool HoldsSecrets { get; set; }

    /// <summary>The replies as they are sent: written at once, for later messages change the same records.</summary>
    public MemoryStream Told { get; } = new();

    /// <summary>Any player, the same object each time. What is changed in him is kept with this turn, and he is told of it.</summary>
    public Player? Find(string id)
    {
        if (!long.TryParse(id, out var number) || number.ToString() != id) return null;
        if (m_players.TryGetValue(number, out var known)) return known;
        if (Records.Row("SELECT id FROM players WHERE id = $0", number) is null) return null;
        var player = m_players[number] = new(this, number);
        if (Robots.Card(this, id) is { } card) RobotGrowth.Grow(player, card);
        else Production.CatchUp(player);
        player.ForgetNews();
        return player;
    }

    /// <exception cref="Refusal">Nobody has this id.</exception>
    public Player Other(string id) => Find(id) ?? throw new Refusal(ErrorCode.PLAYER_NOT_EXIST);

    /// <summary>What is kept of a player, for a look that costs little: nothing is caught up, and nothing that is changed stays.</summary>
    public MsgPlayerDataRsp Look(long player) => m_players.GetValueOrDefault(player)?.Data ?? new Shelf(Records, player).Thing<MsgPlayerDataRsp>();

    /// <exception cref="Refusal">Only a developer may ask that, in a realm that allows it.</exception>
    public void DemandCommands()
    {
        if (!HasCommands) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
    }

    public void Tell(MessageId id, ProtoRecord? record = null) => Tell(MsgProto.Of(id, record));

    public void Tell(MsgProto message)
    {
        var set = new MsgSet();
        set.messages.Add(message);
        Told.Write(QuarnelSerializer.ToBytes(set));
    }

    public void Save()
    {
        foreach (var player in m_players.Values) player.Save();
        Shared.Save();
    }
}
