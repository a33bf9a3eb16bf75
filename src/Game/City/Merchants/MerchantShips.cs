namespace Quarnel;

/// <summary>The merchants' way over the sea to their mooring above the harbour, and what makes a figure a ship on it.</summary>
static class MerchantShips
{
    const string PATH_ID = "MerchantAirShip";
    const float SPEED = 9, SCALE = 2.2f;

    /// <summary>A little less than the flight takes: the ship is still on its way when the stay ends.</summary>
    public const float DEPARTURE_SECONDS = 7;

    public static void LayPath(Node node)
    {
        Vector3[] way = [new(110, 42, 10), new(80, 30, 30), new(55, 21, 38), new(40, 18, 37), new(33, 18, 36)];
        node.Add<CameraPath>().Points = [.. way.Select(static place => new PathPoint { Place = place })];
        var player = node.Add<PathPlayer>();
        player.Speed = SPEED;
        player.Facing = PathFacing.Ahead;
        node.Add<CityEventVisualAirShipCfg>().instance_id = PATH_ID;
    }

    public static void Launch(Node figure, string shopName, bool isArriving)
    {
        figure.LocalScale *= SCALE;
        var hull = new Node("Hull", figure) { Layer = figure.Layer };
        var box = hull.Add<BoxCollider>();
        box.Size = new(1, 1.9f, 1.8f);
        box.Centre = new(0, 0.95f, 0);
        hull.Add<MerchatSelectTriggerHelper>();

        var ship = figure.Add<MerchantSelectHelper>();
        ship.shopName = shopName;
        ship.airShipPathId = PATH_ID;
        ship.InitPath();
        if (isArriving) ship.FlyIn();
        else ship.Park();
    }
}
