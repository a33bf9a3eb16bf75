/*
 * Holds one part in two fields and further parts in a dictionary made once a second one comes. Set
 * first removes a number from wherever it was, so it never lies in both places. Reading and
 * writing reach the parts through Get.
 */
namespace net.quarnel.proto;

/// <summary>A record of many possible parts that nearly always carries one: it holds only what is present.</summary>
public abstract class ProtoChoice : ProtoRecord
{
    int m_number;
    ProtoRecord? m_part;
    Dictionary<int, ProtoRecord>? m_others;

    private protected abstract ProtoRecord? New(int number);

    private protected ProtoRecord? Get(int number) => number == m_number ? m_part : m_others?.GetValueOrDefault(number);

    private protected void Set(int number, ProtoRecord? part)
    {
        if (number == m_number) (m_number, m_part) = (0, null);
        else m_others?.Remove(number);

        if (part is null) return;
        if (m_part is null) (m_number, m_part) = (number, part);
        else (m_others ??= [])[number] = part;
    }

    private protected override void WriteFields(ProtoWriter to)
    {
        // Descending, because the writer fills from the end and the fields so come out ascending.
        // An empty slot appends 0, for which Get finds nothing.
        if (m_others is { Count: > 0 })
            foreach (var number in m_others.Keys.Append(m_number).OrderDescending()) WritePart(to, number);
        else WritePart(to, m_number);
    }

    void WritePart(ProtoWriter to, int number)
    {
        if (Get(number) is { } part) to.Record((uint)number << 3 | WireType.LENGTH, part);
    }

    internal override void Read(ref ProtoReader from)
    {
        while (from.Next(out var tag))
        {
            var number = (int)(tag >> 3);
            // A field that comes again is read into the part already there.
            if ((Get(number) ?? New(number)) is { } part) Set(number, from.Record(tag, part));
            else from.Keep(tag, this);
        }
    }
}
