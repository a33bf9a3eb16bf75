/*
 * Answers what the player can choose from: portrait frames, portraits, languages and time zones,
 * and also when the arena's ranking is settled for him. The choices come from tables in T and from
 * what he owns, and each list is built anew, so a caller can change it without touching the
 * tables. GetSelectIconList collects portraits source by source, with AddHeroIconHelper setting
 * ability icons aside until the others are in.
 */
namespace Quarnel;

public sealed partial class PlayerMgr
{
    public static string? GetFrameIcon(int frameId) => GetFrameIconDef(frameId)?.frameIcon;

    public static ResPlayerDefaultFrameIcon? GetFrameIconDef(int frameId) => T.s_framesDic.GetValueOrDefault(frameId);

    /// <summary>
    /// Searches the frames one by one and takes the first match, whereas GetFrameIconDefByName uses
    /// a dictionary keyed by name.
    /// </summary>
    public static ResPlayerDefaultFrameIcon? GetFrameIconDef(string frameIcon) => T.s_framesDic.Values.FirstOrDefault(frame => frame.frameIcon == frameIcon);

    public static ResPlayerDefaultFrameIcon? GetFrameIconDefByName(string frameIcon) => T.s_frameNameId.GetValueOrDefault(frameIcon);

    public List<UITimeZoneIteminfo> GetTimeZoneList() =>
        T.s_timeZoneInfos.ConvertAll(zone => new UITimeZoneIteminfo { locTagName = zone.locTagName, timeZoneOffset = zone.timeZoneOffset });

    public Dictionary<string, string> GetLanguageDic() => new(T.s_languageSelsct);

    /// <summary>When the arena's ranking is settled in the player's time zone, and the key of the text that says so.</summary>
    public static void GetPvpRankingSettleTime(out TimeSpan time, out string? locTag)
    {
        // The player's zone is in hours and the table's in seconds, so 8 becomes 28800 before the
        // two are compared. A local player must exist.
        var offset = GetLocalPlayer()!.initialTimeZone * QUtility.ONE_HOUR_SECOND;
        // If no zone has this offset, the time comes out as midnight and the text key as null.
        var zone = T.s_timeZoneInfos.Find(zone => zone.timeZoneOffset == offset);
        (time, locTag) = (TimeSpan.FromHours(zone?.pvpRankingSettleTime ?? 0), zone?.pvpRankingSettleTimeLocTag);
    }

    /// <summary>The frames that the player may choose.</summary>
    public List<string> GetSelectFrameIconList()
    {
        var unlocked = GetLocalPlayer()?.unlockedFrames;
        // Frame 0 is open to everybody, even when there is no player or no list of unlocked
        // frames; any other must be in that list.
        return [.. T.s_framesDic.Values.Where(frame => frame.id == 0 || unlocked?.Contains(frame.id) == true).Select(frame => frame.frameIcon)];
    }

    /// <summary>The portraits that the player may choose: of his rank, his skins, units and artefacts, and those for everybody.</summary>
    public List<string> GetSelectIconList()
    {
        // Unlike the list of frames, this one needs a local player.
        var player = GetLocalPlayer()!;
        List<string> icons = [], abilityIcons = [];
        if (player.UserVipLevel > 0)
            foreach (var portrait in VIPManager.GetVIPItem(player.UserVipLevel)?.portriats ?? []) QUtility.AddStringsNoDup(icons, portrait);
        foreach (var skin in HeroMgr.GetAllSkinDef)
            if (player.GetItem(skin.id) is not null) QUtility.AddStringsNoDup(icons, skin.icon);
        var heroes = player.HeroMgr;
        foreach (var units in (List<Hero>[])[heroes.ReadyHeroes, heroes.ReadyTroops, heroes.ReadySpell, heroes.ReadyStructure])
            AddHeroIconHelper(units, icons, abilityIcons);
        foreach (var artifact in ArtifactMgr.GetAllArtifact())
            if (ArtifactMgr.GetArtifactDef(artifact.name) is { } def) QUtility.AddStringsNoDup(icons, def.icon);
        // Ability icons wait in a list of their own, so they come after the portraits of rank,
        // skins, units and artefacts but before the common ones.
        icons.AddRange(abilityIcons);
        foreach (var common in T.s_defaultIcons) QUtility.AddStringsNoDup(icons, common.icon);
        return icons;
    }

    /// <summary>
    /// Adds to both lists in place: a unit's portrait goes to icons, and its abilities' icons to
    /// abilityIcons. Units without a definition are skipped.
    /// </summary>
    public static void AddHeroIconHelper(List<Hero> units, List<string> icons, List<string> abilityIcons)
    {
        foreach (var unit in units)
        {
            if (unit.Def is not { } def) continue;
            QUtility.AddStringsNoDup(icons, def.portrait);
            // An ability counts from level 1, and only if its slot has a name and that name has
            // data; one still at level 0 offers no icon.
            foreach (var ability in unit.info.abilities)
                if (ability.level > 0 && def.GetAbility(ability.slot) is { } name && AbilityData.GetAbilityData(name) is { } data)
                    QUtility.AddStringsNoDup(abilityIcons, data.Icon);
        }
    }
}
