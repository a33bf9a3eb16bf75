/*
 * Draws the treasure screen from fixed data. The sample first hands MapTreasureMgr an update, then
 * opens the screen with a Chest, whose getters answer constants and whose three methods for clicks
 * and the finish handler do nothing.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The pedlar's chest, filled for its picture.</summary>
static class TreasureSamples
{
    sealed class Chest : IMapTreasureSetupProvider
    {
        public int PriceBuyOne => 30;
        public int PriceBuyAll => 100;
        public bool EnoughBuyOne => true;
        /// <summary>
        /// Differs from EnoughBuyOne, so one picture holds a price that can be paid and one that
        /// cannot.
        /// </summary>
        public bool EnoughBuyAll => false;
        public bool SellOut => false;
        public string regionMapTexture => "map_page_2";

        public float GetActiveTime() => 1400;

        public List<UITreasureThingInfo> GetTreasureInfos() =>
        [
            Thing(GameThing.GameGemCurrency, "icon_resgemcurrency", 12), Thing(GameThing.GameGoldCurrency, "icon_resgoldcurrency", 4000, isBuy: true),
            Thing(GameThing.GameFoodCurrency, "icon_resfoodcurrency", 20), Thing(GameThing.GameFireCurrency, "icon_resfirecurrency", 260),
            Thing(GameThing.GameWaterCurrency, "icon_reswatercurrency", 240, isBuy: true), Thing(GameThing.GameAirCurrency, "icon_resaircurrency", 200),
        ];

        public void OnBuyOneClick() { }
        public void OnBuyAllClick() { }
        public void SetBuyFinishHandler(Action onBuyFinish) { }

        /// <summary>
        /// The id is the enum member's own name, so each thing in the list needs a different
        /// GameThing to keep the ids apart.
        /// </summary>
        static UITreasureThingInfo Thing(GameThing thing, string icon, int count, bool isBuy = false) =>
            new() { thing = thing, id = thing.ToString(), icon = icon, count = count, itemType = UIItemType.Resource, isHideCount = false, isBuy = isBuy };
    }

    [Sample]
    static void ScreenMapTreasure(Node root)
    {
        // Comes before OnOpen, with the same 1400 seconds that the Chest answers, so manager and
        // provider agree on the time left.
        MapTreasureMgr.Instance.HandleMapTreasureUpdate(new() { activeTime = 1400, refresh = 2 }, showMessage: false);
        Layouts.Make<GameScreenMapTreasureSetup>(root).OnOpen(new Chest());
    }
}
