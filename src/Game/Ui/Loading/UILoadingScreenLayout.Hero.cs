/*
 * Presents a hero in the loading screen. ShowHero starts loading his model and writes his texts
 * and rates; when the loader calls OnHeroLoaded, the model is put under modelRoot, stopped and
 * photographed by heroStage. m_loader and m_obj hold the current load and model until DismissModel
 * gives them up, before another load or when the layout is destroyed.
 */
namespace Quarnel;

public sealed partial class UILoadingScreenLayout
{
    public Node? modelRoot, heroCard;
    public UILoadingHeroStage? heroStage;
    public Label? modelName, specialization, story, attackPowerRate, attackCycleTimeRate, healthRate, defenseRate, commandRate, energyGenRate;
    public Picture? attackPowerRateIcon, attackCycleTimeRateIcon, healthRateIcon, defenseRateIcon, commandRateIcon, energyGenRateIcon;

    UILoadingHeroInfo? m_heroInfo;
    CharacterLoader? m_loader;
    Node? m_obj;
    /// <summary>
    /// Set when a load begins, not when the model arrives; it keeps UpdateTask from starting the
    /// load again on each frame.
    /// </summary>
    bool m_loaded;

    /// <summary>
    /// Only the model's name counts. If either hero is null the answer is false, even when both
    /// are.
    /// </summary>
    public bool SameHero(UILoadingHeroInfo? heroInfo) => m_heroInfo is not null && heroInfo is not null && m_heroInfo.model == heroInfo.model;

    public void OnHeroLoaded(Node? obj, object? passby, bool isPlaceholder)
    {
        if (modelRoot == null || obj == null) return;
        obj.SetParent(modelRoot, keepWorld: false);
        obj.LocalPosition = default;
        obj.LocalRotation = default;
        obj.LocalScale = Vector3.One;
        // The stage's camera draws only its own layer, which the stage's model root carries, so
        // the model must take it over.
        obj.SetLayer(modelRoot.Layer);
        foreach (var effect in obj.GetAllDown<StaticFx>()) effect.Node.Active = false;
        m_obj = obj;
        // Needs m_obj, so it comes after the assignment, and before the picture, for which the
        // model stands still.
        DisableAnimator();
        heroStage?.TakePicture();
    }

    void ShowHero(UILoadingHeroInfo hero)
    {
        // A root set in the layout wins; otherwise reading ModelRoot builds the stage on first
        // use.
        if ((modelRoot ??= heroStage?.ModelRoot) is { } root) LoadModel(root, hero.model);
        modelName.Write(UIUtility.GetLocal(hero.name));
        specialization.Write(hero.profession);
        story.Write(UIUtility.GetLocal(hero.story));
        Rate(attackPowerRate, hero.attackPowerRate, attackPowerRateIcon, hero.attackPowerRateIcon);
        Rate(attackCycleTimeRate, hero.attackSpeedRate, attackCycleTimeRateIcon, hero.attackSpeedRateIcon);
        Rate(healthRate, hero.healthRate, healthRateIcon, hero.healthRateIcon);
        Rate(defenseRate, hero.defenseRate, defenseRateIcon, hero.defenseRateIcon);
        Rate(commandRate, hero.commmandRate, commandRateIcon, hero.commmandRateIcon);
        commandRate.Show(hero.unitClass != UnitClass.TROOP);
    }

    void LoadModel(Node root, string model)
    {
        // The old model is handed back to its cache before the root's children are cleared, so it
        // is not cleared with them.
        DismissModel();
        QUtility.ClearChildren(root);
        m_loader = CharacterLoader.BeginLoad(model, CharacterDef.LoadType.Preview, OnHeroLoaded, strategy: CharacterLoader.AssetStrategy.Null);
        // The offset goes to the root, because OnHeroLoaded sets the model's own position to zero.
        root.LocalPosition = new(0, CharacterDef.GetInfo(model).loadingOffsetY, 0);
        m_loaded = true;
    }

    /// <summary>The model goes back to its cache, and must be able to move there. A restart takes the cache down too.</summary>
    void DismissModel()
    {
        m_loader.OrNone()?.Cancel();
        SetModelSpeed(1);
        if (!RestartMgr.IsRestarting) CharacterDef.Unload(m_obj);
        m_obj = null;
    }

    void DisableAnimator() => SetModelSpeed(0);

    void SetModelSpeed(float speed)
    {
        if (m_obj.OrNone()?.GetDown<Animator>(inactiveToo: true) is { } animator) animator.Speed = speed;
    }

    static void Rate(Label? label, string key, Picture? picture, string? icon)
    {
        if (label is not null) UIUtility.SetLocal(label, key);
        if (picture is not null) UIUtility.SetImage(picture, icon);
    }
}
