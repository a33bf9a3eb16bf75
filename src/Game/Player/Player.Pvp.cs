/*
 * Keeps what the server tells of the PvP chapters and answers questions about ratings, opponents,
 * defenders and realm buffs from it. UpdatePvpChapterInfo stores a chapter and derives rating and
 * defInfo from the whole list. The getters read that list and cope with its being null.
 */
namespace Quarnel;

public sealed partial class Player
{
    const int PVP_CHAPTERS = 5;

    static readonly Vector3 REALM_BUFF_TIP_OFFSET = new(-200, 190, 0);

    /// <summary>Null until the server tells of the first.</summary>
    public List<PvpChapterInfo>? pvpChapters;
    public DefenderInfo? defInfo, testDefInfo;

    public void UpdatePvpChapterInfo(PvpChapterInfo info)
    {
        pvpChapters ??= [];
        // A known chapter is replaced in its place, so the list keeps the order in which chapters
        // first came.
        var at = pvpChapters.FindIndex(chapter => chapter.chapter == info.chapter);
        if (at < 0) pvpChapters.Add(info);
        else pvpChapters[at] = info;
        m_isPurseOld = true;
        // Max would throw on an empty list, but the chapter just stored guarantees one entry.
        // Ratings of 900 and 1200 give 1200.
        rating = pvpChapters.Max(static chapter => chapter.rating);
        // The last in list order, which need not be the highest chapter; null when no chapter has
        // a defense that has not retreated.
        defInfo = pvpChapters.FindLast(static chapter => chapter is { hasDefense: true, retreat: false })?.defendTeam;
        // Comes last, so that PvpMgr sees the player with the new rating and defense.
        PvpMgr.Instance.Settle(this, info);
    }

    /// <summary>
    /// Numbers outside 1 to PVP_CHAPTERS give null, as does a chapter not yet received; the getters
    /// below build on that.
    /// </summary>
    public PvpChapterInfo? GetPvpChapterInfo(int chapter) =>
        chapter is >= 1 and <= PVP_CHAPTERS ? pvpChapters?.Find(info => info.chapter == chapter) : null;

    public bool GetPvpChapterUnlock(int chapter) => GetPvpChapterInfo(chapter) is { opponents.Count: > 0 };

    public int GetRating(int chapter) => GetPvpChapterInfo(chapter)?.rating ?? 0;

    public List<string>? GetOpponents(int chapter) => GetPvpChapterInfo(chapter)?.opponents;

    public List<TeamHeroInfo>? GetDefendTeam() => TeamOf(defInfo);

    public List<TeamHeroInfo>? GetDefendTeam(int chapter) => TeamOf(GetPvpChapterInfo(chapter)?.defendTeam);

    public List<DefenderUnit>? GetDefendTeamSetting() => defInfo?.units;

    public List<DefenderUnit>? GetDefendTeamSetting(int chapter) => GetPvpChapterInfo(chapter)?.defendTeam?.units;

    /// <summary>
    /// Passing 0, which is no valid chapter number, excludes none. The result spans all chapters
    /// that have not retreated, unlike the overload for one chapter.
    /// </summary>
    public List<string> GetDefendIdTeam() => GetPvpUseUnitId(0);

    public List<string>? GetDefendIdTeam(int chapter) => GetDefendTeamSetting(chapter)?.ConvertAll(unit => unit.id);

    /// <summary>Every unit that defends a chapter.</summary>
    public List<string> GetPvpUseUnitId(int excludeChapter)
    {
        var ids = new List<string>();
        foreach (var chapter in pvpChapters ?? [])
        {
            // With units A and B in chapter 1 and B and C in chapter 2, excluding 0 gives A, B, C
            // and excluding 1 gives B, C.
            if (chapter.retreat || chapter.chapter == excludeChapter) continue;
            foreach (var unit in chapter.defendTeam?.units ?? [])
                if (!ids.Contains(unit.id)) ids.Add(unit.id);
        }
        return ids;
    }

    /// <summary>What the chapters grant that the player defends.</summary>
    public List<UIPVPRealmBuffInfo> GetRealmBuffs()
    {
        var buffs = new List<UIPVPRealmBuffInfo>();
        foreach (var chapter in pvpChapters ?? [])
        {
            // A buff needs at least one defense point and a standing defense with units in it; a
            // null team fails the pattern too.
            if (chapter is not { defensePoint: >= 1, retreat: false, hasDefense: true, defendTeam.units.Count: > 0 }) continue;
            if (CampaignMgr.GetChapterInfo(chapter.chapter) is not { } info) continue;
            // May be null; the buff is listed even so, with an empty icon.
            var ability = AbilityData.GetAbilityData(info.realmBuff);
            buffs.Add(new()
            {
                abilityData = ability, icon = ability?.SimpleIcon ?? "", level = PvpMgr.GetTiersLevel(chapter.rating), canTip = true, offset = REALM_BUFF_TIP_OFFSET,
            });
        }
        return buffs;
    }

    static List<TeamHeroInfo>? TeamOf(DefenderInfo? defenders) => defenders?.units.ConvertAll(unit => new TeamHeroInfo(unit.id, unit.activeAbilityOff));
}
