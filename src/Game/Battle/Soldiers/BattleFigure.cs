/*
 * Holds the parts shared by figures that wear a borrowed model: animation, death effects, attach
 * points, tints and shadow. OnCreated looks all of these up once, so the model must already hang
 * below the node by then. While the figure lives, derived classes turn it and pause or color it;
 * Dismiss undoes the changes to the model before handing it back. The model is found as the first
 * child, so nothing else may be put in front of it.
 */
namespace Quarnel;

/// <summary>What a commander and a soldier have in common: a node of their own, whose first child is a borrowed model.</summary>
public abstract class BattleFigure : Component
{
    const string TAG_TEAM_INDICATOR = "TeamIndicator";
    /// <summary>
    /// Multiplied by the figure's scale: at scale 1 a hit lands up to 0.6 to each side, at scale 2
    /// up to 1.2.
    /// </summary>
    const float HIT_SCATTER = 0.6f;

    /// <summary>
    /// These four are null until OnCreated has run.
    /// </summary>
    private protected AnimatorProxy m_animator = null!;
    private protected AnimatorSpeedControl m_animSpeedCtrl = null!;
    private protected CombatTimebase m_clock = null!;
    private protected DeathFxSet m_deathFXs = null!;
    SoldierAnimEvents? m_relay;

    public Army MyArmy { get; set; } = null!;
    public Vector3 CharaterScale { get; set; }
    public AttackFormation? MyFormation { get; set; }
    public AttackFormationNode? MyFormationNode { get; set; }
    public bool IsDead { get; set; }
    public bool IsMoving { get; set; }

    public Node? LaunchObj { get; set; }
    public Node? TargetObj { get; set; }
    public Node? CastObj1 { get; set; }
    public Node? CastObj2 { get; set; }

    /// <summary>Somewhere on his body, for the flash of a hit.</summary>
    public Vector3 TargetPosition
    {
        // Each reading draws a new point, so read it once per hit and keep the result. Without a
        // target point the figure's own position is the middle.
        get
        {
            var scatter = new Vector3(Whim.Float(-HIT_SCATTER, HIT_SCATTER), Whim.Float(-HIT_SCATTER, HIT_SCATTER), 0);
            return (TargetObj.OrNone() ?? Node).Position + Vector3.Abs(CharaterScale) * scatter;
        }
    }

    /// <summary>
    /// Null while no model hangs here.
    /// </summary>
    private protected Node? Model => Node.Children.Count > 0 ? Node.Children[0] : null;

    public static void SetColor(Node figure, Vector4 color)
    {
        foreach (var renderer in CharacterDef.ModelRenderers(figure)) CharacterDef.SetColor(renderer, color);
    }

    public static void SetBlobShadow(Node root, bool visible) =>
        PartOf(root, CharacterDef.BLOB_SHADOW_OBJECT_NAME).Show(visible);

    public static void SetLeaderMark(Node root, bool visible) =>
        PartOf(root, CharacterDef.LEADER_MARK_OBJECT_NAME).Show(visible);

    /// <summary>Keeps the shadow on the ground below one who flies.</summary>
    public static void SetFollowShadow(Node root, bool enable)
    {
        // A figure without a model or without a shadow is left alone.
        if (PartOf(root, CharacterDef.BLOB_SHADOW_OBJECT_NAME) is not { } shadow) return;
        // Enabling twice keeps the one follower and only starts it again.
        if (enable) shadow.GetOrAdd<ShadowFollower>().StartShadow(root);
        else if (shadow.Get<ShadowFollower>() is { } follower)
        {
            // The shadow is put back before its follower goes, since nothing would move it
            // afterwards.
            follower.ResetShadow();
            Node.DestroyNow(follower);
        }
    }

    /// <summary>
    /// The figure's own node counts too, and hidden parts are searched as well.
    /// </summary>
    public Node? GetAttachPoint(string name) => Node.Name == name ? Node : Node.Find(name, inactiveToo: true);

    public void SetColor(Vector4 color) => SetColor(Node, color);

    public void SetDyeColor(Vector4 color) => CharacterDef.SetCharacterModelOrSMRDyeColor(Node, color);

    public void SetTeamColor(Vector4 color)
    {
        foreach (var renderer in Node.GetAllDown<MeshRenderer>(inactiveToo: true))
        {
            // Only renderers with the tag take the team's color; the rest of the model keeps its
            // own.
            if (renderer.Node.Tag != TAG_TEAM_INDICATOR) continue;
            CharacterDef.SetTintColor(renderer, color);
            CharacterDef.SetDyeColor(renderer, color);
        }
    }

    public void HideBlobShadow() => SetBlobShadow(Node, false);

    public void OnPause() => m_animSpeedCtrl.Pause = true;

    public void OnUnpause() => m_animSpeedCtrl.Pause = false;

    protected override void OnCreated()
    {
        m_clock = CombatTimebase.Instance;
        m_relay = Node.GetDown<SoldierAnimEvents>(inactiveToo: true);
        // If the derived class does not take animation events, the cast gives null and the relay
        // has nobody to tell.
        m_relay?.ISoldier = this as ISoldierAnimEvents;
        m_animator = new(Node);
        m_animSpeedCtrl = new(m_animator);
        m_deathFXs = new(Node);
        // A point the model lacks stays null, so users need something to fall back on.
        LaunchObj = GetAttachPoint("ACH_Projectile");
        TargetObj = GetAttachPoint("ACH_Target");
        CastObj1 = GetAttachPoint("ACH_Cast01");
        CastObj2 = GetAttachPoint("ACH_Cast02");
    }

    /// <summary>By at most so many degrees; answers how many there were to go.</summary>
    private protected float TurnTowards(Vector3 direction, float degrees)
    {
        // Measured before the turn. With 50 degrees to go and 20 allowed, he turns by 20 and the
        // answer is 50; a caller sees that he faces the direction when the answer is no more than
        // what he allowed.
        var angle = Node.Forward.AngleTo(direction);
        // The sign tells right from left. For a direction straight behind, the product is 0 and he
        // turns right.
        var side = Vector3.Dot(Node.Right, direction) >= 0 ? 1 : -1;
        Node.Rotation = Quaternion.Normalize(Node.Rotation * Turn.By(0, side * Math.Min(angle, degrees), 0));
        return angle;
    }

    /// <summary>Gives the model back as it came, and ends.</summary>
    private protected void Dismiss()
    {
        // Cut first, so that events of the model no longer reach a figure that is going.
        m_relay.OrNone()?.ISoldier = null;
        m_deathFXs.Restore();
        SetFollowShadow(Node, false);
        SetBlobShadow(Node, true);
        SetColor(Vector4.One);
        // The effects, shadow and color are restored above because the next borrower would
        // otherwise get them as they were left here. It must also come before the node is
        // destroyed, as Model is read from its children.
        CharacterDef.Unload(Model);
        Node.Active = false;
        Node.Destroy(Node);
    }

    /// <summary>
    /// Only the height changes; X and Z stay.
    /// </summary>
    private protected static Vector3 OnGround(Vector3 point) => point with { Y = QUtility.SampleTerrainHeight(point) };

    /// <summary>
    /// Looks below the model and not below the figure itself, and gives null if there is no model.
    /// </summary>
    static Node? PartOf(Node root, string name) => root.Children.Count > 0 ? root.Children[0].Child(name) : null;
}
