/*
 * Holds the design tables of the elements and of their ability tree nodes, and works out how two
 * elements relate and which node follows which. LoadFromDesignSheet has to run first, since no
 * getter loads anything: until then they give empty lists, null, Vector4.One or an Equal relation.
 * Elements and Nodes leave out rows without an element, and most getters read through them. The
 * chain of nodes is stored only as each node's Previous id, which GetPrevious reads and GetNext
 * searches backwards.
 */
namespace Quarnel;

public sealed class ResHeroElement
{
    /// <summary>
    /// All three are Element.NULL where the sheet gives no value; weakness and resistance are seen
    /// from this row's element.
    /// </summary>
    public Element element, weakness, resistance;
    public string name = "", desc = "", icon = "";
    public Vector4 towerBasecolor, spellScopeColor, labelColor;
}

/// <summary>A node of the player's ability tree.</summary>
public sealed class ResAbilityElement
{
    public string ID { get; init; } = "";
    public Element Element { get; init; }
    public string Ability { get; init; } = "";
    public string Icon { get; init; } = "";
    public int Tier { get; init; }
    /// <summary>Has to be learnt first.</summary>
    public string Previous { get; init; } = "";
}

/// <summary>The elements, and how the nodes of their ability trees follow each other.</summary>
public static class MgrResHeroElement
{
    sealed class Shared
    {
        public List<ResHeroElement>? m_resHeroElement;
        public List<ResAbilityElement>? m_resAbilityElement;
    }

    static Shared S => World.State<Shared>();
    /// <summary>
    /// Element.NULL is the fallback for a cell that gives no element, so such rows are skipped
    /// here. The filter runs again at each enumeration.
    /// </summary>
    static IEnumerable<ResHeroElement> Elements => (S.m_resHeroElement ?? []).Where(row => row.element != Element.NULL);
    static IEnumerable<ResAbilityElement> Nodes => (S.m_resAbilityElement ?? []).Where(row => row.Element != Element.NULL);

    /// <summary>Each table only when it is not there yet.</summary>
    public static void LoadFromDesignSheet()
    {
        S.m_resHeroElement ??= LoadHeroElement();
        S.m_resAbilityElement ??= LoadAbilityElement();
    }

    /// <summary>
    /// Searches the unfiltered list, unlike the getters below.
    /// </summary>
    public static ResHeroElement? GetElementInfo(Element type) => S.m_resHeroElement?.Find(row => row.element == type);

    public static List<Element> GetAllHeroElements() => [.. Elements.Select(row => row.element)];

    public static string? GetNameFromHeroElement(Element element) => Elements.FirstOrDefault(row => row.element == element)?.name;

    public static string? GetIconFromHeroElement(Element element) => Elements.FirstOrDefault(row => row.element == element)?.icon;

    public static Vector4 GetTowerBaseColorFromHeroElement(Element element) => Elements.FirstOrDefault(row => row.element == element)?.towerBasecolor ?? Vector4.One;

    /// <summary>
    /// If the row of A names B as resistance and C as weakness, then (A, B) is an Advantage and (A,
    /// C) a Disadvantage. Only main's row is read, so swapping the arguments asks a different row
    /// and need not give the opposite.
    /// </summary>
    public static GamePath.Relation CalPathRelation(Element main, Element target)
    {
        if (GetElementInfo(main) is not { } info) return GamePath.Relation.Equal;
        // Tested before the weakness, so an element named in both columns counts as an Advantage.
        if (target == info.resistance) return GamePath.Relation.Advantage;
        return target == info.weakness ? GamePath.Relation.Disadvantage : GamePath.Relation.Equal;
    }

    /// <summary>
    /// The cast goes by number, so both Relation enums must give the same values to the same
    /// meanings.
    /// </summary>
    public static GameProjectile.Relation CalLineRelation(Element main, Element target) => (GameProjectile.Relation)CalPathRelation(main, target);

    public static string? GetPrevious(string id) => Nodes.FirstOrDefault(row => row.ID == id)?.Previous;

    /// <summary>
    /// With B after A and C after B, GetNext("A") is "B" and GetNext("C") is null. Where two nodes
    /// name the same Previous, only the first in sheet order is found.
    /// </summary>
    public static string? GetNext(string id) => Nodes.FirstOrDefault(row => row.Previous == id)?.ID;

    static List<ResHeroElement> LoadHeroElement()
    {
        const string TAB = "Element";
        var sheet = new Spreadsheet("Element");
        Vector4 Colour(string column, int row) => QUtility.ToColor(sheet.GetString(TAB, column, row, "FFFFFFFF"));
        // The list is filled at once, so the sheet isn't needed after this call.
        return [.. sheet.RowsIn(TAB).Select(row => new ResHeroElement
        {
            element = sheet.GetEnum(TAB, "Element", row, Element.NULL),
            name = sheet.GetString(TAB, "Name", row, ""), desc = sheet.GetString(TAB, "Desc", row, ""), icon = sheet.GetString(TAB, "Icon", row, ""),
            towerBasecolor = Colour("TowerBaseColor", row), spellScopeColor = Colour("SpellScopeColor", row), labelColor = Colour("LabelColor", row),
            weakness = sheet.GetEnum(TAB, "Weakness", row, Element.NULL), resistance = sheet.GetEnum(TAB, "Resistance", row, Element.NULL),
        })];
    }

    static List<ResAbilityElement> LoadAbilityElement()
    {
        const string TAB = "ElementAbility";
        var sheet = new Spreadsheet("ElementAbility");
        return [.. sheet.RowsIn(TAB).Select(row => new ResAbilityElement
        {
            ID = sheet.GetString(TAB, "Id", row, ""), Element = sheet.GetEnum(TAB, "Element", row, Element.NULL),
            Ability = sheet.GetString(TAB, "Ability", row, ""), Icon = sheet.GetString(TAB, "Icon", row, ""),
            Tier = sheet.GetInt(TAB, "Tier", row, 0), Previous = sheet.GetString(TAB, "Previous", row, ""),
        })];
    }
}
