/*
 * Fits a newly made model to the purpose named by its loadType. Setup is the way in: SetupCommon
 * sees to scale, movement, shadows and children that are not wanted, and only if it returns true
 * does SetupPurpose add what one purpose needs. SetupScale and SetupAwakening are also called by
 * Load each time a model is handed out, so they start from the stored originalScale and
 * awakeningType and can be repeated on the same model.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Makes a new figure ready for its purpose.</summary>
public sealed partial class CharacterDef
{
    /// <summary>
    /// Children are found by these names, so a name changed here but not in the models makes Remove
    /// miss its child.
    /// </summary>
    public const string TAG_CHARACTER_MODEL = "CharacterModel", BLOB_SHADOW_OBJECT_NAME = "MSH_Shadow", LEADER_MARK_OBJECT_NAME = "LeaderMark",
        ACH_CROWN_NAME = "ACH_Crown", AWAKENING_FX_NAME = "AwakeningFX", HERO_VIEWER_LAYER = "HeroViewer", HERO_VIEWER_FX_LAYER = "HeroViewerFX";

    /// <summary>Places on the figure that only battles ask for.</summary>
    static readonly ImmutableArray<string> HELPER_OBJECTS = ["HUD", "ACH_Target", "ACH_Camera", "ACH_Cast01", "ACH_Projectile", "DeathFX"];
    /// <summary>
    /// Taken off for each purpose that goes through SetupCommon, Combat included, whereas
    /// HELPER_OBJECTS stay for Combat.
    /// </summary>
    static readonly ImmutableArray<string> HIDE_OBJECTS = ["MSH_ColorDisc"];

    /// <summary>
    /// A CampaignStatue skips SetupCommon, so it keeps its helper children and is the one purpose
    /// here that has shadow casting switched on.
    /// </summary>
    public static void Setup(Node model, CharacterDef def)
    {
        switch (def.loadType)
        {
            case LoadType.Invalid or LoadType.Count: break;
            case LoadType.CampaignStatue:
                foreach (var renderer in model.GetAllDown<Renderer>()) if (renderer is MeshRenderer or SkinRenderer) renderer.CastsShadow = true;
                break;
            default:
                if (def.SetupCommon()) def.SetupPurpose();
                break;
        }
    }

    /// <param name="giaFallback">A leader's model stands for a soldier.</param>
    public static void SetupScale(Node? model, CharacterDef? def, bool giaFallback)
    {
        if (model == null || def == null) return;
        var info = GetInfo(def.prefabName);
        // Assigned from originalScale, not multiplied onto the current scale, so Load can correct
        // what SetupCommon set with giaFallback false. With an originalScale of 2, a combatScale
        // of 1.5 and a configured fallback scale of 0.8, a Combat leader standing for a soldier
        // gets 2.4. City and CampaignStatue take the last arm and keep the template's own scale.
        model.LocalScale = def.originalScale * def.loadType switch
        {
            LoadType.Combat => info.combatScale * (giaFallback ? GameCore.Configuration.GetFloat("GpuInstancingFallbackModelScale", 1) : 1),
            LoadType.Viewer or LoadType.Summoned or LoadType.Statue or LoadType.Icon => info.viewerScale,
            LoadType.TOC => info.crusaderScale,
            LoadType.Preview => info.previewScale,
            _ => 1,
        };
    }

    public static void SetupAwakening(Node? model, string? awakeningType) => SetupAwakening(model, model.OrNone()?.Get<CharacterDef>(), awakeningType);

    public static void SetupAwakening(Node? model, CharacterDef? def, string? awakeningType)
    {
        // Asking for the look already shown changes nothing, so a running effect is not started
        // over. Unload passes null, which clears the type and lets the next Load start the same
        // effect afresh.
        if (model == null || def == null || def.awakeningType == awakeningType) return;
        def.awakeningType = awakeningType;
        // The old effect goes before the new one is looked up, so a null, empty or unknown type
        // leaves the figure without one.
        def.Remove(AWAKENING_FX_NAME);
        var (mainFX, crownFX) = ("", "");
        if (string.IsNullOrEmpty(awakeningType) || !MgrResAwakeningInfo.GetFx(awakeningType, ref mainFX, ref crownFX)) return;
        // The name given here is what Remove looks for at the next change of awakening.
        if (FXMgr.PlayFX(mainFX, model, default, default) is { Node: var effect }) (effect.Name, effect.LocalScale) = (AWAKENING_FX_NAME, Vector3.One);
    }

    /// <summary>Has all effects on a figure face a camera.</summary>
    public static void SetupBillboards(Node obj, Camera camera)
    {
        // Hidden billboards are included, so one that is switched on later already has the right
        // camera.
        foreach (var billboard in obj.GetAllDown<FXBillboard>(inactiveToo: true)) billboard.facingCamera = camera;
    }

    /// <summary>False when the figure can't be shown here and is gone.</summary>
    bool SetupCommon()
    {
        var isInBattle = loadType == LoadType.Combat;
        SetupScale(Node, this, false);
        // On false the renderers and children are left alone, and Setup skips SetupPurpose as
        // well.
        if (!SetupMovement(isInBattle || loadType == LoadType.Preview ? Culling.None : Culling.Pose)) return false;
        foreach (var renderer in ModelRenderers(Node)) renderer.CastsShadow = false;
        if (!isInBattle) foreach (var name in HELPER_OBJECTS) Remove(name);
        foreach (var name in HIDE_OBJECTS) Remove(name);
        // City keeps its blob shadow though it loses the helpers; a Viewer loses both, and Combat
        // keeps both.
        if (!isInBattle && loadType != LoadType.City) Remove(BLOB_SHADOW_OBJECT_NAME);
        return true;
    }

    /// <summary>
    /// City, TOC, Summoned and Icon match no case below and get at most the holiday sounds.
    /// </summary>
    void SetupPurpose()
    {
        // A missing or empty sound list adds no component, and GetOrAdd keeps a model that has one
        // from getting a second.
        if (loadType != LoadType.Statue && GetInfo(prefabName).holidaySounds is { Count: > 0 } sounds) Node.GetOrAdd<HolidayFxPak>().m_soundList = sounds;
        switch (loadType)
        {
            case LoadType.Combat:
                DeathLooks.Fit(Node, GetInfo(prefabName).death);
                break;
            case LoadType.Viewer:
                Node.Get<Animator>()?.FireEvents = false;
                FreeRotations();
                ShowEffects(static effect => effect.visibleOnView);
                break;
            case LoadType.Statue:
                TurnToStone(Node);
                Node.Get<Animator>()?.Speed = 0;
                FreeRotations();
                ShowEffects(static effect => effect.visibleOnStatue);
                break;
            case LoadType.Preview:
                foreach (var renderer in ModelRenderers(Node)) MakeTouchable(renderer);
                ShowEffects(static effect => effect.visibleOnPreview);
                break;
        }
    }

    void FreeRotations()
    {
        foreach (var rotation in Node.GetAllDown<LockRotation>(inactiveToo: true)) rotation.Enabled = false;
    }

    /// <summary>
    /// Active is written both ways, so an effect that the template has switched off can be turned
    /// on; that is why inactive ones are searched too.
    /// </summary>
    void ShowEffects(Func<StaticFx, bool> isShown)
    {
        foreach (var effect in Node.GetAllDown<StaticFx>(inactiveToo: true)) effect.Node.Active = isShown(effect);
    }

    static void MakeTouchable(Renderer renderer)
    {
        var collider = renderer.Node.GetOrAdd<MeshCollider>();
        (collider.Mesh, collider.IsTrigger) = (MeshOf(renderer), true);
    }

    /// <summary>
    /// SetupAwakening needs the old effect gone before it names the new one, or two children would
    /// share a name and a later call could hit the wrong one.
    /// </summary>
    void Remove(string child) => Node.DestroyNow(Node.Child(child));
}
