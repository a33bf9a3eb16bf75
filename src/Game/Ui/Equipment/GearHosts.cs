namespace Quarnel;

/// <summary>Shows cards of runes, and does what their buttons ask for.</summary>
public interface IRuneCardHost
{
    void CancelSelectRuneItem(string id) { }
    void RequestRemoveRune(string id) { }
    void RequestSellRune(string id) { }
    void RequestUpgradeRune(string id) { }
    void OpenRuneBindPanel(UIRuneItemInfo rune) { }
    void EnableMutiSelect() { }
    void SelectRuneStateChanged(bool favorite) { }
}

/// <summary>The same for tactics.</summary>
public interface ITacticCardHost
{
    void CancelSelectRuneItem(int id) { }
    void RequestRemoveTactic(int id) { }
    void RequestSellTactic(int id) { }
    void RequestUpgradeTactic(int id) { }
    void OnEquipClick(int id) { }
    void EnableTacticsMutiSelect() { }
    void SelectRuneStateChanged(bool favorite) { }
}

/// <summary>Shows the places for runes that a hero has.</summary>
public interface IRuneSlotHost
{
    void HandleRuneItemSelected(string runeID) { }
    void HandleEmptyOwnItemClick(int slot) { }
    void HandleItemSelectedPress(string runeID) { }
    void HandleItemSelectedRelease() { }
}

/// <summary>Lists runes by their sets, or by their places.</summary>
public interface IRuneMenuHost
{
    void HandleMenuItemClick(string setStr);
    void HandleMenuItemClick(int slot) { }
}
