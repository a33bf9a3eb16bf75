namespace Quarnel;

/// <summary>One draw of a thief's spot, kept in the stored settings under the realm's id.</summary>
/// <param name="slotIndex">Among the spots that the draws before it have left free.</param>
public sealed record EncounterSlotChoice(int slotIndex, int directionIndex)
{
    public const int NO_DIRECTION = -1;
    const string SLOT_KEY = "slot", DIRECTION_KEY = "direction";

    /// <summary>Null if there is nothing stored, or nothing sound.</summary>
    public static List<EncounterSlotChoice>? Load(string realmId)
    {
        var key = KeyOf(realmId);
        var text = Settings.Text(key);
        if (text == "") return null;
        try
        {
            return Json.Read(text) is List<object?> { Count: > 0 } list ? list.ConvertAll(FromJson) : null;
        }
        catch (FormatException fault)
        {
            Settings.Delete(key);
            Log.Error($"Failed to parse random gather slot choices: {fault.Message}");
            return null;
        }
    }

    public static void Save(string realmId, List<EncounterSlotChoice> choices)
    {
        var key = KeyOf(realmId);
        if (choices.Count == 0) Settings.Delete(key);
        else Settings.Set(key, Json.Write(choices.ConvertAll(static choice => choice.ToDict())));
    }

    static string KeyOf(string realmId) => "RandomGatherSlotChoices_" + realmId;

    static EncounterSlotChoice FromJson(object? entry) =>
        entry is Dictionary<string, object?> map && map.GetValueOrDefault(SLOT_KEY) is long slot && map.GetValueOrDefault(DIRECTION_KEY) is long direction
            ? new((int)slot, (int)direction)
            : throw new FormatException("Invalid encounter slot choice format.");

    Dictionary<string, object?> ToDict() => new() { [SLOT_KEY] = slotIndex, [DIRECTION_KEY] = directionIndex };
}
