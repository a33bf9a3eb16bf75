/*
 * Shows the rune in one of a hero's places, or an empty place, and reports taps or holds to the
 * IRuneSlotHost above. Fill spreads a hero's runes over the slots, and SetContent paints one of
 * them. runeID links the two halves: it is empty for an empty place, and HandleItemClick chooses
 * its message by that. UIRuneListItem also copies such slots as miniatures.
 */
namespace Quarnel;

/// <summary>One of a hero's six places for a rune.</summary>
public sealed class UISlotRuneItem : Component
{
    public StarRating? starRating;
    public Picture? icon;
    public Node? selected;
    public Button? button;
    public Sprite? frame;
    public Node? emptyTran;
    public int slotIndex;
    public string runeID = "";
    public bool usePress;       // tells of a held finger instead of taps
    public Node[] prongs = [];

    /// <summary>Puts each rune into the place of its number, and empties the others.</summary>
    public static void Fill(UISlotRuneItem[] slots, IReadOnlyCollection<UIRuneItemInfo> runes)
    {
        foreach (var slot in slots)
        {
            slot.SetSelectValue(false);
            // The first rune with a matching slotIndex is taken; with none, SetContent receives
            // null and empties the place.
            slot.SetContent(runes.FirstOrDefault(rune => rune.slotIndex == slot.slotIndex));
        }
    }

    public void SetContent(UIRuneItemInfo? runeItem)
    {
        if (runeItem is null)
        {
            ClearContent();
            return;
        }
        // A rune for another place is logged and refused, and what was shown before stays.
        if (runeItem.slotIndex != slotIndex)
        {
            Log.Error("Equipped rune item is in a wrong slot Index");
            return;
        }
        GearLooks.ShowStars(starRating, runeItem.rating);
        GearLooks.ShowIcon(icon, runeItem.setInfo?.iconStr, runeItem.frameColor);
        if (runeItem.progNumber is < 0 or > UIRuneSlot.STATS_MAX)
        {
            Log.Error("UIRuneSlot stats over range!");
            return;
        }
        SetProngs(runeItem.progNumber);
        emptyTran.Show(false);
        runeID = runeItem.id;
    }

    public void ClearContent()
    {
        starRating.Show(false);
        GearLooks.HideIcon(icon);
        foreach (var prong in prongs) prong.Show(false);
        emptyTran.Show(true);
        runeID = "";
    }

    /// <summary>Lights the marks evenly round the middle one.</summary>
    public void SetProngs(int count)
    {
        // Needs exactly three prongs and a count from 0 to 3; otherwise the marks stay as they
        // are.
        if (prongs is not [var first, var middle, var third] || count is < 0 or > UIRuneSlot.STATS_MAX) return;
        first.Show(count >= 2);
        // 1 lights the middle mark, 2 the outer two, 3 all of them and 0 none.
        middle.Show(count % 2 == 1);
        third.Show(count >= 2);
    }

    public void SetSelectValue(bool on) => selected.Show(on);

    protected override void OnCreated()
    {
        // The miniature on a rune's tile has had its button taken away and stops here, without
        // handlers or a script name.
        if (button == null) return;
        if (usePress)
        {
            // A slot for holding gets neither the click handler nor the script name.
            button.Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);
            return;
        }
        button.OnClick.Add(HandleItemClick);
        GameButton.ScriptSetup(button.Node, "RuneSlot_" + slotIndex);
    }

    void HandleItemClick()
    {
        if (runeID != "") Node.GetUp<IRuneSlotHost>()?.HandleRuneItemSelected(runeID);
        else Node.GetUp<IRuneSlotHost>()?.HandleEmptyOwnItemClick(slotIndex);
    }

    /// <summary>
    /// Sends runeID even for an empty place, so the host can receive an empty text.
    /// </summary>
    void OnPress() => Node.GetUp<IRuneSlotHost>()?.HandleItemSelectedPress(runeID);

    void OnRelease() => Node.GetUp<IRuneSlotHost>()?.HandleItemSelectedRelease();
}
