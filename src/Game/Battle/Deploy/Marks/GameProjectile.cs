/*
 * Stretches a shaft and a head between two points, lifted by an amount that grows with their
 * distance. On creation both pieces move under a shared root and the materials are replaced by
 * copies of its own; Set then aims, scales and fades them. Since the pieces are not children of
 * this node, showing, hiding and destroying them is done here by hand.
 */
namespace Quarnel;

/// <summary>The beam from an army that shoots to its target. The farther that is, the higher it hangs.</summary>
public sealed class GameProjectile : Component
{
    const string FLASH = "Flash";

    public enum Relation { Equal, Advantage, Disadvantage }

    sealed class Shared { public Node? s_root; }

    /// <summary>The shaft and the head, with their lengths at scale 1.</summary>
    public Node? beginTransform, endTransform;
    public float beginLength = 1, endLength;
    public MarkMaterials materials = new();
    public float fadeinTime = 0.5f, flashTime = 0.5f;
    public float heightMin, heightMax = 5, distanceMin = 35, distanceMax = 70;

    readonly OwnMaterials m_materials = new();
    Vector3 m_begin, m_end;
    Relation m_relation;

    static Node Root
    {
        get
        {
            var s = World.State<Shared>();
            return s.s_root.OrNone() ?? (s.s_root = MarkTemplates.MakeRoot("GameProjectileRoot"));
        }
    }

    /// <summary>
    /// The cast relies on both Relation enums listing the same members in the same order.
    /// </summary>
    public Material? BeginMaterial => materials.For((GamePath.Relation)m_relation, IsHighlighted);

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

    public static GameProjectile? Create(bool isPlayer)
    {
        var name = isPlayer ? "GameProjectilePlayer" : "GameProjectileEnemy";
        return MarkTemplates.Make<GameProjectile>(name + MarkTemplates.Suffix, isPlayer ? name : "GameProjectile");
    }

    /// <summary>The pieces leave the army, which would turn and scale them.</summary>
    protected override void OnCreated()
    {
        beginTransform?.SetParent(Root, keepWorld: false);
        endTransform?.SetParent(Root, keepWorld: false);
        m_materials.Adopt(materials);
        // Follows Adopt, so that the pieces wear the copies which fading and sliding act upon.
        RefreshMaterials();
    }

    protected override void OnEnabled() => SetVisible(true);

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) SetVisible(false);
    }

    protected override void OnDestroyed()
    {
        if (!GameCore.IsQuiting) Clear();
    }

    public void Set(Vector3 begin, Vector3 end, Relation relation, bool fadeIn)
    {
        // Returns before the fade, so repeating the same call with fadeIn true does not start it
        // over.
        if (MarkTemplates.IsSamePlace(begin, m_begin) && MarkTemplates.IsSamePlace(end, m_end) && relation == m_relation) return;
        m_begin = begin;
        m_end = end;
        m_relation = relation;
        RefreshMaterials();

        var length = Vector3.Distance(begin, end);
        // With the default limits, 35 or less gives 0, 52.5 gives 0.5 and a lift of 2.5, and 70 or
        // more gives the full 5. The two distances must differ.
        var farness = Math.Clamp((length - distanceMin) / (distanceMax - distanceMin), 0, 1);
        var lift = Vector3.UnitY * float.Lerp(heightMin, heightMax, farness);
        Aim(beginTransform, begin + lift, end + lift);
        // The head sits at the far end and looks back, so the two pieces face each other.
        Aim(endTransform, end + lift, begin + lift);
        // The shaft fills what the head leaves: for a length of 20, a head of 2 and a shaft of 3,
        // the scale is 6. When the head alone covers the distance, the scale stays as it was,
        // never zero or negative.
        if (beginTransform != null && length > endLength && beginLength > 0)
            beginTransform.LocalScale = beginTransform.LocalScale with { Z = (length - endLength) / beginLength };

        if (fadeIn) m_materials.FadeIn(Node, fadeinTime);
        else m_materials.Fade(1);
    }

    /// <summary>A gleam runs along the beam.</summary>
    public void Flash()
    {
        // Starts from 0 at once and stops an earlier gleam, so that two tweens do not drive the
        // same offset.
        m_materials.Slide(0);
        Tween.Stop(Node, FLASH);
        Tween.Value(Node, 0, 1, flashTime, m_materials.Slide).Named(FLASH);
    }

    public void SetVisible(bool visible)
    {
        beginTransform.Show(visible);
        endTransform.Show(visible);
    }

    public void Clear()
    {
        // Hanging under the shared root, the pieces would outlast this node if they were not
        // destroyed here.
        Node.Destroy(beginTransform);
        Node.Destroy(endTransform);
        m_materials.Destroy();
    }

    static void Aim(Node? piece, Vector3 from, Vector3 at)
    {
        if (piece == null) return;
        piece.Position = from;
        piece.LookAt(at);
    }

    void RefreshMaterials()
    {
        MarkTemplates.Dress(beginTransform, BeginMaterial);
        MarkTemplates.Dress(endTransform, BeginMaterial);
    }
}
