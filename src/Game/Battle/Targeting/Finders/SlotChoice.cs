namespace Quarnel;

/// <summary>The best slot that a search has seen so far.</summary>
readonly record struct SlotChoice(ArmyAI? Target, int Slot, float Length)
{
    public static SlotChoice None => new(null, 0, float.MaxValue);
}
