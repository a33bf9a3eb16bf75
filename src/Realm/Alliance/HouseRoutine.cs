namespace Quarnel.Realm;

/// <summary>What happens in and to a house without being asked for. A feature that has such things adds its line.</summary>
static class HouseRoutine
{
    /// <summary>Whatever the time since somebody looked last has brought. It must come out the same in one jump as in many small steps.</summary>
    public static void CatchUp(Turn turn, House house)
    {
        Wars.Of(turn, house.Id);
        WarPrizes.PayWeek(turn, house);
        HouseStray.CatchUp(turn, house);
    }

    /// <summary>Fills in what the client is told of its own house but the house does not keep.</summary>
    public static void BeforeTelling(Turn turn, House house, AllianceDetail told) => told.warInfo = WarViews.Summary(turn, house);

    /// <summary>He is still a member.</summary>
    public static void BeforeLeaving(Turn turn, House house, string player)
    {
        Guardians.SendHome(turn, house, player);
        HouseStray.BeforeLeaving(turn, house, player);
    }

    /// <summary>Nobody leaves in the middle of a war.</summary>
    public static bool IsAtWar(Turn turn, House house) => Wars.IsAtWar(turn, house);
}
