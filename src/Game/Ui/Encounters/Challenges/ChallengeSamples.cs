/*
 * Opens challenge screens and dialogs with made-up data. Visitor and Board implement the providers
 * that the daily challenge screen and the world boss ranking read from; their actions do nothing
 * or give fixed answers. Loot and Thing build the rewards that Visitor hands out. Each Sample
 * method makes its layout under the given root and then fills it.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Challengers, and the boards of those who fight them, filled for their pictures.</summary>
static class ChallengeSamples
{
    sealed class Visitor : IBattleDailyChallengeSetupProvider
    {
        public int food => 0;
        public int foodCapacity => 0;
        /// <summary>
        /// GameNone, like a CostNum of 0, makes the screen hide the cost label and icon.
        /// </summary>
        public GameThing CostType => GameThing.GameNone;
        public int CostNum => 0;

        public UICampaignBaseInfo GetCampaignInfo() =>
            new()
            {
                campaignName = "DAILYCHALLENGE/GROVE_NAME", campaignDescription = "DAILYCHALLENGE/GROVE_DESC", enemiesPower = 12640, loots = Loot(),
                armyHeros = [.. ((string[])["RIG_tc0007_Leader", "RIG_thornback", "RIG_tc0201_Leader"]).Select(static model => new UIBattlePveHeroInfo { model = model })],
            };

        public List<UIGameThingInfo> GetGuarteedRewards() => Loot();
        /// <summary>
        /// 21000 seconds are 5 hours and 50 minutes.
        /// </summary>
        public float GetActiveTime() => 21000;
        public bool IsOwnChallenge() => true;
        /// <summary>
        /// 0 means no wait, so the screen starts no help timer and its buttons keep their colours.
        /// </summary>
        public int GetButtonDisableTime() => 0;
        public void SetHelpCallback(Action callback) { }
        public void RequestHelp() { }
        public bool Back() => true;
        public bool EnterEdit() => true;
        public UICombatRewardDetail? GetRewardDetail(string id) => null;
    }

    sealed class Board : IWorldBossRankInfoProvider
    {
        /// <summary>
        /// Subscribers are dropped, as the ranks here do not change; WorldBossRanking therefore
        /// calls HandleRankUpdate itself.
        /// </summary>
        public event Action? OnRankUpdate { add { } remove { } }

        public UIWorldBossRankListItemInfo GetOwnInfo(bool totalDamage) => new() { rank = 14, damage = 182_400 };

        /// <summary>
        /// Rank 1 gets level 29 and 640000 damage, rank 3 level 27 and 213333, as the division
        /// drops the fraction. Even ranks can show a replay.
        /// </summary>
        public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) => [.. Enumerable.Range(1, 8).Select(static rank => new UIWorldBossRankListItemInfo
        {
            playerName = "Anna of the Hill", level = 30 - rank, rank = rank, damage = 640_000 / rank, icon = "portrait_wenna", frameIcon = "frame_player_brass",
            allianceName = "The Long Table", battleId = rank, canShowReplay = rank % 2 == 0,
        })];

        public void ReqRanking() { }
        public void ClearRankList() { }
        public bool TurnBack() => true;
        public void ReplayBattle(long battleId) { }
    }

    [Sample(Figures = true)]
    static void ScreenDailyChallenge(Node root) => Layouts.Make<GameScreenBattleDailyChallengeSetup>(root).OnOpen(new Visitor());

    [Sample(Figures = true)]
    static void MiniEvent(Node root) => SampleRows.Open("dialog MiniEvent", root).GetDown<UI3DPreviewer>()!.SetModel("RIG_ansel");

    [Sample(Figures = true)]
    static void SpecialChallengeRefresh(Node root)
    {
        var dialog = SampleRows.Open("dialog SpecialChallengeRefresh", root).Get<GameDialogSpecialChallengeRefresh>()!;
        var boss = dialog.Node.Add<UI3DHeroAlone>();
        // Init gives the preview its texture before Setup names the model, the order that the
        // dialog's own SetContent keeps.
        boss.Init(dialog.previewTexture!);
        boss.Setup("RIG_clinker");
    }

    [Sample]
    static void WorldBossRanking(Node root)
    {
        var screen = Layouts.Make<GameScreenWorldBossRanking>(root);
        screen.OnOpen(new Board());
        screen.HandleRankUpdate();
    }

    /// <summary>
    /// Makes a new list for each call, so the campaign's loot and the guaranteed rewards share no
    /// entries.
    /// </summary>
    static List<UIGameThingInfo> Loot() =>
    [
        Thing(GameThing.GameGoldCurrency, "icon_resgoldcurrency", 4200), Thing(GameThing.GameGemCurrency, "icon_resgemcurrency", 10),
        Thing(GameThing.GameEarthCurrency, "icon_researthcurrency", 60),
    ];

    static UIGameThingInfo Thing(GameThing thing, string icon, int count) =>
        new() { thing = thing, id = thing.ToString(), icon = icon, count = count, itemType = UIItemType.Resource, isHideCount = false };
}
