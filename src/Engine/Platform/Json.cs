using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quarnel.Engine;

/// <summary>JSON text to and from maps, lists, texts, 64-bit integers and doubles, or plain records by field.</summary>
public static class Json
{
    static readonly JsonWriterOptions PLAIN = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Objects become maps of text keys, arrays lists. Throws <see cref="FormatException"/> for what is no JSON.</summary>
    public static object? Read(string text)
    {
        using var document = Parse(text);
        return JsonValues.Plain(document.RootElement);
    }

    /// <summary>Records, or lists and maps of them. Fields that the text lacks keep their start values, unknown members are passed over.</summary>
    public static T Read<T>(string text) => (T)new JsonValues(null).To(Parse(text).RootElement, typeof(T))!;

    /// <summary>Without blanks; a record's fields in their declared order.</summary>
    public static string Write(object? value) => Write(value, null);

    internal static string Write(object? value, Func<EngineObject, string>? nameOf)
    {
        var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, PLAIN)) new JsonText(writer, nameOf).Put(value);
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    internal static JsonDocument Parse(string text)
    {
        try { return JsonDocument.Parse(text); }
        catch (JsonException e) { throw new FormatException($"This is no JSON: {e.Message}", e); }
    }
}
