using System.Buffers;

namespace net.quarnel.proto;

/// <summary>A message or a part of one. A field of a number that its schema lacks is kept and written back.</summary>
public abstract class ProtoRecord
{
    ArrayBufferWriter<byte>? m_unrecognised;

    public void ForgetUnrecognised() => m_unrecognised = null;

    private protected abstract void WriteFields(ProtoWriter to);
    internal abstract void Read(ref ProtoReader from);

    internal void Write(ProtoWriter to)
    {
        if (m_unrecognised != null) to.Raw(m_unrecognised.WrittenSpan);
        WriteFields(to);
    }

    internal void Keep(ReadOnlySpan<byte> field) => (m_unrecognised ??= new(field.Length)).Write(field);
}
