/*
 * Does the chores at home before he sets out again. LookAfterTheTown runs them in a fixed order
 * and, once C1_E7 is won, adds one outing through GoOut. A chore first checks whether there is
 * anything to gain; once inside its screen it claims or buys through Tap, then leaves and waits
 * for Manor, where the next one starts. The helpers at the end find visible controls and serve the
 * other parts of the class too.
 */
namespace Quarnel.Tests;

/// <summary>At home: gifts, errands, chests and the market, whenever the town offers them.</summary>
public sealed partial class JourneyTests
{
    /// <summary>
    /// Gems held back when OpenChests works out how many gold chests he can pay for.
    /// </summary>
    const int SPARE_GEMS = 300;

    void LookAfterTheTown()
    {
        // The company comes last, so it can use what the gifts, chests and market have brought.
        // The names serve only as labels for the diary.
        foreach (var (where, what) in ((string, Action)[])[("gifts", TakeTheGift), ("tasks", ClaimTasks), ("chests", OpenChests), ("market", GoShopping), ("company", TendTheCompany)])
        {
            what();
            m_diary.Look(where);
        }
        if (IsWon("C1_E7")) GoOut();
        m_diary.Look("outings");
    }

    void TakeTheGift()
    {
        if (!IsLit("notificationDaily") || !Tap("btnDailyLogin", patience: 0)) return;
        Game.Step(60);
        CloseDialogs();
        // The gift counts as seen only if there was something to confirm.
        if (Tap("btnConfirm")) Saw("the day's gift");
        Comes("Manor");
    }

    void ClaimTasks()
    {
        if (!QuestMgr.Instance.GetCommonNotice()) return;
        if (!Tap("buttonQuest", patience: 0) && !(Tap("buttonTopRightMenu") && Tap("buttonQuest"))) return;
        if (Comes("Quest"))
        {
            Game.UntilAnswered();
            foreach (var tab in (string[])["dailyOff", "achievementsOff"])
            {
                Tap(tab, patience: 8);
                Game.Step(20);
                // The rows are fetched again each round, since a claim changes which buttons show.
                // With none left, Tap gets null, answers false and ends the loop.
                while (!IsLed && Tap(All<UIQuestListItem>().Find(static row => row.btnClaim.Node.ActiveInScene)?.btnClaim.Node))
                {
                    Saw("a task's reward");
                    Game.Step(40);
                    Game.UntilAnswered();
                    CloseDialogs();
                }
            }
            // The errands lie under a tab of their own and use another row type, hence the second
            // loop.
            if (Tap("missionsOff", patience: 8)) Game.Step(20);
            while (Tap(All<UIMissionItem>().Find(static errand => errand.btnClaim.Node.ActiveInScene)?.btnClaim.Node))
            {
                Saw("an errand's reward");
                Game.Step(40);
                Game.UntilAnswered();
                CloseDialogs();
            }
            Tap("btnClose");
        }
        Comes("Manor");
    }

    void OpenChests()
    {
        // Gold openings are keys plus what the spare gems pay for at 280 each: one key and 900
        // gems give 1 + 600 / 280 = 3. Math.Max keeps a purse below 300 from taking away from the
        // keys.
        var (silver, gold) = (Count(ItemMgr.CHEST_SILVER_KEY), Count(ItemMgr.CHEST_GOLD_KEY) + Math.Max(0, Player.gemCurrency - SPARE_GEMS) / 280);
        if (silver + gold == 0 || !IsOpen(BuildingType.BUILDING_TREASURE) || !Enter(BuildingType.BUILDING_TREASURE, "LuckTree")) return;
        foreach (var (sprite, keys) in ((string, int)[])[("spriteShining", silver), ("spriteLegendary", gold)])
        {
            Game.Step(40);
            if (keys == 0 || !Tap(sprite)) continue;
            Game.Step(40);
            // The count is only an upper limit; the loop also ends when buttonOpen cannot be
            // tapped.
            for (var i = 0; i < keys && Tap("buttonOpen"); i++)
            {
                Saw("a chest");
                if (GameUI.IsAnyDialogOpened) Agree();      // a key for gems
                Game.UntilAnswered();
                Game.Step(120);
                CloseDialogs();
            }
            // Back from this chest, so that the other sprite can be reached.
            Tap("btnBack");
        }
        Game.Step(40);
        Tap("btnExitScreen");
        Comes("Manor");
    }

    /// <summary>Buys with gold what makes his company stronger, and has new goods brought while he can afford them.</summary>
    void GoShopping()
    {
        if (Player.GetResource(ResourceType.ResGoldCurrency) < 2000 || !IsOpen(BuildingType.BUILDING_SHOP) || !Enter(BuildingType.BUILDING_SHOP, "Emporium")) return;
        Game.UntilAnswered();
        if (Tap(All<UIAirshipListItem>().FirstOrDefault()?.Node))
        {
            // Looks over the goods at most three times. New goods are fetched only while he is
            // still rich after buying, which asks for far more gold than entering the shop does.
            for (var round = 0; round < 3; round++)
            {
                Game.UntilAnswered();
                Game.Step(20);
                foreach (var offer in All<UIStoreItem>())
                {
                    if (!IsWorthIt(offer) || !Tap(offer.Node) || !Tap("buttonPurchase")) continue;
                    Saw("goods from the market");
                    Game.UntilAnswered();
                    CloseDialogs();
                }
                if (!IsRich || !Tap("buttonRefresh")) break;
                if (GameUI.IsAnyDialogOpened) Agree();
            }
        }
        Tap("btnClose");
        Comes("Manor");
    }

    /// <summary>
    /// An offer without Info fails the pattern and is passed over; the price is checked only for
    /// unsold, unrestricted goods sold for gold.
    /// </summary>
    static bool IsWorthIt(UIStoreItem offer) =>
        offer.Info is { IsSoldOut: false, ratingLimit: false, currencyType: CurrencyType.GoldCurrency } info && UIStoreItem.CheckForPrice(info.currencyType, info.price);

    /// <summary>
    /// Gives a new list of what is visible at this moment. After a step its entries may be out of
    /// date, so loops that change the screen ask again or let Tap check.
    /// </summary>
    static List<T> All<T>() where T : Component => GameUI.Objects!.Node.GetAllDown<T>().FindAll(static part => part.Node.ActiveInScene);

    static bool IsOpen(BuildingType building) => BuildingBehavior.Instance.IsBuildingWorking(building);

    /// <summary>
    /// Asks Has before Find, so a missing sign is just unlit. Unlike Tap, it does not check whether
    /// the sign can be reached.
    /// </summary>
    bool IsLit(string sign) => Game.Hand.Has(sign) && Game.Hand.Find(sign).ActiveInScene;
}
