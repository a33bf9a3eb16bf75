namespace Quarnel;

public sealed partial class ManorMgr
{
    static readonly FrozenSet<string> INDOOR_SCREENS =
    [
        "Hero", "HeroCouncil", "Armory", "BattlePvpSetup", "BattlePvpEditTeam", "BattleFortressEditTeam", "BattleTocEditTeam", "BattleToc",
        "Chest", "ChestOpen", "PvpRanking",
    ];

    static readonly FrozenSet<string> INDOOR_DIALOGS =
    [
        "HeroSummoned", "ChestHeroRelicGain", "PlayerLevelUp", "Inventory", "Barrack", "BarrackInfo", "BarrackUpgrade",
        "CastleInfo", "CastleUpgrade", "TempleInfo", "TempleUpgrade", "MineInfo", "MineUpgrade", "FarmInfo", "FarmUpgrade", "ArmoryInfo",
        "ArmoryUpgrade", "MarketInfo", "MarketUpgrade", "WareHouseInfo", "WareHouseUpgrade", "ManaWellInfo", "ManaWellUpgrade",
        "FortressUpgrade", "Store", "BattleTowerSelect", "Quest", "Mail", "SetPlayerName",
    ];

    int m_indoorCount;

    void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen) =>
        UpdateIndoorCount((INDOOR_SCREENS.Contains(newScreen) ? 1 : 0) - (oldScreen is not null && INDOOR_SCREENS.Contains(oldScreen) ? 1 : 0));

    void HandleOnDialogOpened(string? dialog, string context)
    {
        if (dialog is not null && INDOOR_DIALOGS.Contains(dialog)) UpdateIndoorCount(1);
    }

    void HandleOnDialogClosed(string? dialog, string context)
    {
        if (dialog is not null && INDOOR_DIALOGS.Contains(dialog)) UpdateIndoorCount(-1);
    }

    /// <summary>Nobody hears the street inside a house.</summary>
    void UpdateIndoorCount(int change)
    {
        var wasIndoors = m_indoorCount > 0;
        m_indoorCount += change;
        if (!wasIndoors && m_indoorCount > 0) CityAmbienceMgr.Fadeout();
        else if (wasIndoors && m_indoorCount < 1) CityAmbienceMgr.SetEnabled(true, "");
    }
}
