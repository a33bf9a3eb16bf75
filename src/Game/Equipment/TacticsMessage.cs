/*
 * Sends requests about troops' tactics and applies the server's replies to the local player.
 * Choosing a type, asking for advice and powering up go through QNetworkClient with a reply id,
 * while equipping, removing and reassigning go through PreCalcClient. Replies are applied by the
 * handlers: troops are replaced as whole Hero objects, tactics in the player's own store by id.
 * Handlers do nothing if the record they need or the local player is missing.
 */
namespace Quarnel;

/// <summary>Tells the server what troops do with tactics, and puts its records where they belong.</summary>
public static class TacticsMessage
{
    public static void SendSelectTacticsReq(string troopId, string type, Action<ErrorCode>? answered = null) =>
        QNetworkClient.Ask(MessageId.MSG_TACTICS_SELECT_TYPE_REQ, TypeOf(troopId, type), MessageId.MSG_TACTICS_SELECT_TYPE_RSP, answered);

    public static void SendReassignTacticsReq(string troopId, string type) =>
        PreCalcClient.RequestServer(MessageId.MSG_TACTICS_REASSIGN_REQ, new() { reassignTacticsReq = TypeOf(troopId, type) });

    /// <param name="advised">Gets the best tactics for that troop.</param>
    public static void SendOptimizeTacticsMessage(string type, string troopId, Action<List<Tactics>> advised)
    {
        void HandleReply(ErrorCode error, MsgTroopTacticsOptimizeRsp? reply)
        {
            // Without a reply the callback is not called, and the error is not passed on, so a
            // caller must not wait for it to end a busy state.
            if (reply is not null) advised(reply.tactics);
        }
        QNetworkClient.Ask<MsgTroopTacticsOptimizeRsp>(MessageId.MSG_TACTICS_OPTIMIZE_REQ, TypeOf(troopId, type), MessageId.MSG_TACTICS_OPTIMIZE_RSP, HandleReply);
    }

    public static void SendEquipTacticsReq(string troopId, int tacticsId) => PreCalcClient.RequestServer(
        MessageId.MSG_TACTICS_EQUIP_REQ, new() { equipTacticsReq = new() { troopId = troopId, tacticsId = tacticsId } });

    public static void SendRemoveTacticsReq(string troopId, int tacticsId, bool replace) => PreCalcClient.RequestServer(
        MessageId.MSG_TACTICS_REMOVE_REQ,
        new() { removeTacticsReq = new() { troopId = troopId, tacticsId = tacticsId, isReplace = replace } });

    public static bool SendTacticsPowerUpReq(int tacticsId, Action<ErrorCode>? answered) =>
        QNetworkClient.Ask(MessageId.MSG_TACTICS_POWERUP_REQ, new MsgTacticsPowerUpReq { id = tacticsId }, MessageId.MSG_TACTICS_POWERUP_RSP, answered);

    public static void HandleSelectTacticsRsp(MsgTroopTacticsRsp? rsp) => UpdateTroop(rsp?.troopInfo);

    public static void UpdateTroop(MemHero? troopInfo)
    {
        if (troopInfo is null) return;
        var troop = new Hero(troopInfo);
        PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(troop);
        // Called after the update, so a panel that reads the troop from the player finds the new
        // one.
        UITroopTacticsPanel.troopInfoUpdate?.Invoke(troop, true);
    }

    public static void HandleTacticPowerUpRsp(MsgTacticsPowerUpRsp? rsp)
    {
        if (rsp?.tactics is not { } tactic || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // A tactic lies either with the player or on a troop. The player's store is tried first,
        // and the troops are searched only if it is not there.
        if (player.GetTactics(rsp.id) is not null)
        {
            player.UpdateTactics(rsp.id, tactic);
            player.TriggerTacticsPowerUp(tactic);
            return;
        }
        foreach (var troop in player.HeroMgr.ReadyTroops)
        {
            if (troop.TacticsData?.tactics.Find(worn => worn.id == rsp.id) is not { } old) continue;
            // The old tactic is swapped for the new on a copy, which then replaces the troop. The
            // new one goes to the end of the list, so positions may shift.
            var copy = new Hero(troop.info);
            copy.RemoveTactic(old);
            copy.TacticsData!.tactics.Add(tactic);
            UITroopTacticsPanel.troopInfoUpdate?.Invoke(copy, false);
            player.HeroMgr.UpdateUnit(copy);
            player.TriggerTacticsPowerUp(tactic);
            // The first troop that wears the tactic ends the search; if none does, nothing changes
            // and no event is raised.
            return;
        }
    }

    public static void HandleTacticsDataUpdate(MsgTacticsUpdate? rsp)
    {
        if (rsp?.tactics is not { } tactic || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Read before the store changes, because after AddTactics the tactic would look known and
        // the event below would be the wrong one.
        var isKnown = player.GetTactics(rsp.id) is not null;
        if (isKnown) player.UpdateTactics(rsp.id, tactic);
        else player.AddTactics(tactic, notifyGetNew: true);
        // A known tactic reports changed data, a new one a changed count.
        player.TriggerPlayerItemChanged(rsp.id.ToString(), isKnown ? ItemEvent.DataUpdated : ItemEvent.CountChanged);
    }

    static MsgTroopTacticsReq TypeOf(string troopId, string type) => new() { tacticsType = type, troopId = troopId };
}
