using System.Collections;
using System.Collections.Frozen;
using System.Reflection;

namespace Quarnel.Tests;

/// <summary>Every number that the client holds of its player, by a path such as "units[Hero_Brann].level". What is missing counts as 0.</summary>
sealed class PlayerNumbers
{
    const BindingFlags FIELDS = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    const int CLOCK_SLACK = 2;

    /// <summary>Fields that the client keeps for itself, or hears of at a login alone.</summary>
    static readonly FrozenSet<string> OWN =
        ["m_heroRunes", "mysteryChestInitTime", "m_lootList", "m_lastReward", "cityCount", "CurrentBattleTeamType", "CurrentBattleTeamSecondaryType",
            "m_initialTime", "m_lastCreatHeroTime", "m_invokeUpdateCityHero", "levelPackages", "m_lastFree"];

    /// <summary>What tells the records of a list apart, whatever their order.</summary>
    static readonly string[] KEYS = ["unitId", "id", "name", "slot", "type"];

    readonly Dictionary<string, decimal> m_numbers = [];
    readonly HashSet<object> m_walking = new(ReferenceEqualityComparer.Instance);

    /// <summary>Reads the World on this thread. A feature that keeps the player's state elsewhere adds its line here.</summary>
    public PlayerNumbers()
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        player.UpdateResProduct();
        Walk("player", player);
        m_numbers.Remove("player.mysteryChest.remainingTime");      // counted from each login
        m_numbers.Remove("player.dailyChallengeMgr.m_challenge.endLeftSecond");
        m_numbers.Remove("player.rankLastTime");
        m_numbers.Remove("player.allianceWarStart");                // a house that he looks into is at peace some minutes early
        m_numbers.Remove("player.rank");                            // told with the board alone
        m_numbers.Remove("player.grade");                           // told at each login alone
        Walk("units", HeroMgr.GetAllUnit(UnitClass.UC_NONE)!.Select(unit => unit.info));
        Walk("artifacts", FieldOf(StateOf(typeof(ArtifactMgr)), "m_freeArtifactList"));
        Walk("favourites", FieldOf(StateOf(typeof(FavoriteUnitMgr)), "m_favoriteData"));
        Walk("runePresets", PlayerMgr.Instance.presetRune);
        Walk("runePresetSlots", PlayerMgr.Instance.RunePresetTotalIndex);
        Walk("runePresetLoads", PlayerMgr.Instance.RunePresetLoadIndex);
        Walk("road", FieldOf(CampaignMgr.Instance, "campaignHistory"));
        Walk("raids", FieldOf(CampaignMgr.Instance, "campaignRaidRecord"));
        Walk("quests", FieldOf(QuestMgr.Instance, "m_curQuest"));
        Walk("oldQuests", FieldOf(QuestMgr.Instance, "m_historyQuest"));
        Walk("missions", FieldOf(FieldOf(QuestMgr.Instance, "m_missions")!, "m_missions"));
        Walk("season", SeasonEventMgr.Instance.currentEvent);
        Walk("seasonPoints", SeasonEventMgr.Instance.GetCurrentActiveness);
        Walk("hasStair", !SpecialChallengeMgr.IsEnd);
        Walk("strayWeek", MiniBossMgr.Instance.currentPhase);
        Walk("hasSale", SalePromotionMgr.LeftTime > 0);
        Walk("merchants", StoreMgr.Instance.merchantList.Keys);
        var momentsOfDeeds = m_numbers.Keys.Where(static path => path.EndsWith("].updateTime") || path.EndsWith("].completeTime")).ToList();
        foreach (var path in momentsOfDeeds) m_numbers.Remove(path);        // each side writes down when it has heard of one
    }

    public IEnumerable<string> DifferencesTo(PlayerNumbers later)
    {
        foreach (var path in m_numbers.Keys.Union(later.m_numbers.Keys).Order())
        {
            var before = m_numbers.GetValueOrDefault(path);
            var after = later.m_numbers.GetValueOrDefault(path);
            var slack = path.EndsWith("Time") ? CLOCK_SLACK : 0;     // client and realm read their clocks some frames apart
            if (Math.Abs(before - after) > slack) yield return $"{path}: {before} before, {after} after the login";
        }
    }

    /// <summary>The state behind a static class.</summary>
    static object StateOf(Type face) => face.GetProperty("S", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;

    static object? FieldOf(object owner, string name) => owner.GetType().GetField(name, FIELDS)!.GetValue(owner);

    void Walk(string path, object? value)
    {
        switch (value)
        {
            case string { Length: > 0 } text: m_numbers[$"{path} = {text}"] = 1; break;
            case null or string or Delegate or EngineObject: break;
            case int or long or float or double or bool or Enum: m_numbers[path] = Convert.ToDecimal(value); break;
            case IDictionary map:
                foreach (DictionaryEntry entry in map) WalkMember($"{path}[{entry.Key}]", entry.Value);
                break;
            case IEnumerable list: WalkList(path, list); break;
            default: WalkRecord(path, value); break;
        }
    }

    void WalkList(string path, IEnumerable list)
    {
        var isSet = list.GetType().Name.Contains("Set");
        var seen = new Dictionary<string, int>();
        foreach (var (index, item) in list.Cast<object?>().Index())
        {
            var key = isSet || item is string ? $"{item}" : KeyOf(item) ?? $"{index}";
            seen[key] = seen.GetValueOrDefault(key) + 1;
            WalkMember(seen[key] == 1 ? $"{path}[{key}]" : $"{path}[{key} #{seen[key]}]", item);
        }
    }

    /// <summary>That a record or a name is there counts as a number too.</summary>
    void WalkMember(string path, object? member)
    {
        if (member is ProtoRecord or string) m_numbers[path] = 1;
        Walk(path, member);
    }

    void WalkRecord(string path, object record)
    {
        var type = record.GetType();
        if (record is ProtoRecord)
        {
            foreach (var property in type.GetProperties().Where(IsContent)) Walk($"{path}.{property.Name}", property.GetValue(record));
        }
        else if (type.Assembly == typeof(Player).Assembly && m_walking.Add(record))
        {
            foreach (var field in type.GetFields(FIELDS).Where(field => !OWN.Contains(NameOf(field)))) Walk($"{path}.{NameOf(field)}", field.GetValue(record));
            m_walking.Remove(record);
        }
    }

    static bool IsContent(PropertyInfo property) => !property.Name.EndsWith("Specified") && property.GetIndexParameters().Length == 0;

    /// <summary>The field behind a property goes by the property's name.</summary>
    static string NameOf(FieldInfo field) => field.Name.Split('>')[0].TrimStart('<');

    static string? KeyOf(object? item) =>
        item is BattleTeamUnitSettings unit ? unit.id       // a login sorts them anew
        : item is ProtoRecord ? KEYS.Select(key => item.GetType().GetProperty(key)?.GetValue(item)?.ToString()).FirstOrDefault(key => key is not null) : null;
}
