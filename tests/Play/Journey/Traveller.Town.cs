/*
 * Does his chores at the manor in a fixed order: gift, tasks, chests, market, company and, once
 * C1_E7 is won, an outing. Each chore checks first whether it is worth the way, taps through its
 * screens, reports to Saw what it achieved, and waits for the manor so that the next can start
 * there. The helpers at the end, All, IsOpen and IsLit, look at the present state without waiting
 * and serve the outings too.
 */
namespace Quarnel.Tests;

/// <summary>At home: gifts, errands, chests and the market, whenever the town offers them.</summary>
public abstract partial class Traveller
{
    const int SPARE_GEMS = 300, GEMS_FOR_KEY = 280;

    protected virtual void LookAfterTheTown()
    {
        Do("gifts", TakeTheGift);
        Do("tasks", ClaimTasks);
        Do("chests", OpenChests);
        Do("market", GoShopping);
        Do("company", TendTheCompany);
        // Last, because an outing may lead far away and GoOut brings him home by itself.
        if (IsWon("C1_E7")) Do("outings", GoOut);
    }

    void Do(string what, Action act)
    {
        act();
        m_diary.Look(what);
    }

    protected void TakeTheGift()
    {
        // IsLit and patience 0 keep him from waiting on days without a gift.
        if (!IsLit("notificationDaily") || !Tap("btnDailyLogin", patience: 0)) return;
        Game.Step(60);
        CloseDialogs();
        // Confirming is what counts as having seen the gift; opening the page is not enough.
        if (Tap("btnConfirm")) Saw("the day's gift");
        Comes("Manor");
    }

    protected void ClaimTasks()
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
                ClaimAll("a task's reward", static () => All<UIQuestListItem>().Find(static row => row.btnClaim.Node.ActiveInScene)?.btnClaim.Node);
            }
            if (Tap("missionsOff", patience: 8)) Game.Step(20);
            // Runs even if the tab couldn't be tapped, as it may already be in front.
            ClaimAll("an errand's reward", static () => All<UIMissionItem>().Find(static errand => errand.btnClaim.Node.ActiveInScene)?.btnClaim.Node);
            Tap("btnClose");
        }
        Comes("Manor");
    }

    void ClaimAll(string what, Func<Node?> next)
    {
        // The row is sought afresh each time, since claiming changes the list. A null from next
        // makes Tap answer false and ends the loop.
        while (!IsLed && Tap(next()))
        {
            Saw(what);
            Game.Step(40);
            Game.UntilAnswered();
            CloseDialogs();
        }
    }

    protected virtual int SpareGems => SPARE_GEMS;

    protected void OpenChests()
    {
        // Gems above the reserve count as gold keys, rounded down. With one key, 900 gems and 300
        // to spare, (900 - 300) / 280 gives 2, so gold is 3. Below the reserve, Max keeps the
        // share at zero.
        var (silver, gold) = (Count(ItemMgr.CHEST_SILVER_KEY), Count(ItemMgr.CHEST_GOLD_KEY) + Math.Max(0, Player.gemCurrency - SpareGems) / GEMS_FOR_KEY);
        if (silver + gold == 0 || !IsOpen(BuildingType.BUILDING_TREASURE) || !Enter(BuildingType.BUILDING_TREASURE, "LuckTree")) return;
        foreach (var (sprite, keys) in ((string, int)[])[("spriteShining", silver), ("spriteLegendary", gold)])
        {
            Game.Step(40);
            if (keys == 0 || !Tap(sprite)) continue;
            Game.Step(40);
            // The count is an upper limit; he stops sooner if the button can't be reached.
            for (var i = 0; i < keys && Tap("buttonOpen"); i++)
            {
                Saw("a chest");
                if (GameUI.IsAnyDialogOpened) Agree();      // a key for gems
                Game.UntilAnswered();
                Game.Step(120);
                CloseDialogs();
            }
            // Back to the choice of chests, where the next sprite can be tapped.
            Tap("btnBack");
        }
        Game.Step(40);
        Tap("btnExitScreen");
        Comes("Manor");
    }

    /// <summary>Buys with gold what makes his company stronger, and has new goods brought while he can afford them.</summary>
    protected void GoShopping()
    {
        // The cheap checks come first, so that he doesn't walk to the shop without gold to spend.
        if (Player.GetResource(ResourceType.ResGoldCurrency) < 2000 || !IsOpen(BuildingType.BUILDING_SHOP) || !Enter(BuildingType.BUILDING_SHOP, "Emporium")) return;
        Game.UntilAnswered();
        if (Tap(All<UIAirshipListItem>().FirstOrDefault()?.Node))
        {
            for (var round = 0; round < 3; round++)
            {
                Game.UntilAnswered();
                Game.Step(20);
                // Listed again each round, because a refresh brings other offers.
                foreach (var offer in All<UIStoreItem>())
                {
                    if (!IsWorthIt(offer) || !Tap(offer.Node) || !Tap("buttonPurchase")) continue;
                    Saw("goods from the market");
                    Game.UntilAnswered();
                    CloseDialogs();
                }
                // Further rounds need both IsRich and a reachable refresh button, and there are
                // three at most.
                if (!IsRich || !Tap("buttonRefresh")) break;
                if (GameUI.IsAnyDialogOpened) Agree();
            }
        }
        Tap("btnClose");
        Comes("Manor");
    }

    protected virtual bool IsWorthIt(UIStoreItem offer) =>
        offer.Info is { IsSoldOut: false, ratingLimit: false, currencyType: GameThing.GameGoldCurrency } info && UIStoreItem.CheckForPrice(info.currencyType, info.price);

    /// <summary>
    /// Gives a list of what is active at this moment. Later taps may hide its members, which is why
    /// Tap checks each control again.
    /// </summary>
    protected static List<T> All<T>() where T : Component => GameUI.Objects!.Node.GetAllDown<T>().FindAll(static part => part.Node.ActiveInScene);

    protected static bool IsOpen(BuildingType building) => BuildingBehavior.Instance.IsBuildingWorking(building);

    /// <summary>
    /// Has is asked before Find, so a sign that doesn't exist simply counts as unlit.
    /// </summary>
    protected bool IsLit(string sign) => Game.Hand.Has(sign) && Game.Hand.Find(sign).ActiveInScene;
}
