using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Makes a new figure ready for its purpose.</summary>
public sealed partial class CharacterDef
{
    const string TAG_CHARACTER_MODEL = "CharacterModel", BLOB_SHADOW_OBJECT_NAME = "MSH_Shadow", AWAKENING_FX_NAME = "AwakeningFX";

    /// <summary>Places on the figure that only battles ask for.</summary>
    static readonly ImmutableArray<string> HELPER_OBJECTS = ["HUD", "ACH_Target", "ACH_Camera", "ACH_Cast01", "ACH_Projectile", "DeathFX"];
    static readonly ImmutableArray<string> HIDE_OBJECTS = ["MSH_ColorDisc"];

    public static void SetupAwakening(Node? model, string? awakeningType)
    {
        if (model.OrNone()?.Get<CharacterDef>() is { } def) SetupAwakening(def, awakeningType);
    }

    /// <summary>Has all effects on a figure face a camera.</summary>
    public static void SetupBillboards(Node obj, Camera camera)
    {
        foreach (var billboard in obj.GetAllDown<FXBillboard>(inactiveToo: true)) billboard.facingCamera = camera;
    }

    static void SetupAwakening(CharacterDef def, string? awakeningType)
    {
        if (def.awakeningType == awakeningType) return;
        def.awakeningType = awakeningType;
        Remove(def.Node, AWAKENING_FX_NAME);
        var (mainFX, crownFX) = ("", "");
        if (string.IsNullOrEmpty(awakeningType) || !MgrResAwakeningInfo.GetFx(awakeningType, ref mainFX, ref crownFX)) return;
        if (FXMgr.PlayFX(mainFX, def.Node, default, default) is not { Node: var effect }) return;
        (effect.Name, effect.LocalScale) = (AWAKENING_FX_NAME, Vector3.One);
    }

    void Setup()
    {
        SetupScale(false);
        if (loadType == LoadType.CampaignStatue)
        {
            foreach (var renderer in Node.GetAllDown<Renderer>()) renderer.CastsShadow = true;
            return;
        }
        SetupMovement();
        var isInBattle = loadType == LoadType.Combat;
        foreach (var renderer in Node.GetAllDown<Renderer>()) if (IsFigure(renderer)) SetupRenderer(renderer);
        if (!isInBattle) foreach (var name in HELPER_OBJECTS) Remove(Node, name);
        foreach (var name in HIDE_OBJECTS) Remove(Node, name);
        if (!isInBattle && loadType != LoadType.City) Remove(Node, BLOB_SHADOW_OBJECT_NAME);
        if (loadType is LoadType.Viewer or LoadType.Statue)
            foreach (var rotation in Node.GetAllDown<LockRotation>()) rotation.Enabled = false;
    }

    /// <summary>Bones move heroes and bosses; soldiers, of whom there are hundreds, play movements baked into their corners.</summary>
    void SetupMovement()
    {
        if (Node.Get<Animator>() is { } animator)
        {
            if (FindController() is { } controller) animator.Controller = controller;
            animator.FireEvents = loadType != LoadType.Viewer;
        }
        else if (Node.Get<MeshRenderer>()?.Mesh.OrNone()?.Motion.OrNone() is { } motion)
        {
            Node.Add<GIAnimationUnified>().config = m_assets!.MovementsOf(motion);
            Node.Add(loadType switch
            {
                LoadType.City => typeof(GIAnimatorControllerCity),
                LoadType.Combat => typeof(GIAnimatorControllerCombat),
                _ => typeof(GIAnimatorControllerPreview),
            });
        }
    }

    void SetupRenderer(Renderer renderer)
    {
        renderer.CastsShadow = false;
        if (loadType == LoadType.Statue) TurnToStone(renderer);
        if (loadType == LoadType.Preview)
            (renderer.Node.Get<MeshCollider>() ?? renderer.Node.Add<MeshCollider>()).Mesh = (renderer as SkinRenderer)?.Mesh ?? (renderer as MeshRenderer)?.Mesh;
    }

    void SetupScale(bool giaFallback)
    {
        var info = GetInfo(prefabName);
        Node.LocalScale = m_originalScale * loadType switch
        {
            LoadType.Combat => info.combatScale * (giaFallback ? GameCore.Configuration.GetFloat("GpuInstancingFallbackModelScale", 1) : 1),
            LoadType.Viewer or LoadType.Summoned or LoadType.Statue or LoadType.Icon => info.viewerScale,
            LoadType.TOC => info.crusaderScale,
            LoadType.Preview => info.previewScale,
            _ => 1,
        };
    }

    /// <summary>The controller made for this purpose, else the rig's own; a skin may use that of its rig.</summary>
    AnimatorOverride? FindController()
    {
        var name = "CTL_" + BaseName;
        var found = ForPurpose(name) ?? ForPurpose(GetDefaultSkinName(name)) ?? ForPurpose(name.EndsWith("_L") ? name[..^2] : null);
        if (found is null) Log.Warn($"Failed to load {name}");
        return found;
    }

    AnimatorOverride? ForPurpose(string? name) =>
        name is null ? null : m_assets!.Get<AnimatorOverride>($"{name}_{loadType.ToString().ToUpperInvariant()}") ?? m_assets.Get<AnimatorOverride>(name);

    static void Remove(Node model, string child) => Node.DestroyNow(model.Child(child));
}
