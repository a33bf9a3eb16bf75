/*
 * Takes in the server's answers about messages, ratings, name, portrait and deeds. The name and
 * icon handlers write to the local player first and then raise OnPlayerInfoChanged, so that
 * listeners read the new values. A wish for a rating is only noted in the shared state, where
 * RateAppRequired shows it until PromptRateApp uses it up.
 */
namespace Quarnel;

public sealed partial class PlayerMgr
{
    const string DEFAULT_RATE_GAME = "RateGame1";
    const int MESSAGE_PARTS = 5;

    /// <summary>The server wants the player to be asked for his opinion.</summary>
    public static bool RateAppRequired => !string.IsNullOrEmpty(S.s_rateAppGameId);

    /// <summary>Shows a text that the server has composed of keys and words.</summary>
    public static void HandleSystemMessageRsp(MsgSystemMessageRsp? rsp)
    {
        // The pattern turns away both a missing answer and one without a main key.
        if (rsp is not { mainSpecified: true }) return;
        if (!UIUtility.HasLocal(rsp.main))
        {
            // An unknown key opens no dialog, so HandleOnSystemMessageConfirmed does not run and
            // no confirmation goes out from here.
            Log.Warn($"System message received, but failed to find local key=\"{rsp.main}\", ignored");
            return;
        }
        Log.Info($"System message received, local key=\"{rsp.main}\" found");
        // The title's key is derived from the text's: main "GIFT" looks for "GIFT_TITLE", and the
        // default title steps in where that has no text.
        var title = rsp.main + "_TITLE";
        GameUI.OpenDialog("MessageLarge", new UIMessageInfo
        {
            title = UIUtility.GetLocal(UIUtility.HasLocal(title) ? title : "SYSTEM_MESSAGE_DEFAULT_TITLE"),
            content = ContructLocalizedMessage(UIUtility.GetLocal(rsp.main), rsp.parts),
            callback = HandleOnSystemMessageConfirmed,
        });
    }

    /// <summary>
    /// Without parts the format is returned untouched, placeholders and all. Otherwise the first
    /// five parts are filled in, each translated if it is a key and taken literally if not; a sixth
    /// is dropped.
    /// </summary>
    public static string ContructLocalizedMessage(string format, List<string>? parts) =>
        parts is null or [] ? format : UIUtility.Format(format, [.. parts.Take(MESSAGE_PARTS).Select(GetLocalizedText)]);

    public static string GetLocalizedText(string text) => UIUtility.HasLocal(text) ? UIUtility.GetLocal(text) : text;

    /// <summary>
    /// An answer that is null or names no id still counts as a wish and gets the default id, so
    /// RateAppRequired becomes true.
    /// </summary>
    public static void HandleRateAppRsp(MsgRateAppRsp? rsp) => S.s_rateAppGameId = rsp is { idSpecified: true } ? rsp.id : DEFAULT_RATE_GAME;

    public static void PromptRateApp()
    {
        // The id has to be read before it is cleared. Clearing it turns RateAppRequired false, so
        // the same wish does not prompt twice.
        QuestionnaireMgr.Instance.RequestRateGame(S.s_rateAppGameId ?? "");
        S.s_rateAppGameId = null;
    }

    public void HandlePlayerSetNameRsp(MsgPlayerSetNameRsp rsp)
    {
        // Needs the local player to be in the list already; with none there, the next line throws.
        var player = GetLocalPlayer()!;
        player.name = rsp.name;
        // ShouldResetNameCost switches updateNameCost from 0 to the configured price, so a later
        // renaming costs gems.
        player.hasSetName = player.ShouldResetNameCost = true;
        Guard.Call(() => QBi.LogUserInfoUpdate());
        OnPlayerInfoChanged?.Invoke();
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("SET_PLAYER_NAME_SUCCESS"), rsp.name), GameUI.MessageType.Success);
    }

    public void HandlePlayerUpdateIconRsp(MsgPlayerUpdateIconRsp rsp)
    {
        var player = GetLocalPlayer()!;
        player.portrait = rsp.iconStr;
        // An answer without a frame means that only the portrait changed, so the old frame stays.
        if (!string.IsNullOrEmpty(rsp.frameIconStr)) player.portraitFrame = rsp.frameIconStr;
        OnPlayerInfoChanged?.Invoke();
    }

    /// <summary>Nobody has a rank in the arena before the fortress opens.</summary>
    public void HandlePlayerBehaviourInfoRsp(MsgPlayerBehaviourInfoRsp rsp)
    {
        // Only a fortress that is found and locked hides the arena's values. If GetInst returns
        // null, the pattern counts as open. With a locked fortress a best rating of 1200 is
        // therefore stored as 0.
        var (info, hasArena) = (m_playerBehaviourInfo, BuildingBehavior.Instance.GetInst(BuildingType.BUILDING_FORTRESS) is not { isLock: true });
        info.bestPvPRankAttained = hasArena ? rsp.bestPvPRankAttained : 0;
        info.bestPvPRatingAttained = hasArena ? rsp.bestPvPRatingAttained : 0;
        info.totalKills = rsp.totalKills;
        info.chestsOpened = rsp.chestsOpened;
        info.totalEncounter = rsp.totalEncounter;
        info.encounterVictory = rsp.encounterVictory;
        info.totalPvpAttack = rsp.totalPvpAttack;
        info.pvpAttackVictory = rsp.pvpAttackVictory;
        info.totalPvpDefend = rsp.totalPvpDefend;
        info.pvpDefendVictory = rsp.pvpDefendVictory;
        Guard.Call(() => QBi.HandleBiPvpAndPveInfo(
            info.totalEncounter, info.encounterVictory, info.totalPvpAttack, info.pvpAttackVictory));
        // Raised last, because GetPlayerBehaviour hands out this same object and listeners should
        // find it filled completely.
        OnPlayerBehaviourDataReady?.Invoke();
    }

    static void HandleOnSystemMessageConfirmed() => QNetworkClient.Ask(MessageId.MSG_SYSTEM_MSG_CONFIRM_REQ);
}
