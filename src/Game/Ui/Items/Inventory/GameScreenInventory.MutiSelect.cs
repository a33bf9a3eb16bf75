/*
 * Lets the player tick several pieces of gear and sell them in one go. BeginMutiSelect sets the
 * mode, after which each click in the grid reaches MutiSelectItem, which keeps the ticked ids and
 * the select panel in step. RequestMutiSell passes the ids to the sale dialog, and
 * DisableMutiSelect ends the mode and forgets them.
 */
namespace Quarnel;

/// <summary>Several runes, or several tactics, are ticked and sold together.</summary>
public sealed partial class GameScreenInventory
{
    /// <summary>
    /// Holds ids and not cells, so ticks survive scrolling; UpdateWrapItem draws them again from
    /// here.
    /// </summary>
    readonly List<string> m_mutiSelectSelected = [];
    MutiSelectMode m_mutiSelectMode;

    public void EnableMutiSelect()
    {
        if (BeginMutiSelect(MutiSelectMode.Rune)) runePanel?.OnMultiSelectEnabled();
    }

    public void EnableTacticsMutiSelect()
    {
        if (BeginMutiSelect(MutiSelectMode.Tactics)) tacticPanel?.OnMultiSelectEnabled();
    }

    bool BeginMutiSelect(MutiSelectMode mode)
    {
        // Without the select panel the mode never starts, and the gear panel is not told of it.
        if (runeItemSelectPanel is null) return false;
        runeItemSelectPanel.Show(true);
        runeItemSelectPanel.ResetNum();
        m_mutiSelectMode = mode;
        return true;
    }

    /// <summary>Ticks the entry or takes its tick away, if it is of the kind that is being chosen.</summary>
    void MutiSelectItem(UIGameThingInfo entry)
    {
        if (MutiSelectId(entry) is not { } id || runeItemSelectPanel is not { } bar) return;
        // If there is no rune, the id above can only have come from the tactic, so tacticInfo is
        // not null here.
        var stars = entry.runeInfo?.rating ?? entry.tacticInfo!.rating;
        var price = entry.runeInfo?.sellPrice ?? entry.tacticInfo!.sellPrice;
        // Remove both takes the tick away and tells whether there was one.
        var wasTicked = m_mutiSelectSelected.Remove(id);
        if (wasTicked) bar.RemoveSelect(id, stars, price);
        else
        {
            bar.AddSelect(id, stars, price);
            m_mutiSelectSelected.Add(id);
        }
        CellOf(entry)?.Selected = !wasTicked;
    }

    /// <summary>
    /// Null for an entry of the other kind, so runes and tactics never mix in one sale.
    /// </summary>
    string? MutiSelectId(UIGameThingInfo entry) => m_mutiSelectMode switch
    {
        MutiSelectMode.Rune => entry.runeInfo?.id,
        MutiSelectMode.Tactics => entry.tacticInfo?.id.ToString(),
        _ => null,
    };

    public void DisableMutiSelect(List<string>? selected)
    {
        // Makes a second call harmless, and the mode is still needed below to pick the panel.
        if (m_mutiSelectMode == MutiSelectMode.None) return;
        if (m_mutiSelectMode == MutiSelectMode.Rune) runePanel?.OnMultiSelectDisabled();
        else tacticPanel?.OnMultiSelectDisabled();
        m_mutiSelectMode = MutiSelectMode.None;
        m_mutiSelectSelected.Clear();
        runeItemSelectPanel.Show(false);
        // Must follow the change of mode: MutiSelectId now gives null, so the redrawn cells lose
        // their ticks.
        warpHelper.RefreshCurrentPage();
    }

    public void RequestMutiSell(int totalPrice)
    {
        var kind = m_mutiSelectMode == MutiSelectMode.Rune ? FavouriteUnitType.FU_RUNE : FavouriteUnitType.FU_TACTIC;
        // The ids are checked as one list, so a refusal stops the whole sale. A rune provider is
        // required for tactics too.
        if (m_infoProvider?.runeInfoProvider is not { } runes || !GearRules.MaySell(kind, m_mutiSelectSelected)) return;
        // The ids are copied into the sale, so ending the mode while the dialog is open does not
        // empty it.
        var sale = new UIRuneMutiSellInfo
        {
            infoProvider = runes,
            tacticsInfoProvider = m_infoProvider.tacticsInfoProvider,
            totalValue = totalPrice,
            items = [.. m_mutiSelectSelected],
            mode = m_mutiSelectMode,
        };
        GameUI.OpenDialog("RuneMutiSell", sale, SELL_CONTEXT);
    }
}
