/*
 * Gathers what has changed for a player and later turns it into messages. Code that changes him
 * sets a flag, adds an id or queues a finished message; Add joins a later collection to this one.
 * Tell then reads the present values from the player and writes the messages to his turn, so ten
 * changes to one item make one message. Tell clears nothing: whoever calls it has to let go of the
 * marks.
 */
namespace Quarnel.Realm;

/// <summary>What a player's program has yet to hear. It names what has changed, not by how much: the numbers are read when he is told.</summary>
sealed class News
{
    /// <summary>
    /// Only queued messages need this, as flags and ids don't pile up when they repeat. Add applies
    /// it and drops the oldest: 150 held and 100 later ones leave the last 200.
    /// </summary>
    const int MOST_MESSAGES = 200;

    public bool Purse, Level, Mail, Frames, Buffs, Arena, House;
    public HashSet<string> Units = [], Items = [];
    public HashSet<int> Runes = [], Tactics = [], Artifacts = [];
    public List<MsgProto> Messages = [];

    /// <summary>
    /// A new kind of mark has to be added here, in Add and in Tell; if it is missing here, news of
    /// that kind alone counts as none.
    /// </summary>
    public bool IsEmpty => !(Purse || Level || Mail || Frames || Buffs || Arena || House)
        && Units.Count + Items.Count + Runes.Count + Tactics.Count + Artifacts.Count + Messages.Count == 0;

    /// <summary>
    /// Marks are only ever added, and the later collection stays as it is.
    /// </summary>
    public void Add(News later)
    {
        Purse |= later.Purse;
        Level |= later.Level;
        Mail |= later.Mail;
        Frames |= later.Frames;
        Buffs |= later.Buffs;
        Arena |= later.Arena;
        House |= later.House;
        Units.UnionWith(later.Units);
        Items.UnionWith(later.Items);
        Runes.UnionWith(later.Runes);
        Tactics.UnionWith(later.Tactics);
        Artifacts.UnionWith(later.Artifacts);
        Messages = [.. Messages.Concat(later.Messages).TakeLast(MOST_MESSAGES)];
    }

    public void Tell(Player player)
    {
        var turn = player.Turn;
        var data = player.Data;
        // Three marks share one message. TotalsOf fills in the level and the new mail only under
        // their own marks.
        if (Purse || Level || Mail) turn.Tell(MSG_GAME_DATA_UPDATE_NTY, new MsgGameDataUpdateNty { data = TotalsOf(data) });
        if (Level) turn.Tell(MSG_BI_LOG, LevelReportOf(data));
        // Units go before items, because TellUnit may add splinters to Items, and a set must not
        // grow while it is being walked. A unit that is no longer found is passed over.
        foreach (var unit in Units.Select(player.FindUnit).OfType<MemHero>()) TellUnit(player, unit);
        // An item that is used up has no entry left, and is told with a count of 0.
        foreach (var item in Items) turn.Tell(MSG_ITEM_UPDATE, new MsgItemUpdate { id = item, count = player.CountOf(item) });
        // This looks only in the bag: a marked rune that is worn or gone by now makes no message
        // here.
        foreach (var rune in data.runes.Where(rune => Runes.Contains(rune.id)))
            turn.Tell(MSG_RUNE_UPDATE, new MsgRuneUpdate { id = rune.id, rune = rune });
        foreach (var tactics in data.tactics.Where(tactics => Tactics.Contains(tactics.id)))
            turn.Tell(MSG_TACTICS_UPDATE, new MsgTacticsUpdate { id = tactics.id, tactics = tactics });
        if (Artifacts.Count > 0) turn.Tell(MSG_ARTIFACT_CHANGE_NTY, ArtifactsOf(data));
        if (Frames) turn.Tell(MSG_PLAYER_PUSH_EVENT_NTY, FramesOf(data));
        if (Buffs) turn.Tell(MSG_PLAYER_BUFFS_NTY, new MsgPlayerBuffNty { buffs = data.buffs });
        if (Arena) turn.Tell(MSG_PVP_CHANGED_NTY, ArenaOf(data));
        // Queued messages come last, in the order they were added, when the changed values have
        // already been told.
        foreach (var message in Messages) turn.Tell(message);
    }

    /// <summary>A unit can only come as if it were summoned, for which the client takes splinters: their true count has to follow.</summary>
    void TellUnit(Player player, MemHero unit)
    {
        player.Turn.Tell(MSG_HERO_SUMMON_RSP, new MsgHeroSummonRsp { summonedHero = unit });
        // Realm.Items is the class; Items alone would mean the set of names in this object.
        var splinters = Realm.Items.STONE + Growth.KindOf(unit.id);
        if (player.CountOf(splinters) > 0) Items.Add(splinters);
    }

    GameDataSync TotalsOf(MsgPlayerDataRsp data)
    {
        var totals = new GameDataSync
        {
            gemCurrency = data.gemCurrency, exp = data.exp, hearts = data.hearts, gmPurchaseValue = data.gmPurchaseValue,
            userVipLevel = data.userVipLevel, activeGiftTag = data.activeGiftTag, cashSpent = data.cashSpent,
            foodProductTime = data.foodProductTime, pvpTicketProductTime = data.pvpTicketProductTime,
            warTokenProductTime = data.warTokenProductTime, tournamentTokenProductTime = data.tournamentTokenProductTime,
        };
        totals.resource.AddRange(data.resources);
        if (Level) totals.level = data.level;       // the client counts each level that it is told as one gained
        if (Mail) totals.newMail = true;
        return totals;
    }

    /// <summary>
    /// One message carries all the marked artifacts that the player still has.
    /// </summary>
    MsgArtifactChangeNty ArtifactsOf(MsgPlayerDataRsp data)
    {
        var change = new MsgArtifactChangeNty();
        change.artifacts.AddRange(data.artifacts.Where(artifact => Artifacts.Contains(artifact.id)));
        return change;
    }

    /// <summary>For the services to which the client reports how far its player has come, if it has any.</summary>
    static MsgBiLog LevelReportOf(MsgPlayerDataRsp data)
    {
        var log = new BiLog { @event = "player_level", properties = "" };
        log.parameters.Add(new() { name = "level", val = data.level.ToString() });
        var report = new MsgBiLog();
        report.logs.Add(log);
        return report;
    }

    /// <summary>
    /// The frames go out whole, as the mark doesn't say which one changed.
    /// </summary>
    static MsgPlayerPushEventNty FramesOf(MsgPlayerDataRsp data)
    {
        var change = new MsgPlayerPushEventNty();
        change.pushEvents.Add(new() { type = PushEventType.PET_PORTRAIT_FRAME_CHANGED, portraitFrameDataUpdate = data.frames });
        return change;
    }

    /// <summary>
    /// All chapters are sent, not only a changed one.
    /// </summary>
    static MsgPvpChangedNty ArenaOf(MsgPlayerDataRsp data)
    {
        var change = new MsgPvpChangedNty();
        change.pvpChapters.AddRange(data.pvpChapters);
        return change;
    }
}
