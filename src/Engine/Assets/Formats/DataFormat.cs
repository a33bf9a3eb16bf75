using System.Text;

namespace Quarnel.Engine;

/// <summary>The game's configurations: the class's name, then its fields as JSON. Other assets stand there by name.</summary>
sealed class DataFormat() : AssetFormat<DataAsset>("data")
{
    protected override void Write(DataAsset asset, AssetWriter to)
    {
        to.Write(asset.GetType().FullName!);
        to.Write(Encoding.UTF8.GetBytes(Json.Write(AuthoredField.Of(asset.GetType()).ToDictionary(field => field.Name, field => field.Get(asset)), NameOf)));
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
