/*
 * Reads the channels from the TVChannel sheet once and hands them out by id. GetChannel calls Init
 * itself, so no caller has to load the sheet first; the table and its flag are kept together in
 * World's state.
 */
namespace Quarnel;

/// <summary>A channel that shows other players' battles.</summary>
public sealed class TVChannelRes
{
    sealed class Shared
    {
        public Dictionary<int, TVChannelRes> m_resTVChannel = [];
        public bool m_initialized;
    }

    public int Id { get; set; } = -1;
    public string NameLocKey { get; set; } = "";
    /// <summary>By this name its viewers' chat room is found.</summary>
    public string ChatChannel { get; set; } = "";

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        var s = S;
        if (s.m_initialized) return;
        s.m_initialized = true;
        var sheet = new Spreadsheet("TVChannel");
        foreach (var (tab, row) in sheet.Rows)
        {
            var channel = new TVChannelRes
            {
                Id = sheet.GetInt(tab, "ID", row, 0),
                NameLocKey = sheet.GetString(tab, "Name Loc", row, ""),
                ChatChannel = sheet.GetString(tab, "Chat Channel", row, ""),
            };
            // Add throws on an ID that is already there, so the IDs in the sheet have to be
            // unique.
            s.m_resTVChannel.Add(channel.Id, channel);
        }
    }

    /// <summary>A blank one for an id that no channel has.</summary>
    public static TVChannelRes GetChannel(int channelID)
    {
        Init();
        if (S.m_resTVChannel.TryGetValue(channelID, out var channel)) return channel;
        Log.Error($"TVChannelRes: Unable to find channel with ID {channelID}");
        // Its Id is -1 and it is not put into the table, so each further miss logs again.
        return new();
    }

    public static string GetChannelName(int channelID) => UIUtility.GetLocal(GetChannel(channelID).NameLocKey);
}
