/*
 * Serves one fixed player and one fixed set of deeds through the profile provider interface. The
 * update and save methods answer false and change nothing, so a caller keeps getting the two
 * objects given to the constructor. The deeds can be read at once, but listeners of the ready
 * event hear of them only when TellDeeds is called, so they must subscribe before that.
 */
namespace Quarnel;

/// <summary>A player who has come some way, for pictures. Nothing about her can be changed.</summary>
sealed class SampleProfile(UIPlayerInfo info, UIPlayerBehaviourInfo deeds) : IPlayerCenterInfoProvider
{
    public int updateNameCost => 100;

    public event Action? OnPlayerInfoChanged, OnPlayerBehaviourDataReady;

    public static SampleProfile Anna() => new(
        new()
        {
            name = "Anna of the Hill", level = 12, expCurrent = 740, expTotal = 1200, icon = "portrait_sign_hearth", frameIcon = "frame_player_leaf",
            rating = 1284, allianceName = "The Late Risers", gemCurrency = 1320, playerID = "1001", hearts = 36,
        },
        new()
        {
            bestPvPRankAttained = 17, bestPvPRatingAttained = 1342, totalKills = 2816, chestsOpened = 58, totalEncounter = 214, encounterVictory = 187,
            totalPvpAttack = 64, pvpAttackVictory = 41, totalPvpDefend = 39, pvpDefendVictory = 22,
        });

    public void TellDeeds() => OnPlayerBehaviourDataReady?.Invoke();

    public UIPlayerInfo GetCurPlayer() => info;
    public UIPlayerBehaviourInfo GetPlayerBehaviour() => deeds;

    /// <summary>
    /// Each word gets a prefix: "hearth" gives "portrait_sign_hearth", the icon Anna wears, and
    /// "brann_maul" gives "icon_ab_brann_maul". Keep single spaces between words, because Split
    /// keeps empty entries and a double space would add a bare prefix.
    /// </summary>
    public List<string> GetSelectIconList() =>
    [
        .. "hearth drop leaf sun moon star".Split(' ').Select(static sign => $"portrait_sign_{sign}"),
        .. "brann_maul brann_hearthwall sorrel_arrows maren_spring orrin_wall vesper_thinmoon pell_rain wenna_hull tibb_hive liss_firstbell kesh_kite ivo_longiron ansel_snuff troop_brace"
            .Split(' ').Select(static ability => $"icon_ab_{ability}"),
    ];

    /// <summary>
    /// "leaf" gives "frame_player_leaf", the frame Anna wears.
    /// </summary>
    public List<string> GetSelectFrameIconList() => [.. "plain leaf brass ember frost".Split(' ').Select(static frame => $"frame_player_{frame}")];

    public UIGameSettings GetCurGameSettings() => new();
    public List<UITimeZoneIteminfo> GetTimeZoneList() => [];
    public Dictionary<string, string> GetLanguageDic() => [];
    public bool UpdatePlayerIcon(string newIcon, string newFrameIcon) => false;
    public bool UpdatePlayerName(string newName) => false;
    public bool SaveGameSettings(UIGameSettings settings) => false;
    public void TurnBack() { }
}
