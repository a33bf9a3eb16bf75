/*
 * Builds the request that opens a battle, one method for each way to fight. Each fills in the mode
 * and just the fields that its mode needs, then all go through SendCombatInitReqMsg. That one asks
 * the server, deals with a refusal and tells CombatMgr whether the battle is a revenge. Fields
 * left out keep the message's defaults, so a new kind of battle must set whatever tells it apart.
 */
using static net.quarnel.proto.BattleMode;

namespace Quarnel;

public static partial class CombatMessage
{
    /// <summary>
    /// A campaign's id is also the name of its encounter.
    /// </summary>
    public static void SendCampaignCombatInitReq(string campaignId, int tier) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_CAMPAIGN, campaignName = campaignId, encounterName = campaignId, campaignTier = tier });

    /// <summary>
    /// The kinds of PvP battle share one mode and differ in the id and flag they set; this one
    /// names its opponent by index and sets no flag.
    /// </summary>
    public static void SendPvpCombatInitReq(int userIndex, int chapter) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_PVP, opponentUserIndex = userIndex, pvpChapter = chapter });

    public static void SendPvpChallengeCombatInitReq(string challengeId, int pvpChapter) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_PVP, challengeId = challengeId, pvpChapter = pvpChapter, isChallenge = true });

    public static void SendPvpRetryChallengeCombatInitReq(string retryId, int pvpChapter) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_PVP, retryChallengeId = retryId, pvpChapter = pvpChapter, isRetry = true });

    /// <summary>
    /// Carries both the battle to be avenged and the id of the revenge; isRevenge is also what
    /// CombatMgr gets to know.
    /// </summary>
    public static void SendRevengeCombatInitReq(long revengeBattleId, string inRevengeId, int chapter) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_PVP, pvpChapter = chapter, revengeId = inRevengeId, isRevenge = true, revengeBattleId = revengeBattleId });

    public static void SendPvpTestAllCombatInitReq(string challengeId) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_PVP, challengeId = challengeId, isPvpTest = true });

    /// <summary>
    /// The encounter stays empty, and the caller has to say what happens if the server refuses.
    /// </summary>
    public static void SendTutorialCombatInitReq(string id, Action refused) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_TUTORIAL, campaignName = id, encounterName = "" }, refused);

    public static void SendDungeonCombatInitReq(string id) => SendCombatInitReqMsg(new() { mode = BATTLE_MODE_DUNGEON, dungeonId = id });

    /// <summary>
    /// Uses the same id field as the plain dungeon, so only the mode tells the two apart.
    /// </summary>
    public static void SendRandomDungeonCombatInitReq(string id) => SendCombatInitReqMsg(new() { mode = BATTLE_MODE_RANDOM_DUNGEON, dungeonId = id });

    public static void SendEventBossInitReq(ResEventBossInfo info, int tier) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_EVENT, campaignName = info.name, encounterName = info.encounterId, campaignTier = tier });

    /// <summary>
    /// Without a player the id goes out as null, also when the caller passed an empty string.
    /// </summary>
    public static void SendDailyChallengeInitReq(string challengeId, string? playerId) => SendCombatInitReqMsg(new()
    {
        mode = BATTLE_MODE_DAILY_CHALLENGE, dailyChallengeId = challengeId, dailyChallengePlayerId = string.IsNullOrEmpty(playerId) ? null : playerId,
    });

    /// <summary>
    /// The challenge's id travels in the field of the daily challenge. Hard is sent as hard, and
    /// any other difficulty as normal.
    /// </summary>
    public static void SendSpecialChallengeInitReq(string challengeId, SpecialChallengeDifficult difficulty) => SendCombatInitReqMsg(new()
    {
        mode = BATTLE_MODE_SPECIAL_CHALLENGE,
        dailyChallengeId = challengeId,
        challengeDifficult = difficulty == SpecialChallengeDifficult.Hard ? ChallengeDifficulty.CHALLENGE_HARD : ChallengeDifficulty.CHALLENGE_NORMAL,
    });

    public static void SendAwakeningTrialInitReq(string awakeningId)
    {
        // The awakening names a boss, and the boss leads to the trial with its campaign and
        // encounter. If either step finds nothing, the error is logged and no request is sent.
        if (MgrResAwakening.GetAwakeningRes(awakeningId) is not { } awakening)
            Log.Error($"can't find res awakening with the awakening id {awakeningId}");
        else if (MgrResAwakeningTrial.GetAwakeningTrial(awakening.bossId) is not { } trial)
            Log.Error($"can't find res awakening trial with the campaign id {awakening.bossId}");
        else
            SendCombatInitReqMsg(new() { mode = BATTLE_MODE_AWAKENING, campaignName = trial.campaignId, encounterName = trial.encounterId, awakeningId = awakeningId });
    }

    public static void SendWorldBossCampaignCombatInitReq(ResWorldBossCampaign info, int tier) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_WORLDBOSS, campaignName = info.campaignId, encounterName = info.encounterId, campaignTier = tier });

    /// <summary>
    /// One id fills three fields: campaign, encounter and mini boss.
    /// </summary>
    public static void SendMiniBossCampaignInitReq(int tier, string miniBossId) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_MINIBOSS, campaignName = miniBossId, encounterName = miniBossId, campaignTier = tier, miniBossId = miniBossId });

    /// <summary>
    /// The campaign and encounter come from the design, while the key says which alliance mini boss
    /// is meant.
    /// </summary>
    public static void SendAllianceMiniBossCampaignCombatInitReq(ResAllainceMiniEventCampaign info, int tier, string key) => SendCombatInitReqMsg(new()
    {
        mode = BATTLE_MODE_ALLIANCE_MINIBOSS, campaignName = info.campaignId, encounterName = info.encounterId, campaignTier = tier, allianceMiniBossId = key,
    });

    public static void SendAllianceCampaignCombatInitReq(ResAllianceCampaignInfo info, int tier) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_ALLIANCE_CAMPAIGN, campaignName = info.name, encounterName = info.encounterId, campaignTier = tier });

    /// <summary>
    /// This overload is for the alliance war, where the node alone describes the battle; the one
    /// above takes a campaign and a tier.
    /// </summary>
    public static void SendAllianceCampaignCombatInitReq(string nodeId) => SendCombatInitReqMsg(new() { mode = BATTLE_MODE_ALLIANCE_WAR, warNode = nodeId });

    public static void SendTournamentComabtInitReq(string id, int defenderPos, TournamentFieldPhase phase) =>
        SendCombatInitReqMsg(new() { mode = BATTLE_MODE_TOURNAMENT, tournamentId = id, tournamentPos = defenderPos, tournamentPhase = phase });

    /// <summary>
    /// Callers with a request of their own can come here directly. The optional action runs only
    /// after an error.
    /// </summary>
    public static void SendCombatInitReqMsg(MsgCombatInitReq req, Action? refused = null)
    {
        QNetworkClient.Ask(MessageId.MSG_COMBAT_INIT_REQ, req, MessageId.MSG_COMBAT_INIT_RSP, error =>
        {
            if (error == ErrorCode.NONE) return;
            // The deployment deals with the refusal first, and only then does the caller's own
            // action run.
            DeployReload.HandleRefusal();
            refused?.Invoke();
        });
        // Set with each request without waiting for the answer, so a normal battle also clears the
        // mark that an earlier revenge has left.
        CombatMgr.Instance.IsRevenge = req.isRevenge;
    }
}
