namespace Quarnel.Realm;

/// <summary>What has changed since the player was told last.</summary>
sealed partial class Player
{
    bool m_isArenaChanged;

    public void NoteArena() => m_isArenaChanged = true;

    public void TellNews(Turn turn)
    {
        if (m_isPurseChanged) turn.Tell(MSG_GAME_DATA_UPDATE_NTY, new MsgGameDataUpdateNty { data = Purse() });
        foreach (var item in m_changedItems) turn.Tell(MSG_ITEM_UPDATE, new MsgItemUpdate { id = item, count = CountOf(item) });
        foreach (var rune in m_newRunes) turn.Tell(MSG_RUNE_UPDATE, new MsgRuneUpdate { id = rune.id, rune = rune });
        foreach (var tactics in m_newTactics) turn.Tell(MSG_TACTICS_UPDATE, new MsgTacticsUpdate { id = tactics.id, tactics = tactics });
        if (m_isArenaChanged) turn.Tell(MSG_PVP_CHANGED_NTY, Arena());
        ForgetNews();
    }

    /// <summary>For what the player has already counted himself.</summary>
    public void ForgetNews()
    {
        m_isPurseChanged = m_isArenaChanged = false;
        m_changedItems.Clear();
        m_newRunes.Clear();
        m_newTactics.Clear();
    }

    public GameDataSync Purse()
    {
        var purse = new GameDataSync
        {
            gemCurrency = Data.gemCurrency, exp = Data.exp, level = Data.level, hearts = Data.hearts,
            foodProductTime = Data.foodProductTime, pvpTicketProductTime = Data.pvpTicketProductTime,
            warTokenProductTime = Data.warTokenProductTime, tournamentTokenProductTime = Data.tournamentTokenProductTime,
        };
        purse.resource.AddRange(Data.resources);
        return purse;
    }

    MsgPvpChangedNty Arena()
    {
        var change = new MsgPvpChangedNty();
        change.pvpChapters.AddRange(Data.pvpChapters);
        return change;
    }
}
