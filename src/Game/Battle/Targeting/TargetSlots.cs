namespace Quarnel;

/// <summary>
/// The ring of places from which an army can be struck. It is turned by its team's direction of march, so two enemies
/// that take the same number on each other stand face to face.
/// </summary>
public sealed class TargetSlots
{
    public const float k_slotDistance = 3.5f;
    const int k_numSlotsInGroup = 4;

    sealed class Shared { public int TotalSlots; }

    public TargetSlots(ArmyAI ai)
    {
        MyAI = ai;
        MyTeam = ai.MyArmy.Team;
        var ahead = CombatMgr.Instance.GetMarchDirection(MyTeam);
        AddGroup(PrimarySlots, ahead, firstAngle: 0);
        if (CombatMgr.Instance.CombatInfo.GetBool("UseSecondaryAttackSlots", false))
            AddGroup(SecondarySlots, ahead, firstAngle: 45);
        World.State<Shared>().TotalSlots = AllSlots.Count;
    }

    /// <summary>All rings of a battle have as many.</summary>
    public static int TotalSlots => World.State<Shared>().TotalSlots;

    public ArmyAI MyAI { get; }
    public Team MyTeam { get; }
    public List<SlotInfo> PrimarySlots { get; } = [];
    public List<SlotInfo> SecondarySlots { get; } = [];
    /// <summary>The primary ones, then the secondary ones.</summary>
    public List<SlotInfo> AllSlots { get; } = [];
    public Vector3 MyPosition => MyAI.Position;

    public bool Has(int slotNum) => slotNum >= 1 && slotNum <= AllSlots.Count;

    public Vector3 GetOffset(int slotNum, int attackerNum = 0) =>
        Has(slotNum) ? AllSlots[slotNum - 1].GetOffset(attackerNum) : default;

    void AddGroup(List<SlotInfo> group, Vector3 ahead, float firstAngle)
    {
        for (var i = 0; i < k_numSlotsInGroup; i++)
        {
            var offset = ahead.Yawed(firstAngle + 90 * i) * k_slotDistance;
            var slot = new SlotInfo(offset, AllSlots.Count + 1, ahead.Unit());
            group.Add(slot);
            AllSlots.Add(slot);
        }
    }
}
