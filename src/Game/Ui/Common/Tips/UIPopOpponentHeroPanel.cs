/*
 * Fills a hero's tip from one record: tile, name, level, description, profession, power, owner and
 * icons. SetInfo runs the whole sequence and leaves profession and power, which differ for bosses,
 * to helpers. Parts that a layout lacks are skipped. Disabling the panel empties the hero tile.
 */
namespace Quarnel;

/// <summary>The tip of a hero: an opponent, a guardian, or one that a chest may hold.</summary>
public sealed class UIPopOpponentHeroPanel : UIPopBasePanel
{
    public UIBattleOpponentHeroItem? heroItem;
    public Label? labelName, labelLevel, labelInfo, labelUnit, labelOwnerName, labelGenerate;
    public Node? skillInfo, iconRole;
    public Label? labelPowerPrefix, labelPower;
    /// <summary>
    /// These go to Describe. With the values here the limit is 750 / 40 * 2 * (3 - 1) = 75
    /// characters: a longer text shrinks into at most three lines, a shorter one sets the height
    /// itself.
    /// </summary>
    public int labelDescWidthSize = 750, limitLine = 3, limitFontSize = 40;
    public Node? race, rarity;

    public void SetInfo(UIBattlePveHeroInfo? hero)
    {
        // Done before the null check, so that a null hero still clears the tile.
        heroItem.OrNone()?.SetInfo(hero);
        if (hero is null)
        {
            Log.Error("pop hero opponent UI when give empty hero info.");
            return;
        }
        UIUtility.SetLocal(labelName, hero.name);
        labelLevel.Write(hero.level.ToString());
        if (labelInfo != null) Describe(labelInfo, hero.description, labelDescWidthSize, limitFontSize, limitLine);
        if (labelUnit != null) ShowProfession(labelUnit, hero);
        ShowIcon(iconRole, hero.roleIcon);
        ShowPower(hero);
        labelOwnerName.Write(hero.ownerName);
        labelOwnerName.Show(hero.showOwnerName);
        // The owner's name and the skill are never shown together; the owner's name wins.
        skillInfo.Show(!hero.showOwnerName && hero.ability is not null);
        labelGenerate.Write(hero.energyGrowsRate);
        ShowIcon(race, hero.raceIcon);
        // The icon is kept in the record, so showing the same hero again needs no second lookup.
        if (string.IsNullOrEmpty(hero.rarityIcon)) hero.rarityIcon = UIUtility.GetRarityIcon(hero.rarity);
        ShowIcon(rarity, hero.rarityIcon);
    }

    protected override void OnDisabled() => heroItem.OrNone()?.SetInfo(null);

    static void ShowProfession(Label label, UIBattlePveHeroInfo hero)
    {
        var def = HeroMgr.GetDef(hero.defId);
        if (!hero.isBoss) label.Text = hero.heroProfession;
        else if (def is not null) label.Text = $"{UIUtility.GetElementLocal(def.element)} {UIUtility.GetLocal("HERO/BOSS_PROF")}";
        // An artifact has no hero definition of its own, so its owner's element gives the colour.
        // If no element or no look is found, the label keeps its colour.
        if ((def ?? ArtifactMgr.GetArtifactDef(hero.defId)?.ownerDef)?.element is { } element && MgrResHeroElement.GetElementInfo(element) is { } look) label.Color = look.labelColor;
        // Visibility hangs on heroProfession for bosses too, although their text is built from the
        // element.
        label.Node.Active = !string.IsNullOrEmpty(hero.heroProfession);
    }

    void ShowPower(UIBattlePveHeroInfo hero)
    {
        // A boss's strength is masked, whatever number the record holds.
        labelPower.Write(hero.isBoss ? "???" : UIUtility.NumFormat(hero.power));
        if (hero.isBoss) return;
        labelPower.Show(hero.power > 0);
        labelPowerPrefix.Show(hero.power > 0);
    }
}
