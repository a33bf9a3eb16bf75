/*
 * Holds a tactics template's three texts, each empty until assigned.
 */
namespace Quarnel;

public sealed partial class TacticsGenTemplate
{
    public string id = "", set = "", locTag = "";
}
