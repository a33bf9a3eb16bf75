/*
 * Stores a node tree as one JSON document and builds it again. Writing first numbers all nodes and
 * components, then describes them as Parts and Pieces, with references inside the tree replaced by
 * those numbers. Reading goes two rounds: Build makes all nodes and components, then their fields
 * are filled, when each number has its object. Number and Build must walk the tree in the same
 * order, or references would land on the wrong objects.
 */
using System.Numerics;
using System.Text;
using System.Text.Json;

namespace Quarnel.Engine;

/// <summary>A tree of nodes with its components as JSON. What points within the tree is written as "@" and a number: nodes and components, counted from the top.</summary>
sealed class TemplateFormat() : AssetFormat<Node>("template")
{
    sealed class Part
    {
        public string name = "", tag = "", layer = "";
        public bool active = true;
        public Vector3 place, size = Vector3.One;
        public Quaternion turn = Quaternion.Identity;
        public List<Piece> components = [];
        public List<Part> children = [];
    }

    sealed class Piece
    {
        public string type = "";
        public bool enabled = true;
        public JsonElement fields;
    }

    protected override void Write(Node top, AssetWriter to)
    {
        var numbers = new Dictionary<EngineObject, int>();
        // Numbering must be finished before anything is described, since a field may point to a
        // node further down the tree.
        Number(top, numbers);
        to.Write(Encoding.UTF8.GetBytes(Json.Write(Describe(top, numbers))));
    }

    protected override Node Read(AssetReader from)
    {
        var top = Json.Read<Part>(Encoding.UTF8.GetString(from.ReadRest()));
        var all = new List<EngineObject>();
        var pieces = new List<(Component Made, Piece Piece)>();
        var node = Build(top, null, all, pieces);
        var values = new JsonValues((name, type) => name.StartsWith('@') ? all[int.Parse(name.AsSpan(1))] : from.Find(name, type));
        foreach (var (made, piece) in pieces) values.Fill(piece.fields, made);
        return node;
    }

    /// <summary>
    /// Collects every string value in the JSON, not just the references, because the tokens don't
    /// tell them apart. Property names are left out. Texts that name no asset do no harm, as the
    /// bundle's lookup yields nothing for them.
    /// </summary>
    internal override IEnumerable<string> NamesIn(byte[] bytes)
    {
        var texts = new HashSet<string>();
        for (var json = new Utf8JsonReader(bytes); json.Read();)
            if (json.TokenType == JsonTokenType.String) texts.Add(json.GetString()!);
        return texts;
    }

    /// <summary>
    /// A node comes first, then its components, then its children with all that is below them. A
    /// top with two components and a child with one gives top 0, components 1 and 2, child 3 and
    /// its component 4.
    /// </summary>
    static void Number(Node node, Dictionary<EngineObject, int> numbers)
    {
        numbers.Add(node, numbers.Count);
        foreach (var component in node.Components) numbers.Add(component, numbers.Count);
        foreach (var child in node.Children) Number(child, numbers);
    }

    static Part Describe(Node node, Dictionary<EngineObject, int> numbers) => new()
    {
        name = node.Name, tag = node.Tag, layer = Layers.NameOf(node.Layer), active = node.Active,
        place = node.LocalPosition, turn = node.LocalRotation, size = node.LocalScale,
        components = [.. node.Components.Select(component => Describe(component, numbers))],
        children = [.. node.Children.Select(child => Describe(child, numbers))],
    };

    static Piece Describe(Component component, Dictionary<EngineObject, int> numbers)
    {
        var fields = AuthoredField.Of(component.GetType()).ToDictionary(field => field.Name, field => field.Get(component));
        var text = Json.Write(fields, other => numbers.TryGetValue(other, out var number) ? $"@{number}" : NameOf(other));
        // A ForeignComponent is stored under the class name it carries, not under its own type.
        var type = component is ForeignComponent foreign ? foreign.ClassName : component.GetType().FullName!;
        // The document is left undisposed, because its element is still needed when the whole tree
        // is written.
        return new() { type = type, enabled = component.Enabled, fields = Json.Parse(text).RootElement };
    }

    /// <summary>
    /// Reached only for what has no number in this tree, so a node or component from elsewhere ends
    /// in the exception, as does an asset without a name.
    /// </summary>
    static string NameOf(EngineObject asset) => asset is Asset { Name.Length: > 0 } named ? named.Name
        : throw new InvalidOperationException($"A template uses a {asset.GetType().Name} that has no name or stands in another tree.");

    /// <summary>
    /// Adds to the list in the order of Number: the node, its components, then each child's
    /// subtree. Fields stay unfilled here and wait in pieces.
    /// </summary>
    static Node Build(Part part, Node? parent, List<EngineObject> all, List<(Component, Piece)> pieces)
    {
        var node = Node.Template(part.name, parent);
        all.Add(node);
        node.Tag = part.tag;
        // A negative result of the search becomes layer 0.
        node.Layer = Math.Max(0, Layers.Find(part.layer));
        node.Active = part.active;
        node.LocalPosition = part.place;
        node.LocalRotation = part.turn;
        node.LocalScale = part.size;
        foreach (var piece in part.components)
        {
            var type = Builders.Type(piece.type) ?? throw new InvalidDataException($"There is no class \"{piece.type}\".");
            var made = node.Join(type, piece.enabled);
            all.Add(made);
            pieces.Add((made, piece));
        }
        foreach (var child in part.children) Build(child, node, all, pieces);
        return node;
    }
}
