using Quarnel.Realm;

namespace Quarnel.Tests;

static class Veteran
{
    /// <summary>Gives a realm's only player all that opens a building.</summary>
    public static void WinTheRoad(string playersFile)
    {
        using var records = new Records(playersFile);
        records.Change(() =>
        {
            var player = new Realm.Player(records, (long)records.Row("SELECT id FROM players")![0]);
            player.AtRoadsEnd();
            player.Data.hasSetName = false;     // so that the Ring asks for one
            player.Save();
            return player;
        });
    }
}
