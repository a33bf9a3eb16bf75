/*
 * Offers a snapshot property that is always null, so callers must cope with none.
 */
namespace Quarnel;

public sealed partial class SpecialEventBossSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_specialEventBossSnapshot => null;
}
