/*
 * Gives the rune and tactic widgets one way to show icons, stars, slots and counts, and to word
 * prices, names and bonuses. The Show and Hide methods write into widgets handed to them and
 * accept null for those a layout lacks. The text methods change nothing and return strings, in
 * which a colour code marks what is full or too dear.
 */
namespace Quarnel;

/// <summary>What runes and tactics have in common on the screen.</summary>
static class GearLooks
{
    static Vector4 NewsColor => new(1, 0, 0, 1);
    static Vector4 QuietColor => new(0.5f, 0.5f, 0.5f, 1);

    public static void ShowIcon(Picture? icon, string? name, Vector4 tint)
    {
        if (icon == null) return;
        UIUtility.SetTexture(icon, name);
        icon.Color = tint;
        icon.Show(true);
    }

    public static void HideIcon(Picture? icon)
    {
        // Back to white, so that the tint of the last picture does not linger on the widget.
        icon.OrNone()?.Color = Vector4.One;
        icon.Show(false);
    }

    public static void ShowStars(StarRating? stars, int rating)
    {
        stars.Show(true);
        stars.OrNone()?.SetStars(rating);
    }

    public static void ShowSlot(UIRuneSlot? badge, UIRuneItemInfo rune)
    {
        if (badge == null) return;
        badge.Show(true);
        badge.slot = rune.slotIndex;
        badge.stats = rune.progNumber;
    }

    /// <summary>How many lie in the bag, on a ground that tells whether one of them is new.</summary>
    public static void ShowCount(Label? label, Widget? ground, int count, bool hasNews)
    {
        // Without a label the ground is left as it is, too.
        if (label == null) return;
        label.Show(count > 0);
        ground.Show(count > 0);
        // Both are hidden by now, so text and colour need no change.
        if (count < 1) return;
        label.Text = count.ToString();
        ground.OrNone()?.Color = hasNews ? NewsColor : QuietColor;
    }

    /// <summary>
    /// Red as soon as the bag is full: 49 of 50 is plain, 50 of 50 is red.
    /// </summary>
    public static string BagFill(int count, int size) =>
        UIUtility.Format(count < size ? "{0}/{1}" : "[ff0000]{0}/{1}", count, size);

    public static string Price(string amount, bool canPay) => UIUtility.Format(canPay ? "[E7AA5A]{0}" : "[ff0000]{0}", amount);

    /// <summary>
    /// Gold that just covers the cost is enough.
    /// </summary>
    public static string GoldPrice(int cost, int gold) => Price(UIUtility.NumFormat(cost), gold >= cost);

    public static string NameWithLevel(UIRuneItemInfo rune) => UIUtility.Format(
        UIUtility.GetLocal("RUNE/RUNE_NAME_WITH_LEVEL"), rune.level, UIUtility.GetLocal(rune.name), rune.slotIndex);

    public static string LevelAndName(int level, string nameKey) =>
        UIUtility.Format(UIUtility.GetLocal("TACTICS/TACTIC_LEVEL"), level) + UIUtility.GetLocal(nameKey);

    /// <summary>What a type of tactics gives to a troop that carries so many.</summary>
    public static string TacticsBonus(UITacticsAbilityInfo bonus, int level)
    {
        // A plain bonus puts its value into its text. An ability uses its own detail, worked out
        // for the level, and falls back to the bare description when the ability is unknown or its
        // detail is empty.
        if (!bonus.isAbility) return UIUtility.Format(UIUtility.GetLocal(bonus.abilityDesc), bonus.value);
        return AbilityData.GetAbilityData(bonus.ability)?.Detail is { Length: > 0 } detail
            ? AbilityLocalizationParser.LocalizeAbilityData(detail, level, null)
            : UIUtility.GetLocal(bonus.abilityDesc);
    }
}
