/*
 * Builds the nodes for spells and for the ring markers on the field. Each method marked Template
 * furnishes the node it is given, and the markers share Ring, which lays a tinted ring picture of
 * a given radius.
 */
namespace Quarnel;

static class SpellTemplates
{
    const float GRIP = 4, LAMP_REACH = 3;

    sealed class LampFlame : Component
    {
        protected override void OnFirstFrame() => FXMgr.PlayFX("fx_tactic_lamp", Node, default, default);
    }

    static Vector4 LAMPLIGHT => new(1, 0.8f, 0.45f, 1);

    [Template("Spell")]
    static void Spell(Node node)
    {
        node.Layer = Layers.Find("Unit");
        node.Add<BoxCollider>().Size = new(GRIP);
        node.Add<SpellAbilityBot>();
    }

    /// <summary>Of radius 1.</summary>
    [Template("SpellRange")]
    static void Range(Node node) => Ring("Ring", node, radius: 1, Vector4.One);

    /// <summary>Where the lamplighter sets his lamp.</summary>
    [Template("TacticPoint")]
    static void TacticPoint(Node node)
    {
        Ring("Lamp", node, radius: 0.9f, LAMPLIGHT);
        // Ring returns its node so that the reach can be handed over as areaMarker.
        node.Add<DebugTactPoint>().areaMarker = Ring("Area", node, LAMP_REACH, LAMPLIGHT);
        node.Add<LampFlame>();
    }

    static Node Ring(string name, Node parent, float radius, Vector4 tint)
    {
        var ring = Node.Template(name, parent);
        // The scale is the diameter: a radius of 0.9 gives 1.8 across.
        ring.LocalScale = new(2 * radius, 1, 2 * radius);
        MarkTemplates.Lay(ring, MarkTemplates.Paint(MarkPictures.RING, tint, 1), MarkTemplates.ICON_ORDER);
        return ring;
    }
}
