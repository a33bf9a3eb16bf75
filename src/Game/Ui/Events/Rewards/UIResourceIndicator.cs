/*
 * Writes an amount to its label when it changes, and a capacity to a second label.
 */
namespace Quarnel;

/// <summary>How much the player has of one currency.</summary>
public sealed class UIResourceIndicator : Component
{
    public ResourceType resType;
    public Sprite? icon;
    public Label label = null!;
    public Label? labelCapacity;

    /// <summary>
    /// Differs from 0, so a first amount of 0 is still written.
    /// </summary>
    int m_resValue = -1;

    public int ResValue
    {
        get => m_resValue;
        set
        {
            if (value == m_resValue) return;
            m_resValue = value;
            label.Text = UIUtility.Format("{0}", value);
        }
    }

    public int CapacityValue
    {
        set => labelCapacity.Write(value.ToString());
    }
}
