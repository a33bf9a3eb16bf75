/*
 * Packs bytes with LZ4 in pieces and serves them again as a stream that only runs forward. The
 * packed form is the plain length, then for each piece its packed length and its bytes. Read
 * fetches a piece through ReadNext when the last one is used up, and unpacks it into the caller's
 * buffer if it fits there, otherwise into m_plain, from which later calls are served.
 */
using System.Buffers;
using System.Buffers.Binary;
using K4os.Compression.LZ4;

namespace Quarnel.Engine;

/// <summary>One asset in its bundle's file, packed in pieces and unpacked piece by piece as it is read. Unpacked whole, the largest would need as much memory again.</summary>
sealed class PackedAsset : Stream
{
    const int PIECE = 250_000, NUMBER = sizeof(int);
    /// <summary>
    /// Allows for LZ4's worst case, in which a piece that can't be compressed grows slightly.
    /// </summary>
    static readonly int s_largestPacked = LZ4Codec.MaximumOutputSize(PIECE);

    readonly Stream m_file;
    readonly byte[] m_packed = ArrayPool<byte>.Shared.Rent(s_largestPacked), m_plain = ArrayPool<byte>.Shared.Rent(PIECE);
    readonly int m_length;
    /// <summary>
    /// Where in the file this asset's next unread byte lies; ReadFile moves it on.
    /// </summary>
    long m_next;
    /// <summary>
    /// m_position counts plain bytes handed out. The bytes from m_at up to m_end are what m_plain
    /// still has to give; when the two are equal, it has nothing left.
    /// </summary>
    int m_position, m_at, m_end;
    bool m_isClosed;

    /// <summary>Several may read one file at a time.</summary>
    public PackedAsset(Stream file, long start)
    {
        m_file = file;
        m_next = start;
        m_length = ReadNumber();
    }

    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => m_length;
    public override long Position { get => m_position; set => throw new NotSupportedException(); }

    /// <summary>
    /// 600,000 bytes become pieces of 250,000, 250,000 and 100,000. Empty input gives just the
    /// length 0 and no piece.
    /// </summary>
    public static byte[] Pack(ReadOnlySpan<byte> plain)
    {
        using var packed = new MemoryStream();
        using var writer = new BinaryWriter(packed);
        writer.Write(plain.Length);
        for (; !plain.IsEmpty; plain = plain[Math.Min(PIECE, plain.Length)..])
        {
            var piece = LZ4Pickler.Pickle(plain[..Math.Min(PIECE, plain.Length)], LZ4Level.L09_HC);
            writer.Write(piece.Length);
            writer.Write(piece);
        }
        writer.Flush();
        return packed.ToArray();
    }

    public override int Read(Span<byte> into)
    {
        // Once all plain bytes are handed out no piece is fetched, so the count below is 0, which
        // marks the end of a stream.
        if (m_at == m_end && m_position < m_length)
        {
            var packed = ReadNext();
            var size = LZ4Pickler.UnpickledSize(packed);
            // Unpacking straight into the caller's buffer saves a copy. m_at and m_end stay equal,
            // so the next call fetches the next piece.
            if (size <= into.Length)
            {
                LZ4Pickler.Unpickle(packed, into[..size]);
                m_position += size;
                return size;
            }
            m_at = 0;
            m_end = size;
            LZ4Pickler.Unpickle(packed, m_plain.AsSpan(0, size));
        }
        // Never reaches past the present piece: with 100 bytes left, a request for 4,000 returns
        // 100, and the caller has to ask again for the rest.
        var count = Math.Min(into.Length, m_end - m_at);
        m_plain.AsSpan(m_at, count).CopyTo(into);
        m_at += count;
        m_position += count;
        return count;
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int ReadByte()
    {
        Span<byte> one = stackalloc byte[1];
        return Read(one) == 0 ? -1 : one[0];
    }

    public override void Flush() { }
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        // The arrays must go back only once, since a second return could let the pool lend one
        // array to two users. The file stays open, as other assets read from it.
        if (!m_isClosed)
        {
            ArrayPool<byte>.Shared.Return(m_packed);
            ArrayPool<byte>.Shared.Return(m_plain);
        }
        m_isClosed = true;
        base.Dispose(disposing);
    }

    /// <summary>
    /// The result is a view of m_packed and holds only until the next call overwrites it.
    /// </summary>
    ReadOnlySpan<byte> ReadNext()
    {
        var packed = m_packed.AsSpan(0, ReadNumber());
        ReadFile(packed);
        return packed;
    }

    int ReadNumber()
    {
        Span<byte> number = stackalloc byte[NUMBER];
        ReadFile(number);
        // Little-endian, as BinaryWriter writes the numbers in Pack.
        return BinaryPrimitives.ReadInt32LittleEndian(number);
    }

    void ReadFile(Span<byte> into)
    {
        // Readers of the same bundle share the stream's position, so setting it and reading must
        // happen under one lock. m_next belongs to this instance and can move on outside it.
        lock (m_file)
        {
            m_file.Position = m_next;
            m_file.ReadExactly(into);
        }
        m_next += into.Length;
    }
}
