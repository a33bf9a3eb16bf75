namespace Quarnel;

/// <summary>The cards of the spells that the player casts by hand.</summary>
public sealed partial class GameScreenCombatNew
{
    public Template? spellItem;
    public Grid? spellGrid;

    readonly List<UICombatSpellItem> m_spellItems = [];

    /// <summary>Heroes' abilities that have been fired and have not ended.</summary>
    int m_abilityFileCount;

    /// <summary>For a layout that takes the cards away while a hero's ability plays.</summary>
    public void HandleOnHeroAbilityFired()
    {
        SetSpellsActive(false);
        m_abilityFileCount++;
    }

    public void HandleOnHeroAbilityEnd()
    {
        if (m_armyInfoProvoider is { IsTournament: true } or { isReplay: true }) return;
        m_abilityFileCount--;
        if (m_abilityFileCount <= 0) SetSpellsActive(true);
    }

    /// <summary>A card has been used: it goes, and the others cool down.</summary>
    public void UpdateSpellsCD()
    {
        foreach (var card in m_spellItems)
        {
            if (!card.IsLive) continue;
            if (card.Used) card.Show(false);
            else card.ResetSpellCD();
        }
    }

    void CreateSpells(List<SpellAbilityBot>? bots)
    {
        m_spellItems.Clear();
        var spells = m_armyInfoProvoider as ICombatSpellStateMachineProvider;
        var cards = spells is null ? null : bots?.Where(static bot => UICombatSpellItem.KindOf(bot)?.IsActive() == true);
        RowList.Fill(spellGrid, spellItem, cards, (UICombatSpellItem card, SpellAbilityBot bot) =>
        {
            card.SetContent(HeroMgr.GetDef(bot.SpellBook)!, bot, spells!, true);
            m_spellItems.Add(card);
        });
        SetSpellsActive(true);
    }

    void SetSpellsActive(bool active)
    {
        foreach (var card in m_spellItems) card.SetSpellActive(active && !card.Used);
        spellGrid?.RepositionNow = true;
    }
}
