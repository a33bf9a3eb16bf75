/*
 * Reads the credits from the CreditInfo sheet on first use and keeps them in the World's shared
 * state. The property and LoadFromDesignSheet take the same path, so loading ahead is optional.
 * Read makes one ResCreditInfo for each row it is handed, in that order.
 */
namespace Quarnel;

/// <summary>Who made the game, line by line.</summary>
public static class MgrCreditRes
{
    sealed class Shared { public List<ResCreditInfo>? m_creditInfos; }

    /// <summary>Read once, and never again.</summary>
    public static List<ResCreditInfo> CreditInfo
    {
        get
        {
            LoadFromDesignSheet();
            return World.State<Shared>().m_creditInfos!;
        }
    }

    /// <summary>
    /// Only the first call in a World reads. Every caller gets the same list, so changing it
    /// changes it for all.
    /// </summary>
    public static void LoadFromDesignSheet() => World.State<Shared>().m_creditInfos ??= Read();

    static List<ResCreditInfo> Read()
    {
        var infos = new List<ResCreditInfo>();
        Spreadsheet.ReadRows("CreditInfo", (sheet, tab, row) =>
        {
            var info = new ResCreditInfo();
            info.LoadFrom(sheet, tab, row);
            infos.Add(info);
        });
        return infos;
    }
}

public sealed class ResCreditInfo
{
    public string itemTitle = "", itemTeam = "";
    public bool isBegin, isEnd, isNormal;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        itemTitle = sheet.GetString(tab, "Title", row, "");
        itemTeam = sheet.GetString(tab, "Team", row, "");
        isBegin = sheet.GetBool(tab, "Begin", row, false);
        isEnd = sheet.GetBool(tab, "End", row, false);
        isNormal = sheet.GetBool(tab, "Normal", row, false);
    }
}
