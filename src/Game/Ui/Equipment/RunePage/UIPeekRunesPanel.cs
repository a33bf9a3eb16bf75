/*
 * Shows a given list of runes in slots, with their sets and one info card, and offers no changes.
 * Init fills everything from the list it gets and must run before taps can find a rune in m_runes.
 * A tap clears the card and all highlights first, then shows the tapped rune if it is found.
 */
namespace Quarnel;

/// <summary>The runes of another player's hero, only to be looked at.</summary>
public sealed class UIPeekRunesPanel : Component, IRuneCardHost, IRuneSlotHost
{
    public UISlotRuneItem[] slotItems = [];
    public Label[] labelSets = [];
    public UIRunePopInfoPanel? runeInfoPanel;

    List<UIRuneItemInfo> m_runes = [];

    public void Init(List<Rune> runes)
    {
        runeInfoPanel.Show(false);
        m_runes = [.. runes.Select(SnapshotUtility.GetRuneItemInfo).OfType<UIRuneItemInfo>()];
        // Notices are switched off before Fill puts the items into the slots.
        foreach (var rune in m_runes) rune.redDot = false;
        UISlotRuneItem.Fill(slotItems, m_runes);
        SetLabelSets(runes);
    }

    public void HandleRuneItemSelected(string runeID)
    {
        runeInfoPanel.Show(false);
        // Done before the checks, so a tap that stops at one of them leaves no card and no
        // highlight behind.
        CancelSelectRuneItem(runeID);
        if (Array.Find(slotItems, item => item.runeID == runeID) is not { } slot) return;
        if (!ButtonMgr.Instance.NotifyButtonActivate("RuneSlot_" + slot.slotIndex)) return;
        if (m_runes.Find(item => item.id == runeID) is not { } rune) return;
        runeInfoPanel.Show(true);
        // Gets no provider, unlike the cards on the player's own page.
        runeInfoPanel?.SetContent(rune, null, false);
        slot.SetSelectValue(true);
    }

    public void CancelSelectRuneItem(string id)
    {
        // Clears each slot whatever the id, as only one can be selected here.
        foreach (var slot in slotItems) slot.SetSelectValue(false);
    }

    protected override void OnEnabled() => runeInfoPanel.Show(false);

    protected override void OnDisabled() => runeInfoPanel.Show(false);

    void SetLabelSets(List<Rune> runes)
    {
        var sets = RuneSnapshot.GetSets(runes);
        foreach (var (i, label) in labelSets.Index())
        {
            // With 3 labels and 1 set, the last two are hidden and keep their old text.
            label.Show(i < sets.Count);
            if (i >= sets.Count) continue;
            label.Text = UIUtility.GetLocal(sets[i].statsNameLocTag);
            label.Node.Child("value")?.Get<Label>().Write(sets[i].value);
        }
    }
}
