using System.Collections.Immutable;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Battles of the townsfolk that came with the program: they fill the channels as long as no player's do.</summary>
static class StockBattles
{
    const string FOLDER = "Broadcasts.Stock.";

    /// <summary>The whole match as a channel shows it, recording included. Their battles are numbered below all others.</summary>
    [ProcessWide("read from the program itself")]
    static readonly ImmutableArray<MsgTVMatchRsp> s_matches = [.. Files().Select(Read)];

    public static IEnumerable<long> On(int channel) => s_matches.Where(match => Broadcasts.ChannelOf(match) == channel).Select(IdOf);

    public static MsgTVMatchRsp? Find(long battle) => s_matches.FirstOrDefault(match => IdOf(match) == battle);

    public static IEnumerable<MsgTVMatchRsp> All => s_matches;

    public static byte[] Pack(MsgTVMatchRsp match) => QuarnelSerializer.ToBytes(MsgSetPackage.Of(QuarnelSerializer.ToBytes(match)));

    static long IdOf(MsgTVMatchRsp match) => match.replayData!.header!.battleId;

    static IEnumerable<string> Files() => typeof(StockBattles).Assembly.GetManifestResourceNames().Where(static name => name.Contains(FOLDER)).Order(StringComparer.Ordinal);

    static MsgTVMatchRsp Read(string name)
    {
        using var stream = typeof(StockBattles).Assembly.GetManifestResourceStream(name)!;
        var packed = new byte[stream.Length];
        stream.ReadExactly(packed);
        var package = QuarnelSerializer.Read<MsgSetPackage>(packed);
        return QuarnelSerializer.Read<MsgTVMatchRsp>(Lz4Block.Unpack(package.data, package.dataSize));
    }
}
