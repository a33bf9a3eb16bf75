/*
 * Pictures of server choice, login and the fortress works, with no server behind them. The dialogs
 * get their data directly or from Towns, a provider with fixed lists. Works sets several small
 * panels on one root and places them by hand.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>What stands between the start and the town, and the parts of the town's works, filled for their pictures.</summary>
static class GateSamples
{
    [Sample]
    static void SelectServer(Node root)
    {
        var dialog = Layouts.Make<GameDialogSelectServer>(root);
        // The entries are handed over directly, so there is no loading to announce.
        dialog.labelLoading!.Active = false;
        dialog.MakeButtons([.. "Wendle Weir Kilnmoor Paleholt".Split(' ').Select(static name => new ServerList.Entry($"http://{name.ToLowerInvariant()}.test/game/", $"[{name}] "))]);
    }

    /// <summary>
    /// Made inactive so that ShowAll can switch the component off before its node becomes active.
    /// The other order would let it start without a provider.
    /// </summary>
    [Sample]
    static void Login(Node root) => Layouts.Make<GameDialogLogin>(root, active: false).ShowAll();

    [Sample]
    static void LoginServerSelect(Node root) => Layouts.Make<GameDialogLoginServerSelect>(root).OnOpen(new Towns());

    [Sample]
    static void Works(Node root)
    {
        var training = Layouts.Make<UIBarrackTroopPanel>(root);
        training.Node.LocalPosition = new(0, 180, 0);
        training.SetInfo(new() { trainingCount = 8, trainTimePerUnit = 120, trainTimeRemainingCurrent = 44, instantCostTotal = 32 });
        foreach (var (index, kind) in "tower trap barrier".Split(' ').Index())
        {
            var tower = Layouts.Make<UIFortressUpgradeItem>(root);
            // Indexes 0, 1 and 2 land at x = -270, 0 and 270, with levels 3, 2 and 1. The first is
            // marked as an upgrade, the last as new.
            tower.Node.LocalPosition = new(270 * (index - 1), -180, 0);
            tower.SetContent(new() { icon = $"image_unit_{kind}", level = 3 - index, isNew = index == 2, isUpgrade = index == 0 });
        }
    }

    static void ShowAll(this GameDialogLogin dialog)
    {
        dialog.Enabled = false;         // no provider is there to say which ways it knows
        dialog.Node.Active = true;
    }

    sealed class Towns : ILoginServerSelectInfoProvider
    {
        /// <summary>
        /// Rows where the player has a character: row 0 reads "Anna, level 12" and row 3 "Anna,
        /// level 9".
        /// </summary>
        static readonly FrozenSet<int> VISITED = [0, 3];

        /// <summary>
        /// Demanded by the interface and never raised here, since the lists do not change.
        /// </summary>
        public event Action? NotifyUpdateServerList;

        public List<UIServerMenuItemInfo> GetMenuList() =>
            [.. "Towns 21 to 30,Towns 11 to 20,Towns 1 to 10,My towns".Split(',').Select(static name => new UIServerMenuItemInfo { menuId = name, displayName = name })];

        /// <summary>
        /// The same ten towns for every menu. Row 5 is down, rows 2 and 6 are busy (i % 4 == 2),
        /// and the rest are normal.
        /// </summary>
        public List<UIServerListItemInfo> GetServerList(string menuId) =>
        [
            .. "Hazel Gap,Miller's Weir,Kilnmoor,Paleholt,Goose Green,Lampless Way,Old Quarry,Wendle Ford,Thornback,Bellfield".Split(',').Select(static (name, i) =>
                new UIServerListItemInfo
                {
                    server = name, player = VISITED.Contains(i) ? $"Anna, level {12 - i}" : "", isNotice = i == 1, noticeStr = "New",
                    statusType = i == 5 ? UIServerStatusType.Down : i % 4 == 2 ? UIServerStatusType.Busy : UIServerStatusType.Normal,
                }),
        ];

        public bool LoginServer(string serverId) => false;
    }
}
