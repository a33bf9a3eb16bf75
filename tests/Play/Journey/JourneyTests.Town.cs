namespace Quarnel.Tests;

/// <summary>At home: gifts, errands and chests, whenever the town offers them.</summary>
public sealed partial class JourneyTests
{
    void LookAfterTheTown()
    {
        TakeTheGift();
        ClaimTasks();
        OpenChests();
        TendTheCompany();
    }

    void TakeTheGift()
    {
        if (!IsLit("notificationDaily") || !Tap("btnDailyLogin", patience: 0)) return;
        Game.Step(60);
        CloseDialogs();
        Tap("btnConfirm");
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
                while (!IsLed && Tap(World.Current.Root.GetAllDown<UIQuestListItem>().Find(static row => row.btnClaim.Node.ActiveInScene)?.btnClaim.Node))
                {
                    Game.Step(40);
                    Game.UntilAnswered();
                    CloseDialogs();
                }
            }
            Tap("btnClose");
        }
        Comes("Manor");
    }

    void OpenChests()
    {
        var silver = Player.GetItem(ItemMgr.CHEST_SILVER_KEY)?.number ?? 0;
        var gold = Player.GetItem(ItemMgr.CHEST_GOLD_KEY)?.number ?? 0;
        if (silver + gold == 0 || Player.level < 5 || !IsWon("C1_E4") || !Enter(BuildingType.BUILDING_TREASURE, "LuckTree")) return;
        foreach (var (sprite, keys) in ((string, int)[])[("spriteShining", silver), ("spriteLegendary", gold)])
        {
            if (keys == 0 || !Tap(sprite)) continue;
            Game.Step(40);
            for (var i = 0; i < keys && Tap("buttonOpen"); i++)
            {
                Game.UntilAnswered();
                Game.Step(120);
                CloseDialogs();
            }
            Tap("btnBack");
            Game.Step(40);
        }
        Tap("btnExitScreen");
        Comes("Manor");
    }

    bool IsLit(string sign) => Game.Hand.Has(sign) && Game.Hand.Find(sign).ActiveInScene;
}
