/*
 * Loads a main model and up to two side models and stands them under its roots. SetHero keeps a
 * model of the same name, lets an equal load run on, or clears the stage and calls BeginLoad,
 * which tries again while the loader is full. The result comes to OnHeroLoaded, which places the
 * model, records its name, calls the OnHeroReady hook, raises onLoaded and applies offsets. The
 * side models take a simpler path through PlaceBeside. Clear gives the models back and cancels
 * what is pending.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quarnel;

/// <summary>A small set, far from everything else, on which one model stands, perhaps with two at its sides.</summary>
public class HeroViewerStage : Component
{
    const string PLACEHOLDER = "placeholder";
    const float SECONDS_TO_NEXT_TRY = 0.2f;

    public Node? root, leftRoot, rightRoot, root_pos;
    public CharacterDef.LoadType loadType;
    public UnitClass unitClass;
    public UnitType unitType;
    /// <summary>A model has come and stands in its place. Not raised for one that was there already.</summary>
    public Action? onLoaded;
    /// <summary>A load has ended without a model.</summary>
    public Action? onLoadFailed;
    /// <summary>
    /// Leaves the model's local position as it came, though ApplyOffsets may still set it.
    /// </summary>
    public bool keepPosition;
    public Vector3 troopModelScale = new(0.5f);

    protected Node? m_model, m_leftModel, m_rightModel;

    /// <summary>
    /// The loading pair is what was last asked for, the current pair what stands there now.
    /// BeginLoad reads the loading pair again at each retry, since a delayed call by name brings no
    /// arguments.
    /// </summary>
    string? m_loadingName, m_loadingAwakeningType, m_currentName, m_currentAwakeningType;
    Quaternion m_originalRotation = Quaternion.Identity;
    CharacterLoader? m_loader, m_leftLoader, m_rightLoader;
    bool m_playAnimation = true;
    bool m_isTroop, m_isPlaceholder, m_dye;
    Vector4 m_dyeColor;

    public string? CurrentHero => m_currentName;
    public Node? Model => m_model.OrNone();
    public bool IsPlaceholder => m_isPlaceholder;
    /// <summary>
    /// False while a refused load waits for its next try.
    /// </summary>
    public bool IsLoading => m_loader != null;

    public bool PlayAnimation
    {
        get => m_playAnimation;
        set
        {
            if (m_playAnimation == value) return;
            m_playAnimation = value;
            ApplyPlayAnimation(value);
        }
    }

    public static void SetDyeColor(Node? obj, Vector4 color) => CharacterDef.SetDyeColor(obj, color);

    public static void SetTowerDyeColor(Node? obj, Vector4 color) => CharacterDef.SetCharacterModelOrSMRDyeColor(obj, color);

    public void SetHero(string name, string? awakeningType, out bool alreadyLoaded, bool isTroop = false, bool dye = false, Element element = Element.NULL)
    {
        m_isTroop = isTroop;
        m_dye = dye;
        m_dyeColor = MgrResHeroElement.GetTowerBaseColorFromHeroElement(element);
        // A placeholder is recorded under a name of its own, so asking for the real hero again
        // does not match and loads anew.
        alreadyLoaded = m_model != null && m_currentName == name;
        if (alreadyLoaded)
        {
            if (m_currentAwakeningType != awakeningType) ChangeAwakening(awakeningType);
            OnHeroReady(true);
            return;
        }
        // The colour settings above are already stored, so the running load will use the new ones.
        if (IsLoading && m_loadingName == name && m_loadingAwakeningType == awakeningType) return;

        Clear();
        m_loadingName = name;
        m_loadingAwakeningType = awakeningType;
        BeginLoad();
    }

    public void SetLeftHero(string name)
    {
        Drop(ref m_leftModel, ref m_leftLoader);
        m_leftLoader = CharacterLoader.BeginLoad(name, loadType, OnLeftHeroLoaded);
    }

    public void SetRightHero(string name)
    {
        Drop(ref m_rightModel, ref m_rightLoader);
        m_rightLoader = CharacterLoader.BeginLoad(name, loadType, OnRightHeroLoaded);
    }

    public void Rotate(float angle) => ViewerKit.Spin(root, angle);

    public void ResetRotation() => root.OrNone()?.LocalRotation = m_originalRotation;

    /// <summary>Answers whether it showed anything.</summary>
    public virtual bool Clear()
    {
        var wasShowing = !string.IsNullOrEmpty(m_currentName) || m_model != null;
        ApplyPlayAnimation(true);       // the model's next user expects it to move
        // A waiting retry would otherwise load the old wish onto the cleared stage.
        CancelCalls(nameof(BeginLoad));
        Drop(ref m_model, ref m_loader);
        Drop(ref m_leftModel, ref m_leftLoader);
        Drop(ref m_rightModel, ref m_rightLoader);
        // Comes after Drop, so that the models go through CharacterDef.Unload and only other
        // leftovers are cleared here.
        QUtility.ClearChildren(root);
        QUtility.ClearChildren(leftRoot);
        QUtility.ClearChildren(rightRoot);
        m_currentName = null;
        m_currentAwakeningType = null;
        return wasShowing;
    }

    protected override void OnCreated()
    {
        // The pose that ResetRotation returns to.
        if (root != null) m_originalRotation = root.LocalRotation;
    }

    protected virtual void SetupModel(Node model)
    {
        model.SetLayer(Node.Layer);
        model.SetParent(root, keepWorld: false);
        if (!keepPosition) model.LocalPosition = default;
    }

    protected virtual void SetupOtherModel(Node model, Node? parent)
    {
        model.SetLayer(Node.Layer);
        model.SetParent(parent, keepWorld: false);
        model.LocalPosition = default;
        model.LocalScale = Vector3.One;
    }

    protected virtual void OnHeroReady(bool alreadyLoaded)
    {
        if (m_dye) SetTowerDyeColor(m_model, m_dyeColor);
    }

    static void Drop(ref Node? model, ref CharacterLoader? loader)
    {
        CharacterDef.Unload(model);
        loader.OrNone()?.Cancel();
        model = null;
        loader = null;
    }

    void ChangeAwakening(string? awakeningType)
    {
        CharacterDef.SetupAwakening(m_model, awakeningType);
        m_model!.SetLayer(Node.Layer);
        m_currentAwakeningType = awakeningType;
    }

    /// <summary>
    /// A statue stands still whatever is asked; for other types false freezes the pose at speed 0.
    /// </summary>
    void ApplyPlayAnimation(bool plays) => Model?.Get<Animator>()?.Speed = plays && loadType != CharacterDef.LoadType.Statue ? 1 : 0;

    /// <summary>While too much else loads, a load is refused and nobody is called back.</summary>
    void BeginLoad()
    {
        m_loader = CharacterLoader.BeginLoad(m_loadingName!, loadType, OnHeroLoaded, awakeningType: m_loadingAwakeningType);
        // Only a full loader is worth another try; any other null ends the attempt.
        if (m_loader is null && CharacterLoader.IsFull) Call(nameof(BeginLoad), SECONDS_TO_NEXT_TRY);
    }

    /// <summary>False when nothing came, or the stage is gone.</summary>
    bool Accepts([NotNullWhen(true)] Node? model)
    {
        if (model == null) return false;
        // A destroyed component compares equal to null. Its late model has no other owner, so it
        // is destroyed here.
        if (this != null) return true;
        Node.Destroy(model);
        return false;
    }

    void OnHeroLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        m_loader = null;
        if (!Accepts(model))
        {
            if (this != null) onLoadFailed?.Invoke();
            return;
        }
        m_currentName = isPlaceholder ? PLACEHOLDER : m_loadingName;
        m_currentAwakeningType = isPlaceholder ? "" : m_loadingAwakeningType;
        SetupModel(model);
        // Set before the calls below, since ApplyPlayAnimation and OnHeroReady work on this field.
        m_model = model;
        m_isPlaceholder = isPlaceholder;
        // Clear sets the speed back to 1 without touching the flag, so a paused stage must pause
        // each new model.
        ApplyPlayAnimation(m_playAnimation);
        OnHeroReady(false);
        if (m_isTroop) SetDyeColor(model, ViewerKit.TroopColor);
        onLoaded?.Invoke();
        ApplyOffsets();
    }

    /// <summary>
    /// Runs after SetupModel and onLoaded, so a position set there is replaced. Summoned models of
    /// every class are shifted, previews only for structures, spells and artifacts; the rest keep
    /// their place.
    /// </summary>
    void ApplyOffsets()
    {
        // An onLoaded handler may have cleared the stage just before.
        if (Model is not { } model) return;
        var info = CharacterDef.GetInfo(m_currentName ?? "");
        var isThing = unitClass is UnitClass.STRUCTURE or UnitClass.SPELL or UnitClass.ARTIFACT;
        if (loadType == CharacterDef.LoadType.Summoned && GameCore.Configuration.GetBool("EnableSummonedOffset", true))
        {
            model.LocalPosition = new(0, info.summonedOffset, 0);
            model.LocalAngles = info.chestRotation;
        }
        else if (loadType == CharacterDef.LoadType.Preview && isThing && GameCore.Configuration.GetBool("EnablePreviewOffset", true))
        {
            model.LocalPosition = new(0, info.previewOffsetY, 0);
            model.LocalAngles = info.previewRotation;
        }
    }

    void OnLeftHeroLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        m_leftLoader = null;
        if (!Accepts(model)) return;
        PlaceBeside(model, leftRoot, isPlaceholder);
        m_leftModel = model;
        // The left arrival alone arranges the trio, as one call sizes all three roots. The viewer
        // is found even while its node is off.
        Node.GetUp<HeroSummonedViewer>(inactiveToo: true)?.ModifyTroopHeroScale();
    }

    void OnRightHeroLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        m_rightLoader = null;
        if (!Accepts(model)) return;
        PlaceBeside(model, rightRoot, isPlaceholder);
        m_rightModel = model;
    }

    void PlaceBeside(Node model, Node? parent, bool isPlaceholder)
    {
        SetupOtherModel(model, parent);
        m_isPlaceholder = isPlaceholder;
        SetDyeColor(model, ViewerKit.TroopColor);
    }
}
