/*
 * Builds messages from their descriptors, with values at the edges of what a codec must handle.
 * Make walks the fields, Value picks content by field type and calls Make again for nested
 * messages, and Fill does so for lists. All choices come from one seeded Random, so the same seed
 * and order of calls give the same messages.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Quarnel.Tests;

/// <summary>Makes messages with random content: every field of a type turns up sooner or later, nested ones ever more rarely.</summary>
public sealed class RandomMessages(int seed, params string[] texts)
{
    static readonly string[] s_awkwardTexts = ["", "a", "Aurelian", "Ærøskøbing", "漢字かな", "🏰🐉", new string('x', 200)];
    static readonly long[] s_numbers = [0, 1, -1, 127, 128, 16_384, int.MaxValue, int.MinValue, 1_770_000_000_000, long.MaxValue, long.MinValue];

    readonly Random m_random = new(seed);
    readonly string[] m_texts = texts.Length > 0 ? texts : s_awkwardTexts;

    public IMessage Make(MessageDescriptor type, int depth = 0)
    {
        var message = type.Parser.ParseFrom([]);
        var parts = type.Fields.InDeclarationOrder().Count(field => field.FieldType == FieldType.Message);
        foreach (var field in type.Fields.InDeclarationOrder())
        {
            var isPart = field.FieldType == FieldType.Message;
            // With 20 message fields each has a chance of 0.25 at the top and 0.125 one level
            // down. This fall with depth keeps types that contain themselves from growing without
            // end.
            var chance = field.IsRequired ? 1 : isPart ? Math.Min(0.7, 5.0 / parts) / (depth + 1) : 0.7;
            if (m_random.NextDouble() >= chance) continue;
            // A repeated field has no setter, so its list is filled in place.
            if (field.IsRepeated) Fill((IList)field.Accessor.GetValue(message), field, depth);
            else field.Accessor.SetValue(message, Value(field, depth));
        }
        return message;
    }

    void Fill(IList list, FieldDescriptor field, int depth)
    {
        // Gives one to three entries, so a chosen list is not empty.
        for (var count = m_random.Next(1, 4); count > 0; count--) list.Add(Value(field, depth));
    }

    /// <summary>
    /// A scalar type without an arm would fall through to Make, which fits messages only.
    /// </summary>
    object Value(FieldDescriptor field, int depth) => field.FieldType switch
    {
        FieldType.Int32 or FieldType.SInt32 => (int)Number(),
        FieldType.Int64 => Number(),
        FieldType.Bool => m_random.Next(2) == 1,
        FieldType.Float => m_random.NextSingle() * 2000 - 1000,
        FieldType.String => m_texts[m_random.Next(m_texts.Length)],
        FieldType.Bytes => ByteString.CopyFrom(new byte[m_random.Next(20)]),
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, field.EnumType.Values[m_random.Next(field.EnumType.Values.Count)].Number),
        _ => Make(field.MessageType, depth + 1),
    };

    long Number() => m_random.Next(2) == 0 ? m_random.Next(10_000) : s_numbers[m_random.Next(s_numbers.Length)];
}
