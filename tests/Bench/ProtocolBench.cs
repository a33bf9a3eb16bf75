/*
 * Compares the speed of two codecs on the same messages, one of player data and one of battle
 * commands. The messages are filled at random from fixed seeds as Google's types and turned into
 * bytes; Compare reads those bytes into our type and then times reading and writing on both sides.
 */
using Google.Protobuf;
using Quarnel.Tests;
using Theirs = Net.Quarnel.Proto;

namespace Quarnel.Bench;

/// <summary>The two largest things that travel, written and read by our codec and by Google's, from the same bytes.</summary>
static class ProtocolBench
{
    static readonly string[] s_ids = ["H_AURELIAN", "RUNE_ATTACK_3", "Q_CAMPAIGN_12_07", "1002345", "STORE_TIME_MERCHANT_GOLD"];

    public static void Run()
    {
        Compare<MsgPlayerDataRsp>("player data", PlayerData());
        Compare<MsgCombatCommandSet>("battle of 5,000 commands", Battle());
    }

    static void Compare<T>(string what, IMessage theirs) where T : ProtoRecord, new()
    {
        var bytes = theirs.ToByteArray();
        var ours = QuarnelSerializer.Read<T>(bytes);
        // Our codec must give back the very same bytes before it is timed, or the two sides would
        // not be doing equal work.
        if (!QuarnelSerializer.ToBytes(ours).AsSpan().SequenceEqual(bytes)) throw new InvalidDataException($"{what} comes out different.");

        what += $", {bytes.Length / 1024} KB";
        Measure.Print(
            ($"read {what}", () => QuarnelSerializer.Read<T>(bytes)),
            ($"read {what}, Google.Protobuf", () => theirs.Descriptor.Parser.ParseFrom(bytes)));
        Measure.Print(
            ($"write {what}", () => QuarnelSerializer.ToBytes(ours)),
            ($"write {what}, Google.Protobuf", () => theirs.ToByteArray()));
    }

    static Theirs.MsgPlayerDataRsp PlayerData()
    {
        var random = new RandomMessages(seed: 5, s_ids);
        var data = (Theirs.MsgPlayerDataRsp)random.Make(Theirs.MsgPlayerDataRsp.Descriptor);
        // Merging appends to repeated fields and overwrites single ones, so the message grows
        // through its lists until it passes 200,000 bytes.
        while (data.CalculateSize() < 200_000)
            data.MergeFrom(random.Make(Theirs.MsgPlayerDataRsp.Descriptor, depth: 1).ToByteArray());
        return data;
    }

    static Theirs.MsgCombatCommandSet Battle()
    {
        var random = new RandomMessages(seed: 6, s_ids);
        var kinds = Theirs.CombatCommandBody.Descriptor.Fields.InDeclarationOrder();
        var battle = new Theirs.MsgCombatCommandSet();
        while (battle.Commands.Count < 5000)
        {
            // The kinds take turns by the number of commands so far: with ten kinds, command 23
            // would be of kind 3. Each field of the body has to be a message, since its
            // MessageType is what gets filled.
            var kind = kinds[battle.Commands.Count % kinds.Count];
            var body = new Theirs.CombatCommandBody();
            kind.Accessor.SetValue(body, random.Make(kind.MessageType));
            battle.Commands.Add(new Theirs.MsgCombatCommand { Header = (Theirs.CombatCommandHeader)random.Make(Theirs.CombatCommandHeader.Descriptor), Body = body });
        }
        return battle;
    }
}
