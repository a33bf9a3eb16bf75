/*
 * Turns a tree of elements into a tree of nodes with their components. Make runs Build down the
 * tree, and each element gets its widgets, class, members, place, looks and binding before its
 * children are made. Finish follows, and only then is the root switched on. Work that needs nodes
 * or components made later waits in m_later. Reshape applies the values for the present screen
 * shape to a node made before, and needs the plan that Assign left on the element.
 */
using System.Collections.Frozen;

namespace Quarnel.Ui;

/// <summary>Makes the nodes of a layout and binds them to the fields of the classes that it names.</summary>
/// <param name="isLoose">What it makes stands in no scene: an example to copy.</param>
sealed partial class LayoutBuilder(LayoutIndex index, bool isLoose = false)
{
    static readonly FrozenSet<string> MEANT_OTHERWISE =
        [.. Seat.NAMES, .. Helpers.NAMES, "f", "c", "self", "part", "name", "on", "text", "sample", "sprite", "click", "change", "full", "base"];

    readonly List<Mistake> m_mistakes = [];
    readonly HashSet<Node> m_unsized = [];      // stretched round what may not be made yet: their children wait with them
    /// <summary>
    /// Read once, so one builder works with a single shape from start to end.
    /// </summary>
    readonly ScreenShape m_shape = ScreenShapes.Now;
    readonly LayoutMemory m_memory = LayoutMemory.Current;

    /// <summary>All components exist and all fields are bound before the first one is told that it is created.</summary>
    public Node Make(Element root, Node? parent, bool active = true)
    {
        var node = Build(root, parent, null);
        Finish();
        node.Active = active && IsOn(root);
        return node;
    }

    /// <summary>
    /// The owner is the component round this element; self, which the children get as their owner,
    /// is the element's own class or else that same owner. If the class is unknown, self is null
    /// and the children have no owner.
    /// </summary>
    Node Build(Element element, Node? parent, Component? owner)
    {
        var node = isLoose ? Node.Template(NameOf(element), parent) : new(NameOf(element), parent);
        // Off while its parts are added; the caller switches it on afterwards if the element
        // allows it.
        node.Active = false;
        node.Layer = parent?.Layer ?? 0;
        m_memory.Add(node, element);
        var widgets = AddWidgets(node, element);
        var self = element["c"] is { } name ? AddClass(node, element, name) : owner;
        Assign(node, element, widgets);      // the pivot counts when the place is taken
        Place(node, element);
        Look(node, element);
        if (element.Settings.Any(static s => s.Shape != ScreenShape.Any)) node.Add<ShapedElement>().Set(index, element);
        Bind(element, node, owner, self);
        foreach (var child in element.Children) Add(child, node, self);
        // Entered after the children, so inner classes stand before outer ones: class A round
        // class B gives B, A. An inherited owner is not entered again.
        if (self is not null && self != owner) m_owners.Add((self, element));
        return node;
    }

    void Add(Element child, Node node, Component? self)
    {
        switch (child.Tag)
        {
            case "set": SetFields(self, child); break;
            case "rec": AddRecord(self, node, child); break;
            case "template": AddTemplate(self, child); break;
            case "tween": AddTween(node, child, self); break;
            case "add": AddComponent(node, child, self); break;
            default:
                var made = Build(child, node, self);
                made.Active = IsOn(child);
                break;
        }
    }

    /// <summary>
    /// The order of the returned types matters, because a plan's targets are indices into it;
    /// Widget therefore goes in front before planning. An unknown tag is reported but still gives a
    /// node.
    /// </summary>
    Type[] AddWidgets(Node node, Element element)
    {
        if (!Tags.Components.TryGetValue(element.Tag, out var types))
        {
            Tell(element.Wrong($"unknown element <{element.Tag}>"));
            types = [];
        }
        if (NeedsWidget(element, types)) types = [typeof(Widget), .. types];
        foreach (var type in types) node.Add(type);
        return types;
    }

    static bool NeedsWidget(Element element, Type[] types) =>
        !types.Any(static type => type.IsAssignableTo(typeof(Widget))) && element.Settings.Any(AsksForWidget);

    /// <summary>
    /// The shape is not looked at: size.narrow asks for a widget on a wide screen too, so it is
    /// there when the shape changes.
    /// </summary>
    static bool AsksForWidget(Setting setting) => setting.Name switch
    {
        "size" or "fill" or "to" or "depth" or "alpha" or "color" or "touchable" => true,
        "at" => setting.Value != "center",
        _ => false,
    };

    Component? AddClass(Node node, Element element, string name)
    {
        if (index.Class(name) is { } type) return node.Add(type);
        Tell(element.Wrong($"no component class '{name}'"));
        return null;
    }

    /// <summary>Applies the values for the screen's present shape to what an element made earlier.</summary>
    public void Reshape(Node node, Element element)
    {
        Place(node, element);
        var plan = element.Plan!;
        // With depth="1" and depth.narrow="5", leaving narrow must bring back the 1, so a plain
        // value counts where its member has a shaped one too. Other plain values are skipped,
        // which keeps what code has set.
        foreach (var assignment in plan.All)
            if (assignment.Setting.Shape == m_shape || assignment.Setting.Shape == ScreenShape.Any && plan.IsShaped(assignment.Member))
                Set(node.Get(plan.Targets[assignment.Target])!, assignment, node, element);
        // Untouched unless "on" depends on the shape, so a node that code has hidden stays hidden.
        if (element.Settings.Any(static s => s is { Name: "on", Shape: not ScreenShape.Any })) node.Active = IsOn(element);
        Finish();
    }

    void Place(Node node, Element element)
    {
        var seat = Seat.Read(element, m_shape, what => Tell(element.Wrong(what)));
        if (element["zoom"] is { } zoom && Values.Numbers(zoom) is [var factor]) node.LocalScale = new(factor);
        var target = element["to"];
        if (target is null && (node.Parent is null || !m_unsized.Contains(node.Parent)))
        {
            seat.Apply(node, node.Get<Widget>(), null);
            return;
        }
        seat.Resize(node.Get<Widget>());        // its children count from it already
        // A fill is not settled until the queued Apply has run, so children must wait as well.
        if (seat.Fill is not null) m_unsized.Add(node);
        // Place runs before the children are built, so a parent queues ahead of them. The target
        // is searched for only in the queued step, when later siblings exist too.
        m_later.Add(() => seat.Apply(node, node.Get<Widget>(), target is null ? null : Find(element, node, target)));
    }

    /// <summary>Sets the members that the element's settings name on the components of its tag.</summary>
    void Assign(Node node, Element element, Type[] types)
    {
        var plan = element.Plan ??= Plan(element, types);
        foreach (var mistake in plan.Mistakes) Tell(mistake);
        foreach (var assignment in plan.All)
        {
            var shape = assignment.Setting.Shape;
            if (shape == ScreenShape.Any || shape == m_shape) Set(node.Get(types[assignment.Target])!, assignment, node, element);
        }
    }

    /// <summary>
    /// On a screen or dialog the filter takes each name, since settings there may be meant for a
    /// record that LayoutHead fills.
    /// </summary>
    ElementPlan Plan(Element element, Type[] types) =>
        new(index, element, types, name => MEANT_OTHERWISE.Contains(name) || element.Tag is "screen" or "dialog");

    /// <summary>
    /// Only "0" switches off; a missing setting means on.
    /// </summary>
    bool IsOn(Element element) => element.For(m_shape, "on") != "0";

    /// <summary>
    /// Without a name, f="title?" gives "title".
    /// </summary>
    public static string NameOf(Element element) => element["name"] ?? element["f"]?.TrimEnd('?') ?? element["c"] ?? element.Tag;

    void Tell(Mistake mistake)
    {
        if (!m_mistakes.Contains(mistake)) m_mistakes.Add(mistake);
    }
}
