/*
 * Counts down to a chest's free opening and writes either the free tip or the time left. An owner
 * calls HasTicked and, when it returns true, Write.
 */
namespace Quarnel;

/// <summary>The wait for a chest's next free opening.</summary>
sealed class FreeOpening(UIChestInfo chest)
{
    /// <summary>
    /// The time is taken once, at construction; a later change to nextFree needs a new FreeOpening,
    /// whereas canFree is read afresh each time.
    /// </summary>
    readonly GameTimer m_timer = new(QUtility.SecondsUntil(chest.nextFree));

    public bool IsNow => chest.canFree && m_timer.Remaining <= 0;

    public static string CostColour(bool isAffordable) => isAffordable ? "[ffffff]" : "[ff0000]";

    public bool HasTicked() => chest.canFree && !QUtility.InRealtimeUpdateProgress && m_timer.Update();

    public void Write(Label? label, Vector4 freeColor, Vector4 timeColor)
    {
        label?.Color = IsNow ? freeColor : timeColor;
        label.Write(IsNow
            ? UIUtility.GetLocal("TIP/FREE_OPEN_TIP")
            : UIUtility.GetLocal("CHEST/FREE_IN_TIME") + QUtility.GetFriendlyTimeString(m_timer.Remaining));
    }
}
