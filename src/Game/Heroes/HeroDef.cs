/*
 * Holds the design of one unit, filled by LoadFrom from a spreadsheet row, and derives its model,
 * portrait, abilities and texts from it. GetModel picks a name by skin or star and passes it
 * through WithWeapon; torso and portrait ask SkinIn first and fall back to the unit's own. Skins,
 * rarity, element and profession names come from HeroMgr, so its tables must be there before these
 * members are read. LocTagRarityDesc and Profession are worked out at first read and then kept.
 */
namespace Quarnel;

/// <summary>The design of a unit.</summary>
public sealed class HeroDef
{
    public enum Size { Normal, Wide }

    /// <summary>
    /// Sets both the length of model and the number of "Commander Prefab" columns that LoadFrom
    /// reads, so the sheet has to keep step with it.
    /// </summary>
    public const int HERO_MODEL_LEVEL_COUNT = 5;

    public string id = "", tag = "";
    public UnitType type;
    public UnitClass unitClass;
    public int defaultStarRating = 1;
    public string defaultAbility = "", activeAbility = "", defaultPassiveAbility = "", passiveAbility = "", commandType = "";
    public string hcName = "", gameName = "", heroStatID = "", portrait = "";
    public Rarity rarity;
    public string artifact = "";
    /// <summary>
    /// Star n is at index n - 1. The entries are null until LoadFrom has run.
    /// </summary>
    public string[] model = new string[HERO_MODEL_LEVEL_COUNT];
    public string bustModel = "", torsoModel = "";
    public bool triggerEnemyDeathBuff = true;
    public Element element;

    /// <summary>
    /// The sheet's own answer, which inCitadel hands to MiniBossMgr together with the id.
    /// </summary>
    bool m_inCitadel;
    string m_soldierPrefab = "", m_locTagRarityDesc = "", m_profession = "";

    public Size SoldierSize { get; private set; }
    public string DisplayName { get; private set; } = "";
    public string Description { get; private set; } = "";
    public string Preamble { get; private set; } = "";
    public string Story { get; private set; } = "";
    public string FootstepSound { get; private set; } = "";
    public string VictorySound { get; private set; } = "";
    public string DeathSound { get; private set; } = "";
    public string ZendeskTopic { get; private set; } = "";
    public string Specialization { get; private set; } = "";
    public string Race { get; private set; } = "";

    /// <summary>Stands in the player's halls; an event may open or close them to it.</summary>
    public bool inCitadel => MiniBossMgr.Instance.CanInCitadel(id, m_inCitadel);

    public string RarityIcon => UIUtility.GetRarityIcon(rarity);
    /// <summary>
    /// The fallback is the commander's model at star 1 in skin slot 0, or model[0] when that slot
    /// has no skin.
    /// </summary>
    public string SoldierPrefab => CharacterDef.UseGiaFallback ? GetModel(1, 0, 0) : m_soldierPrefab;

    public string LocTagRarityDesc
    {
        get
        {
            // While the rarity has no design yet, the empty text is returned but not settled, so a
            // later read tries again.
            if (m_locTagRarityDesc != "" || HeroMgr.GetRarityDef(rarity) is not { } look) return m_locTagRarityDesc;
            m_locTagRarityDesc = unitClass == UnitClass.HERO ? look.locHeroDesc : look.locUnitDesc;
            return m_locTagRarityDesc;
        }
    }

    /// <summary>Such as "Ember Hero"; it keeps the language of its first reader.</summary>
    public string Profession
    {
        get
        {
            if (m_profession == "") m_profession = $"{UIUtility.GetLocal(HeroMgr.GetElementLoc(element))} {UIUtility.GetLocal(HeroMgr.GetProfessionLoc(this))}";
            return m_profession;
        }
    }

    /// <summary>
    /// Stars count from 1, so 1 to 5 pass and 0 or 6 don't; GetModel relies on this before it
    /// indexes the array.
    /// </summary>
    public static bool isModelStarExist(int i) => i is >= 1 and <= HERO_MODEL_LEVEL_COUNT;

    /// <summary>
    /// A slot without an arm of its own counts as one to show, so a new slot that must stay hidden
    /// needs an arm here.
    /// </summary>
    public static bool IsAbilityCanShow(AbilitySlot slot, UnitType type) => slot switch
    {
        AbilitySlot.AS_DefaultPassive => false,
        AbilitySlot.AS_Default => type == UnitType.UNIT_TOWER,
        _ => true,
    };

    /// <summary>The commander's model. A skin, if he wears one, hides his star.</summary>
    public string GetModel(int star, int skinSlot, int weaponNumber)
    {
        // Remains the answer for a star out of range, which is also logged, and for a skin slot
        // without a prefab.
        var name = model[0];
        // Slots count from 0 and a negative one means no skin. Star 3 with slot -1 gives model[2];
        // with slot 0 the star isn't looked at.
        if (skinSlot >= 0) name = HeroMgr.GetSkinDef(id, skinSlot)?.prefab ?? name;
        else if (isModelStarExist(star)) name = model[star - 1];
        else Log.Error($"HeroDef - commander prefab does not exist for: {star}");
        return WithWeapon(name, weaponNumber);
    }

    /// <summary>The third part of a model's name is its weapon; without one he holds what he was carved with.</summary>
    public static string WithWeapon(string name, int number)
    {
        // With number 3, "a_b_L01_c" becomes "a_b_L03_c" and "a_b" becomes "a_b_L03". The zero is
        // fixed text, so 12 would give "L012".
        var parts = name.Split('_');
        // A number below 1 means no weapon; a name with fewer than two parts has no place for one.
        // Both come back unchanged.
        if (number < 1 || parts.Length < 2) return name;
        return string.Join('_', [parts[0], parts[1], $"L0{number}", .. parts.Skip(3)]);
    }

    /// <summary>
    /// Falls back when there is no skin or its torsoModel is null; an empty string in the skin
    /// would be kept.
    /// </summary>
    public string GetTorsoModel(int skinSlot) => SkinIn(skinSlot)?.torsoModel ?? torsoModel;

    public string GetPortrait(int skinSlot) => SkinIn(skinSlot)?.icon ?? portrait;

    /// <summary>
    /// Slots without an arm, AS_Command among them, give null; a listed slot gives its field even
    /// when that is empty.
    /// </summary>
    public string? GetAbility(int slot) => (AbilitySlot)slot switch
    {
        AbilitySlot.AS_Default => defaultAbility,
        AbilitySlot.AS_Active => activeAbility,
        AbilitySlot.AS_DefaultPassive => defaultPassiveAbility,
        AbilitySlot.AS_Passive => passiveAbility,
        _ => null,
    };

    /// <summary>
    /// Meant for a new object: loading a second row into a used one would leave a LocTagRarityDesc
    /// or Profession already worked out from the first.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        id = Text("Identifier");
        tag = tab.ToUpperInvariant();
        // A "y" of either case anywhere in the cell means yes, so "Yes" and "y" both count.
        m_inCitadel = sheet.GetString(tab, "In Citadel", row, "No").Contains('Y', StringComparison.OrdinalIgnoreCase);
        // "Hero Class" fills type and "Class" fills unitClass; the two headers are easily swapped.
        type = sheet.GetContainEnum(tab, "Hero Class", row, UnitType.UNIT_NONE);
        unitClass = sheet.GetContainEnum(tab, "Class", row, UnitClass.UC_NONE);
        defaultStarRating = sheet.GetInt(tab, "DefaultStarRating", row, 1);
        m_soldierPrefab = Text("Soldier Prefab");
        SoldierSize = sheet.GetEnum(tab, "Soldier Size", row, Size.Normal);
        defaultAbility = Text("DefaultAbility");
        activeAbility = Text("ActiveAbility");
        defaultPassiveAbility = Text("DefaultPassiveAbility");
        passiveAbility = Text("PassiveAbility");
        commandType = Text("CommandAbilityPool");
        hcName = Text("HC Name");
        gameName = Text("GAME NAME");
        heroStatID = Text("HeroStats");
        DisplayName = Text("LocTagName");
        Description = Text("LocTagDesc");
        Preamble = Text("LocTagPreamble");
        Story = Text("LocTagStory");
        portrait = Text("Portrait");
        rarity = sheet.GetContainEnum(tab, "Rarity", row, Rarity.N);
        artifact = Text("Artifact");
        // Column "Commander Prefab 1" goes to model[0] and column 5 to model[4].
        for (var star = 1; star <= HERO_MODEL_LEVEL_COUNT; star++) model[star - 1] = Text($"Commander Prefab {star}");
        bustModel = Text("Bust Prefab");
        torsoModel = Text("Torso Prefab");
        FootstepSound = Text("Commander Footstep Sound");
        VictorySound = Text("Victory Sound");
        DeathSound = Text("Death Sound");
        ZendeskTopic = Text("ZendeskTopic");
        Specialization = Text("Specialization");
        Race = Text("Race");
        // Falls back to true, so a unit has to opt out in the sheet.
        triggerEnemyDeathBuff = sheet.GetBool(tab, "TriggerDeathBuff", row, true);
        element = sheet.GetEnum(tab, "Element", row, Element.NULL);
    }

    /// <summary>
    /// Null for a negative slot or a missing skin lets the callers fall back with ?? to the unit's
    /// own design.
    /// </summary>
    HeroSkinDef? SkinIn(int slot) => slot >= 0 ? HeroMgr.GetSkinDef(id, slot) : null;
}
