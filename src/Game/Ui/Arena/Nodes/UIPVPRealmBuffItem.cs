/*
 * Shows the icon of one realm buff and, while it is held, a tip with the buff's translated effect.
 * SetContent stores the record; the trigger handlers attached in OnCreated read it on each press.
 */
namespace Quarnel;

/// <summary>What a defended ground gives; it says so while it is held.</summary>
public sealed class UIPVPRealmBuffItem : Component
{
    public Picture? icon;
    public Node? colider;

    UIPVPRealmBuffInfo? m_info;

    public bool SetContent(UIPVPRealmBuffInfo info)
    {
        m_info = info;
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        return true;
    }

    protected override void OnCreated()
    {
        if (colider == null) return;
        var trigger = colider.GetOrAdd<Trigger>();
        trigger.OnPress.Add(OnBountyPress);
        // Dragging onto the item counts as pressing it; releasing, dragging off or ending the drag
        // takes the tip away.
        trigger.OnDragOver.Add(OnBountyPress);
        trigger.OnRelease.Add(HideTips);
        trigger.OnDragOut.Add(HideTips);
        trigger.OnDragEnd.Add(HideTips);
    }

    static void HideTips() => GameUI.Common?.HideToolTips(null);

    void OnBountyPress()
    {
        // Before a record is set, or without canTip or ability data, a press shows nothing.
        if (m_info is not { canTip: true, abilityData: { } ability } info) return;
        var text = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, info.level, null);
        // Level 2 puts the level word and "2" before the text; level 0 gets no prefix.
        if (info.level >= 1) text = $"{UIUtility.GetLocal("LEVEL_WITH_PERIOD")}{info.level} {text}";
        // needLoc is false because the text is already translated.
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(Node) + info.offset, new() { desc = text, needLoc = false });
    }
}
