/*
 * Looks up a unit's details by id; the answer may be null.
 */
namespace Quarnel;

public interface ISpellItemListInfoProvider
{
    UIHeroItemDetailInfo? GetUnitDetail(string unitId);
}
