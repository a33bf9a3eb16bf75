namespace Quarnel;

/// <summary>A place beside a slot's centre, for a further single figure.</summary>
public readonly record struct SlotOffsetInfo(Vector3 Offset, int SlotNumber);

/// <summary>One slot of a ring. Whether it is taken only the match maker's pairs tell.</summary>
public sealed class SlotInfo
{
    const float k_slotDistance = 1;

    static ReadOnlySpan<float> k_distancePads => [0, 0, 1.5f, 1.5f, 3, 3, 3, 3, 3];

    readonly List<SlotOffsetInfo> m_offsetlist = [];

    public SlotInfo(Vector3 offset, int slotNum, Vector3 orignalDir)
    {
        SlotNumber = slotNum;
        Offset = offset;
        if (slotNum < k_distancePads.Length) DistancePad = k_distancePads[slotNum];
        else Log.Error($"Slot Info - Illegal slot number: {slotNum}");
        InitOffsetInfo(orignalDir, isSingle: int.IsOddInteger(slotNum));
    }

    /// <summary>From the ring's army to the slot's centre.</summary>
    public Vector3 Offset { get; }
    public int SlotNumber { get; }
    /// <summary>Added to the way there when slots are compared, so that armies prefer the front.</summary>
    public float DistancePad { get; }

    public Vector3 GetOffset(int attackerNum) =>
        attackerNum >= 1 && attackerNum <= m_offsetlist.Count ? Offset + m_offsetlist[attackerNum - 1].Offset : Offset;

    public Vector3 GetPosition(Vector3 basePos) => basePos + Offset;

    void InitOffsetInfo(Vector3 orignalDir, bool isSingle)
    {
        for (var quarter = isSingle ? 1 : 0; quarter < 4; quarter += 2)
            m_offsetlist.Add(new(orignalDir.Unit().Yawed(90 * quarter) * k_slotDistance, quarter + 1));
    }
}
