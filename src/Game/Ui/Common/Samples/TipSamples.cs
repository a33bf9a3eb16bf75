/*
 * Places tips side by side around a root and fills them with made-up details, one board for items
 * and one for heroes. Place returns the panel it has put at the given offset, and the panel's own
 * SetInfo or SetContent does the rest. Some texts are given as keys, others as finished words,
 * depending on the field.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>The tips, filled for their pictures.</summary>
static class TipSamples
{
    /// <summary>
    /// The two columns of ItemTips, equally far from the middle and 1040 apart.
    /// </summary>
    const int LEFT = -520, RIGHT = 520;

    [Sample]
    static void ItemTips(Node root)
    {
        // Comes before the first panel is filled, so that the tables are read by the time a panel
        // wants them.
        ReadTables();
        Place<UIPopLootItemPanel>(root, LEFT, 160).SetInfo(new()
        {
            id = "ChestGoldKey", name = "ITEM/CHESTGOLDKEY_NAME", icon = "icon_item_chestgoldkey", ownCount = 12, colorRank = 5, heroStar = 4, context = "campaign",
            description = "Opens the Clock Chest. It has often been copied, but never well.", dropRateDesc = "GAMETHING/DESC_DROP_RATE_2",
        });
        Place<UIPopLootCommonPanel>(root, RIGHT, 160).SetInfo(new()
        {
            name = "GAMETHING/GOLD", icon = "icon_resgoldcurrency", ownCount = 128450, description = "What the town runs on, apart from soup. Good for nearly everything at the market.",
        });
        Place<UISacrificeStonePanel>(root, LEFT, -280).SetInfo(new()
        {
            name = "ITEM/STONE_HERO_MAREN_NAME", icon = MAREN, ownCount = 24, heroStar = 3, description = "Collect enough of them, and there is one to carve.",
        });
        Place<UIPopLootRolTips>(root, RIGHT, -230).SetInfo(new()
        {
            normalItem = new() { icon = "icon_resgoldcurrency", name = "GAMETHING/GOLD", count = 12000 }, runeDesc = "Up to 4 marks", showFx = true,
        });
        Place<UIPopResTips>(root, LEFT, -540).SetInfo(new() { desc = "One more loaf in 4:12,\nall of them in 6 h 20 min" });
        // The same class as the tip before it, but placed with the name StarTip and filled with a
        // second argument.
        Place<UIPopResTips>(root, RIGHT, -540, "StarTip").SetInfo(new() { desc = "Ten stones more for the next star" }, 4);
    }

    /// <summary>
    /// The columns stand at -680 and 680, further out than those of ItemTips, so LEFT and RIGHT
    /// don't serve here.
    /// </summary>
    [Sample]
    static void HeroTips(Node root)
    {
        // The ability is an empty object, not null, so the panel has one to read.
        Place<UIPopOpponentHeroPanel>(root, -680, 150).SetInfo(new()
        {
            name = "HERO/HERO_BRANN_NAME", level = 34, power = 12640, heroProfession = "Infantry", Icon = BRANN, starRating = 5, raceIcon = "icon_element_ember",
            rarityIcon = "Icon_Rarity_SSR", energyGrowsRate = "Quick to gather force", ability = new(),
            description = "Once the smith of the lower gate, now its wall. Takes blows meant for his row, and burns whoever strikes him.",
        });
        Place<UIPopPassiveAbilityInfoPanel>(root, -680, -240).SetContent(new()
        {
            name = "HERO/HERO_MAREN_NAME", detail = "HERO/HERO_MAREN_DESC",
            ability = new() { abilityName = "ABILITY/MAREN_STANDINGWATER_NAME", abilityIcon = "icon_ab_maren_standingwater" },
        });
        var scroll = Place<UIAwakeningScrollPanel>(root, 680, 290);
        // The name is a key, which SetInfo hands to SetLocal, while desc is written as it stands.
        // The id may stay out, since SetInfo doesn't read it.
        scroll.SetInfo(new() { name = "ITEM/LOST_TABLETS_NAME", iconHero = SORREL, iconFrame = "icon_menu_tasks", desc = "Read aloud at dawn, they wake what a hero has forgotten." });
        Place<UIAwakeningShardPanel>(root, -680, -600).SetInfo(new UIAwakeningShardDetail
        {
            name = "Shard of second dawn", iconHero = "icon_element_dawn", iconFrame = "frame_shard_sr", desc = "Ten of them make a scroll.", value = 240, colorRank = 4,
        });
        // Gets no details, so it shows what it holds by itself once placed.
        Place<UIPopHeroSkinTips>(root, 680, -500);
    }
}
