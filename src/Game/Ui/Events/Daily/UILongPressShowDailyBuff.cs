/*
 * Shows a tooltip about the daily bonus while the node is held and hides it on release; a subclass
 * can override InitButtons to hook up other input.
 */
namespace Quarnel;

/// <summary>Explains the day's bonus while its icon is held.</summary>
public class UILongPressShowDailyBuff : Component
{
    static readonly Vector3 TIP_PLACE = new(-260, 370, 0);

    protected override void OnCreated() => InitButtons();

    protected virtual void InitButtons() => Node.GetOrAdd<Trigger>().WhileHeld(OnBuffPress, OnRelease);

    static void OnBuffPress() => GameUI.Common?.ShowResTips(TIP_PLACE, new() { desc = "DAILYBUFF/LONG_PRESS_CONTENT", needLoc = true });

    static void OnRelease() => GameUI.Common?.HideToolTips(null);
}
