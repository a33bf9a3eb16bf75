/*
 * Feeds damaged or swollen bytes to the reader, which may answer with a record or
 * InvalidDataException; any other exception or too much memory fails the test. One test mutates
 * valid sets from RandomMessages, the other repeats tiny parts in great number and also watches
 * the clock. The seeds are fixed, so a failure comes again with the same count.
 */
using System.Diagnostics;
using Google.Protobuf;
using net.quarnel.proto;

namespace Quarnel.Tests;

/// <summary>Whatever arrives ends in a record or in one clear exception, in memory and time that its length bounds.</summary>
public sealed class HostileInputTests
{
    const int MEMORY_PER_BYTE = 200, MEMORY_AT_LEAST = 20_000;

    static void Survive(ReadOnlySpan<byte> bytes)
    {
        // Counts all that this thread allocates, whether collected since or not.
        var before = GC.GetAllocatedBytesForCurrentThread();
        try { MsgSet.Open(bytes); }
        catch (InvalidDataException) { }
        var used = GC.GetAllocatedBytesForCurrentThread() - before;
        // Ten bytes may cost 22,000. The cast to long keeps the product from overflowing on long
        // inputs.
        if (used > MEMORY_AT_LEAST + (long)MEMORY_PER_BYTE * bytes.Length) Assert.Fail($"{used} bytes of memory for {Convert.ToHexString(bytes)}");
    }

    /// <summary>A few seconds here; QUARNEL_MUTATIONS=1000000 makes it thorough.</summary>
    [Fact]
    public void Mutated_sets_are_read_or_refused()
    {
        var count = int.Parse(Environment.GetEnvironmentVariable("QUARNEL_MUTATIONS") ?? "200000");
        var messages = new RandomMessages(seed: 1);
        var sets = Enumerable.Range(0, 200).Select(_ => messages.Make(Peer.Message(nameof(MsgSet))).ToByteArray()).Where(set => set.Length < 20_000).ToList();
        var random = new Random(2);
        for (var i = 0; i < count; i++) Survive(Mutate(sets[random.Next(sets.Count)], sets, random));
    }

    /// <summary>
    /// Makes one to four changes to a copy, as the set itself serves later rounds. It stops once no
    /// bytes are left, because there is no position to change.
    /// </summary>
    static byte[] Mutate(byte[] set, List<byte[]> others, Random random)
    {
        var bytes = new List<byte>(set);
        for (var changes = random.Next(1, 5); changes > 0 && bytes.Count > 0; changes--)
        {
            var at = random.Next(bytes.Count);
            switch (random.Next(5))
            {
                case 0: bytes[at] = (byte)random.Next(256); break;
                case 1: bytes[at] ^= (byte)(1 << random.Next(8)); break;
                case 2: bytes.RemoveRange(at, bytes.Count - at); break;
                case 3: bytes.RemoveRange(at, Math.Min(random.Next(1, 9), bytes.Count - at)); break;
                default:
                    var other = others[random.Next(others.Count)];
                    // An empty set gives 0 here and an empty slice below, so nothing is inserted.
                    var from = random.Next(other.Length);
                    bytes.InsertRange(at, other[from..Math.Min(other.Length, from + random.Next(1, 40))]);
                    break;
            }
        }
        return [.. bytes];
    }

    static byte[] Repeated(string hex) => [.. Enumerable.Repeat(Convert.FromHexString(hex), 300_000).SelectMany(part => part)];

    /// <summary>
    /// In the row of merged bodies, 80 9f 49 is the varint for 1,200,000, the length of 300,000
    /// parts of four bytes. It has to change together with the count in Repeated.
    /// </summary>
    public static TheoryData<string, byte[]> Swollen => new()
    {
        { "unrecognised fields", Repeated("4801") },
        { "pieces of data between other fields", Repeated("1201aa0801") },
        { "empty messages", Repeated("0a00") },
        { "messages with empty bodies", Repeated("0a021200") },
        { "empty player data", Repeated("0a0512039232" + "00") },
        { "bodies merged again and again", [0x0a, 0x80, 0x9f, 0x49, .. Repeated("1202" + "1a00")] },
        { "groups inside groups", Repeated("4b") },
        { "records inside records", Repeated("0a") },
    };

    [Theory]
    [MemberData(nameof(Swollen), DisableDiscoveryEnumeration = true)]
    public void Many_small_parts_take_no_more_than_their_number(string what, byte[] bytes)
    {
        var watch = Stopwatch.StartNew();
        Survive(bytes);
        // The same bytes are also read as a package, under the same rule for exceptions.
        try { QuarnelSerializer.Read<MsgSetPackage>(bytes); }
        catch (InvalidDataException) { }
        Assert.True(watch.Elapsed < TimeSpan.FromMinutes(1), what);      // seconds on a busy machine; by the square of their number it would be hours
    }
}
