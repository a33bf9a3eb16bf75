namespace Quarnel;

/// <summary>Gives a new figure what moves it.</summary>
public sealed partial class CharacterDef
{
    const string LARGE_SUFFIX = "_L";
    const int VARIANT_LENGTH = 4;       // of an ending such as "_L02"

    /// <summary>The controller made for this purpose, else the rig's own. A skin or a variant may use that of its rig.</summary>
    public AnimatorOverride? animatorController =>
        Expected("CTL_", FindRelated("CTL_" + baseName) ?? (baseName.Length > VARIANT_LENGTH ? FindRelated("CTL_" + baseName[..^VARIANT_LENGTH]) : null)) as AnimatorOverride;

    public MeshAnimatorConfig? meshAnimatorCfg => Expected("CFG_", FindRelated("CFG_" + baseName)) as MeshAnimatorConfig;

    public static void RefreshMeshAnimFrameGenerateInterval() => MeshAnimation.FrameGenerateInterval = Sized("MeshAnimationFrameGenerateInterval_", 1);

    /// <summary>Bones move heroes, leaders and bosses; soldiers, of whom there are hundreds, play movements baked into their corners.</summary>
    bool SetupMovement(Culling culling)
    {
        if (Node.Get<Animator>() is { } animator)
        {
            animator.Culling = culling;
            if (animatorController is { } controller) animator.Controller = controller;
        }
        else if (Node.Get<MeshAnimatorAdapter>() is { } adapter) SetupSwapped(adapter, culling);
        else if (HasBakedPlayer()) return SetupBaked();
        return true;
    }

    void SetupSwapped(MeshAnimatorAdapter adapter, Culling culling)
    {
        if (meshAnimatorCfg is { } config) adapter.config = config;
        if (adapter.animator != null)
        {
            adapter.animator.updateWhenOffscreen = culling == Culling.None;
            adapter.config.OrNone()?.SetupAnimator(adapter.animator);
        }
        adapter.CreateController();
    }

    /// <summary>A model out of a bundle brings only its baked mesh, and gets its player here.</summary>
    bool HasBakedPlayer()
    {
        if (Node.Get<GIAnimationUnified>() is { config: not null }) return true;
        if (Node.Get<MeshRenderer>()?.Mesh.OrNone()?.Motion.OrNone() is not { } motion) return false;
        Node.GetOrAdd<GIAnimationUnified>().config = assets!.MovementsOf(motion);
        return true;
    }

    bool SetupBaked()
    {
        if (!DeviceProbe.IsGpuInstancingSupported)
        {
            Node.DestroyNow(Node);
            return false;
        }
        Node.Add(loadType switch
        {
            LoadType.City => typeof(GIAnimatorControllerCity),
            LoadType.Combat => typeof(GIAnimatorControllerCombat),
            _ => typeof(GIAnimatorControllerPreview),
        });
        return true;
    }

    EngineObject? Expected(string prefix, EngineObject? found)
    {
        if (found is null) Log.Warn($"Failed to load {prefix}{baseName}");
        return found;
    }

    EngineObject? FindRelated(string name) => FindSpecific(name) ?? FindSpecific(GetDefaultSkinName(name))
        ?? FindSpecific(name.EndsWith(LARGE_SUFFIX, StringComparison.Ordinal) ? name[..^LARGE_SUFFIX.Length] : null);

    EngineObject? FindSpecific(string? name) => name is null ? null : assets?.Get($"{name}_{loadType.ToString().ToUpperInvariant()}") ?? assets?.Get(name);
}
