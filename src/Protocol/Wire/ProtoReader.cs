using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace net.quarnel.proto;

/// <summary>Reads one root's bytes; whatever they hold, it stays inside them and ends in one kind of exception.</summary>
public ref struct ProtoReader(ReadOnlySpan<byte> bytes)
{
    const int DEEPEST = 64, LONGEST_VARINT = 10;
    const int SINGLE = -1, DONE = -2;    // a run of one number, before and after it; any other is where the record goes on to

    readonly ReadOnlySpan<byte> m_bytes = bytes;
    int m_at = 0;
    int m_end = bytes.Length;
    int m_field = 0;         // where the current field's header began
    uint m_group = 0;        // the number of the group that the current record came in, if it did

    /// <summary>Enters the next field of the current record; false at the record's end.</summary>
    internal bool Next(out uint tag)
    {
        m_field = m_at;
        if (m_at == m_end && m_group == 0)
        {
            tag = 0;
            return false;
        }
        tag = Header();
        if ((tag & WireType.MASK) != WireType.GROUP_END) return true;
        if (tag >> 3 != m_group) throw Broken($"the end of group {tag >> 3}, which never began");
        return false;
    }

    internal int Int(uint tag) => (int)Long(tag);

    internal int ZigZag(uint tag)
    {
        var value = (uint)Long(tag);
        return (int)(value >> 1) ^ -(int)(value & 1);
    }

    internal long Long(uint tag)
    {
        if ((tag & WireType.MASK) != WireType.VARINT) throw Unexpected(tag);
        return (long)Varint();
    }

    internal bool Bool(uint tag) => Long(tag) switch
    {
        0 => false,
        1 => true,
        var other => throw Broken($"{other} as true or false"),
    };

    internal float Float(uint tag)
    {
        if ((tag & WireType.MASK) != WireType.FIXED32) throw Unexpected(tag);
        return BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));
    }

    /// <summary>Nearly every text is an id in ASCII, which needs no decoding.</summary>
    internal string Text(uint tag)
    {
        var text = Take(Length(tag));
        return Ascii.IsValid(text) ? Encoding.Latin1.GetString(text) : Encoding.UTF8.GetString(text);
    }

    /// <summary>Where the value of a bytes field lies. All its pieces are joined at once, since there may be many.</summary>
    internal Range Piece(uint tag)
    {
        var length = Length(tag);
        m_at += length;
        return (m_at - length)..m_at;
    }

    internal readonly byte[]? Join(byte[]? held, List<Range>? pieces)
    {
        if (pieces is null) return held;
        var all = new byte[(held?.Length ?? 0) + pieces.Sum(piece => piece.End.Value - piece.Start.Value)];
        held?.CopyTo(all, 0);
        var at = held?.Length ?? 0;
        foreach (var piece in pieces)
        {
            m_bytes[piece].CopyTo(all.AsSpan(at));
            at += piece.End.Value - piece.Start.Value;
        }
        return all;
    }

    // Inlined, so that each record's own Read is called directly.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal T Record<T>(uint tag, T into) where T : ProtoRecord
    {
        var outer = (m_end, m_group);
        Enter(tag);
        into.Read(ref this);
        (m_end, m_group) = outer;
        return into;
    }

    void Enter(uint tag)
    {
        if ((tag & WireType.MASK) == WireType.GROUP)
        {
            m_group = tag >> 3;
            return;
        }
        var length = Length(tag);
        m_end = m_at + length;
        m_group = 0;
    }

    /// <summary>Begins a list of numbers, which comes one by one or packed: call <see cref="Goes"/> before each.</summary>
    internal int Run(ref uint tag)
    {
        if ((tag & WireType.MASK) != WireType.LENGTH) return SINGLE;
        var length = Length(tag);
        tag = tag & ~WireType.MASK | WireType.VARINT;
        var outer = m_end;
        m_end = m_at + length;
        return outer;
    }

    internal bool Goes(ref int run)
    {
        if (run == SINGLE)
        {
            run = DONE;
            return true;
        }
        if (run == DONE) return false;
        if (m_at < m_end) return true;
        m_end = run;
        return false;
    }

    internal void Keep(uint tag, ProtoRecord record)
    {
        Skip(tag, 0);
        record.Keep(m_bytes[m_field..m_at]);
    }

    void Skip(uint tag, int depth)
    {
        switch (tag & WireType.MASK)
        {
            case WireType.VARINT: Varint(); break;
            case WireType.FIXED64: Take(sizeof(long)); break;
            case WireType.LENGTH: Take(Length(tag)); break;
            case WireType.FIXED32: Take(sizeof(int)); break;
            case WireType.GROUP when depth < DEEPEST: SkipGroup(tag, depth + 1); break;
            default: throw Unexpected(tag);
        }
    }

    void SkipGroup(uint tag, int depth)
    {
        var last = tag - WireType.GROUP + WireType.GROUP_END;
        for (var inner = Header(); inner != last; inner = Header()) Skip(inner, depth);
    }

    uint Header()
    {
        var tag = Varint();
        return tag is >= 8 and <= uint.MaxValue ? (uint)tag : throw Broken($"{tag} as a field's header");
    }

    int Length(uint tag)
    {
        if ((tag & WireType.MASK) != WireType.LENGTH) throw Unexpected(tag);
        var length = Varint();
        return length <= (ulong)(m_end - m_at) ? (int)length : throw Beyond(length);
    }

    ReadOnlySpan<byte> Take(int length)
    {
        if (length > m_end - m_at) throw Beyond((ulong)length);
        m_at += length;
        return m_bytes.Slice(m_at - length, length);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    ulong Varint()
    {
        if (m_at >= m_end || m_bytes[m_at] >= 0x80) return LongVarint();
        return m_bytes[m_at++];
    }

    ulong LongVarint()
    {
        var rest = m_bytes[m_at..m_end];
        ulong value = 0;
        for (var i = 0; i < rest.Length; i++)
        {
            if (i == LONGEST_VARINT) throw Broken("a number longer than ten bytes");
            value |= (ulong)(rest[i] & 0x7F) << 7 * i;
            if (rest[i] >= 0x80) continue;
            m_at += i + 1;
            return value;
        }
        throw Broken("an end inside a number");
    }

    readonly InvalidDataException Unexpected(uint tag) => Broken($"field {tag >> 3} with wire type {tag & WireType.MASK}");
    readonly InvalidDataException Beyond(ulong length) => Broken($"a length of {length} with {m_end - m_at} bytes left");
    readonly InvalidDataException Broken(string what) => new($"The message can't be read: {what}, at byte {m_at}.");
}
