/*
 * Builds the alliance's screens, panels and dialogs with made-up data, one picture for each sample
 * method under the root it is given. Most samples start with Open or OpenJoining, which log in,
 * load the configuration and make the screen; the rest make a single panel. Then they fill it, or
 * raise a button's click to reach the wanted state. Detail and Board play the server's answers,
 * Book and BlessingProvider stand behind the views that ask for their data.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The alliance's screen and panels, filled for their pictures with the largest house and the longest names.</summary>
static class AllianceSamples
{
    /// <summary>
    /// Equals the member limit that LogIn loads, so the house is full.
    /// </summary>
    const int MEMBERS = 30;

    [Sample] static void Alliance(Node root) => Open(root);

    [Sample]
    static void HouseBoard(Node root)
    {
        var screen = Open(root);
        // The board's answer goes to the manager as one from the server would, after Open has made
        // the screen that shows it.
        AllianceMgr.Instance.HandleAllianceLeaderBoardRsp(Board());
        screen.allianceNoticeView!.SwitchTab(roster: false);
    }

    [Sample] static void HouseHelpers(Node root) => Open(root).mainView!.HandleAllianceLevelInfo();

    [Sample]
    static void HouseGuests(Node root)
    {
        var view = Open(root).mainView!;
        view.SwitchView(AllianceMainViewType.Guardians);
        view.guardianView!.SeContent(new RaidSamples.Guests());
    }

    [Sample]
    static void HouseNotice(Node root)
    {
        var screen = Open(root);
        screen.mainView!.editNoticePanel.Show(true);
    }

    [Sample] static void HouseMenu(Node root) => Open(root).manageMenu!.Show(true);

    /// <summary>
    /// Raises the button's own click, so the picture takes the player's path to the panel.
    /// </summary>
    [Sample] static void HouseMembers(Node root) => Open(root).manageMenu!.btnMembers!.OnClick.Raise();

    [Sample]
    static void HouseMember(Node root)
    {
        var screen = Open(root);
        screen.manageMenu!.btnMembers!.OnClick.Raise();
        // "3" is an id from Detail: an officer with the long name. The member panel must be opened
        // first.
        screen.manageMemberPanel!.HandleMemberItemClick("3");
    }

    [Sample] static void HouseSettings(Node root) => Open(root).manageMenu!.btnSettings!.OnClick.Raise();

    [Sample] static void HouseEnd(Node root) => Open(root).manageMenu!.btnDisband!.OnClick.Raise();

    [Sample]
    static void HouseApplications(Node root)
    {
        var screen = Open(root);
        screen.applicationPanel.Show(true);
        // Nine applicants with the ids 2 to 10. The first has level 14 and rating 25,280, the last
        // level 22 and rating 126,400.
        screen.applicationPanel!.SetInfo(18, MEMBERS, [.. Enumerable.Range(2, 9).Select(static id => new UIAllianceMemberBaseInfo
        {
            playerId = id.ToString(), name = NameOf(id), icon = "portrait_sign_hearth", frameIcon = PlayerMgr.DEFAULT_FRAME_ICON, level = 12 + id, rating = 12_640 * id,
            type = UIAllianceMemberType.Application,
        })]);
    }

    [Sample] static void HouseBook(Node root) => Layouts.Make<GameDialogAllianceRecords>(root).OnOpen(new Book());

    [Sample]
    static void HouseGift(Node root)
    {
        var dialog = Layouts.Make<GameDialogDonate>(root);
        // The player owns 12,640, more than the upper limit of 12,000, so the limit and not his
        // purse bounds the gift.
        dialog.OnOpen(new UIDonateInfo
        {
            content = UIUtility.GetLocal("ALLIANCE/DONATE_LEVEL_MSG"), lessCanContributeValue = 1000, maxCanContributeValue = 12_000, ownerValue = 12_640,
            contributeItem = new() { icon = "icon_resgoldcurrency" },
        });
        // Comes after OnOpen, so that filling the dialog does not undo the half-way position.
        dialog.contributeBar.Value = 0.5f;
    }

    [Sample]
    static void HouseNeighbour(Node root) => Layouts.Make<GameDialogRemoteAllianceUserMenu>(root).OnOpen(new RemoteUserMenuInfo { UserId = "3", UserName = NameOf(3), UserInfo = "Level 24" });

    [Sample]
    static void HousesToJoin(Node root)
    {
        var screen = OpenJoining(root);
        // Seven houses that show the variants together: the first is already applied to, the
        // second has the widest name, even ones are open and odd ones take applications.
        screen.joinView!.CreatItems([.. Enumerable.Range(1, 7).Select(static index => new UIAllianceItemBaseInfo
        {
            allianceId = index.ToString(), nameValue = index == 2 ? "Wwwwwwwwwwwwwwww" : "Hedge Wardens", iconIndex = index, country = "WENDLE", memberNum = 30, requireLevel = 30,
            declaration = "We keep the hedges. The hedges keep us. Bring shears, and a hat!", applied = index == 1,
            allianceType = index % 2 == 0 ? AllianceType.AT_OPEN : AllianceType.AT_APPLICATION,
        })]);
    }

    [Sample]
    static void HouseToFound(Node root)
    {
        var screen = OpenJoining(root);
        screen.tabMgr!.defaultTabIndex = 1;
        screen.createView!.iconIndex = 8;
        screen.createView.SetContent(200, 12);
    }

    [Sample] static void HouseCrests(Node root) => Layouts.Make<UIAllianceLogoSelectPopPanel>(root).SetInfo(3, AllianceMgr.Instance.GetLogoList("ICON"));

    [Sample] static void HouseCountries(Node root) => Layouts.Make<UIAllianceCountrySelectPopPanel>(root).SetInfo("KILN", AllianceMgr.Instance.GetCountryList());

    [Sample] static void Blessings(Node root) => Layouts.Make<UIAllianceBlessingView>(root).SetContent(new BlessingProvider());

    [Sample]
    static void BlessingChosen(Node root)
    {
        var view = Layouts.Make<UIAllianceBlessingView>(root);
        view.SetContent(new BlessingProvider());
        // Index 1 is the second item. The items exist only after SetContent, so the click has to
        // follow it.
        view.blessingItems[1].btnTarget!.OnClick.Raise();
    }

    static GameScreenAlliance Open(Node root)
    {
        // Logging in comes first, since it loads the configuration. The details follow OnOpen, so
        // they reach a screen that is already open.
        LogIn();
        var screen = Layouts.Make<GameScreenAlliance>(root);
        screen.OnOpen(AllianceMgr.Instance);
        AllianceMgr.Instance.UpdateAllianceDetails(Detail());
        return screen;
    }

    static GameScreenAllianceJoin OpenJoining(Node root)
    {
        LogIn();
        var screen = Layouts.Make<GameScreenAllianceJoin>(root);
        // The lists are filled by hand here, so the sign for updating is put away by hand too.
        screen.updatingRoot.Show(false);
        return screen;
    }

    static void LogIn()
    {
        SampleBoard.LogIn();
        GameCore.Configuration.Load("AlliancePlayerLevel=1,10,20,30\nAlliance Max Member=30", "samples");
    }

    /// <summary>
    /// Every third id gets the long name, so both lengths stand side by side in a list: 3 and 6 are
    /// long, 1, 2 and 4 short.
    /// </summary>
    static string NameOf(int id) => id % 3 == 0 ? "Bartholomew of the Long Weir" : "Odda Cooper";

    static AllianceDetail Detail()
    {
        var detail = new AllianceDetail
        {
            allianceId = 7, name = "Wwwwwwwwwwwwwwww", logo = 8, country = "KILN", type = AllianceType.AT_APPLICATION, levelReq = 20, applications = 2, level = 3, exp = 1800,
            declaration = "We keep the hedges. The hedges keep us. Bring shears, and a hat!", notice = "Shears are on the hook behind the door. Whoever was last, please put them back.",
            rankTop100 = true, warInfo = new(),
        };
        // Level and rating fall with the id while activity rises, so the orders differ: member 1
        // has level 59 and 5 points, member 30 level 30 and 4500 points. Member 1 leads, 2 to 4
        // are officers. The first three are active now, the others as many hours ago as their id,
        // so member 30 thirty hours.
        detail.members.AddRange(Enumerable.Range(1, MEMBERS).Select(static id => new AllianceMember
        {
            userId = id.ToString(), name = NameOf(id), portrait = "portrait_sign_hearth", portraitFrame = PlayerMgr.DEFAULT_FRAME_ICON, level = 60 - id, rating = 121_640 - 900 * id,
            position = id == 1 ? AlliancePosition.AlliancePosLeader : id < 5 ? AlliancePosition.AlliancePosOfficer : AlliancePosition.AlliancePosMember,
            activityPoint = 5 * id * id, activeTime = QUtility.NowMilliSec - (id < 4 ? 0 : id * 3_600_000L),
        }));
        // Needs the members filled in above. The first nine give ten times their level, from 590
        // down to 510.
        detail.contributes.AddRange(detail.members.Take(9).Select(static member => new AllianceRaidsContribution { userId = member.userId, contribution = 10 * member.level }));
        return detail;
    }

    static MsgAllianceLeaderBoardRsp Board()
    {
        var board = new MsgAllianceLeaderBoardRsp();
        // Power falls with rank by whole-number division: 1,284,000 for the first, 428,000 for the
        // third with the wide name, 107,000 for the twelfth.
        board.allianceLeaderBoard.AddRange(Enumerable.Range(1, 12).Select(static rank => new AllianceLeaderBoardEntry
        {
            name = rank == 3 ? "Wwwwwwwwwwwwwwww" : "Hedge Wardens", logo = rank, rank = rank, conquerPower = 1_284_000 / rank,
        }));
        return board;
    }

    sealed class Book : IAllianceTransactionRecordsProvider
    {
        /// <summary>
        /// Answers the request at once with an empty list, without a server. The records in the
        /// picture come from GetTransactionRecordList.
        /// </summary>
        public void SendAllianceTransactionReq() => AllianceMgr.Instance.ReplaceTransactionRecords([]);

        /// <summary>
        /// One record for each value of the enum, so a new operation turns up in the picture by
        /// itself. Ids 3 and 6 both give the long name.
        /// </summary>
        public List<UIAllianceTransactionRecordInfo> GetTransactionRecordList() => [.. Enum.GetNames<AllianceMemberOperation>().Select(static operation =>
            new UIAllianceTransactionRecordInfo { time = QUtility.NowMilliSec, executorName = NameOf(3), targetName = NameOf(6), operation = operation })];
    }

    /// <summary>
    /// Answers at once and keeps no state: donating, activating and requesting report success and
    /// change nothing, and no cooldown runs.
    /// </summary>
    sealed class BlessingProvider : IAllianceBlessingInfoProvider
    {
        /// <summary>
        /// The interface asks for this event, but nothing here raises it, so subscribers are not
        /// even kept.
        /// </summary>
        public event Action<UIAllianceBlessingInfo>? OnBlessingItemUpdate { add { } remove { } }
        public event Action? OnBlessingDataReady;
        public int requestCD => 0;
        public int donateCD => 0;
        public bool DonateBlessing(string blessingId, int count) => true;
        public bool ActivateBlessing(string blessingId) => true;
        public bool RequestEssence(string blessingId) => true;
        /// <summary>
        /// Raises the event within the call, so a view has to subscribe before it asks.
        /// </summary>
        public void ReqBlessingData() => OnBlessingDataReady?.Invoke();
        /// <summary>
        /// Looks in a freshly built list: each call returns a new object, and an id outside "1" to
        /// "6" gives null.
        /// </summary>
        public UIAllianceBlessingInfo? GetBlessingInfo(string blessingId) => GetAllBlessingInfo().Find(blessing => blessing.blessingId == blessingId);

        /// <summary>
        /// Progress grows with the index but stays below the limits: the sixth has 600 of 1000
        /// donated and 84 of 90 essences.
        /// </summary>
        public List<UIAllianceBlessingInfo> GetAllBlessingInfo() => [.. Enumerable.Range(1, 6).Select(static index => new UIAllianceBlessingInfo
        {
            blessingId = index.ToString(), level = index, blessingIcon = "icon_sign_blessing", smallIcon = "icon_sign_blessing", BlessingNameStr = "Steady Hands",
            NextLevelEffectStr = "Attack +4 %", BlessDescStr = "Whoever lives here holds the spoon more firmly, and the sword too.",
            curDonateCount = 100 * index, requireDonateCount = 1000, activateCost = 30, essencesCount = 14 * index, essencesMaxCount = 90,
        })];

        /// <summary>
        /// The list is the same for either value of essense. Contributions fall with the order,
        /// from 900 for the first to 112 for the eighth, as the division drops the rest.
        /// </summary>
        public List<UIAllianceMemerberRaidUnlockContributionInfo> GetBlessingContribute(bool essense) => [.. Enumerable.Range(1, 8).Select(static index =>
            new UIAllianceMemerberRaidUnlockContributionInfo
            {
                name = NameOf(index), icon = "portrait_sign_hearth", frameIcon = PlayerMgr.DEFAULT_FRAME_ICON, level = 30, contribution = 900 / index, contributionOrder = index,
            })];
    }
}
