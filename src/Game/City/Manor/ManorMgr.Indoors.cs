/*
 * Silences the street while the player is inside a building and brings it back when he leaves.
 * Screens and listed dialogs feed one shared count: a screen switch adds the difference between
 * new and old, and a dialog adds one on opening and takes one off on closing.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    /// <summary>
    /// Both dialog handlers test against this set, so the opening and closing of a dialog cancel
    /// out.
    /// </summary>
    static readonly FrozenSet<string> INDOOR_DIALOGS =
    [
        "HeroSummoned", "ChestHeroRelicGain", "PlayerLevelUp", "SetPlayerName", "Barrack", "BarrackInfo", "BarrackUpgrade", "CastleInfo", "CastleUpgrade",
        "TempleInfo", "TempleUpgrade", "MineInfo", "MineUpgrade", "FarmInfo", "FarmUpgrade", "MarketInfo", "MarketUpgrade",
        "WareHouseInfo", "WareHouseUpgrade", "ManaWellInfo", "ManaWellUpgrade", "FortressUpgrade",
    ];

    int m_indoorCount;

    void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen) =>
        UpdateIndoorCount(CountOf(newScreen) - CountOf(oldScreen));

    void HandleOnDialogOpened(string? dialog, string context)
    {
        if (dialog is not null && INDOOR_DIALOGS.Contains(dialog)) UpdateIndoorCount(1);
    }

    void HandleOnDialogClosed(string? dialog, string context)
    {
        if (dialog is not null && INDOOR_DIALOGS.Contains(dialog)) UpdateIndoorCount(-1);
    }

    static int CountOf(string? screen) => screen is not null && Place.Of(screen) is { IsIndoors: true } ? 1 : 0;

    /// <summary>Nobody hears the street inside a house.</summary>
    void UpdateIndoorCount(int change)
    {
        // Sound changes only when the count leaves or reaches zero. Closing a dialog over an
        // indoor screen goes from 2 to 1 and stays silent.
        var wasIndoors = m_indoorCount > 0;
        m_indoorCount += change;
        if (!wasIndoors && m_indoorCount > 0) CityAmbienceMgr.Fadeout();
        else if (wasIndoors && m_indoorCount < 1) CityAmbienceMgr.SetEnabled(true, "");
    }
}
