namespace Quarnel.Realm;

/// <summary>One player for the length of a turn.</summary>
sealed partial class Player(Turn turn, long number) : Shelf(turn.Records, number)
{
    MsgPlayerDataRsp? m_data;

    public Turn Turn => turn;
    public long Number { get; } = number;
    public string Id => Number.ToString();
    public bool IsRobot => Robots.Is(Number);

    /// <summary>What the player may know of himself, as he is told at each start.</summary>
    public MsgPlayerDataRsp Data => m_data ??= WithWholePurse(Thing<MsgPlayerDataRsp>());

    /// <summary>One of the options that his program has sent; null for one that it has not.</summary>
    public string? Setting(string key) => Data.settings?.settings.Find(setting => setting.key == key)?.value;

    public void Set(string key, string value)
    {
        var settings = (Data.settings ??= new()).settings;
        settings.RemoveAll(setting => setting.key == key);
        settings.Add(new() { key = key, value = value });
        Limits.DemandModest(settings);
    }

    /// <summary>Runes, tactics, artifacts and battles are numbered together, and no number comes twice.</summary>
    public int NextNumber() => (int)(long)turn.Records.Row("UPDATE players SET made = made + 1 WHERE id = $0 RETURNING made", Number)![0];

    /// <summary>A save may be older than a currency.</summary>
    static MsgPlayerDataRsp WithWholePurse(MsgPlayerDataRsp data)
    {
        while (data.resources.Count < (int)ResourceType.ResEnd) data.resources.Add(0);
        return data;
    }

    public override void ForgetEverything()
    {
        base.ForgetEverything();
        m_data = null;
        News = new();
    }

    public override void Save()
    {
        if (IsRobot) Robots.KeepRatings(this);
        else PutNewsAside();
        base.Save();
    }
}
