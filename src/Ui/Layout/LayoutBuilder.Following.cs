/*
 * Carries a changed layout text over to nodes that already stand. Follow walks the old and the new
 * element tree together and then calls Finish. A node whose element differs takes its settings
 * first, then the data of its class, then its children, which go through the same walk.
 * LayoutMemory tells which element a node came from. Nodes left without a fitting element are
 * destroyed, and elements without a fitting node go through Build.
 */
using System.Collections.Frozen;

namespace Quarnel.Ui;

sealed partial class LayoutBuilder
{
    /// <summary>
    /// Tags that Add passes to methods other than Build, so FollowChildren must not look for a
    /// child node of theirs.
    /// </summary>
    static readonly FrozenSet<string> DATA = ["set", "rec", "tween", "add"];

    /// <summary>Changes what an element made earlier into what its new text says. All else stays: what code has set, where a list stands, what is typed.</summary>
    public void Follow(Node node, Element before, Element now)
    {
        FollowElement(node, before, now, null);
        Finish();
    }

    void FollowElement(Node node, Element before, Element now, Component? owner)
    {
        // Recorded ahead of the early return, so this node's next comparison starts from the
        // newest element.
        m_memory.Add(node, now);
        if (IsSame(before, now)) return;
        var self = now["c"] is { } name && index.Class(name) is { } type ? node.Get(type) : owner;
        FollowSettings(node, before, now);
        FollowData(node, before, now, self);
        FollowChildren(node, before, now, self);
    }

    void FollowSettings(Node node, Element before, Element now)
    {
        var changed = Changed(before, now).ToHashSet();
        if (changed.Count == 0) return;
        if (changed.Overlaps(Seat.NAMES)) Place(node, now);
        if (changed.Contains("on")) node.Active = IsOn(now);
        var types = before.Plan?.Targets ?? [];
        var plan = now.Plan ??= Plan(now, types);
        // A setting that is gone returns its member to what a freshly constructed component of
        // that type holds, read from a throwaway instance.
        foreach (var old in before.Plan?.All ?? [])
            if (changed.Contains(old.Setting.Name) && now.Find(old.Setting.Name) is null && node.Get(types[old.Target]) is { } component)
                old.Member.Set(component, old.Member.Get(Activator.CreateInstance(component.GetType())!));
        foreach (var assignment in plan.All)
            if (changed.Contains(assignment.Setting.Name)) Set(node.Get(types[assignment.Target])!, assignment, node, now);
        foreach (var mistake in plan.Mistakes) Tell(mistake);
        if (changed.Contains("text") && node.Get<Label>() is { } label) Write(label, now);
        foreach (var setting in now.Settings) if (setting.Shape == ScreenShape.Any && changed.Contains(setting.Name)) AddHelper(node, now, setting);
        if (changed.Contains("sprite") && now["sprite"] is { } sprite) Show(node, now, sprite);
    }

    /// <summary>Fields of the class follow at once; lists of records, tweens and added components when the screen is made anew.</summary>
    void FollowData(Node node, Element before, Element now, Component? self)
    {
        foreach (var set in now.Children)
            if (set.Tag == "set" && !before.Children.Any(old => IsSame(old, set))) SetFields(self, set);
        if (self is null) return;
        foreach (var template in now.Children)
        {
            if (template is not { Tag: "template", Children: [var root] }) continue;
            if (Member.Find(self.GetType(), template["f"] ?? "")?.Get(self) is Template known) known.Element = root;
        }
    }

    void FollowChildren(Node node, Element before, Element now, Component? self)
    {
        // Nodes that the memory does not know, such as those that code added, stay out of this
        // list and so are neither matched nor destroyed.
        var left = node.Children.Where(child => m_memory[child] is { } made && before.Children.Contains(made)).ToList();
        var children = new List<Node>();
        foreach (var element in now.Children)
        {
            if (DATA.Contains(element.Tag) || element.Tag == "template") continue;
            // An equal element wins over one that is merely alike: with labels A and B before and
            // only B now, B keeps its node and A's is destroyed.
            var child = left.Find(child => IsSame(m_memory[child]!, element)) ?? left.Find(child => IsLike(m_memory[child]!, element));
            if (child is not null)
            {
                left.Remove(child);
                FollowElement(child, m_memory[child]!, element, self);
            }
            else
            {
                child = Build(element, node, self);
                child.Active = IsOn(element);
            }
            children.Add(child);
        }
        foreach (var gone in left) Node.DestroyNow(gone);
        // Indices 0, 3, 5 already ascend and are left, so other nodes between them keep their
        // places; 3, 0, 5 become 0, 1, 2.
        if (!children.Select(static child => child.SiblingIndex).SequenceEqual(children.Select(static child => child.SiblingIndex).Order()))
            for (var i = 0; i < children.Count; i++) children[i].SiblingIndex = i;
    }

    /// <summary>The same control, perhaps with other settings.</summary>
    static bool IsLike(Element a, Element b) => a.Tag == b.Tag && a["f"] == b["f"] && a["name"] == b["name"] && a["c"] == b["c"];

    static bool IsSame(Element a, Element b)
    {
        if (a.Tag != b.Tag || a.Children.Length != b.Children.Length || Changed(a, b).Any()) return false;
        return a.Children.Zip(b.Children).All(static pair => IsSame(pair.First, pair.Second));
    }

    /// <summary>
    /// Compares both ways, so a setting that was added, removed or altered is named. An altered one
    /// comes twice, once from each side, hence the set in FollowSettings.
    /// </summary>
    static IEnumerable<string> Changed(Element a, Element b)
    {
        foreach (var setting in a.Settings) if (!b.Settings.Any(other => IsSame(setting, other))) yield return setting.Name;
        foreach (var setting in b.Settings) if (!a.Settings.Any(other => IsSame(setting, other))) yield return setting.Name;
    }

    /// <summary>
    /// The place is left out: a setting that only moved to another line is no change.
    /// </summary>
    static bool IsSame(Setting a, Setting b) => a.Name == b.Name && a.Value == b.Value && a.Shape == b.Shape;
}
