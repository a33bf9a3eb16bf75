namespace Quarnel;

/// <summary>The rules of a feature.</summary>
public class UIRuleInfo
{
    public string title = "", content = "";
    public string[]? extraParms;     // a text's key and what fills it
    public bool needLoc = true;
    public string? QAUrl;
}
