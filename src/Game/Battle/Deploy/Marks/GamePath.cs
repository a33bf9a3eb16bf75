/*
 * Keeps a dotted line in step with a path that is passed in again and again. Set returns early
 * when nothing has changed; otherwise it clears the old markers, builds new ones and either
 * streams them out or shows them at once. Hiding the line sets m_justHidden, which forces the next
 * Set to rebuild it. Markers go back to shared pools, whereas the material copies belong to this
 * line and last until it is destroyed.
 */
namespace Quarnel;

/// <summary>The dotted line along which an army will march.</summary>
public sealed partial class GamePath : Component
{
    public const float DEFAULT_SPEED = 50;

    /// <summary>A goal that has moved less than this is followed without the line streaming out anew.</summary>
    const float DEST_MOVEMENT_THRESHOLD = 1.5f;
    const string LEAD_TO = "LeadToEffect";

    public enum EndStyle { Normal, Flanking }

    /// <summary>How the army's element fares against its target's.</summary>
    public enum Relation { Equal, Advantage, Disadvantage }

    public sealed class EndConfig
    {
        public EndStyle style;
        public Node? prefab;
        public MarkMaterials endMaterials = new();

        /// <summary>For the dots of this style, whatever the relation; may be left empty.</summary>
        public MarkMaterials segMaterials = new();

        /// <summary>The least gap between the last dot and the end mark, and between that and the goal.</summary>
        public float endSpacingMin = 2, endMargin = 1;
    }

    /// <summary>
    /// Distance is the marker's resting place, measured along the path from its start.
    /// </summary>
    readonly record struct NodeInfo(Node Obj, float Distance);

    public Node? segPrefab;
    public MarkMaterials segMaterials = new();
    public float segSpacing = 2.5f;
    public EndConfig[] ends = [];
    public float endRotation;
    public float fadeinTime = 0.5f;

    readonly List<Node> m_segments = [];
    readonly List<NodeInfo> m_nodes = [];
    readonly List<float> m_pathDistances = [];
    readonly List<Vector3> m_currentPath = [];
    /// <summary>
    /// Reused for lines of two points, so that a call in each frame allocates no array.
    /// </summary>
    readonly Vector3[] m_straight = new Vector3[2];
    readonly OwnMaterials m_materials = new();
    Node? m_end;
    float m_totalDistance;
    /// <summary>
    /// Set when the line is hidden and cleared only once a drawable path is built, so showing the
    /// markers again does not reset it.
    /// </summary>
    bool m_justHidden;
    Relation m_relation;
    EndStyle m_endStyle;
    EndConfig? m_endConfig;

    public bool IsHighlighted
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshMaterials();
        }
    }

    /// <summary>The dots and, last, the end mark.</summary>
    public IEnumerable<Node> Markers => m_nodes.Select(static node => node.Obj);

    /// <summary>
    /// The style's own dots win. Only if they have no material for this highlight state does the
    /// general set decide, and that one does heed the relation.
    /// </summary>
    public Material? SegMaterial =>
        m_endConfig?.segMaterials.For(Relation.Equal, IsHighlighted) ?? segMaterials.For(m_relation, IsHighlighted);

    public Material? EndMaterial => m_endConfig?.endMaterials.For(m_relation, IsHighlighted);

    public static GamePath? Create(bool isPlayer)
    {
        var name = isPlayer ? "GamePathPlayer" : "GamePathEnemy";
        return MarkTemplates.Make<GamePath>(name + MarkTemplates.Suffix, name);
    }

    protected override void OnCreated()
    {
        // Adopt puts the copies into these same sets, so SegMaterial and EndMaterial hand out
        // materials that this line may fade.
        m_materials.Adopt(segMaterials);
        foreach (var end in ends)
        {
            m_materials.Adopt(end.endMaterials);
            m_materials.Adopt(end.segMaterials);
        }
    }

    protected override void OnEnabled() => SetVisible(true);

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) SetVisible(false);
    }

    protected override void OnDestroyed()
    {
        if (!GameCore.IsQuiting) Clear(destroy: true);
    }

    public void Set(Vector3 startPos, Vector3 endPos, EndStyle endStyle, Relation relation, float speed)
    {
        m_straight[0] = startPos;
        m_straight[1] = endPos;
        Set(m_straight, endStyle, relation, speed);
    }

    /// <summary>Called every frame; the points are copied.</summary>
    /// <param name="speed">At which the line streams out of the army; 0 shows it at once.</param>
    public void Set(IReadOnlyList<Vector3>? path, EndStyle endStyle, Relation relation, float speed)
    {
        path ??= [];
        if (!m_justHidden && endStyle == m_endStyle && relation == m_relation && IsSamePath(path, m_currentPath)) return;
        // Must be worked out before m_currentPath is overwritten. Equal, non-zero counts also
        // guarantee that both lists have a last point.
        var keepsItsGoal = path.Count > 0 && path.Count == m_currentPath.Count
            && Vector3.Distance(path[^1], m_currentPath[^1]) < DEST_MOVEMENT_THRESHOLD;

        // Must precede the new style, because Clear uses m_endStyle to choose the pool for the old
        // end mark.
        Clear(destroy: false);
        m_endStyle = endStyle;
        m_relation = relation;
        m_endConfig = GetEndCfg();
        m_currentPath.Clear();
        for (var i = 0; i < path.Count; i++) m_currentPath.Add(path[i]);
        // Without a leg or a configuration for the style, the line stays empty. A pending
        // m_justHidden survives, so the next drawable path still streams out.
        if (path.Count < 2 || m_endConfig is null) return;

        // A goal that drifts by 1 is redrawn at once; one that jumps by 2 streams out at the given
        // speed, as does a line that was hidden.
        if (keepsItsGoal && !m_justHidden) speed = 0;
        m_justHidden = false;
        CreatePath(m_endConfig);
        if (speed > 0) PlayLeadToEffect(speed);
        else UpdateLeadToEffect(m_totalDistance);
    }

    public static bool IsSamePath(IReadOnlyList<Vector3> a, IReadOnlyList<Vector3> b)
    {
        if (a.Count != b.Count) return false;
        for (var i = 0; i < a.Count; i++)
            if (!MarkTemplates.IsSamePlace(a[i], b[i])) return false;
        return true;
    }

    public void SetVisible(bool visible)
    {
        foreach (var node in m_nodes) node.Obj.Show(visible);
        if (!visible) m_justHidden = true;
    }

    /// <summary>
    /// Markers are pooled in either case; destroy concerns only the material copies, which must
    /// outlive an ordinary rebuild.
    /// </summary>
    public void Clear(bool destroy)
    {
        foreach (var segment in m_segments) GiveBack(segment, Pools.s_segPool);
        GiveBack(m_end, GetEndPool(m_endStyle));
        m_end = null;
        m_segments.Clear();
        m_nodes.Clear();
        m_pathDistances.Clear();
        if (destroy) m_materials.Destroy();
        // A tween left running would go on moving the markers of the next line by the old line's
        // distances.
        Tween.Stop(Node, LEAD_TO);
    }

    public void PlayFadeInEffect() => m_materials.FadeIn(Node, fadeinTime);

    void RefreshMaterials()
    {
        // Markers already laid out keep their places and change only their material.
        foreach (var segment in m_segments) MarkTemplates.Dress(segment, SegMaterial);
        MarkTemplates.Dress(m_end, EndMaterial);
    }

    /// <summary>
    /// The first entry of the style wins; null leaves the line undrawn.
    /// </summary>
    EndConfig? GetEndCfg()
    {
        foreach (var end in ends)
            if (end.style == m_endStyle) return end;
        return null;
    }
}
