/*
 * Gives fixed answers: an empty id, no boss, a level 1 hero without additions.
 */
namespace Quarnel;

public sealed partial class EncounterInfo
{
    public string UnitId => "";
    public bool IsBoss => false;

    public MemHero ToMemHero(EncounterTierAddtionInfo? tierAddition) => new() { id = UnitId, level = 1, star = 1 };
}

public sealed partial class EncounterTierAddtionInfo;
