/*
 * Runs the daily login calendar: reward tables from the DailyLoginReward sheet, the player's claim
 * count and the dialogs around them. Init must run before rewards can be looked up, since it loads
 * the tables. GetItems joins the player's table and count into the days shown, and isReqOpen marks
 * the newest as just asked for. ResetDaily asks the server for another table, and
 * HandleOnResetDaily applies it to the player.
 */
namespace Quarnel;

/// <summary>The gifts for coming back: a calendar of days, one of which may be claimed each day.</summary>
public sealed class DailyLoginMgr : IDailyRewardInfoProvider
{
    sealed class Shared
    {
        public DailyLoginMgr? s_instance;
        /// <summary>
        /// From the sheet's tab name, which is also the reward table's id, to the days in row
        /// order.
        /// </summary>
        public Dictionary<string, List<ResDailyReward>>? s_rewardMap;
    }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Days shown in the calendar; Init replaces it with the configured number.
    /// </summary>
    int m_dailyRewardCount = 28;

    /// <summary>The calendar is shown for a gift that has just been asked for.</summary>
    public bool isReqOpen;
    public List<GameThingInfo>? lastDailyRewards;

    /// <summary>The day's gift came while the calendar was open.</summary>
    public event Action? OnLastClaimGet;

    public static DailyLoginMgr Instance => S.s_instance ??= new();

    public static string DefaultDailyRewardSheet => GameCore.Configuration.Get("DefaultDailyRewardSheet", "DailyReward");

    public void Init()
    {
        S.s_rewardMap = [];
        m_dailyRewardCount = GameCore.Configuration.GetInt("DailyLoginRewardNumber", 28);
        LoadResource();
    }

    public static void LoadResource()
    {
        // Starts a new map, so loading again replaces the old tables instead of adding to them.
        var tables = S.s_rewardMap = [];
        var sheet = new Spreadsheet("DailyLoginReward");
        foreach (var tab in sheet.Categories)
        {
            // Row order is day order: the entry at index 0 is day 1.
            var days = tables[tab] = [];
            foreach (var row in sheet.RowsIn(tab))
            {
                var day = new ResDailyReward();
                day.LoadFrom(sheet, tab, row);
                days.Add(day);
            }
        }
    }

    public static bool IsDailyRewardExist(string? id, int index) => GetDailyReward(id, index) is not null;

    /// <param name="id">The default table when empty.</param>
    public static ResDailyReward? GetDailyReward(string? id, int index) =>
        S.s_rewardMap?.GetValueOrDefault(string.IsNullOrEmpty(id) ? DefaultDailyRewardSheet : id)?.ElementAtOrDefault(index);

    /// <summary>Each part of the date is compared by itself: the realm decides in the end.</summary>
    public bool CanReq()
    {
        // Without a player or a last claim date there is nothing to compare, so no request.
        if (PlayerMgr.GetLocalPlayer()?.lastClaimDailyDate is not { } last) return false;
        var today = QUtility.UserNow;
        // From the 31st of one month to the 1st of the next, the day is not larger but the month
        // is, so a claim is allowed. On the same date all three tests fail.
        return last.year < today.Year || last.month < today.Month || last.day < today.Day;
    }

    public bool IsLocked() => !CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("DailyLoginRewardUnlock", ""), checkStar: false);

    /// <summary>
    /// Only a player on a table other than the default one can reset.
    /// </summary>
    public bool CanReset() => PlayerMgr.GetLocalPlayer()?.dailyRewardTableId is { Length: > 0 } table && table != DefaultDailyRewardSheet;

    public List<UIDailyRewardItemInfo> GetItems()
    {
        var player = PlayerMgr.GetLocalPlayer();
        // Without a player the count is 0 and no day shows as claimed.
        var claimed = player?.monthClaimDailyRewardCount ?? 0;
        var items = new List<UIDailyRewardItemInfo>();
        for (var day = 1; day <= m_dailyRewardCount; day++)
        {
            var state = UIDailyClaimState.None;
            // The count must already include the gift just asked for. With 5 claimed and isReqOpen
            // set, days 1 to 4 are Claimed, 5 is Ready and the rest None; without the flag, 5 is
            // Claimed too.
            if (day == claimed && isReqOpen) state = UIDailyClaimState.Ready;
            else if (day <= claimed) state = UIDailyClaimState.Claimed;
            // Days count from 1, the table from 0. A day beyond the table's last row gets no
            // reward info but is still listed.
            items.Add(new() { day = day, rewardInfo = GetDailyReward(player?.dailyRewardTableId, day - 1)?.GetDefault(), claim = state });
        }
        return items;
    }

    public bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    /// <summary>
    /// Shows lastDailyRewards, or an empty list when none are set. They are marked as double only
    /// if VIP is enabled and the player's VIP level has loginRewardTimes above 1.
    /// </summary>
    public void NotifyLastClaimed()
    {
        var player = PlayerMgr.GetLocalPlayer();
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
        {
            title = "DAILYLOGIN/REWARD_CONFIRM_TITLE", desc = "DAILYLOGIN/REWARD_CONFIRM_DESC",
            items = [.. (lastDailyRewards ?? []).Select(static reward => UIGameThingGainInfo.Of(reward, playerIsUpdated: true))],
            isDoubleReward = VIPManager.Enable && player is not null && VIPManager.GetVIPItem(player.UserVipLevel) is { loginRewardTimes: > 1 },
        });
    }

    /// <summary>
    /// Lets other classes raise the event, which C# allows only inside the declaring class.
    /// </summary>
    public void HandleLastClaimGetFromLogin() => OnLastClaimGet?.Invoke();

    public void ResetDaily(Action callback)
    {
        if (!CanReset()) return;
        GameUI.Prompt(UIUtility.GetLocal("DAILY/RESET_CONFIRM_TEXT"), UIUtility.GetLocal("DAILY/RESET_CONFIRM_TITLE"), (UIPromptInfo.CallbackDetail answer) =>
            {
                // The callback runs only when the server's reply arrives; after any other answer
                // it is not called.
                if (answer == UIPromptInfo.CallbackDetail.Yes)
                    QNetworkClient.Ask(MessageId.MSG_DAILY_REWARD_RESET_REQ, null, MessageId.MSG_DAILY_REWARD_RESET_RSP, _ => callback());
            },
            UIUtility.GetLocal("DAILY/RESET_CONFIRM_RESET"), UIUtility.GetLocal("DAILY/RESET_CONFIRM_CANCEL"), useRedConfirm: true);
    }

    public void HandleOnResetDaily(string newDailyRewardSheetId)
    {
        // The same table id again is ignored, so a repeated message does not wipe the count.
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.dailyRewardTableId == newDailyRewardSheetId) return;
        // The new table starts from its first day.
        player.monthClaimDailyRewardCount = 0;
        player.dailyRewardTableId = newDailyRewardSheetId;
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        player.lastClaimDailyDate = data.lastDailyLoginClaimDate;
        player.monthClaimDailyRewardCount = data.lastDailyLoginClaimCount;
        // When the server leaves the id out, the player's present one stays; an empty id leads
        // GetDailyReward to the default table.
        if (data.dailyRewardTableIdSpecified) player.dailyRewardTableId = data.dailyRewardTableId;
    }
}
