using System.Collections.Concurrent;
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Names a way of drawing; its program lives with the window.</summary>
public sealed class Shader(string name) : Asset
{
    public string Label { get; } = name;
    public bool IsTransparent { get; init; }

    // The ways of drawing that the window knows.
    public const string FIGURE = "Figure";          // painted, lit, bent by bones
    public const string OUTLINED = "OutlinedFigure";    // the same, with an edge in _OutlineColor
    public const string BAKED = "BakedFigure";      // painted, lit, moved by a baked texture
    public const string PLACE = "Place";            // painted, lit, with shadows and lamplight
    public const string CLEAR_PLACE = "Quarnel/Map (VertexAlpha)";      // the same, as see-through as _Color says
    public const string DYED = "DyedPlace";         // a place whose red, green and blue paint stand for the material's own three colours
    public const string UNLIT = "Unlit";            // texture times colour
    public const string SPARK = "Spark";            // particles and trails
    public const string SHADOW = "BlobShadow";      // soft disc under a figure
    public const string FLASH = "Flash";            // sprite sheet, one frame an instance
    public const string INTERFACE = "Interface";    // widgets, greyed by _Desatura, adding light by _Brightness
    public const string SPOTLIGHT = "Spotlight";    // a widget with an elliptic hole: _Center, _Focus, _Ellipse, _SoftNess
    public const string BLURRED = "Blurred";        // a widget's picture out of focus by _Distance, in its pixels
    public const string MASKED = "Masked";          // a camera's picture in a widget, cut to _Mask
    public const string MASKED_GREY = "MaskedGrey";
}

/// <summary>How a surface is drawn: a shader with its colours, numbers and pictures.</summary>
public sealed class Material(Shader shader) : Asset
{
    [ProcessWide("property names are numbered once for every World")] static readonly ConcurrentDictionary<string, int> s_ids =
        new(Property.NAMES.Select(static (name, id) => KeyValuePair.Create(name, id)));
    [ProcessWide("the last number given")] static int s_lastId = Property.NAMES.Length - 1;

    readonly PropertyBlock m_values = new();

    public Material(Material source) : this(source.Shader)
    {
        Name = source.Name;
        Instanced = source.Instanced;
        m_values.CopyFrom(source.m_values);
    }

    public Shader Shader { get; set; } = shader;
    public bool Instanced { get; set; } = true;
    public PropertyBlock Values => m_values;

    public static int IdOf(string property) => s_ids.GetOrAdd(property, static _ => Interlocked.Increment(ref s_lastId));

    internal static string NameOf(int id) => s_ids.First(known => known.Value == id).Key;

    public bool Has(int id) => m_values.Has(id);
    public float Number(int id) => m_values.Colour(id).X;
    public Vector4 Colour(int id) => m_values.Colour(id);
    public Texture? Picture(int id) => m_values.Picture(id);
    public void Set(int id, float value) => m_values.Set(id, value);
    public void Set(int id, Vector4 value) => m_values.Set(id, value);
    public void Set(int id, Texture? value) => m_values.Set(id, value);
}
