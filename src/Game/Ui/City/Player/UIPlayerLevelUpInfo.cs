/*
 * Carries what the level-up dialog shows. OfPlayer builds it for the local player by comparing the
 * static data of the old and new level, so that the tip names only what has changed. Rise covers
 * the limits and Openings the buildings, chapters and chat, and Joined leaves out whatever came
 * back empty.
 */
namespace Quarnel;

/// <summary>Somebody has reached a level: the player, or his alliance.</summary>
public sealed class UIPlayerLevelUpInfo
{
    public string name = "", icon = "";
    public int levelFrom, levelTo;

    /// <summary>Empty for the player's own.</summary>
    public string title = "";
    public string tip = "";

    public List<UIGameThingInfo>? rewards;

    public static UIPlayerLevelUpInfo OfPlayer(int from, int to)
    {
        var before = PlayerMgr.GetLevelStaticInfo(from);
        var now = PlayerMgr.GetLevelStaticInfo(to);
        var player = PlayerMgr.GetLocalPlayer();
        return new()
        {
            levelFrom = from, levelTo = to, icon = player?.portrait ?? "", name = player?.name ?? "",
            rewards = SnapshotUtility.GetLevelUpRewards(from, to),
            tip = Joined('\n', Joined(' ',
            [
                Rise("PLAYER_LEVEL_UP_MAX_HERO_LEVEL_TIP", before.unitLevelCap, now.unitLevelCap),
                Rise("PLAYER_LEVEL_UP_HEROES_TIP", before.heroSlotCap, now.heroSlotCap),
                Rise("PLAYER_LEVEL_UP_TROOPS_TIP", before.troopSlotCap, now.troopSlotCap),
                Rise("PLAYER_LEVEL_UP_SPELLS_TIP", before.spellSlotCap, now.spellSlotCap),
            ]), Openings(from, to)),
        };
    }

    /// <summary>
    /// Dropping empty parts keeps stray blanks and line breaks out. If nothing rose and nothing
    /// opened, the whole tip is "".
    /// </summary>
    static string Joined(char between, params IEnumerable<string> tips) => string.Join(between, tips.Where(static tip => tip != ""));

    static string Openings(int from, int to)
    {
        var doors = BuildingBehavior.OpenedBetween(from, to).Select(static building => building.name)
            .Concat(CampaignMgr.OpenedBetween(from, to).Select(static chapter => chapter.name))
            .Select(static name => UIUtility.GetLocal(name)).ToList();
        // True only when the limit is crossed in this step: with limit 5, going from 4 to 6 adds
        // chat, going from 5 to 6 does not.
        if (GameCore.Configuration.GetInt("ChatLevelLimit", 5) is var chat && from < chat && chat <= to) doors.Add(UIUtility.GetLocal("PLAYER/OPEN_CHAT"));
        return doors.Count == 0 ? "" : UIUtility.Format(UIUtility.GetLocal("PLAYER/LEVEL_OPENS"), string.Join(", ", doors));
    }

    /// <summary>
    /// A cap that goes from 3 to 4 gives the text with 4, and an unchanged or lower one gives "".
    /// </summary>
    static string Rise(string text, int from, int to) => to > from ? UIUtility.Format(UIUtility.GetLocal(text), to) : "";
}
