/*
 * Builds ranking and reward dialogs from made-up data for the sample runner. The ranking samples
 * go through Show, which feeds a reply to PowerRankMgr as if it had arrived and then draws the
 * view. The two reward samples call OnOpen directly with their own data.
 */
using System.Collections.Immutable;
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The rankings as the server might tell them.</summary>
static class RankingSamples
{
    static readonly ImmutableArray<string> NAMES = ["Odda Cooper", "Bertil Baker", "Wenna Weaver", "Tove Tinker", "Maren Miller", "Ansel Archer", "Hild Hatter"];

    /// <summary>
    /// Tiers fall from 24 to 12 over the seven names, and times rise from 70 to 124. Battle ids
    /// alternate between 0 and 1, so both cases appear in the list.
    /// </summary>
    [Sample]
    static void RankingSc(Node root) => Show(Layouts.Make<GameDialogScRanking>(root), PlayerRankType.PRT_SC, static (record, at) =>
        record.scRank = new() { scMaxTier = 24 - 2 * at, scBattleTime = 70 + 9 * at, scBattleId = at % 2 });

    /// <summary>
    /// The id is that of the first enum value, goblins, which a fresh Shared starts with.
    /// </summary>
    [Sample]
    static void PvpRankingRol(Node root) => Show(Layouts.Make<GameDialogRolRanking>(root), PlayerRankType.PRT_ROL, static (record, at) =>
        record.rolRank = new() { id = "goblins", rolMaxTier = 9 - at, rolBattleTime = 110 - 4 * at });

    /// <summary>
    /// Chapter 0 matches the dialog's m_chapter, which keeps its default because OnOpen is not
    /// called here.
    /// </summary>
    [Sample]
    static void CampaignRanking(Node root) => Show(Layouts.Make<GameDialogCampaignRank>(root), PlayerRankType.PRT_CAMPAIGN, static (record, at) =>
        record.campaignRank = new() { campaignChapter = 0, tier = 3, time = 48 + 11 * at });

    [Sample]
    static void RandomDungeonRanking(Node root) => Show(Layouts.Make<GameDialogRandomDungeonRank>(root), PlayerRankType.PRT_RANDOMDUNGEON, static (record, at) =>
        record.dungeonRank = new() { progress = 100 - 7 * at, time = 48 + 11 * at });

    [Sample]
    static void PowerRanking(Node root) => Show(Layouts.Make<GameDialogPowerRanking>(root), PlayerRankType.PRT_POWER, static (record, at) =>
        record.maxTeamPower = 34_000 - 2_150 * at);

    [Sample]
    static void PowerRankRreward(Node root)
    {
        var tier = new PlayerPowerRankRewardData { rank = 1 };
        SampleBoard.LogIn().grade = TimeGrade.intermediate;
        // Counts run from 100 down to 10 in steps of 10.
        for (var place = 0; place < 10; place++) tier.rewards.Add(new() { thing = GameThing.GameGemCurrency, count = 100 - 10 * place });
        Layouts.Make<GameDialogRankPowerReward>(root).OnOpen(new List<PlayerPowerRankRewardData> { tier });
    }

    [Sample]
    static void RewardReceived(Node root) =>
        Layouts.Make<GameDialogRewardReceived>(root).OnOpen(new UIChestRewardInfo { gold = 2400, tocPoint = 12, items = RewardSamples.Loot });

    static void Show(RankingView view, PlayerRankType type, Action<PlayerRankData, int> fill)
    {
        var reply = new MsgPlayerRankRsp { type = type };
        foreach (var (at, name) in NAMES.Index())
        {
            // Ids run from 900001 to 900007. The name cache and the record must carry the same id,
            // since the record itself holds no name.
            var id = (900_001 + at).ToString();
            PlayerMgr.Instance.UpdateIdNameCache(id, new()
            {
                userId = id, userName = name, level = 40 - 3 * at, portrait = "portrait_sign_hearth", portraitFrame = "frame_player_leaf", allianceName = "",
            });
            var record = new PlayerRankData { userid = id };
            fill(record, at);
            reply.rank.Add(record);
        }
        PowerRankMgr.Instance.HandleLeaderBorardRsp(reply);
        // The view never went through Ask, so it is not subscribed to the manager and has to be
        // told to draw.
        view.UpdateRankListView();
    }
}
