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
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.GetPvpChapterInfo(chapter) is not { retreat: false, defendTeam.units.Count: > 0 } own) return null;
        var info = new CombatOpponentInfo
        {
            userId = player.m_userId, allianceName = player.allianceName, pvpChapter = chapter, name = player.name, level = player.level,
            portrait = player.portrait, portraitFrame = player.portraitFrame, rating = own.rating, cost = 0,
        };
        if (!own.hasDefense) return info;
        info.power = own.defendTeam.power;
        foreach (var defender in own.defendTeam.units)
            if (HeroMgr.GetUnit(defender.id, false) is { } unit) info.heros.Add(Describe(defender, unit));
        return info;
    }

    /// <summary>Settles who stands where, and answers who stands here.</summary>
    public CombatOpponentInfo? GetNodeOpponentInfo(int chapter, int index)
    {
        var own = GetOwnInfo(chapter);
        var opponent = S.s_opponentInfos?.GetValueOrDefault(chapter)?.FirstOrDefault();
        var holder = Settle(chapter, index, own?.userId, opponent?.userId);
        return holder is null ? null : holder == own?.userId ? own : opponent;
    }

    /// <summary>The same by the player's records alone, which are there before any opponent has been asked for.</summary>
    public string? GetNodeOpponentName(int chapter, int index) =>
        Settle(chapter, index, GetOwnInfo(chapter)?.userId, PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(chapter)?.opponents.FirstOrDefault());

    /// <summary>Finds somebody by his id, even where the place's entry is out of date.</summary>
    public CombatOpponentInfo? TryGetNodeOpponentInfo(int chapter, bool isOwn)
    {
        var info = isOwn ? GetOwnInfo(chapter) : S.s_opponentInfos?.GetValueOrDefault(chapter)?.FirstOrDefault();
        if (info is null) return null;
        for (var place = 0; place < MAX_PVP_NODE_VALUE; place++)
            if (UserOf(GetUserIdFromPlayerPrefs(chapter, place)) == info.userId) return info;
        return null;
    }

    public string GetUserIdFromPlayerPrefs(int chapter, int index) => Settings.Text(KeyOf(chapter, index));

    public void SetIndexToPlayerPrefs(int chapter, int index, string userid)
    {
        Settings.Delete(KeyOf(chapter, index));
        if (userid != "") Settings.Set(KeyOf(chapter, index), userid);
        Settings.Save();
    }

    public int GetDefenderPoint(int chapter) => RecordOf(chapter)?.defensePoint ?? 0;

    public int GetMaxDefenderPoint() => GameCore.Configuration.GetInt("PVPDefenseMaxPoint", 5);

    public float GetDefenderPointPrecent(int chapter) => GetMaxDefenderPoint() is var max and > 0 ? (float)GetDefenderPoint(chapter) / max : 0;

    public bool HasDefensePoint(int chapter) => GetDefenderPoint(chapter) > 0;

    public bool HasDefense(int chapter) => RecordOf(chapter) is { retreat: false, hasDefense: true, defendTeam.units.Count: > 0 };

    /// <summary>The ground is the player's, and nobody guards it.</summary>
    public bool HasPvpDefendNodeInChapter(int chapter) => RecordOf(chapter) is { hasDefense: false, retreat: false, defensePoint: > 0 };

    /// <summary>The defence has been attacked since the player last looked.</summary>
    public bool HasHitNotice(int chapter) => RecordOf(chapter) is { hitTime: > 0 } own && Told.IsNew(HitsOf(chapter), $"{own.hitTime}");

    public void ReleaseHitNotice(int chapter)
    {
        if (RecordOf(chapter) is { } own) Told.Note(HitsOf(chapter), $"{own.hitTime}");
    }

    static PvpChapterInfo? RecordOf(int chapter) => PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(chapter);

    static string KeyOf(int chapter, int index) => $"{chapter}_{index}";

    static string HitsOf(int chapter) => $"PVPHitTime{chapter}_";

    static string UserOf(string entry) => entry.Split('_')[0];

    static HeroInfo Describe(DefenderUnit defender, Hero unit)
    {
        var awakening = new AwakeningData { selected = unit.AwakeningSelected };
        awakening.awakenings.AddRange(unit.info.awakening?.awakenings ?? []);
        return new()
        {
            col = defender.column, row = defender.row, id = defender.id, level = unit.info.level, star = unit.info.star,
            mainAbilityLv = HeroMgr.GetAbilityLevel(unit.info, (int)AbilitySlot.AS_Active), power = HeroMgr.EvaluateHeroPower(unit.info),
            skinSlot = unit.info.skinSlot, awakening = awakening,
        };
    }

    /// <summary>Answers who stands on the place that is asked for, having found a place for whoever has none.</summary>
    string? Settle(int chapter, int index, string? ownId, string? opponentId)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.GetPvpChapterInfo(chapter) is not { } record) return null;
        var own = EntryOf(ownId, record);
        var opponent = EntryOf(opponentId, record);
        List<string> current = [];
        List<int> free = [];
        var vacated = -1;
        for (var place = 0; place < MAX_PVP_NODE_VALUE; place++)
        {
            var entry = GetUserIdFromPlayerPrefs(chapter, place);
            if (entry != "" && (entry == own || entry == opponent))
            {
                current.Add(entry);
                continue;
            }
            if (entry != "")
            {
                if (UserOf(entry) != player.m_userId) vacated = place;
                SetIndexToPlayerPrefs(chapter, place, "");
            }
            free.Add(place);
        }

        var here = GetUserIdFromPlayerPrefs(chapter, index);
        if (here != "") return here == own ? ownId : opponentId;
        if (own is not null && !current.Contains(own))
        {
            var place = vacated >= 0 ? vacated : free[0];
            free.Remove(place);
            SetIndexToPlayerPrefs(chapter, place, own);
            if (place == index) return ownId;
        }
        if (opponent is null || current.Contains(opponent)) return null;
        var drawn = free[Rand.Int(0, free.Count)];
        SetIndexToPlayerPrefs(chapter, drawn, opponent);
        return drawn == index ? opponentId : null;
    }

    static string? EntryOf(string? userId, PvpChapterInfo record) => string.IsNullOrEmpty(userId) ? null : $"{userId}_{record.attackWinTime}";
}
