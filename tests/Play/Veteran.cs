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
            var buildings = Design.Rows("BuildingInfo");
            while (player.Data.level < buildings.Max(static building => building.Int("PlayerLevel"))) player.Earn(GameThing.GameExp, 100);
            player.Data.campaignHistory.AddRange(Design.Rows("CampaignInfo").Select(static stop => new CampaignRecord { name = Realm.Road.NameOf(stop["Name"], 1), score = 100 }));
            player.Data.hasSetName = false;     // so that the Ring asks for one
        });
    }
}
