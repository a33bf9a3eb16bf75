/*
 * Builds raid and guest pages under a given root from made-up data. Each method marked Sample
 * makes its view or rows and hands them content: a finished detail object, or one of the two
 * nested providers. The providers raise their data event inside the request itself, so a view must
 * subscribe before it asks. Some samples then click or switch tabs, to picture a state that a
 * player reaches by hand.
 */
using System.Collections.Immutable;
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The pages of raids and guests, filled for their pictures.</summary>
static class RaidSamples
{
    /// <summary>
    /// Also read by position together with PORTRAITS, which must have at least as many entries, or
    /// the lists built from both go out of range.
    /// </summary>
    static readonly ImmutableArray<string> NAMES = ["Anna of the Hill", "Bartholomew Greene", "Mo", "Kit the Lamplighter", "Wilhelmina Brook"];

    static readonly ImmutableArray<string> PORTRAITS = ["portrait_hc0012", "portrait_ansel", "portrait_maren", "portrait_kesh", "portrait_orrin", "portrait_ivo", "portrait_liss", "portrait_pell"];

    [Sample]
    static void RaidChapters(Node root)
    {
        var view = Layouts.Make<UIAllianceRaidView>(root);
        view.SetInfo(new Chapters());
    }

    [Sample]
    static void RaidBosses(Node root)
    {
        AllianceCampaignMgr.Instance.Init();
        Layouts.Make<UIAllianceRaidViewDetail>(root).SetContent(Bosses());
    }

    /// <summary>
    /// Damage is divided in whole numbers by place: 182,400, 91,200, 60,800, 45,600 and 36,480. The
    /// contributions 1, 1/2, 1/3 and so on are shares of the first, not of a total. recordId
    /// alternates between 0 and 1.
    /// </summary>
    static UIAllianceRaidChapterViewDetail Bosses() => new()
    {
        chapterId = "5", triesResetTime = 40_800, campaignResetTime = 86_000,
        bossList =
        [
            new() { bossIcon = "portrait_mallet", campaignName = "CAMPAIGN/CHAPTER5_NAME", campaignId = "Mallet", status = 0, progress = .42f },
            new() { bossIcon = "portrait_firstcut", campaignName = "CAMPAIGN/CHAPTER5_NAME", campaignId = "Firstcut", status = -1 },
        ],
        damageDetail = new()
        {
            perBattleList = [.. NAMES.Select(static (name, index) => new UIRaidContributionMemberInfo
            {
                name = name, icon = PORTRAITS[index], frameIcon = "frame_player_plain", damageValue = 182_400 / (index + 1), contribution = 1f / (index + 1), recordId = index % 2,
            })],
        },
    };

    [Sample]
    static void RaidGifts(Node root) => Layouts.Make<UIAllianceRaidUnlockPanel>(root).SetContent(Gifts());

    [Sample]
    static void RaidBonuses(Node root)
    {
        SampleBoard.ReadTables();
        // Must not exceed the number of names, which are read by i.
        for (var i = 0; i < 4; i++)
        {
            // Rows stand 160 apart at 240, 80, -80 and -240, evenly about the middle.
            var row = SampleBoard.Place<UIAllianceRaidBonusItem>(root, 0, 240 - 160 * i);
            // The 1f matters: with whole numbers each share after the first would be 0.
            var gift = new UIRaidBonusRewardInfo { number = $"{i + 1}", playerName = NAMES[i], totalDamage = 182_400 / (i + 1), inprocess = 1f / (i + 1) };
            // Puts the reward into gift, so it has to come before SetContent. The counts are 9000,
            // 4500, 3000 and 2250.
            SnapshotUtility.GtToCombatReward(new() { thing = GameThing.GameGoldCurrency, key = "", count = 9000 / (i + 1) }, gift);
            row.SetContent(gift);
            // The first three are active and the last is not, so both looks are in the picture.
            row.SetItemActive(i < 3);
        }
    }

    [Sample]
    static void RaidGift(Node root)
    {
        var panel = Layouts.Make<UIAllianceRaidUnlockPanel>(root);
        panel.SetContent(Gifts());
        panel.HandleBtnDonateClick();
        // Set last, so that the click can't overwrite it. The layout must have this bar, or the
        // sample fails on null.
        panel.contributeBar!.Value = .6f;
    }

    [Sample]
    static void GuestHeroes(Node root) => Layouts.Make<UIAllianceGuardianView>(root).SeContent(new Guests());

    [Sample]
    static void GuestHeroesOfAll(Node root)
    {
        var view = Layouts.Make<UIAllianceGuardianView>(root);
        view.SeContent(new Guests());
        // The tabs are set up before one is chosen by name. The message is sent so that the switch
        // is reported as a player's would be.
        view.tabMgr!.InitTabs();
        view.tabMgr.SwitchToTab("all", sendMessage: true);
    }

    [Sample]
    static void GuestHeroChoice(Node root)
    {
        var view = Layouts.Make<UIAllianceGuardianView>(root);
        view.SeContent(new Guests());
        // Slot 1 is the only one in Guests that is neither taken nor locked.
        view.HandleOwnGuardianItemClick(1);
    }

    /// <summary>
    /// The numbers agree with one another: 240 of 400 leaves 160 to give, and the owner's 450 is
    /// more than enough. Change them together. Members give 100, 80, 60, 40 and 20, at levels 40
    /// down to 36.
    /// </summary>
    static UIAllianceRaidChpaterUnlockDetail Gifts() => new()
    {
        chapterId = "2", chapterName = "CAMPAIGN/CHAPTER2_NAME", chapterIcon = "map_page_2", currentValue = 240, maxUnlockRequire = 400, maxCanContributeValue = 160,
        lessCanContributeValue = 40, ownerValue = 450, element = Element.WATER, contributeItem = new() { thing = GameThing.GameWaterCurrency, icon = "icon_element_tide" },
        memerberContributionList = [.. NAMES.Select(static (name, index) => new UIAllianceMemerberRaidUnlockContributionInfo
        {
            name = name, icon = PORTRAITS[index], frameIcon = "frame_player_plain", level = 40 - index, contribution = 100 - 20 * index,
        })],
    };

    /// <summary>
    /// Serves a fixed list of chapters. Only OnRaidDataReady is ever raised; the other events have
    /// empty accessors, so handlers are accepted and dropped.
    /// </summary>
    sealed class Chapters : IAllianceRaidInfoProvider
    {
        public event Action? OnRaidDataReady;
        public event Action<UIAllianceRaidItemInfo>? UpdateRaidItem { add { } remove { } }
        public event Action<UIAllianceRaidChapterViewDetail>? OnViewDataReady { add { } remove { } }
        public event Action<UIAllianceRaidChpaterUnlockDetail>? OnUnlockDataReady { add { } remove { } }

        public string contextChapterId { get; set; } = "";
        public bool isInCampaignProgress { get; set; }

        /// <summary>
        /// Raised within the call, so a handler added afterwards hears nothing.
        /// </summary>
        public void ReqGetRaidData() => OnRaidDataReady?.Invoke();

        /// <summary>
        /// One chapter is open, one only has progress, one waits for its time and two are locked.
        /// </summary>
        public IReadOnlyCollection<UIAllianceRaidItemInfo> GetRaidList() =>
        [
            Chapter(1, .42f, isOpen: true),
            Chapter(2, .6f),
            Chapter(3, .2f, waits: true),
            Chapter(4, 0, isLocked: true),
            Chapter(5, 0, isLocked: true),
        ];

        /// <summary>
        /// Reports success though nothing follows from it.
        /// </summary>
        public bool RaidView(string chapterId) => true;
        public bool RaidUnlock(string chapterId) => true;
        public void RaidAttack(string chapterId) { }
        public void RaidBonus(string chapterId) { }
        /// <summary>
        /// The callback isn't called, so a caller that waits for it goes on waiting.
        /// </summary>
        public void Contribute(string chapterId, GameThing thing, int count, Action<ErrorCode>? answered = null) { }
        public void SetUIDisplayStatus(bool show) { }

        /// <summary>
        /// A waiting chapter gets about 9.2 trillion as its time: very far off, yet small enough to
        /// be multiplied by a million without overflow.
        /// </summary>
        static UIAllianceRaidItemInfo Chapter(int number, float progress, bool isOpen = false, bool waits = false, bool isLocked = false) => new()
        {
            chapterId = $"{number}", chapterName = $"CAMPAIGN/CHAPTER{number}_NAME", chapterIcon = $"map_page_{number}", progressValue = progress,
            lockStatus = isOpen ? 1 : 0, conditionLock = isLocked, availableTime = waits ? long.MaxValue / 1_000_000 : 0,
        };
    }

    /// <summary>
    /// Serves fixed guests and heroes, built anew at each call, so changes to a returned item don't
    /// last.
    /// </summary>
    internal sealed class Guests : IAllianceGuardInfoProvider
    {
        /// <summary>
        /// The heroes are set up with the provider, before a view can ask it for any.
        /// </summary>
        public Guests() => HeroMgr.Init();

        public event Action? OnGuardianDataReady;

        /// <summary>
        /// Six matches the entries of GetDispatchGuardianList, and the one deployed is its first.
        /// Keep all three in step.
        /// </summary>
        public int deployMaxCount => 6;
        public int deployCurCount => 1;

        /// <summary>
        /// Slot 0 is taken and slot 1 free. The second argument of Range is a count, so slots 2 to
        /// 5 are locked, opening at levels 4, 6, 8 and 10.
        /// </summary>
        public IReadOnlyCollection<UIAllianceGuardianOwnItemInfo> GetDispatchGuardianList() =>
        [
            Fill(new UIAllianceGuardianOwnItemInfo { defenseTime = 11_520 }, 0),
            new() { index = 1 },
            .. Enumerable.Range(2, 4).Select(static index => new UIAllianceGuardianOwnItemInfo { index = index, isLock = true, unLockRequirement = $"Opens at house level {2 * index}" }),
        ];

        /// <summary>
        /// Thirty guests share five names in turn: index 7 takes the name at 7 % 5 = 2.
        /// </summary>
        public IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> GetAllGuardianList() =>
            [.. Enumerable.Range(0, 30).Select(static index => Fill(new UIAllianceGuardianItemBaseInfo { ownerName = NAMES[index % NAMES.Length] }, index))];

        public IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> GetOwnHeroList() =>
            [.. Enumerable.Range(0, 12).Select(static index => Fill(new UIAllianceGuardianItemBaseInfo { status = index == 2 ? HeroItemStatus.Invalid : HeroItemStatus.Common }, index))];

        public bool DispatchHero(string heroId, int index) => true;
        public bool RecallHero(string heroId) => true;
        /// <summary>
        /// Only the event answers; the callback isn't called.
        /// </summary>
        public void ReqGuardianData(Action<ErrorCode>? answered = null) => OnGuardianDataReady?.Invoke();
        public UIBattlePveHeroInfo? GetHeroTips(string heroId) => null;

        /// <summary>
        /// Fills the row in place and returns it in its own type, so it fits into a list
        /// expression. Portraits repeat after eight and stars run from 1 to 5. Index 29 gives level
        /// 11, and an index of 40 would bring the level to 0.
        /// </summary>
        static T Fill<T>(T row, int index) where T : UIAllianceGuardianItemBaseInfo
        {
            row.id = $"Hero_{index}";
            row.name = "HERO/BOSS_0005_NAME";
            row.Icon = PORTRAITS[index % PORTRAITS.Length];
            row.unitClass = UnitClass.HERO;
            row.level = 40 - index;
            row.starRating = 1 + index % 5;
            // Only a status left at the enum's default is replaced, so one chosen by the caller
            // with another value is kept.
            if (row.status == default) row.status = HeroItemStatus.Common;
            return row;
        }
    }
}
