/*
 * CreateHero has m_hero load the model, and OnHeroLoaded then stands it on the stage, gives it an
 * event handler and aims the camera. FireAbility triggers the movement and activates the handler,
 * whose Done ends IsPlaying. m_animator and m_eventHandler belong to the hero on stage, and
 * UnloadCharacter clears them with him.
 */
namespace Quarnel;

/// <summary>A hero shows his active ability, on nobody.</summary>
public sealed class AbilityWindow : PreviewStage
{
    internal const string LAYER = "AbilityStage";

    const string TEMPLATE = "AbilityWindow", k_activeAbilityTrigger = "Ability01";

    public Node? ground;

    readonly LoneModel m_hero;
    string m_abilityName = "";
    Animator? m_animator;
    AbilityWindowEventHandler? m_eventHandler;

    public AbilityWindow() => m_hero = new(this, OnHeroLoaded);

    public static AbilityWindow? Instance => SoleViewer<AbilityWindow>.Get(TEMPLATE, default);

    public Node? Model => m_hero.Character;
    public bool IsLoaded => !m_hero.IsLoading;

    /// <summary>From the moment that a hero stands there until his first showing is over.</summary>
    public bool IsPlaying => m_animator != null && m_eventHandler is { Done: false };

    public void CreateHero(string model, string? awakeningType, string abilityName)
    {
        // Requests during a load are dropped. Since && binds before ||, a model that m_hero does
        // not take is still loaded afresh if the ability differs.
        if (m_hero.IsLoading || !m_hero.Takes(model) && abilityName == m_abilityName) return;
        // Comes before the name is stored, because unloading a hero empties it.
        UnloadCharacter();
        m_abilityName = abilityName;
        m_hero.Load(model, awakeningType);
        SetFilming(true);
    }

    public void FireAbility()
    {
        if (m_animator == null) return;
        m_animator.SetTrigger(k_activeAbilityTrigger);
        m_eventHandler?.Activate();
    }

    public void UnloadCharacter()
    {
        SetFilming(m_hero.IsLoading);
        if (Model is null) return;
        // The handler must stop its effects before it is destroyed, as it alone holds them.
        m_eventHandler?.Deactivate();
        Node.DestroyNow(m_eventHandler);
        m_hero.Unload();
        m_abilityName = "";
        m_eventHandler = null;
        m_animator = null;
        ground.Show(false);
    }

    void OnHeroLoaded(Node model)
    {
        model.SetParent(Node, keepWorld: false);
        model.Position = default;
        m_animator = model.GetDown<Animator>();
        m_eventHandler = model.Add<AbilityWindowEventHandler>();
        m_eventHandler.SetAbilityData(AbilityData.GetAbilityData(m_abilityName));
        if (m_camera?.Camera is { } camera) CharacterDef.SetupBillboards(model, camera);

        // A quarter of the HUD's height, downwards: a HUD at 2 gives -0.5. Without a HUD the
        // product is null and the offset 0.
        var offset = new Vector3(0, -0.25f * QUtility.FindChild(model, "HUD")?.Position.Y ?? 0, 0);
        m_camera?.SetTarget(model);
        if (GameCore.Configuration.GetBool("AdjustCameraPos", false)) m_camera?.Node.Position -= offset;
        else m_camera?.SetOffset(offset);
        // Read after the offset, so that the floor sinks with the hero.
        ground?.Position = ground.Position with { Y = model.Position.Y };
        ground.Show(true);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        var window = Furnish<AbilityWindow>(set, LAYER, new(0, 3, 12), 24);
        var camera = window.m_camera!;
        camera.zoomDefault = 12;
        camera.m_inclineAngle = 14;
        camera.m_startingRotation = 76;
        camera.lead = 3.3f;
        camera.lift = .9f;
        window.ground = StageFloor.Add(set, 6.5f);
        window.ground.LocalPosition = new(0, 0, camera.lead);
        window.ground.Active = false;
    }
}
