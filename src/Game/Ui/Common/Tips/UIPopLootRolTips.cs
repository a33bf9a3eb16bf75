/*
 * Fills a tip in two sections: the sure resource above, and below it either a rune or another loot
 * item. SetInfo writes the sure part, then picks ShowRune or ShowLoot by whether runeDesc has
 * text, and sets the effect last. A missing lower part hides its picture and both labels through
 * SetLootItemActive.
 */
namespace Quarnel;

/// <summary>The tip of what a realm's battle gives: the sure part, and what may come on top.</summary>
public sealed class UIPopLootRolTips : UIPopBasePanel
{
    public Node? item;
    public Label? labelName, labelNormalResourceDesc;
    public Node? lootObj, lootItem;
    public Label? labelLootName, labelRuneDesc;
    public Node? runeFx;
    public Vector4 labelColorNormal = new(0, 0, 1, 1), labelColorFx = Vector4.One, labelColorBonus = new(1, 0.92f, 0.016f, 1);

    public void SetInfo(UIRolTipsInfo? detail)
    {
        if (detail is null) return;
        if (detail.normalItem is { } normal)
        {
            Picture(item, normal.icon);
            UIUtility.SetLocal(labelName, normal.name);
            WriteInColour(labelNormalResourceDesc, UIUtility.NumFormat(normal.count), detail.isFreeDayBonus ? labelColorBonus : labelColorNormal);
        }
        // A rune description takes precedence: if lootItem is set as well, it is not shown.
        if (string.IsNullOrEmpty(detail.runeDesc)) ShowLoot(detail);
        else ShowRune(detail);
        // Must follow the choice above, because ShowLoot clears showFx.
        runeFx.Show(detail.showFx);
    }

    public void SetLootItemActive(bool active)
    {
        lootObj.Show(active);
        labelLootName.Show(active);
        labelRuneDesc.Show(active);
    }

    void ShowLoot(UIRolTipsInfo detail)
    {
        // The effect belongs to runes. This changes the caller's record, so the flag stays false
        // there afterwards.
        detail.showFx = false;
        SetLootItemActive(detail.lootItem is not null);
        if (detail.lootItem is not { } loot) return;
        Picture(lootItem, loot.icon);
        UIUtility.SetLocal(labelLootName, loot.name);
        WriteInColour(labelRuneDesc, UIUtility.NumFormat(loot.count), labelColorNormal);
    }

    void ShowRune(UIRolTipsInfo detail)
    {
        SetLootItemActive(true);
        Picture(lootItem, UIUtility.GetRuneCommonIcon());
        UIUtility.SetLocal(labelLootName, "GAMETHING/RUNE");
        // The description may be a key or finished text, and needDescLoc tells which.
        var description = detail.needDescLoc ? UIUtility.GetLocal(detail.runeDesc) : detail.runeDesc;
        WriteInColour(labelRuneDesc, description, detail.showFx ? labelColorFx : labelColorNormal);
    }

    static void WriteInColour(Label? label, string text, Vector4 colour)
    {
        if (label == null) return;
        label.Text = text;
        label.Color = colour;
    }
}
