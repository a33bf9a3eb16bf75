/*
 * Connects the nodes a layout makes with the fields of the components and records round them.
 * FieldOf finds the member a name stands for and ValueFor picks what the node has to offer it; a
 * single member is set at once, while list members gather in m_lists. Settings go through Fill,
 * whose references to other elements wait in m_later because the named node may not exist yet.
 * Finish must run once the tree is complete: it settles what waits, then checks the owners, and
 * empties the shared lists for the next round.
 */
namespace Quarnel.Ui;

sealed partial class LayoutBuilder
{
    readonly List<Action> m_later = [];                                             // what needs the whole tree
    /// <summary>
    /// One entry for each pair of owner and member, its values in the order they were collected.
    /// </summary>
    readonly List<(object Owner, Member Member, List<object> Values)> m_lists = [];
    readonly List<(Component Owner, Element Element)> m_owners = [];

    /// <summary>
    /// The order matters: CheckOwner asks whether members are still null, so references and lists
    /// have to be in place before it. The loop counts by index because an action may add to
    /// m_later, at which a foreach would throw.
    /// </summary>
    void Finish()
    {
        for (var i = 0; i < m_later.Count; i++) m_later[i]();
        foreach (var (owner, member, values) in m_lists) member.SetAll(owner, values);
        foreach (var (owner, element) in m_owners) CheckOwner(owner, element);
        m_later.Clear();
        m_lists.Clear();
        m_owners.Clear();
        m_memory.Tell(m_mistakes);
    }

    /// <summary>
    /// "f" may hold several names, parted by spaces, and looks in the component round the element;
    /// "self" holds one name and looks in the component passed as self.
    /// </summary>
    void Bind(Element element, Node node, Component? owner, Component? self)
    {
        foreach (var field in element["f"]?.Split(' ') ?? []) Bind(element, node, owner, field);
        if (element["self"] is { } own) Bind(element, node, self, own);
        if (element["part"] is { } part) BindPart(element, node, part);
    }

    /// <summary>
    /// A list member may be bound many times. A single one counts as taken only when it already
    /// holds a node or component, so any other value in it is overwritten.
    /// </summary>
    void Bind(Element element, Node node, object? owner, string name)
    {
        if (FieldOf(element, owner, name) is not { } member) return;
        if (ValueFor(member.Item ?? member.Type, node, element) is not { } value) Tell(element.Wrong(Misfit(owner!, member, node, element)));
        else if (member.Item is not null) Collect(owner!, member, value);
        else if (member.Get(owner!) is Node or Component) Tell(element.Wrong($"{owner!.GetType().Name}.{member.Name} is bound twice"));
        else member.Set(owner!, value);
    }

    /// <summary>A question mark behind the name spares owners without such a field.</summary>
    Member? FieldOf(Element element, object? owner, string name)
    {
        // With "title?" the field is "title" and differs from the name, so a missing field or
        // owner passes in silence; with "title" the two are equal and the mistake is told.
        var field = name.TrimEnd('?');
        if (owner is not null && Member.Find(owner.GetType(), field) is { } member) return member;
        if (field == name) Tell(element.Wrong(owner is null ? $"'{field}' has no class round it" : $"{owner.GetType().Name} has no field '{field}'"));
        return null;
    }

    static string Misfit(object owner, Member member, Node node, Element element)
    {
        var carried = node.Components.Count == 0 ? "nothing" : string.Join(", ", node.Components.Select(static c => c.GetType().Name));
        return $"{owner.GetType().Name}.{member.Name} wants {(member.Item ?? member.Type).Name}, <{element.Tag}> has {carried}";
    }

    /// <summary>Gives a part to the control round it: the thumb to its slider, the text to its field.</summary>
    void BindPart(Element element, Node node, string name)
    {
        // Starts at the parent, so a control on the node itself is passed over, and the nearest
        // one with such a member wins. Components from assemblies other than Widget's are skipped,
        // even if they have a field of that name.
        for (var at = node.Parent; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (component.GetType().Assembly == typeof(Widget).Assembly && Member.Find(component.GetType(), name) is { } member)
                {
                    member.Set(component, ValueFor(member.Type, node, element));
                    return;
                }
        Tell(element.Wrong($"no control round it has a part '{name}'"));
    }

    /// <summary>
    /// Answers null when the node carries no component of that type, which Bind turns into a
    /// mistake. For a view3d, a type that is no component but has a public constructor without
    /// parameters is created on the spot.
    /// </summary>
    object? ValueFor(Type type, Node node, Element element)
    {
        if (type == typeof(Node)) return node;
        if (type == typeof(Template)) return new Template(node);
        var isHost = element.Tag == "view3d" && !type.IsAssignableTo(typeof(Component));
        return isHost && type.GetConstructor([]) is { } make ? Corners(make.Invoke(null), node, element) : node.Get(type);
    }

    /// <summary>A view for models marks its rectangle by two nodes, for the camera that draws into it.</summary>
    object Corners(object host, Node node, Element element)
    {
        Give(host, "topLeft", Mark("topLeft", node, Pivot.TopLeft));
        Give(host, "bottomRight", Mark("bottomRight", node, Pivot.BottomRight));
        if (element["full"] is { } full && Values.Numbers(full) is [var size]) Give(host, "fullsize", size);
        return host;
    }

    static Node Mark(string name, Node view, Pivot at)
    {
        var mark = new Node(name, view);
        var widget = mark.Add<Widget>();
        (widget.Width, widget.Height) = (0, 0);
        new Seat(at, default, null, null).Apply(mark, widget, view);
        return mark;
    }

    /// <summary>
    /// Passes over a host without such a field, where FieldOf would tell a mistake.
    /// </summary>
    static void Give(object host, string field, object value) => Member.Find(host.GetType(), field)?.Set(host, value);

    void Collect(object owner, Member member, object value)
    {
        foreach (var (who, what, values) in m_lists)
        {
            // Compares owners by identity, so two records with equal contents still keep separate
            // lists.
            if (!ReferenceEquals(who, owner) || what != member) continue;
            values.Add(value);
            return;
        }
        m_lists.Add((owner, member, [value]));
    }

    /// <summary>Sets the fields that an element's settings name; <paramref name="isMeantOtherwise"/> spares some.</summary>
    void Fill(object target, Element element, Node node, Predicate<string> isMeantOtherwise)
    {
        // The plan stays with the element, and the first target's type and exceptions shape it.
        // Later calls reuse it unchanged, so an element has to be filled for the same type each
        // time. Its mistakes are told again at each use.
        var plan = element.Plan ??= new(index, element, [target.GetType()], isMeantOtherwise);
        foreach (var mistake in plan.Mistakes) Tell(mistake);
        foreach (var assignment in plan.All) Set(target, assignment, node, element);
    }

    /// <summary>
    /// Text is translated and other values are set as they are. A reference waits for Finish:
    /// "#title" for a node field arrives as the name "title" and is looked up from this node.
    /// </summary>
    void Set(object target, Assignment assignment, Node node, Element element)
    {
        if (assignment.Value is string text) assignment.Member.Set(target, Translated(text, element));
        else if (assignment.Value is not Reference reference) assignment.Member.Set(target, assignment.Value);
        else m_later.Add(() =>
        {
            if (Find(element, node, reference.Name) is { } found) assignment.Member.Set(target, ValueFor(assignment.Member.Type, found, element));
        });
    }

    /// <summary>The nearest element of that name: below the element itself, then below each one round it.</summary>
    Node? Find(Element element, Node? from, string name)
    {
        // Climbing one parent at a time lets two copies of a fragment each find their own "title"
        // before a more distant one.
        for (var at = from; at is not null; at = at.Parent)
            if (at.Find(name.TrimStart('#'), inactiveToo: true) is { } found) return found;
        Tell(element.Wrong($"no element '{name}'"));
        return null;
    }

    void SetFields(Component? owner, Element element)
    {
        if (owner is null) Tell(element.Wrong("<set> has no class round it"));
        else Fill(owner, element, owner.Node, static _ => false);
    }

    /// <summary>A record may hold records of its own.</summary>
    void AddRecord(object? owner, Node node, Element element)
    {
        if (FieldOf(element, owner, element["f"] ?? "") is not { } member) return;
        var record = Activator.CreateInstance(member.Item ?? member.Type)!;
        Fill(record, element, node, static name => name == "f");
        // Each child becomes a record in a field of the one just made, so from here on the owner
        // is a plain object and not a component.
        foreach (var inner in element.Children) AddRecord(record, node, inner);
        Give(owner!, member, record);
    }

    /// <summary>A field for a template gets one; a field for a node or component gets an example to copy, which stands in no scene.</summary>
    void AddTemplate(Component? owner, Element element)
    {
        if (FieldOf(element, owner, element["f"] ?? "") is not { } member) return;
        if (element.Children is not [var root]) Tell(element.Wrong("<template> holds one element"));
        else if ((member.Item ?? member.Type) == typeof(Template))
        {
            var template = new Template(root);
            m_memory.Add(template, owner!.Node);
            Give(owner, member, template);
        }
        else
        {
            // A builder of its own keeps the example's waiting work and lists apart from this
            // one's, and the null parent leaves the example outside the tree.
            var example = new LayoutBuilder(index, isLoose: true).Make(root, null);
            if (ValueFor(member.Item ?? member.Type, example, root) is { } value) Give(owner!, member, value);
            else Tell(root.Wrong(Misfit(owner!, member, example, root)));
        }
    }

    void Give(object owner, Member member, object value)
    {
        if (member.Item is null) member.Set(owner, value);
        else Collect(owner, member, value);
    }

    /// <summary>
    /// Paths come first, so a member filled from a child node is no longer null if it is also among
    /// those that must be bound.
    /// </summary>
    void CheckOwner(Component owner, Element element)
    {
        var promises = Promises.Of(owner.GetType());
        foreach (var (member, path) in promises.Paths)
            if (owner.Node.Child(path) is { } child) member.Set(owner, ValueFor(member.Type, child, element));
            else Tell(element.Wrong($"{owner.GetType().Name}.{member.Name} wants a child '{path}'"));
        foreach (var member in promises.Bound)
            if (member.Get(owner) is null) Tell(element.Wrong($"{owner.GetType().Name}.{member.Name} must be bound"));
    }
}
