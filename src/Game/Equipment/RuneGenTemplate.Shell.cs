/*
 * Carries the texts of a rune template, which RuneMgr reads from "RuneGen".
 */
namespace Quarnel;

public sealed partial class RuneGenTemplate
{
    public string id = "", set = "", locTag = "";
}
