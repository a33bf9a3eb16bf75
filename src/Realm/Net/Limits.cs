/*
 * Bounds what a decoded request may hold, by walking its fields through reflection. Enforce takes
 * the field list of the record's type, built by FieldsOf on first use and then cached with the
 * matching rows. Each value goes to Fit, which picks a bound by the value's type where there is no
 * row, and which calls Enforce again for nested records. Whole numbers and lengths end in Within,
 * which cuts or throws a Refusal by the bound's Cuts. DemandModest stands apart and only looks at
 * a list's present size.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;
using Quarnel.Engine;
using static net.quarnel.proto.Limitations;

namespace Quarnel.Realm;

/// <summary>How much a request may bring. Every text, list and number has a bound before any answer sees it: the usual one, or its row here.</summary>
static class Limits
{
    /// <summary>Of a message set, packed or plain. Once the reply to one has as much, nothing more is added.</summary>
    public const int MOST_BYTES = 8 << 20, MOST_MESSAGES = 1000;

    /// <summary>A battle of two full companies makes some 130 kB.</summary>
    public const int LONGEST_RECORDING = 2 << 20;

    /// <summary>
    /// Fourteen hours in seconds, 50,400, the furthest that a zone in use lies from UTC. ZONE
    /// allows as much to the west.
    /// </summary>
    public const int WIDEST_ZONE = 14 * 3600;

    /// <summary>For lists that requests fill one entry at a time.</summary>
    const int MOST_KEPT = 500;

    /// <summary>Of a number, or of the length of a text or list.</summary>
    /// <param name="Cuts">What lies beyond is cut to fit: for reports, which are not worth a refusal.</param>
    sealed record Bound(long Least, long Most, ErrorCode Why = ErrorCode.INCOMPLETE_REQUEST, bool Cuts = false);

    /// <summary>
    /// Static fields are set in the order in which they stand, so these have to come before
    /// OR_NONE, which reads NUMBER, and before s_rows, which reads them all. The usual bounds begin
    /// at 0: a negative number is refused unless a row allows it.
    /// </summary>
    static readonly Bound TEXT = new(0, 64), LIST = new(0, 200), NUMBER = new(0, 1_000_000), LONG_NUMBER = new(0, long.MaxValue);
    /// <summary>
    /// ANY is also a mark: Enforce passes over a field that has it, and so never looks into its
    /// list or record. OR_NONE lets -1 through besides the usual numbers.
    /// </summary>
    static readonly Bound ANY = new(long.MinValue, long.MaxValue), LARGE = new(0, int.MaxValue), OR_NONE = new(-1, NUMBER.Most);
    static readonly Bound CELL = new(-16, 16), ZONE = new(-WIDEST_ZONE, WIDEST_ZONE);
    static readonly Bound PRESET_NAME = new(0, 16, ErrorCode.PLAYER_NAME_TOO_LONG);
    /// <summary>
    /// As the row of a whole record, REMARK holds for its numbers and list lengths too: a number of
    /// 5000 in MsgClientError becomes 2000.
    /// </summary>
    static readonly Bound REPORTED = new(0, int.MaxValue, Cuts: true), REMARK = new(0, 2000, Cuts: true);

    /// <summary>By "Record.field", or by "Record" for all of its fields. A list's row bounds its length; its entries have the usual bounds.</summary>
    [ProcessWide("the same rules for every realm")]
    static readonly FrozenDictionary<string, Bound> s_rows = new Dictionary<string, Bound>
    {
        ["MsgPlayerDataReq"] = REMARK,
        ["MsgPlayerDataReq.dataMask"] = ANY,
        ["MsgPlayerDataReq.timeZoneOffset"] = ZONE with { Cuts = true },
        ["IncompleteBattle"] = ANY,
        ["MsgPlayerUpdateTimeZoneReq.timeZone"] = ZONE,
        ["MsgPlayerUpdateInitialTimeZoneReq.timeZone"] = ZONE,
        ["MsgPlayerSetNameReq.name"] = new(0, 24, ErrorCode.PLAYER_NAME_TOO_LONG),
        ["UserSetting.value"] = new(0, 256),
        ["MsgIdNameMappingReq.userIds"] = LIST with { Cuts = true },
        ["MsgClientError"] = REMARK,
        ["BiLog"] = REMARK,
        ["BiLogParameter"] = REMARK,
        ["MsgBITagReq"] = REMARK,
        ["DeviceInfo"] = REMARK,

        ["MsgManorBuildReq.startTime"] = LARGE,
        ["MsgManorGatherReq.startTime"] = LARGE,

        ["MsgCombatInitReq.opponentUserIndex"] = OR_NONE,
        ["MsgCombatInitReq.revengeBattleId"] = ANY,
        ["MsgCombatReplayReq.battleId"] = ANY,
        ["MsgCombatReplaySummaryReq.battleId"] = ANY,
        ["MsgCheatReportReq.battleId"] = ANY,
        ["MsgCombatEndReq.score"] = new(0, 100, Cuts: true),
        ["MsgCombatEndReq.progress"] = new(0, 1, Cuts: true),
        ["MsgCombatEndReq.duration"] = NUMBER with { Cuts = true },
        ["MsgCombatEndReq.teamEnergy"] = NUMBER with { Cuts = true },
        ["MsgCombatEndReq.heroStatus"] = new(0, 1000, Cuts: true),
        ["MsgCombatEndReq.replayData"] = ANY,
        ["MsgCombatEndReq.battleTrack"] = ANY,
        ["CombatHeroStatus.hp"] = REPORTED,
        ["CombatHeroStatus.causalty"] = REPORTED,
        ["CombatHeroStatus.troopCount"] = REPORTED,
        ["CombatHeroStatus.power"] = REPORTED,
        ["CombatHeroStatus.hpRate"] = new(0, 10_000, Cuts: true),
        ["BattleTeamUnit.row"] = CELL,
        ["BattleTeamUnit.column"] = CELL,
        ["DefenderUnit.row"] = CELL,
        ["DefenderUnit.column"] = CELL,
        ["PresetTeam.name"] = new(0, 20),
        ["PresetTeam.heroes"] = new(0, 20),
        ["MsgTVMatchReq.currentSeqNum"] = ANY,

        ["MsgHeroGetExpReq.exp"] = LARGE,
        ["HeroExpSource.exp"] = LARGE,
        ["MsgHeroChangeSkinReq.skinSlot"] = new(0, 16),
        ["MsgHeroDiscussAddReq.context"] = new(1, 70),
        ["MsgSellItemReq.mutiSellList"] = new(0, 1000),
        ["RunePreset.soltName"] = PRESET_NAME,
        ["MsgUpdatePresetRuneNameReq.name"] = PRESET_NAME,
        ["MsgDailyChallengeReq.startTime"] = LARGE,

        ["MsgMailSendReq.title"] = new(0, (int)MAX_MAIL_TITLE_LENGTH, ErrorCode.MAIL_TITLE_TOO_LONG),
        ["MsgMailSendReq.text"] = new(0, (int)MAX_MAIL_TEXT_LENGTH, ErrorCode.MAIL_TEXT_TOO_LONG),
        ["MsgAllianceGroupMailReq.title"] = new(0, (int)MAX_MAIL_TITLE_LENGTH, ErrorCode.MAIL_TITLE_TOO_LONG),
        ["MsgAllianceGroupMailReq.text"] = new(0, (int)MAX_MAIL_TEXT_LENGTH, ErrorCode.MAIL_TEXT_TOO_LONG),
        ["MsgAllianceCreateReq.name"] = new(0, (int)MAX_ALLIANCE_NAME_LENGTH, ErrorCode.ALLIANCE_NAME_INVAILD),
        ["MsgAllianceCreateReq.declaration"] = new(0, (int)MAX_ALLIANCE_DECLARATION_LENGTH, ErrorCode.ALLIANCE_DECLARATION_INVALID),
        ["MsgAllianceChangeSettingReq.declaration"] = new(0, (int)MAX_ALLIANCE_DECLARATION_LENGTH, ErrorCode.ALLIANCE_DECLARATION_INVALID),
        ["MsgAllianceChangeSettingReq.notice"] = new(0, (int)MAX_ALLIANCE_NOTICE_LENGTH, ErrorCode.ALLIANCE_NOTICE_INVALID),
    }.ToFrozenDictionary();

    /// <param name="Given">Says whether an optional field has come.</param>
    sealed record Field(string Name, PropertyInfo Property, PropertyInfo? Given, Bound? Row, bool IsRequired);

    /// <summary>
    /// Two threads that meet a new type together may both build its array, but only one array is
    /// kept. Both have the same content, as the rows never change.
    /// </summary>
    [ProcessWide("read from the program itself")]
    static readonly ConcurrentDictionary<Type, Field[]> s_fields = new();

    /// <summary>
    /// A misspelt row raises no error here: FieldsOf doesn't find it, and the field silently gets
    /// its usual bound. These names can be compared with the records to notice that.
    /// </summary>
    public static IEnumerable<string> RowNames => s_rows.Keys;

    /// <summary>Afterwards no required text or record is null, and nothing is left that the schema does not know.</summary>
    /// <exception cref="Refusal">Something lies beyond its bound.</exception>
    public static void Enforce(ProtoRecord request)
    {
        request.ForgetUnrecognised();
        // By the type the object really has, so that a nested record is measured by its own rows.
        foreach (var field in s_fields.GetOrAdd(request.GetType(), FieldsOf))
        {
            // An optional field that has not come is left alone: otherwise Blank could fill it, or
            // a least above 0 could refuse it. Without a "Specified" property, Given is null and
            // the field is examined.
            if (field.Row == ANY || field.Given?.GetValue(request) is false) continue;
            var value = field.Property.GetValue(request);
            var fitting = value is null ? Blank(field) : Fit(value, field.Row, field.Name);
            // Lists and records are changed in place and come back as the same object, so this
            // writes only cut values and filled gaps. A list property without a setter therefore
            // works while it is not null.
            if (!Equals(fitting, value)) field.Property.SetValue(request, fitting);
        }
    }

    /// <exception cref="Refusal">The list has grown beyond all that play could put into it.</exception>
    public static void DemandModest(ICollection kept)
    {
        // A list of exactly 500 passes, one of 501 does not.
        if (kept.Count > MOST_KEPT) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
    }

    /// <summary>
    /// Gives back what fits, or throws. Without a row the value's type decides the bound, and types
    /// not named here, such as enums, pass as they came.
    /// </summary>
    static object Fit(object value, Bound? row, string name)
    {
        switch (value)
        {
            case int number: return (int)Within(number, row ?? NUMBER, name);
            case long number: return Within(number, row ?? LONG_NUMBER, name);
            // A float is clamped whether or not its bound has Cuts, so it never refuses a request.
            // NaN and the infinities become 0.
            case float number: return float.IsFinite(number) ? Math.Clamp(number, (row ?? NUMBER).Least, (row ?? NUMBER).Most) : 0f;
            // Within answers the length to keep: a remark of 2500 characters keeps its first 2000.
            // A row that cuts texts needs a least of 0, or the range would reach past the end of a
            // short one.
            case string text: return text[..(int)Within(text.Length, row ?? TEXT, name)];
            case IList list:
                // The length comes first, so entries beyond a cut are dropped from the end
                // unexamined: of 250 userIds the first 200 stay.
                var length = Within(list.Count, row ?? LIST, name);
                while (list.Count > length) list.RemoveAt(list.Count - 1);
                // An entry is refused under the list's name, and one bad entry refuses the whole
                // request.
                for (var i = 0; i < list.Count; i++) list[i] = Fit(list[i]!, null, name);
                return list;
            case ProtoRecord record:
                Enforce(record);
                return record;
            default: return value;
        }
    }

    /// <summary>
    /// The amount is a number itself or a length. A heroStatus of 1200 entries is cut to 1000,
    /// while a PresetTeam.name of 25 characters is refused, as its row does not cut.
    /// </summary>
    static long Within(long amount, Bound bound, string name)
    {
        var fitting = Math.Clamp(amount, bound.Least, bound.Most);
        if (fitting == amount || bound.Cuts) return fitting;
        Log.Warn($"A request is refused: {name} measures {amount}, and {nameof(Limits)} allows {bound.Least} to {bound.Most}.");
        throw new Refusal(bound.Why);
    }

    /// <summary>
    /// A missing required field is measured like an empty one: without its context,
    /// MsgHeroDiscussAddReq has a length of 0 where 1 is the least, and is refused. A new record
    /// goes through Enforce and so has its own gaps filled.
    /// </summary>
    static object? Blank(Field field)
    {
        if (!field.IsRequired) return null;
        var type = field.Property.PropertyType;
        return Fit(type == typeof(string) ? "" : Activator.CreateInstance(type)!, field.Row, field.Name);
    }

    static Field[] FieldsOf(Type record)
    {
        // The context is not made for use by several threads, so each call has its own.
        var nullability = new NullabilityInfoContext();
        // A bool has nothing to bound. Leaving them out also drops the "Specified" properties,
        // which are only read through Given.
        return [.. record.GetProperties().Where(property => property.PropertyType != typeof(bool)).Select(property =>
        {
            var name = $"{record.Name}.{property.Name}";
            // The field's own row wins over the record's: in MsgPlayerDataReq, timeZoneOffset has
            // its zone and the fields without a row have REMARK.
            var row = s_rows.GetValueOrDefault(name) ?? s_rows.GetValueOrDefault(record.Name);
            var isRequired = nullability.Create(property).ReadState == NullabilityState.NotNull;
            return new Field(name, property, record.GetProperty(property.Name + "Specified"), row, isRequired);
        })];
    }
}
