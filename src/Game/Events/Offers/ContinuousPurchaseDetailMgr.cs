namespace Quarnel;

/// <summary>The streak of purchases as the server last told it, and what its steps bring.</summary>
public static class ContinuousPurchaseDetailMgr
{
    sealed class Shared
    {
        public ContinuousPurchaseData? spData;
        public float initRspTime;
        public readonly Dictionary<string, ContinuousPurchaseDetailData> Thanks = [];
    }
    static Shared S => World.State<Shared>();

    public static ContinuousPurchaseData? spData => S.spData;

    /// <summary>When the state came, on the clock since the start.</summary>
    public static float initRspTime => S.initRspTime;

    /// <summary>How the player stands with one of the gifts for acorns spent, which come with the streak.</summary>
    public static ContinuousPurchaseDetailData? ThanksFor(string id) => S.Thanks.GetValueOrDefault(id);

    public static bool continuousPurchaseEnable => spData is { remainingTime: > 0 };

    public static void HandleContinuousPurchaseRewardRsp(ContinuousPurchasePush push)
    {
        Store(push.data);
        if (push.isPurchase) return;
        GameDialogSyntheticalEvent.NotifyPurchaseClaimed();
        GameUI.CloseDialog("StorePackage");
        var gains = new UIGameThingGainsSnapshot
        {
            title = "SALE_PROMOTION_REWARD_CONFIRM_TITLE", desc = "SALE_PROMOTION_REWARD_CONFIRM_DESC", items = [],
        };
        foreach (var reward in push.rewards) Present(reward, gains.items);
        if (gains.items.Count > 0) GameUI.OpenDialog("GameThingGains", gains);
    }

    public static void HandleContinuousPurchaseRsp(ContinuousPurchaseData data, bool openDialog)
    {
        Store(data);
        if (openDialog) GameUI.OpenDialog("ContinuousPurchase", data);
    }

    public static void Sort() => spData?.detailInfo.Sort(static (a, b) => a.idSpecified && b.idSpecified ? string.CompareOrdinal(a.id, b.id) : 0);

    public static bool RedDot() =>
        spData?.detailInfo.Exists(static step => step is { canClaim: true, claimedSpecified: true, claimed: false }) ?? false;

    public static UIStoreItemPremiumDetail? GetDetail(string id, bool canClaim)
    {
        if (MgrResContinuousPurchaseEvent.GetContinuousPurchaseEventInfo(id) is not { } step) return null;
        return new()
        {
            icon = step.texture, canAfford = canClaim,
            name = UIUtility.GetLocal("CONTINUOUSPURCHASE/PACKAGE_TITLE"), desc = UIUtility.GetLocal("CONTINUOUSPURCHASE/PACKAGE_DESC"),
            itemList = step.loots,
        };
    }

    static void Store(ContinuousPurchaseData? data)
    {
        S.spData = data;
        S.initRspTime = QUtility.realtimeSinceStartup;
        foreach (var gift in data?.detailInfo.Where(static step => MgrResPurchaseEvent.GetPurchaseEventInfo(step.id) is not null) ?? []) S.Thanks[gift.id] = gift;
        data?.detailInfo.RemoveAll(static step => S.Thanks.ContainsKey(step.id));
        Sort();
    }

    static void Present(GameThingInfo reward, List<UIGameThingInfo> gains)
    {
        if (reward.thing == GameThing.GameHero) Join(reward);
        var heroId = reward.thing switch
        {
            GameThing.GameItem => reward.note,
            GameThing.GameHero => reward.key,
            _ => "",
        };
        if (HeroMgr.GetDef(heroId ?? "") is { } hero) ShowHero(reward, hero, gains);
        else gains.Add(UIGameThingGainInfo.Of(reward, playerIsUpdated: true));
    }

    static void Join(GameThingInfo reward)
    {
        if (reward.unit is null) return;
        var hero = new Hero(reward.unit);
        hero.info.state = HeroState.HERO_STATE_READY;
        PlayerMgr.GetLocalPlayer()?.HeroMgr.AddUnit(hero, notify: true, UnitClass.UC_NONE);
        PlayerSnapshot.Instance.ResetCurrentHero();
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_ACQUIREHEROES, reward.key ?? "");
    }

    /// <summary>An item may stand for a hero: it is shown as he is, with the splinters that it brings.</summary>
    static void ShowHero(GameThingInfo reward, HeroDef hero, List<UIGameThingInfo> gains)
    {
        var isHero = reward.thing == GameThing.GameHero;
        var info = new UIHeroSummonedInfo { id = reward.key ?? "", chestRelic = !isHero };
        info.SetDefInfo(hero);
        if (!isHero)
        {
            info.itemStone = new();
            var stone = new GameThingInfo { thing = GameThing.GameItem, key = GameCore.Configuration.Get("WildCardHeroStone", ""), count = reward.count };
            SnapshotUtility.GtToCombatReward(stone, info.itemStone);
            gains.Add(info.itemStone);
        }
        GameUI.OpenHeroSummonedDialog(info, "continuous_purchase");
    }
}
