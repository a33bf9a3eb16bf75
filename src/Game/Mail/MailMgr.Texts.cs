/*
 * Translates the server's letters, including the references in their parameters.
 * GetLocalizeMailInfo splits the text and converts each parameter through TryConvert,
 * ConvertToLocal and NameKeyOf, then puts them into the key's text.
 */
namespace Quarnel;

/// <summary>The server's letters are written as a text's key with parameters: KEY#first#${hero=ID}.</summary>
public sealed partial class MailMgr
{
    const char MAIL_PARAM_SPLITER = '#';

    /// <summary>What is no key stays as it was written.</summary>
    public static string GetLocalizeMailInfo(string mailText)
    {
        var parts = mailText.Split(MAIL_PARAM_SPLITER);
        // Needs a parameter, a known key and a text with a place for it; otherwise the whole text,
        // # included, is looked up as one.
        if (parts.Length > 1 && UIUtility.HasLocal(parts[0]) && UIUtility.GetLocal(parts[0]) is var text && text.Contains("{0}"))
            return UIUtility.Format(text, [.. parts.Skip(1).Select(TryConvert)]);
        return PlayerMgr.GetLocalizedText(mailText);
    }

    public static string ConvertToLocal(string parameter)
    {
        if (!parameter.StartsWith("${", StringComparison.Ordinal)) return PlayerMgr.GetLocalizedText(parameter);
        // Cuts off the "${" and the last character: "${hero=h7}" becomes "hero=h7", then kind
        // "hero" and id "h7". The length check keeps a bare "${" from giving an invalid range. If
        // no name is found, this inner text is shown.
        var reference = parameter.Length > 2 ? parameter[2..^1] : "";
        return reference.Split('=') is [var kind, var id, ..] && NameKeyOf(kind, id) is { } key ? UIUtility.GetLocal(key) : reference;
    }

    static string TryConvert(string parameter)
    {
        try
        {
            return ConvertToLocal(parameter);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error(UIUtility.Format("Exception converting mail parameters: {0}", e.Message));
            // A number that can't be parsed, as in an "ac" id, costs only this parameter its
            // translation, not the whole letter.
            return parameter;
        }
    }

    /// <summary>
    /// Ids differ in shape: "cave_3" is tier 3 of the random dungeon "cave", and "AC12" is chapter
    /// 12. Null means no name was found.
    /// </summary>
    static string? NameKeyOf(string kind, string id) => kind switch
    {
        "hero" => HeroMgr.GetDef(id)?.DisplayName,
        "campaign" => CampaignMgr.GetResCampaignInfo(id)?.DisplayName,
        "dungeon" => DungeonMgr.GetDungeonDef(id)?.locTagName,
        "randomdungeon" => id.Split('_') is [var def, var tier] && int.TryParse(tier, out var number) ? RandomDungeonMgr.GetDef(def)?.GetTier(number)?.nameLocKey : null,
        "ac" => CampaignMgr.GetChapterInfo(int.Parse(id.Replace("AC", "")))?.name,
        "dailychallenge" => MgrResDailyChallenge.GetResDailyChallenge(id)?.nameKey,
        _ => null,
    };
}
