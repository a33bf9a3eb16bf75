/*
 * Converts parsed JSON into .NET values by reflection. To tries the wished type against its cases
 * in a fixed order, then calls itself for list elements, map values and, through Fill, the fields
 * of a record. Plain takes over where the wished type is only object. The sole state is the find
 * delegate, asked for engine objects by name; without it they come out null.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Quarnel.Engine;

/// <summary>Turns JSON into values of a wished type. Engine objects are found by name, by whoever knows them.</summary>
sealed class JsonValues(Func<string, Type, EngineObject?>? find)
{
    /// <summary>
    /// Grouping lets the last of repeated names win, where ToDictionary alone would throw. 7
    /// becomes a long, 7.5 a double; the cast to object keeps the conditional from widening the
    /// long to double.
    /// </summary>
    public static object? Plain(JsonElement from) => from.ValueKind switch
    {
        JsonValueKind.Object => from.EnumerateObject().GroupBy(m => m.Name).ToDictionary(same => same.Key, same => Plain(same.Last().Value)),
        JsonValueKind.Array => from.EnumerateArray().Select(Plain).ToList(),
        JsonValueKind.String => from.GetString(),
        JsonValueKind.Number => from.TryGetInt64(out var whole) ? (object)whole : from.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    public object? To(JsonElement from, Type type)
    {
        if (from.ValueKind == JsonValueKind.Null) return type.IsValueType ? RuntimeHelpers.GetUninitializedObject(type) : null;
        if (Nullable.GetUnderlyingType(type) is { } inner) return To(from, inner);
        if (type == typeof(object)) return Plain(from);
        if (type == typeof(JsonElement)) return from;
        // Anything but a JSON string keeps its source text, so 12 becomes "12".
        if (type == typeof(string)) return from.ValueKind == JsonValueKind.String ? from.GetString() : from.GetRawText();
        if (type.IsEnum) return ToMember(from, type);
        if (type.IsPrimitive || type == typeof(decimal)) return ToPrimitive(from, type);
        // Must come before the last line, which would create a new object instead of looking one
        // up.
        if (typeof(EngineObject).IsAssignableFrom(type)) return find?.Invoke(from.GetString()!, type);
        // ToVector answers null for other types, which sends the array on to ToList.
        if (from.ValueKind == JsonValueKind.Array) return ToVector(from, type) ?? ToList(from, type);
        return typeof(IDictionary).IsAssignableFrom(type) ? ToMap(from, type) : Fill(from, Activator.CreateInstance(type)!);
    }

    /// <summary>Sets the fields that the text names.</summary>
    public object Fill(JsonElement from, object record)
    {
        // Fields the JSON leaves out keep their values, and names without a field are ignored.
        foreach (var field in AuthoredField.Of(record.GetType()))
            if (from.TryGetProperty(field.Name, out var value)) field.Set(record, To(value, field.Type));
        return record;
    }

    static object ToMember(JsonElement from, Type type) => from.ValueKind == JsonValueKind.String
        ? Enum.Parse(type, from.GetString()!, ignoreCase: true)
        : Enum.ToObject(type, from.GetInt64());

    /// <summary>
    /// Whole types go through decimal: 2.5 for an int rounds to the even 2, and 300 for a byte
    /// throws. Float and double are read directly, as 1e30 would overflow a decimal.
    /// </summary>
    static object ToPrimitive(JsonElement from, Type type) => from.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => Convert.ChangeType(from.GetBoolean(), type),
        JsonValueKind.String => Convert.ChangeType(from.GetString()!, type, System.Globalization.CultureInfo.InvariantCulture),
        _ when type == typeof(float) => from.GetSingle(),
        _ when type == typeof(double) => from.GetDouble(),
        _ => Convert.ChangeType(from.GetDecimal(), type),
    };

    static object? ToVector(JsonElement from, Type type)
    {
        if (type != typeof(Vector2) && type != typeof(Vector3) && type != typeof(Vector4) && type != typeof(Quaternion)) return null;
        Span<float> parts = stackalloc float[4];
        // A fifth number throws, since parts holds four.
        for (var i = 0; i < from.GetArrayLength(); i++) parts[i] = from[i].GetSingle();
        return type == typeof(Vector2) ? new Vector2(parts) : type == typeof(Vector3) ? new Vector3(parts)
            : type == typeof(Vector4) ? new Vector4(parts) : new Quaternion(parts[0], parts[1], parts[2], parts[3]);
    }

    object ToList(JsonElement from, Type type)
    {
        // An untyped list takes object, so its elements end up in Plain.
        var item = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : typeof(object);
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        foreach (var element in from.EnumerateArray()) list.Add(To(element, item));
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    object ToMap(JsonElement from, Type type)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var (key, value) = type.IsGenericType ? (type.GetGenericArguments()[0], type.GetGenericArguments()[1]) : (typeof(string), typeof(object));
        // Names are converted to the key type, so "3" becomes 3 in a Dictionary<int, string>. The
        // indexer lets a repeated key overwrite the earlier one; enum keys must match in case.
        foreach (var member in from.EnumerateObject())
            map[key.IsEnum ? Enum.Parse(key, member.Name) : Convert.ChangeType(member.Name, key)] = To(member.Value, value);
        return map;
    }
}
