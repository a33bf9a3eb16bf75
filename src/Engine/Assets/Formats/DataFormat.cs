/*
 * Stores a configuration as its class name followed by JSON of its authored fields. Reading finds
 * the class by that name, creates an instance and fills it, with references resolved by name
 * through the reader. The JSON has no length before it and runs to the end of the asset, so
 * nothing can be written after it.
 */
using System.Text;

namespace Quarnel.Engine;

/// <summary>The game's configurations: the class's name, then its fields as JSON. Other assets stand there by name.</summary>
sealed class DataFormat() : AssetFormat<DataAsset>(NAME)
{
    const string NAME = "data";

    /// <summary>
    /// Packs from a class name and field values alone, without an instance of the class, in the
    /// same layout as an existing asset.
    /// </summary>
    public static BundleEntry Pack(string name, string type, IReadOnlyDictionary<string, object?> fields)
    {
        using var bytes = new MemoryStream();
        using var writer = new AssetWriter(bytes);
        Write(type, fields, writer);
        writer.Flush();
        return new(name, NAME, bytes.ToArray());
    }

    protected override void Write(DataAsset asset, AssetWriter to) =>
        Write(asset.GetType().FullName!, AuthoredField.Of(asset.GetType()).ToDictionary(field => field.Name, field => field.Get(asset)), to);

    static void Write(string type, object fields, AssetWriter to)
    {
        to.Write(type);
        to.Write(Encoding.UTF8.GetBytes(Json.Write(fields, NameOf)));
    }

    protected override DataAsset Read(AssetReader from)
    {
        var name = from.ReadString();
        var type = Builders.Type(name) ?? throw new InvalidDataException($"There is no class \"{name}\".");
        using var fields = Json.Parse(Encoding.UTF8.GetString(from.ReadRest()));
        return (DataAsset)new JsonValues(from.Find).Fill(fields.RootElement, Activator.CreateInstance(type)!);
    }

    static string NameOf(EngineObject other) => other is Node node ? node.Name : ((Asset)other).Name;
}
