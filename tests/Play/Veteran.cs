using Quarnel.Realm;

namespace Quarnel.Tests;

static class Veteran
{
    const string FIRST_PLAYER = "1001";

    /// <summary>Gives a realm's only player all that opens a building.</summary>
    public static void WinTheRoad(string playersFile)
    {
        using var realm = new RealmService(playersFile);
        realm.Change(FIRST_PLAYER, static turn =>
        {
            var player = turn.Player;
            player.AtRoadsEnd();
            player.Data.hasSetName = false;     // so that the Ring asks for one
        });
    }
}
