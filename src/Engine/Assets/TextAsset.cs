using System.Text;

namespace Quarnel.Engine;

/// <summary>A text or any bytes, as they lie in the file.</summary>
public sealed class TextAsset(byte[] bytes) : Asset
{
    public TextAsset(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    public byte[] Bytes { get; } = bytes;
    public string Text => field ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}

/// <summary>A configuration whose fields are filled from a file; the game derives its own.</summary>
public abstract class DataAsset : Asset
{
    /// <summary>Packs one for a program that knows its class. Other assets stand in its fields by name.</summary>
    public static BundleEntry Pack(string name, string type, IReadOnlyDictionary<string, object?> fields) => DataFormat.Pack(name, type, fields);
}
