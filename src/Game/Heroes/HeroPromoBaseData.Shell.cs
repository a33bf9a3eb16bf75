/*
 * Holds a promotion's four texts in public fields filled by the constructor.
 */
namespace Quarnel;

public sealed partial class HeroPromoBaseData(string title, string iconpath, string brief, string detail)
{
    public string titleStr = title, iconPath = iconpath, briefStr = brief, detailStr = detail;
}
