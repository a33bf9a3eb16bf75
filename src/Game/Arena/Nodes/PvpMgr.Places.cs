/*
 * Remembers in the settings who stands on a chapter's places, under the key chapter_index, as an
 * entry made of user id and attackWinTime. Settle is the writer: after new opponents arrive it
 * keeps entries that still hold, clears stale ones and hands out the free places. The lookups cut
 * the user id from the entry and find the details in the player's own record or in the cached
 * opponents. Defence points and hit notices are read from the same chapter record.
 */
namespace Quarnel;

/// <summary>
/// Who stands on which of a chapter's three places: the player's defence on one, his opponent on another.
/// The settings remember it until the player wins an attack there; then his defence takes the loser's place.
/// </summary>
public sealed partial class PvpMgr
{
    /// <summary>The player's defence as an opponent sees it.</summary>
    public CombatOpponentInfo? GetOwnInfo(int chapter)
    {
        // Nothing is shown for a ground that is given up or whose defending team has no units.
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.GetPvpChapterInfo(chapter) is not { } own || !IsHeld(own)) return null;
        var info = new CombatOpponentInfo
        {
            userId = player.m_userId, allianceName = player.allianceName, pvpChapter = chapter, name = player.name, level = player.level,
            portrait = player.portrait, portraitFrame = player.portraitFrame, rating = own.rating, cost = 0,
        };
        // IsHeld looks at the team, not at hasDefense, so a held ground can come back here without
        // heroes and with its power unset.
        if (!own.hasDefense) return info;
        info.power = own.defendTeam!.power;
        // Defenders whose unit is not found are left out, while the power remains that of the
        // whole team.
        foreach (var defender in own.defendTeam.units)
            if (HeroMgr.GetUnit(defender.id, false) is { } unit) info.heros.Add(Describe(defender, unit));
        return info;
    }

    public CombatOpponentInfo? GetNodeOpponentInfo(int chapter, int index)
    {
        // The player's own id leads to his own record, any other to the opponents received last.
        // The result is therefore null for a known holder until the opponents have been asked for.
        if (GetNodeOpponentName(chapter, index) is not { } holder) return null;
        return holder == PlayerMgr.GetLocalPlayer()?.m_userId ? GetOwnInfo(chapter) : S.s_opponentInfos?.GetValueOrDefault(chapter)?.Find(other => other.userId == holder);
    }

    /// <summary>The id of whoever stands there, which is known before any opponent has been asked for.</summary>
    public string? GetNodeOpponentName(int chapter, int index) =>
        RecordOf(chapter) is not null && GetUserIdFromPlayerPrefs(chapter, index) is { Length: > 0 } entry ? UserOf(entry) : null;

    /// <summary>The realm has told of this ground anew: whoever has no place there gets one.</summary>
    public void Settle(Player player, PvpChapterInfo record)
    {
        // The win time is part of the entry, so a new win makes each old entry stale: "u7_100" no
        // longer equals "u7_130", even for the same user.
        var own = IsHeld(record) ? EntryOf(player.m_userId, record) : null;
        // Only the first opponent of the record gets a place.
        var opponent = EntryOf(record.opponents.FirstOrDefault(), record);
        List<string> current = [];
        List<int> free = [];
        var vacated = -1;
        // Sorts the three places into those whose entry still holds and those that are free,
        // clearing stale entries on the way.
        for (var place = 0; place < MAX_PVP_NODE_VALUE; place++)
        {
            var entry = GetUserIdFromPlayerPrefs(record.chapter, place);
            if (entry != "" && (entry == own || entry == opponent))
            {
                current.Add(entry);
                continue;
            }
            if (entry != "")
            {
                // A stale entry of somebody else marks the place that the player's defence may
                // take over; his own stale entry does not.
                if (UserOf(entry) != player.m_userId) vacated = place;
                SetIndexToPlayerPrefs(record.chapter, place, "");
            }
            free.Add(place);
        }
        if (own is not null && !current.Contains(own))
        {
            // Suppose place 0 held "me_100" and place 1 "u7_100", and the win time is now 130.
            // Both are cleared, the defence moves to place 1, and places 0 and 2 stay free for the
            // next opponent.
            var place = vacated >= 0 ? vacated : free[0];
            // Must happen before the opponent is placed, or both could land on the same place.
            free.Remove(place);
            SetIndexToPlayerPrefs(record.chapter, place, own);
        }
        if (opponent is not null && !current.Contains(opponent)) SetIndexToPlayerPrefs(record.chapter, free[Rand.Int(0, free.Count)], opponent);
    }

    /// <summary>Finds somebody by his id, even where the place's entry is out of date.</summary>
    public CombatOpponentInfo? TryGetNodeOpponentInfo(int chapter, bool isOwn)
    {
        var info = isOwn ? GetOwnInfo(chapter) : S.s_opponentInfos?.GetValueOrDefault(chapter)?.FirstOrDefault();
        if (info is null) return null;
        // Compares user ids alone and leaves the win time out, unlike Settle.
        for (var place = 0; place < MAX_PVP_NODE_VALUE; place++)
            if (UserOf(GetUserIdFromPlayerPrefs(chapter, place)) == info.userId) return info;
        return null;
    }

    public string GetUserIdFromPlayerPrefs(int chapter, int index) => Settings.Text(KeyOf(chapter, index));

    /// <summary>
    /// Takes the whole entry, id and win time, despite the parameter's name. An empty text frees
    /// the place, as the key is deleted and not written again.
    /// </summary>
    public void SetIndexToPlayerPrefs(int chapter, int index, string userid)
    {
        Settings.Delete(KeyOf(chapter, index));
        if (userid != "") Settings.Set(KeyOf(chapter, index), userid);
        Settings.Save();
    }

    public int GetDefenderPoint(int chapter) => RecordOf(chapter)?.defensePoint ?? 0;

    public int GetMaxDefenderPoint() => GameCore.Configuration.GetInt("PVPDefenseMaxPoint", 5);

    /// <summary>
    /// A maximum of 0 or less gives 0 instead of a division by zero. The cast keeps the fraction: 3
    /// of 5 points give 0.6.
    /// </summary>
    public float GetDefenderPointPrecent(int chapter) => GetMaxDefenderPoint() is var max and > 0 ? (float)GetDefenderPoint(chapter) / max : 0;

    public bool HasDefensePoint(int chapter) => GetDefenderPoint(chapter) > 0;

    /// <summary>
    /// Stricter than IsHeld, because hasDefense must be set as well.
    /// </summary>
    public bool HasDefense(int chapter) => RecordOf(chapter) is { retreat: false, hasDefense: true, defendTeam.units.Count: > 0 };

    /// <summary>The ground is the player's, and nobody guards it.</summary>
    public bool HasPvpDefendNodeInChapter(int chapter) => RecordOf(chapter) is { hasDefense: false, retreat: false, defensePoint: > 0 };

    /// <summary>The defence has been attacked since the player last looked.</summary>
    public bool HasHitNotice(int chapter) => RecordOf(chapter) is { hitTime: > 0 } own && Told.IsNew(HitsOf(chapter), $"{own.hitTime}");

    /// <summary>
    /// Notes the same key and text that HasHitNotice checks, so both have to build them alike; a
    /// later hitTime makes the notice new again.
    /// </summary>
    public void ReleaseHitNotice(int chapter)
    {
        if (RecordOf(chapter) is { } own) Told.Note(HitsOf(chapter), $"{own.hitTime}");
    }

    static bool IsHeld(PvpChapterInfo record) => record is { retreat: false, defendTeam.units.Count: > 0 };

    static PvpChapterInfo? RecordOf(int chapter) => PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(chapter);

    static string KeyOf(int chapter, int index) => $"{chapter}_{index}";

    static string HitsOf(int chapter) => $"PVPHitTime{chapter}_";

    /// <summary>
    /// Takes what stands before the first underscore, so it relies on user ids that contain none.
    /// </summary>
    static string UserOf(string entry) => entry.Split('_')[0];

    /// <summary>
    /// Only the position comes from the defence; level, stars, skin and power are those the unit
    /// has now.
    /// </summary>
    static HeroInfo Describe(DefenderUnit defender, Hero unit)
    {
        var awakening = new AwakeningData { selected = unit.AwakeningSelected };
        awakening.awakenings.AddRange(unit.info.awakening?.awakenings ?? []);
        return new()
        {
            col = defender.column, row = defender.row, id = defender.id, level = unit.info.level, star = unit.info.star,
            mainAbilityLv = HeroMgr.GetAbilityLevel(unit.info, (int)AbilitySlot.AS_Active), power = UnitPower.EvaluateHeroPower(unit.info),
            skinSlot = unit.info.skinSlot, awakening = awakening,
        };
    }

    /// <summary>
    /// Null for a missing user, which Settle takes as nobody to place.
    /// </summary>
    static string? EntryOf(string? userId, PvpChapterInfo record) => string.IsNullOrEmpty(userId) ? null : $"{userId}_{record.attackWinTime}";
}
