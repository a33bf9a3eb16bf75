/*
 * Destroys the materials, meshes, animator assets and the like behind a model, sparing those in
 * the referenced set. SafeDestroy and the SafeUnload overloads walk from the node down to single
 * assets, and Free alone decides whether each one goes. GetRendererAssets and
 * GetAnimatorControllerAssets walk similar paths but only collect what they meet into a set.
 */
namespace Quarnel;

/// <summary>Frees what a single model is made of, but for what is named as still in use.</summary>
public sealed partial class CharacterDef
{
    /// <summary>
    /// The assets go first because they are reached through the node's renderers and animator.
    /// </summary>
    public static void SafeDestroy(Node obj, IReadOnlySet<EngineObject>? referenced)
    {
        SafeUnload(obj, referenced);
        Node.Destroy(obj);
    }

    public static void SafeUnload(Node obj, IReadOnlySet<EngineObject>? referenced)
    {
        foreach (var renderer in obj.GetAllDown<Renderer>(inactiveToo: true)) SafeUnload(renderer, referenced);
        if (obj.Get<Animator>() is { } animator) SafeUnload(animator, referenced);
    }

    public static void SafeUnload(Renderer renderer, IReadOnlySet<EngineObject>? referenced)
    {
        foreach (var material in renderer.Shared) SafeUnload(material, referenced);
        renderer.Shared = [];
        // Follows the chain of lighter meshes and stops at the first that is null or referenced.
        // With A, B and C in a chain and B referenced, A and its motion go while B and C both
        // stay.
        for (var mesh = MeshOf(renderer); Free(mesh, referenced); mesh = mesh!.Lighter) Free(mesh!.Motion, referenced);
        // Cleared even if the mesh was spared; only this renderer lets go of it.
        SetMesh(renderer, null);
    }

    public static void SafeUnload(Material? material, IReadOnlySet<EngineObject>? referenced)
    {
        // A spared material still needs its picture and shader, so they are tried only after the
        // material itself was destroyed.
        if (!Free(material, referenced)) return;
        Free(material!.Picture(Property.PICTURE), referenced);
        Free(material.Shader, referenced);
    }

    public static void SafeUnload(AnimatorAsset? controller, IReadOnlySet<EngineObject>? referenced)
    {
        if (!Free(controller, referenced)) return;
        foreach (var clip in controller!.Clips.Values) Free(clip, referenced);
        // An override leads on to its source, whose clips go the same way; a spared override ends
        // the walk and so keeps its source.
        SafeUnload((controller as AnimatorOverride)?.Source, referenced);
    }

    public static void SafeUnload(Animator animator, IReadOnlySet<EngineObject>? referenced)
    {
        SafeUnload(animator.Controller, referenced);
        Free(animator.Skeleton, referenced);
        (animator.Controller, animator.Skeleton) = (null, null);
    }

    public static void GetRendererAssets(Renderer renderer, ISet<EngineObject> assets)
    {
        foreach (var material in renderer.Shared)
        {
            if (material == null) continue;
            assets.UnionWith([material, material.Shader]);
            if (material.Picture(Property.PICTURE) is { } picture) assets.Add(picture);
        }
    }

    /// <summary>
    /// Goes from an override through its sources until one is no override; without withClips only
    /// the controllers are added.
    /// </summary>
    public static void GetAnimatorControllerAssets(AnimatorAsset? controller, ISet<EngineObject> assets, bool withClips)
    {
        for (; controller != null; controller = (controller as AnimatorOverride)?.Source)
        {
            assets.Add(controller);
            if (withClips) assets.UnionWith(controller.Clips.Values);
        }
    }

    /// <summary>The model is drawn in full however small it stands; others of its kind keep their lighter meshes.</summary>
    public static void RemoveLODGroup(Node obj)
    {
        foreach (var renderer in obj.GetAllDown<Renderer>(inactiveToo: true))
            if (MeshOf(renderer) is { Lighter: not null } full) SetMesh(renderer, new(full.Corners, full.Indices) { Name = full.Name, Bones = full.Bones, Motion = full.Motion });
    }

    /// <summary>
    /// True only if the asset was destroyed, which callers take as leave to go on to its parts. A
    /// null set spares nothing.
    /// </summary>
    static bool Free(EngineObject? asset, IReadOnlySet<EngineObject>? referenced)
    {
        if (asset == null || referenced?.Contains(asset) == true) return false;
        Node.Destroy(asset);
        return true;
    }

    static Mesh? MeshOf(Renderer renderer) => ((renderer as SkinRenderer)?.Mesh ?? (renderer as MeshRenderer)?.Mesh).OrNone();

    static void SetMesh(Renderer renderer, Mesh? mesh)
    {
        if (renderer is SkinRenderer bent) bent.Mesh = mesh;
        else if (renderer is MeshRenderer stiff) stiff.Mesh = mesh;
    }
}
