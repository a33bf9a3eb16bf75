/*
 * Keeps the icon, frames, colours and text tags of one rarity, which LoadFrom reads from a sheet
 * row. HeroMgr files the record by its rarity. The two GetFrameName methods choose among the
 * loaded frame names, one by shape and one by unit class, and give an empty text until the row is
 * read.
 */
namespace Quarnel;

/// <summary>How a rarity looks.</summary>
public sealed class HeroRarityDef
{
    public enum FrameType { Diamond, Square, Octa, Shard }

    public Rarity rarity;
    public string icon = "", frameDiamond = "", frameSquare = "", frameOcta = "", frameShard = "";
    public Vector4 framColor, spellColor, spellBattleColor, chestTitleColor;
    public string chestTitleLocTag = "", locUnitDesc = "", locHeroDesc = "";

    public string GetFrameName(FrameType type) => type switch
    {
        FrameType.Diamond => frameDiamond,
        FrameType.Square => frameSquare,
        FrameType.Octa => frameOcta,
        FrameType.Shard => frameShard,
        _ => "",
    };

    public string GetFrameName(UnitClass uc)
    {
        if (uc is UnitClass.HERO or UnitClass.TROOP) return frameDiamond;
        if (uc is UnitClass.STRUCTURE or UnitClass.SPELL or UnitClass.ARTIFACT) return frameSquare;
        // Reached by classes that have no frame, such as UC_NONE; the caller gets an empty name
        // instead of an exception.
        Log.Error($"HeroRarityDef.GetFrameName() unknow UnitClass = {uc}");
        return "";
    }

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");
        Vector4 Colour(string column) => QUtility.ToColor(sheet.GetString(tab, column, row, "FFFFFFFF"));

        // This is the key in HeroMgr's table, so of two rows with one rarity only the later
        // remains. Rarity.N is the fallback.
        rarity = sheet.GetContainEnum(tab, "Rarity", row, Rarity.N);
        icon = sheet.GetString(tab, "Icon", row, "Icon_Rarity_N");
        framColor = Colour("Frame Color");
        frameDiamond = Text("Diamond Frame");
        frameSquare = Text("Square Frame");
        frameOcta = Text("Octa Frame");
        frameShard = Text("Shard Frame");
        spellColor = Colour("Spell Color");
        spellBattleColor = Colour("Spell Battle Color");
        chestTitleColor = Colour("Chest Title Color");
        chestTitleLocTag = Text("Chest Title");
        locUnitDesc = Text("LocUnitDesc");
        locHeroDesc = Text("LocHeroDesc");
    }
}
