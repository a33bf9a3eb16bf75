namespace net.quarnel.proto;

/// <summary>The lowest three bits of a field's header: how its value is laid out.</summary>
static class WireType
{
    public const uint VARINT = 0, FIXED64 = 1, LENGTH = 2, GROUP = 3, GROUP_END = 4, FIXED32 = 5, MASK = 7;
}
