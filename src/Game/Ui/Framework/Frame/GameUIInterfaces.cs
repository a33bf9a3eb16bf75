/*
 * Keeps one slot for each kind of info provider in a Shared object from World.State, and the
 * properties read and write those slots directly. A slot is null until it is set, and setting it
 * again replaces the former provider, so readers must allow for null.
 */
namespace Quarnel;

/// <summary>What managers offer to screens that nobody hands it to.</summary>
public static class GameUIInterfaces
{
    sealed class Shared
    {
        public IPlayerInfoProvider? PlayerInfoProvider;
        public IHeroInfoProvider? HeroInfoProvider;
        public IInventoryInfoProvider? InventoryInfoProvider;
        public ICityInfoProvider? CityInfoProvider;
        public ICouncilInfoProvider? CouncilInfoProvider;
        public ICombatInfoProvider? CombatInfoProvider;
    }

    /// <summary>
    /// Fetched at each access and not kept in a static field, so the slots belong to the state that
    /// World hands out.
    /// </summary>
    static Shared S => World.State<Shared>();

    public static IPlayerInfoProvider? PlayerInfoProvider { get => S.PlayerInfoProvider; set => S.PlayerInfoProvider = value; }
    public static IHeroInfoProvider? HeroInfoProvider { get => S.HeroInfoProvider; set => S.HeroInfoProvider = value; }
    public static IInventoryInfoProvider? InventoryInfoProvider { get => S.InventoryInfoProvider; set => S.InventoryInfoProvider = value; }
    public static ICityInfoProvider? CityInfoProvider { get => S.CityInfoProvider; set => S.CityInfoProvider = value; }
    public static ICouncilInfoProvider? CouncilInfoProvider { get => S.CouncilInfoProvider; set => S.CouncilInfoProvider = value; }
    public static ICombatInfoProvider? CombatInfoProvider { get => S.CombatInfoProvider; set => S.CombatInfoProvider = value; }
}
