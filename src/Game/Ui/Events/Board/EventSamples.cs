/*
 * Fills the event and gift dialogs with made-up state, one method for each picture. Each sample
 * first loads the tables its dialog reads, then hands invented progress to the managers, and only
 * then opens the layout under the given root. ListPages and FollowStreak hold the preparation that
 * several samples share.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The events and gifts, filled for their pictures.</summary>
static class EventSamples
{
    /// <summary>A calendar on its ninth day.</summary>
    sealed class Gifts : IDailyRewardInfoProvider
    {
        public event Action? OnLastClaimGet { add { } remove { } }

        /// <summary>
        /// Days 1 to 8 are claimed and day 9 is the first that is not. Rewards are looked up from
        /// zero, so day 1 takes entry 0; a missing reward leaves rewardInfo null.
        /// </summary>
        public List<UIDailyRewardItemInfo> GetItems() =>
        [
            .. Enumerable.Range(1, 28).Select(static day => new UIDailyRewardItemInfo
            {
                day = day, claim = day < 9 ? UIDailyClaimState.Claimed : UIDailyClaimState.None, rewardInfo = DailyLoginMgr.GetDailyReward("Welcome", day - 1)?.GetDefault(),
            }),
        ];

        /// <summary>
        /// The remaining members give fixed answers or do nothing, so a picture cannot change any
        /// real progress.
        /// </summary>
        public bool TurnBack() => true;
        public void NotifyLastClaimed() { }
        public bool CanReset() => true;
        public void ResetDaily(Action callback) { }
    }

    [Sample(Figures = true)]
    static void DailyReward(Node root)
    {
        SampleBoard.ReadTables();
        // Comes before the dialog opens, since Gifts takes its rewards from DailyLoginMgr.
        DailyLoginMgr.LoadResource();
        Layouts.Make<GameScreenDailyReward>(root).OnOpen(new Gifts());
    }

    [Sample(Figures = true)]
    static void SyntheticalEvent(Node root)
    {
        ListPages();
        Layouts.Make<GameDialogSyntheticalEvent>(root).OnOpen(SeasonEventMgr.Instance);
    }

    [Sample(Figures = true)]
    static void EventNews(Node root) => OpenPage(root, "News");

    [Sample(Figures = true)]
    static void EventStreak(Node root)
    {
        FollowStreak();
        OpenPage(root, "Streak");
    }

    [Sample(Figures = true)]
    static void ContinuousPurchase(Node root)
    {
        FollowStreak();
        // Made by layout name, with the dialog then fetched from it. The data are those
        // FollowStreak has just handed to the manager.
        Layouts.Make("dialog ContinuousPurchase", root).Get<GameDialogContinuousPurchase>()!.OnOpen(ContinuousPurchaseDetailMgr.spData!);
    }

    static void FollowStreak()
    {
        SampleBoard.ReadTables();
        var streak = new ContinuousPurchaseData { remainingTime = 350000000, canGetFinalReward = true };
        // Gives three states in the order of the keys: entries 0 to 2 are claimed, entry 3 can be
        // claimed, and the rest are neither.
        streak.detailInfo.AddRange(MgrResContinuousPurchaseEvent.purchaseEvent.Keys.Select(static (id, index) => new ContinuousPurchaseDetailData
        {
            id = id, canClaim = index < 4, claimed = index < 3,
        }));
        // The answer is handled as if it came from the server, but without opening a dialog, as
        // the sample makes its own.
        ContinuousPurchaseDetailMgr.HandleContinuousPurchaseRsp(streak, openDialog: false);
    }

    [Sample(Figures = true)]
    static void PurchaseEvent(Node root)
    {
        SampleBoard.ReadTables();
        var gifts = new ContinuousPurchaseData();
        // Entries 0 and 2 can be claimed, entry 1 has been claimed already, and those from 3 on
        // cannot be claimed yet.
        gifts.detailInfo.AddRange(MgrResPurchaseEvent.purchaseEvent.Keys.Select(static (id, index) => new ContinuousPurchaseDetailData { id = id, canClaim = index < 3, claimed = index == 1 }));
        ContinuousPurchaseDetailMgr.HandleContinuousPurchaseRsp(gifts, openDialog: false);
        var dialog = Layouts.Make("dialog PurchaseEvent", root).Get<UIDialogPurchaseEvent>()!;
        dialog.OnOpen(null);
        dialog.tabManager!.defaultTabIndex = 1;
    }

    [Sample(Figures = true)]
    static void DialogSpecialEvent(Node root)
    {
        SampleBoard.ReadTables();
        // Counted from now, so the event is still running whenever the picture is taken:
        // 260,000,000 milliseconds are a little over three days.
        SpecialEventMgr.Instance.Set(new() { url = "_FAIR", endTime = QUtility.NowMilliSec + 260_000_000 });
        Layouts.Make<GameDialogSpecialEvent>(root).OnOpen(null);
    }

    static void OpenPage(Node root, string page)
    {
        ListPages();
        var screen = Layouts.Make<GameDialogSyntheticalEvent>(root);
        screen.OnOpen(SeasonEventMgr.Instance);
        // Called after OnOpen, so that the wanted page replaces the one the dialog opened with.
        screen.RefreshRightView(page);
    }

    static void ListPages()
    {
        // The tables are read first, because the pages below are made from the keys of one.
        SampleBoard.ReadTables();
        LootMgr.Init();
        SampleBoard.LogIn();
        // Makes one page for each known event, all with the same text and banner, so pages differ
        // only by name.
        PlayerMgr.Instance.InitSyntheticData([.. ResSyntheticalEventMgr.syntheticalEvent!.Keys.Select(static id => new SyntheticEventData
        {
            eventName = id, text = UIUtility.GetLocal("SYNTHETICAL/NEWS_TEXT"), icon = "banner_town", aspectRatio = 0.25f,
        })]);
    }
}
