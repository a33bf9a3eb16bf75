/*
 * Opens the building dialogs with made-up data, one method for each picture. Market, Mine and
 * Barrack build the info object with the numbers of their kind, and Describe adds what all
 * buildings share. Each call makes a new object, so a sample may change its own without touching
 * the others.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The windows about single buildings, which no part of the town opens.</summary>
static class BuildingSamples
{
    [Sample]
    static void MarketInfo(Node root) => Layouts.Make<GameDialogMarketInfo>(root).OnOpen(Market());

    [Sample]
    static void MarketUpgrade(Node root) => Layouts.Make<GameDialogMarketUpgrade>(root).OnOpen(Market());

    [Sample]
    static void MineInfo(Node root) => Layouts.Make<GameDialogMineInfo>(root).OnOpen(Mine());

    /// <summary>At work: it shows how long that still takes, and haste has its price.</summary>
    [Sample]
    static void MineUpgrade(Node root)
    {
        var mine = Mine();
        // Describe leaves the status alone, so it is set here. With 5400 remaining of the 8100 in
        // total that Describe sets, a third of the work is done.
        mine.status = UIBuildingStatus.Upgrading;
        mine.constructionTimeRemaining = 5400;
        Layouts.Make<GameDialogMineUpgrade>(root).OnOpen(mine);
    }

    [Sample]
    static void CastleUpgrade(Node root)
    {
        var castle = Describe(new UIBuildingInfo(), BuildingType.BUILDING_CASTLE, "CASTLE");
        // A text key, like name and description, not finished text.
        castle.requirement = "BUILDING/DUNGEON_LOCKED";
        Layouts.Make<GameDialogCastleUpgrade>(root).OnOpen(castle);
    }

    [Sample]
    static void BarrackUpgrade(Node root) => Layouts.Make<GameDialogBarrackUpgrade>(root).OnOpen(Barrack());

    [Sample]
    static void Barrack(Node root) => Layouts.Make<GameDialogBarrack>(root).OnOpen(Barrack());

    /// <summary>
    /// This dialog takes the building wrapped in its own DialogInfo, unlike the others.
    /// </summary>
    [Sample]
    static void BarrackFinishTraining(Node root) =>
        Layouts.Make<GameDialogBarrackFinishTraining>(root).OnOpen(new GameDialogBarrackFinishTraining.DialogInfo { building = Barrack() });

    /// <summary>
    /// The stock is 320 of 800, so it stands at 40 %, and the next level raises the capacity by
    /// 200.
    /// </summary>
    static UIBuildingInfoStorage Market() =>
        Describe(new UIBuildingInfoStorage { resourceCurrent = 320, capacityCurrent = 800, capacityNext = 1000 }, BuildingType.BUILDING_SHOP, "SHOP");

    static UIBuildingInfoResource Mine() => Describe(
        new UIBuildingInfoResource { resourceCurrent = 120, productionCurrent = 45, productionNext = 60, capacityCurrent = 400, capacityNext = 520 }, BuildingType.BUILDING_GEMMINE, "GEMMINE");

    /// <summary>
    /// The 32 troops present and the 8 in training add up to the maximum of 40.
    /// </summary>
    static UIBuildingInfoBarrack Barrack() => Describe(
        new UIBuildingInfoBarrack
        {
            troop = new() { currentCount = 32, maxCount = 40, maxCountNext = 48, trainingCount = 8, trainTimePerUnit = 120, trainTimeRemainingCurrent = 44, instantCostTotal = 32 },
        },
        BuildingType.BUILDING_HEROTEMPLE, "HEROTEMPLE");

    /// <summary>
    /// Hands back the same object in its own type, so the callers keep their extra fields. The key
    /// makes all names: "SHOP" gives BUILDING/SHOP_NAME, BUILDING/SHOP_DESC and icon_building_shop.
    /// It runs after the initializers, so a shared field set there would be overwritten.
    /// </summary>
    static T Describe<T>(T info, BuildingType type, string key) where T : UIBuildingInfo
    {
        info.type = type;
        info.name = $"BUILDING/{key}_NAME";
        info.description = $"BUILDING/{key}_DESC";
        info.icon = $"icon_building_{key.ToLowerInvariant()}";
        info.level = 3;
        info.constructionTimeTotal = 8100;
        info.upgradeCost = 12000;
        info.instantCost = 45;
        return info;
    }
}
