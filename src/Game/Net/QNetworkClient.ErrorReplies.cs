/*
 * Decides what the player, the log and the managers learn when a message ends in an error code.
 * HandleErrorResponse picks by message id: some ids go to a manager or get a milder notice, and
 * the rest end in ScreenDisplayError. Exceptions and pre-calc errors have helpers of their own,
 * which also raise onError for whoever listens. An expired session additionally sets m_stopped.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>Whether the reply's own handler deals with an error.</summary>
    public static bool RspNeedHandleError(MessageId msgId) => msgId is MSG_COMBAT_START_RSP or MSG_COMBAT_END_RSP
        or MSG_UNBIND_ACCOUNT_RSP or MSG_TRANSFER_ACCOUNT_INFO_RSP or MSG_REBIND_ACCOUNT_RSP
        or MSG_ALLIANCE_LIST_RSP or MSG_ALLIANCE_DETAIL_RSP or MSG_WORLDBOSS_HISTORY_RSP
        or MSG_STORE_UPDATE_RSP or MSG_STORE_REFRESH_RSP
        or MSG_PREMIUM_SHOP_UPDATE_RSP or MSG_PREMIUM_SHOP_BUY_RSP or MSG_PREMIUM_SHOP_PREBUY_RSP
        or MSG_DAILY_CHALLENGE_RSP or MSG_ALLIANCE_MINI_BOSS_SETUP_RSP;

    /// <summary>
    /// Ids of requests stand here beside ids of replies, and a case matches only the very id that
    /// is passed in. The body may be null, and the promo code and pre-calc handlers are then handed
    /// null.
    /// </summary>
    void HandleErrorResponse(MessageId id, ErrorCode code, MessageBody? body)
    {
        switch (id)
        {
            case MSG_COMBAT_END_REQ: CombatMgr.Instance.HandleCombatResult(null, code); break;
            case MSG_MANOR_ENTER_RSP:
                GameUI.MessageBox(TextOf(code));
                ManorMgr.Instance.SafeEnterManor();
                QIap.RestorePurchase();
                break;
            // The guard holds for both ids. In any other state this case doesn't match, and the
            // error falls through to the default and is shown.
            case MSG_PLAYER_DATA_RSP or MSG_PLAYER_DATA_REQ when ClientControl.Instance is { CurrentState: ClientControl.State.LoadingData }:
                break;      // whoever has asked begins anew
            case MSG_PLAYER_SET_NAME_RSP: GameUI.Message(TextOf(code), GameUI.MessageType.Warning); break;
            case MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_RSP or MSG_ALLIANCE_WAR_NODE_DETAIL_RSP or MSG_ALLIANCE_WAR_RETREAT_NODE_RSP:
                // Asks for fresh details only while the war map is open; on another screen the
                // error passes silently.
                if (GameUI.CurrentScreen == "AllianceWarMap") AllianceWarMgr.Instance.RequestWarDetails();
                break;
            case MSG_HERO_CHANGE_SKIN_REQ: DisplayError(code); break;
            case MSG_TV_CHANNEL_MATCH_RSP:
                Log.Warn($"The channel has no match: {code}");     // the screen says so, and asks again every second
                TVMgr.Instance.HandleRefusal();
                break;
            case MSG_USE_PROMO_CODE_RSP: PromoCodeMgr.HandlePromoCodeClaimRewardsRsp(code, body?.usePromoCodeRsp); break;
            case MSG_GENERATE_PROMO_CODE_RSP: PromoCodeMgr.HandleGeneratePromoCodeRsp(body?.generateCodeRsp); break;
            case MSG_IAP_CONFIRM_PENDING_ORDER_RSP: Log.Warn(code.ToString()); break;
            // A missing body, a missing record and an unset description all lead to the fixed
            // text.
            case MSG_EXCEPTION_RSP: HandleExceptionResponse(code, body?.exceptionRsp is { descriptionSpecified: true } rsp ? rsp.description : "Unknown server exception."); break;
            case MSG_PRE_CALC_RSP: HandlePreCalcError(code, body?.preCalcRsp); break;
            default: ScreenDisplayError(code); break;
        }
    }

    void HandleExceptionResponse(ErrorCode code, string description)
    {
        if (code == ErrorCode.SESSION_EXP)
        {
            // The flag is set right after the box is asked for, without waiting for the player to
            // confirm.
            DisplaySessionExpire();
            m_stopped = true;
        }
        else DisplayException(code);
        onError?.Invoke(MSG_EXCEPTION_RSP, description);
        Log.Warn($"Detail Error server response: {code}\"{description}\"");
    }

    void HandlePreCalcError(ErrorCode code, MsgPreCalcResponse? rsp)
    {
        // Without a record only the log tells of the error: onError isn't raised and the player
        // sees nothing.
        if (rsp is null)
        {
            Log.Warn("pre-calc on error: empty msg-body or calc-rsp error.");
            return;
        }
        onError?.Invoke(MSG_PRE_CALC_RSP, $"pre-calc on error :{code}");
        DisplayError(code);
        Log.Warn($"Simple Error server response: {code}");
    }
}
