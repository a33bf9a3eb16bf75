/*
 * Shows a slot's shape by copying one of slotTemplates under its own node, then switches the
 * copy's children on or off as marks. Set slot before stats, because stats works on that copy.
 */
namespace Quarnel;

/// <summary>The shape of a rune's slot, with a lit mark for each attribute beside its main one.</summary>
public sealed class UIRuneSlot : Component
{
    public const int STATS_MAX = 3;

    public Node[] slotTemplates = [];

    [Authored] Node? m_slot;
    [Authored] int m_slotValue = -1;

    public int slot
    {
        get => m_slotValue;
        set
        {
            if (value == m_slotValue) return;
            // A number out of range is logged and the old shape stays.
            if (value < 1 || value > slotTemplates.Length)
            {
                Log.Error("UIRuneSlot slot over range!");
                return;
            }
            if (m_slot != null) Node.DestroyNow(m_slot);
            // Slots count from 1, so slot 1 copies element 0.
            m_slot = slotTemplates[value - 1].Copy(Node);
            m_slot.SetLayer(Node.Layer);
            m_slotValue = value;
        }
    }

    public int stats
    {
        // A value of 2 lights children 0 and 1 and turns child 2 off.
        set
        {
            if (m_slot == null) Log.Error("UIRuneSlot slot should be set first!");
            else if (value is < 0 or > STATS_MAX) Log.Error("UIRuneSlot stats over range!");
            else
                for (var i = 0; i < Math.Min(STATS_MAX, m_slot.Children.Count); i++) m_slot.Children[i].Active = i < value;
        }
    }
}
