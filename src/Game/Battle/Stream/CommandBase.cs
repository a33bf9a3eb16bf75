namespace Quarnel;

/// <summary>One event of a battle. It holds ids and looks its armies up when it runs; one that is gone is no fault.</summary>
public abstract partial class CommandBase(CombatCommandId type, int armyId)
{
    public const int NO_ARMY = -1;
    const float HUNDREDTHS = 100;

    public CombatCommandId Type => type;
    public int ArmyId { get; set; } = armyId;
    public float CreationTime { get; set; } = CommandRunner.Instance.GetTime();
    public int SequenceNum { get; set; } = -1;

    protected Army? Army => FindArmy(ArmyId);

    public abstract void Process();

    /// <summary>A command that is not ready holds up the queue, though for half a second at most.</summary>
    public virtual bool CheckPreconditions() => true;

    public MsgCombatCommand GetProtoBuf() => new()
    {
        header = new() { commandId = type, armyId = ArmyId, timestamp = CreationTime, sequenceNum = SequenceNum },
        body = SerializeBody(),
    };

    /// <summary>In whole hundredths.</summary>
    public static MsgVector3 SerializeVector3(Vector3 vector) =>
        new() { x = (int)(vector.X * HUNDREDTHS), y = (int)(vector.Y * HUNDREDTHS), z = (int)(vector.Z * HUNDREDTHS) };

    public static Vector3 DeserializeVector3(MsgVector3? record) => Plain(record) / HUNDREDTHS;

    protected static Army? FindArmy(int id) => CombatObjMgr.Instance.GetArmy(id).OrNone();

    protected virtual CombatCommandBody? SerializeBody() => null;

    static Vector3 Plain(MsgVector3? record) => record is null ? Vector3.Zero : new(record.x, record.y, record.z);
}
