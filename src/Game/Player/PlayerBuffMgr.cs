/*
 * Reads the designs of player buffs from the PlayerBuffInfo spreadsheet and looks them up by id.
 * Init has to run before GetInfo can find anything; until then, as for an unknown id, GetInfo
 * returns null. The table is kept in World.State and not in a static field.
 */
namespace Quarnel;

/// <summary>A kind of buff that the server can give for a while.</summary>
public sealed class ResPlayerBuff
{
    public string id = "", icon = "", locTag = "";
    /// <summary>What it acts on, as FOOD.</summary>
    public string type = "";
    /// <summary>In ten-thousandths.</summary>
    public int amount;

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        locTag = sheet.GetString(tab, "locTag", row, "");
        type = sheet.GetString(tab, "Type", row, "");
        amount = sheet.GetInt(tab, "Amount", row, 0);
    }
}

public static class PlayerBuffMgr
{
    sealed class Shared { public Dictionary<string, ResPlayerBuff>? m_infos; }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        // Each Init starts a new table, so nothing from an earlier load remains.
        var infos = S.m_infos = [];
        var sheet = new Spreadsheet("PlayerBuffInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var buff = new ResPlayerBuff();
            buff.Load(sheet, tab, row);
            // If two rows share an id, the later row wins.
            infos[buff.id] = buff;
        }
    }

    public static ResPlayerBuff? GetInfo(string id) => S.m_infos?.GetValueOrDefault(id);
}
