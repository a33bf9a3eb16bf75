/*
 * Sends rune requests and writes the server's answers into the local player. A changed rune is
 * looked for in the bag first and then on a hero, whose record is replaced by a changed one.
 * Listeners are told only after the new record is in place. Without a response, a rune that is
 * needed or a local player, the handlers do nothing.
 */
namespace Quarnel;

/// <summary>Asks for a rune's upgrade or binding, and puts the server's record where the rune is.</summary>
public static class RuneMessage
{
    public static bool SendRunePowerUpReq(int id, Action<ErrorCode>? answered) =>
        QNetworkClient.Ask(MessageId.MSG_RUNE_POWER_UP_REQ, new MsgRunePowerUpReq { id = id }, MessageId.MSG_RUNE_POWER_UP_RSP, answered);

    public static void SendHeroBindRuneReq(string heroId, int runeId) => PreCalcClient.RequestServer(
        MessageId.MSG_RUNE_SOUL_BIND_REQ, new() { soulBindReq = new() { heroId = heroId, runeId = runeId } });

    public static void SendHeroUnbindRuneReq(string heroId, int runeId) => PreCalcClient.RequestServer(
        MessageId.MSG_RUNE_SOUL_UNBIND_REQ, new() { soulUnbindReq = new() { heroId = heroId, runeId = runeId } });

    public static void HandleRunePowerUp(MsgRunePowerUpRsp? rsp)
    {
        if (rsp?.rune is not { } rune || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Raised before the rune is looked for, so it also comes when neither the bag nor a hero
        // has it. The level is the rank after the upgrade.
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_UPGRADERUNE, new(Level: rune.colorRank));
        if (UpdateInBag(player, rsp.id, rune)) return;
        // This answer names no hero, unlike those for binding, so the ready heroes are searched
        // until one wears the rune.
        foreach (var hero in player.HeroMgr.ReadyHeroes)
        {
            if (Wearing(hero, rsp.id, rune) is not { } changed) continue;
            player.HeroMgr.UpdateUnit(changed);
            player.TriggerRunePowerUp(rune);
            return;
        }
    }

    public static void HandleRuneUpdate(MsgRuneUpdate? rsp)
    {
        if (rsp?.rune is not { } rune || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Has to be read before the bag changes: after AddRune the rune would be known, and its
        // arrival would be reported as a mere data update.
        var isKnown = player.GetRune(rsp.id) is not null;
        if (isKnown) player.UpdateRune(rsp.id, rune);
        else player.AddRune(rune, notifyGetNew: true);
        player.TriggerPlayerItemChanged(rsp.id.ToString(), isKnown ? ItemEvent.DataUpdated : ItemEvent.CountChanged);
    }

    /// <summary>The server has used the rune up.</summary>
    public static void HandleRuneCostUpdate(MsgRuneUpdate? rsp)
    {
        if (rsp is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // The marks of new runes are kept apart from the bag, so without this a used rune would
        // still light its set and slot.
        RuneGetHelper.NotifyRuneFocus(rsp.id);
        player.RemoveRune(rsp.id);
        player.TriggerPlayerItemChanged(rsp.id.ToString(), ItemEvent.DataUpdated);
    }

    public static void HandleRuneSoulBindRsp(MsgRuneSoulBindRsp? rsp)
    {
        if (rsp?.rune is not { } rune || PlayerMgr.GetLocalPlayer() is not { } player) return;
        if (UpdateInBag(player, rsp.runeId, rune)) return;
        // The response names the hero, so only he is looked at; if he is unknown or does not wear
        // the rune, nothing changes.
        if (Wearing(HeroMgr.GetUnit(rsp.heroId, false), rsp.runeId, rune) is not { } changed) return;

        // Those who are told fetch the rune from its hero, so he has to have it first.
        player.HeroMgr.UpdateUnit(changed);
        player.TriggerRunePowerUp(rune);
        UIRunePopInfoPanel.onSoulBindRsp?.Invoke(rsp.result);
    }

    public static void HandleRuneSoulUnbindRsp(MsgRuneSoulUnbindRsp? rsp)
    {
        if (rsp?.rune is not { } rune || PlayerMgr.GetLocalPlayer() is not { } player) return;
        if (UpdateInBag(player, rsp.runeId, rune)) return;
        if (Wearing(HeroMgr.GetUnit(rsp.heroId, false), rsp.runeId, rune) is not { } changed) return;
        // The same order as for binding: the hero gets the new record before listeners are told.
        player.HeroMgr.UpdateUnit(changed);
        player.TriggerRunePowerUp(rune);
    }

    static bool UpdateInBag(Player player, int id, Rune rune)
    {
        // False sends the caller on to the heroes; true means that the update is done and
        // listeners have been told.
        if (player.GetRune(id) is null) return false;
        player.UpdateRune(id, rune);
        player.TriggerRunePowerUp(rune);
        return true;
    }

    /// <summary>A copy of the hero with the rune's new record; null if he does not wear it.</summary>
    static Hero? Wearing(Hero? hero, int id, Rune rune)
    {
        if (hero is null || !hero.info.runes.Exists(worn => worn.id == id)) return null;
        var copy = new Hero(hero.info);
        // The old record goes first, or the list would hold the rune twice. The new one is added
        // at the end, so a rune's place in the list is not kept.
        copy.RemoveRune(id);
        copy.info.runes.Add(rune);
        return copy;
    }
}
