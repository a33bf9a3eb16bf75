using System.Collections.Frozen;

namespace Quarnel.Ui;

/// <summary>The first element of a screen or dialog: its name, its class, and the settings that the game keeps for it.</summary>
public sealed class LayoutHead
{
    static readonly FrozenSet<string> OWN = [.. Helpers.NAMES, .. Seat.NAMES, "c", "name", "on"];
    readonly Element m_root;

    internal LayoutHead(Element root) => m_root = root;

    public string Kind => m_root.Tag;
    public string Name => m_root["name"] ?? "";
    public string Class => m_root["c"] ?? "";

    /// <summary>The name under which it can be made.</summary>
    public string Layout => LayoutIndex.KeyOf(Kind, Name);

    public Node Make(Node? parent, bool active = true) => Layouts.Make(Layout, parent, active);

    /// <summary>Sets the fields of a record from the settings of the same names.</summary>
    public void Fill(object record)
    {
        foreach (var mistake in Set(record)) Log.Error(mistake.ToString());
    }

    internal IReadOnlyList<Mistake> Set(object record)
    {
        var plan = new ElementPlan(Layouts.Library.Index, m_root, [record.GetType()], OWN.Contains);
        foreach (var assignment in plan.All) assignment.Member.Set(record, assignment.Value);
        return plan.Mistakes;
    }
}
