/*
 * Writes a value into the caller's Utf8JsonWriter, choosing the form by its runtime type. Put is
 * the centre: lists, maps and records open their brackets and hand each item back to it, so
 * nesting is handled by recursion. Flushing or disposing the writer is left to the caller, as
 * Json.Write does.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json;

namespace Quarnel.Engine;

/// <summary>Writes values as JSON. Engine objects are written as names, by whoever knows them.</summary>
sealed class JsonText(Utf8JsonWriter to, Func<EngineObject, string>? nameOf)
{
    public void Put(object? value)
    {
        // The order matters. A string is also a list of letters and a map a list of pairs, so both
        // must come before IEnumerable. Without nameOf, an EngineObject falls through to the later
        // cases.
        switch (value)
        {
            case null: to.WriteNullValue(); break;
            case string text: to.WriteStringValue(text); break;
            case bool flag: to.WriteBooleanValue(flag); break;
            // Stays a float, so 0.1f is written as 0.1 and not as the longer digits of its double.
            case float number: Put(number); break;
            case double number: Put(number); break;
            case Enum or sbyte or byte or short or ushort or int or uint or long or ulong or decimal: PutWhole(value); break;
            case char letter: to.WriteStringValue(letter.ToString()); break;
            case Vector2 v: PutNumbers(v.X, v.Y); break;
            case Vector3 v: PutNumbers(v.X, v.Y, v.Z); break;
            case Vector4 v: PutNumbers(v.X, v.Y, v.Z, v.W); break;
            case Quaternion q: PutNumbers(q.X, q.Y, q.Z, q.W); break;
            case EngineObject known when nameOf is not null: to.WriteStringValue(nameOf(known)); break;
            case JsonElement ready: ready.WriteTo(to); break;
            case IDictionary map: PutMap(map); break;
            case IEnumerable list: PutAll(list); break;
            default: PutRecord(value); break;
        }
    }

    /// <summary>
    /// Writes names and values only; the caller must have opened the object, as PutRecord does.
    /// </summary>
    public void PutFields(object record)
    {
        foreach (var field in AuthoredField.Of(record.GetType()))
        {
            to.WritePropertyName(field.Name);
            Put(field.Get(record));
        }
    }

    void PutWhole(object value)
    {
        // ulong goes through decimal because its upper half would overflow a long. A decimal keeps
        // its fraction there.
        if (value is Enum or sbyte or byte or short or ushort or int or uint or long) to.WriteNumberValue(Convert.ToInt64(value));
        else to.WriteNumberValue(Convert.ToDecimal(value));
    }

    // JSON knows no infinity.
    void Put(float number) { if (float.IsFinite(number)) to.WriteNumberValue(number); else to.WriteNullValue(); }
    /// <summary>
    /// NaN becomes null too; the writer would throw for it.
    /// </summary>
    void Put(double number) { if (double.IsFinite(number)) to.WriteNumberValue(number); else to.WriteNullValue(); }

    void PutNumbers(params ReadOnlySpan<float> numbers)
    {
        to.WriteStartArray();
        // A component that is not finite becomes null, so the array keeps its length.
        foreach (var number in numbers) Put(number);
        to.WriteEndArray();
    }

    void PutAll(IEnumerable list)
    {
        to.WriteStartArray();
        foreach (var item in list) Put(item);
        to.WriteEndArray();
    }

    void PutMap(IDictionary map)
    {
        to.WriteStartObject();
        foreach (DictionaryEntry pair in map)
        {
            // Keys must be text in JSON: 7 becomes "7". An enum key is written by name, though an
            // enum value is written as a number.
            to.WritePropertyName(Convert.ToString(pair.Key)!);
            Put(pair.Value);
        }
        to.WriteEndObject();
    }

    void PutRecord(object record)
    {
        to.WriteStartObject();
        PutFields(record);
        to.WriteEndObject();
    }
}
