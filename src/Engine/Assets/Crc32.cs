namespace Quarnel.Engine;

/// <summary>The checksum by which bundles are known.</summary>
public static class Crc32
{
    const uint POLYNOMIAL = 0xEDB88320;

    [ProcessWide("computed once, never changed")] static readonly uint[] s_table = MakeTable();

    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        var table = s_table;
        var crc = uint.MaxValue;
        foreach (var value in bytes) crc = crc >> 8 ^ table[(byte)(crc ^ value)];
        return ~crc;
    }

    static uint[] MakeTable()
    {
        var table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            table[i] = i;
            for (var bit = 0; bit < 8; bit++) table[i] = table[i] >> 1 ^ (POLYNOMIAL & 0 - (table[i] & 1));
        }
        return table;
    }
}
