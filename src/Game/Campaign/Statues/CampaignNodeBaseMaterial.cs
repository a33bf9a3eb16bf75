/*
 * Chooses a material and a mesh for a stop's base from its star grade and its boss flag, and puts
 * them on the MeshRenderer of the same node. Both are looked up by name in tables that live in
 * World.State and are shared by all bases. AddMaterial and AddMesh must have filled those tables
 * before Active or SetMesh can change anything. A name that is not found leaves the base as it
 * looks now.
 */
namespace Quarnel;

/// <summary>Gives a stop's base the metal of its stars. The board says which materials and meshes there are.</summary>
public sealed class CampaignNodeBaseMaterial : CampaignNodeActiver
{
    public const string DARK = "MAT_MRK_Base_Dark", NORMAL = "MAT_MRK_Base_Normal", MASTERED = "MAT_MRK_Base_Locked";
    public const string BRONZE = "MAT_MRK_Nml_Boss_Bronze", SILVER = "MAT_MRK_Nml_Boss_Silver", GOLD = "MAT_MRK_Nml_Boss_Gold";
    public const string PLAIN_MESH = "NormalBase", BOSS_MESH = "NormalBoss", MASTERED_MESH = "NormalBaseLocked";

    sealed class Shared
    {
        public Dictionary<string, Material> s_material = [];
        public readonly Dictionary<string, Mesh?> s_mesh = [];
    }

    public string dm = DARK, normalm = NORMAL, bronzem = BRONZE, sliverm = SILVER, goldm = GOLD, lockedm = MASTERED;

    MeshRenderer? r;

    static Shared S => World.State<Shared>();

    public static Material? GetMaterial(string id) => S.s_material.GetValueOrDefault(id).OrNone();

    public static Mesh? GetMesh(string meshName) => S.s_mesh.GetValueOrDefault(meshName).OrNone();

    public static void AddMaterial(Material material) => S.s_material[material.Name] = material;

    public static void AddMesh(string meshName, Mesh? mesh) => S.s_mesh[meshName] = mesh;

    public override void SetMesh(CampaignNode? node, NodeMaterialType type)
    {
        if (node.OrNone()?.Info is not { } info) return;
        // The boss test comes first, so a boss stop keeps the boss mesh even at Gold. A plain stop
        // changes its mesh at Gold alone.
        var meshName = info.isBossNode ? BOSS_MESH : type == NodeMaterialType.Gold ? MASTERED_MESH : PLAIN_MESH;
        if (GetMesh(meshName) is { } mesh) r?.Mesh = mesh;
    }

    public override void Active(CampaignNode? node, NodeMaterialType type)
    {
        // Dark needs no stop info, while any other grade without it falls through to normalm. Gold
        // splits in two: a boss stop takes goldm, a plain stop takes lockedm.
        var name = (type, node.OrNone()?.Info) switch
        {
            (NodeMaterialType.Dark, _) => dm,
            (NodeMaterialType.Bronze, not null) => bronzem,
            (NodeMaterialType.Silver, not null) => sliverm,
            (NodeMaterialType.Gold, { isBossNode: true }) => goldm,
            (NodeMaterialType.Gold, not null) => lockedm,
            _ => normalm,
        };
        // A name field that was set to empty counts as normalm.
        if (GetMaterial(name == "" ? normalm : name) is { } material) r?.Shared = [material];
    }

    protected override void OnCreated() => r = Node.Get<MeshRenderer>();
}
