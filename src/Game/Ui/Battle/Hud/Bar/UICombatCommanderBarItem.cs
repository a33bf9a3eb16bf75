/*
 * Draws one army's slot and turns a click into a request to the bar above it. Initialize prepares
 * the state machine and the button once, ClearInfo wipes the last army, and SetInfo loads the
 * next, in that order. From then on UpdateEnergy sets the mask, and the states decide when the
 * button is enabled. Holding the slot shows the ability's details.
 */
namespace Quarnel;

/// <summary>A hero on the commander bar: his health, how much energy his ability still lacks, and the button that fires it.</summary>
public sealed partial class UICombatCommanderBarItem : Component
{
    const float GLOBAL_COOLDOWN_DEFAULT = 0.5f;

    /// <summary>Of the army; -1 in an empty slot.</summary>
    public int id;
    public bool isPlayer, isReplay;
    public Node? iconFrame, castingRoot, cooldownRoot, notAvailableRoot;
    public Picture? iconHero, iconHero3D, iconAbility;
    public UIHPBar? hpBar;
    public Sprite? spriteHighlight, spriteFlash, energyMask;
    public Slider? cooldownProgressBar;

    /// <summary>What the tutorial leaves open when it points here.</summary>
    public Node? mask;

    /// <summary>Fades the whole slot.</summary>
    public Widget? alpha;

    Button? m_button;
    UI3DIcon? m_3dIcon;
    string m_triggerSoundName = "", m_triggerSoundVariation = "";
    float m_cooldownElapsed, m_globalCooldown, m_minCooldown;

    /// <summary>The ability's cost in points of energy.</summary>
    int m_total = 1;

    LongPress Press => Node.GetOrAdd<LongPress>();

    public void Initialize()
    {
        // Both OnCreated and the bar call this, so a second run must not build another state
        // machine or add another click handler.
        if (m_ssm != null) return;
        m_minCooldown = GameCore.Configuration.GetFloat("AbilityGlobalCD", GLOBAL_COOLDOWN_DEFAULT);
        m_globalCooldown = m_minCooldown;
        InitStateMachine();
        m_button = Node.Get<Button>();
        m_button?.OnClick.Add(OnButtonClicked);
        // Stays off until the ready state is entered.
        m_button?.Enabled = false;
    }

    public void ClearInfo()
    {
        m_triggerSoundName = "";
        m_triggerSoundVariation = "";
        m_cooldownElapsed = 0;
        m_globalCooldown = m_minCooldown;
        UpdateCooldown(0);
        if (m_3dIcon != null && iconHero is not null && iconHero3D is not null)
        {
            iconHero3D.Show(false);
            m_3dIcon.Init(iconHero, iconHero3D, false);
            m_3dIcon.SetTo2D();
        }
        // Leaving the old state runs its exit handler, which undoes what that state had switched
        // on for the last army.
        m_ssm.Transition(k_idleState);
        // Destroyed at once, because the bar may name the same node for its next hero straight
        // afterwards.
        if (Node.Get<GameButton>() is { } named) Node.DestroyNow(named);
        if (mask?.Get<GameButton>() is { } namedMask) Node.DestroyNow(namedMask);
        EndFlash();
        hpBar?.Clear();
    }

    public void SetInfo(UICombatArmyInfo? info)
    {
        if (info is null) return;
        CheckFor3DIcon();
        m_triggerSoundName = info.abilityTriggerSoundName;
        m_triggerSoundVariation = info.abilityTriggerSoundVariation;
        if (HeroMgr.GetDef(info.heroId) is { } def) UIUtility.SetRarityFrame(iconFrame, def.rarity, HeroRarityDef.FrameType.Diamond);
        UIUtility.SetTexture(iconHero, info.commanderIcon);
        iconHero.Show(true);
        iconHero?.Alpha = 1;
        m_3dIcon?.SetModel(info.iconModel, info.awakeningType, true);
        alpha?.Alpha = 1;
        UIUtility.SetTexture(iconAbility, info.abilityIcon);
        m_total = info.abilityCost;
        // Under the default minimum, a cooldown of 0.2 becomes 0.5.
        m_globalCooldown = MathF.Max(info.abilityCooldown, m_minCooldown);
        // Comes last, because the status of a dead army dims the icon and the slot, which the
        // lines above set to full alpha.
        if (info.status is { } status) UpdateStatus(status);
    }

    public void UpdateEnergy(float current)
    {
        // Skipped before Initialize, after death, and while the cooldown hides the mask.
        if (m_ssm != null && !m_ssm.IsState(k_deathState) && energyMask is { Node.Active: true }) UpdateEnergyValue(current);
    }

    /// <summary>
    /// The share that is still lacking: at a cost of 4, an energy of 3 gives 0.25 and 4 gives 0. A
    /// cost of 0 lacks nothing and must not be divided by.
    /// </summary>
    public void UpdateEnergyValue(float current) => energyMask?.FillAmount = m_total > 0 ? 1 - current / m_total : 0;

    public void UpdateCooldown(float value) => cooldownProgressBar?.Value = value;

    protected override void OnCreated()
    {
        Initialize();
        Node.GetOrAdd<Trigger>().WhileHeld(() => Press.Begin(ShowAbility), () => HeldAbility.Hide(Press));
    }

    void CheckFor3DIcon()
    {
        if (m_3dIcon != null || iconHero is null || iconHero3D is null || !UI3DIcon.Use3DIcon) return;
        m_3dIcon = Node.GetOrAdd<UI3DIcon>();
        m_3dIcon.Init(iconHero, iconHero3D, false);
    }

    void ShowAbility()
    {
        // The army is looked up when the slot is held, so the tip has its level and stats of that
        // moment. Without an army or an active ability nothing shows.
        if (CombatObjMgr.Instance.GetArmy(id) is { ActiveAbility: { } ability } army) HeldAbility.Show(Node, ability.AbilityData, ability.Level, army.Stats);
    }

    void OnButtonClicked()
    {
        if (!isPlayer || isReplay || Press.InPress) return;
        // ButtonMgr can refuse a named button, which ends the click before any sound or trigger.
        if (Node.Get<GameButton>() is { } named && !ButtonMgr.Instance.NotifyButtonActivate(named.button)) return;
        if (!string.IsNullOrEmpty(m_triggerSoundName)) SoundMgr.Play(m_triggerSoundName, m_triggerSoundVariation, null, loop: false);
        Node.GetUp<UICombatCommanderBar>()?.OnHeroBarItemClicked(id);
    }
}
