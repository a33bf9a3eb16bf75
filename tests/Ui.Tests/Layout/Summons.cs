/*
 * Holds the components that the test layouts fill. Layouts refer to fields and methods by name, so
 * renaming one breaks the layouts that use it. The checker demands fields declared without a
 * question mark, such as title and label; nullable ones may stay empty.
 */
namespace Quarnel.Tests;

public sealed class Summons : Component
{
    public Label title = null!;
    public Label? story;
    public Sprite? rarity;
    public Button? buttonClose;
    public Node[] places = [];
    public List<Button> choices = [];
    public List<Effect> effects = [];
    public Template? row;
    public StarRow? stars;
    public Host? viewer;
    public int speed;
    /// <summary>
    /// Private, but open to layouts through the attribute.
    /// </summary>
    [Authored] Label? m_hint;
    Label? m_secret;

    public int Closed;
    public string CreatedWith = "";

    public Label? Hint => m_hint;
    public Label? Secret => m_secret;

    void Close() => Closed++;

    /// <summary>
    /// Records what is bound at creation, for a test to compare.
    /// </summary>
    protected override void OnCreated() => CreatedWith = $"{title?.Text}, {choices.Count}";

    public sealed class Effect { public string name = ""; public float delay; public Node? at; public Label? text; }
    public sealed class Host { public Node? topLeft, bottomRight; public float fullsize; }
}

public sealed class StarRow : Component
{
    public Sprite[] stars = [];
}

public sealed class SummonsRow : Component
{
    public Label label = null!;
    public Toggle? choice;
}

public sealed class SummonsList : Component
{
    /// <summary>
    /// Bound by its place below the node and not by a field name.
    /// </summary>
    [Path("frame/title")] public Label title = null!;
    public SummonsRow row = null!;
    public Node plain = null!;
}
