/*
 * Fills the slots of itemList with one side's armies whose abilities are fired by hand, and keeps
 * them in step with a battle. Setting infoProvider moves the event handlers from the old battle to
 * the new; Preload does that and then calls CreateHeroes, which indexes the filled slots by army
 * id in m_itemDict. Reports on an army reach its slot through that index, and a slot's click comes
 * back through OnHeroBarItemClicked to trigger the ability. Energy is not among the subscribed
 * events, so OnEnergyChanged has to be called from outside.
 */
namespace Quarnel;

/// <summary>The row of heroes through which the player fires their abilities, and the count of what these hit.</summary>
public sealed class UICombatCommanderBar : Component
{
    /// <summary>A hit that comes so many seconds after the last begins a new sum.</summary>
    const float SKILL_HIT_DELAY = 3;

    public Grid m_grid = null!;
    public bool isPlayer = true;
    public List<UICombatCommanderBarItem> itemList = [];
    public Label? skillHitValues;
    public Node? skillHitFront, skillHitBack, skillHitObj;
    public Widget skillHitRoot = null!;

    readonly Dictionary<int, UICombatCommanderBarItem> m_itemDict = [];
    ICombatInfoProvider? m_infoProvider;
    bool isReplay;
    int m_armyId, m_count;

    public ICombatInfoProvider? infoProvider
    {
        get => m_infoProvider;
        set
        {
            // Setting the same battle again must not subscribe twice, or each hit would be counted
            // double.
            if (ReferenceEquals(value, m_infoProvider)) return;
            if (m_infoProvider is not null) Unsubscribe(m_infoProvider);
            m_itemDict.Clear();
            m_infoProvider = value;
            if (value is not null) Subscribe(value);
        }
    }

    public bool IsReplay
    {
        get => isReplay;
        set
        {
            isReplay = value;
            // Empty slots are not in the index; UpdateHeroItem gives them the value when they are
            // filled.
            foreach (var item in m_itemDict.Values) item.isReplay = value;
        }
    }

    public void Preload(ICombatInfoProvider? provider)
    {
        infoProvider = provider;
        CreateHeroes();
    }

    public UICombatCommanderBarItem? GetCommanderItem(int id) => m_itemDict.GetValueOrDefault(id);

    public void MarketingTurnOffNumbers() => skillHitObj.Show(false);

    public void OnEnergyChanged(float current)
    {
        foreach (var item in m_itemDict.Values)
            if (item.isPlayer) item.UpdateEnergy(current);
    }

    public void HandleOnBattleReady()
    {
        // Slots that Preload has filled are kept, as filling them again would reset their states.
        if (m_itemDict.Count == 0) CreateHeroes();
    }

    public void OnHeroBarItemClicked(int id)
    {
        SoundMgr.PlayUISound("combat_trigger_ability_click");
        m_infoProvider?.TriggerCommanderAbility(id, enableAutoCenter: true);
    }

    /// <summary>
    /// Goes through the setter, which takes the handlers off; otherwise the battle would go on
    /// calling a destroyed bar.
    /// </summary>
    protected override void OnDestroyed() => infoProvider = null;

    /// <summary>Traps and barriers have abilities too, but go off by their own triggers.</summary>
    static bool IsFiredByHand(UICombatArmyInfo army) => army is { hasAbility: true, type: not (UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER) };

    void Subscribe(ICombatInfoProvider battle)
    {
        battle.onCombatReady += HandleOnBattleReady;
        battle.onArmyStatusChange += HandleOnHeroStatusChanged;
        battle.onGlobalCooldownReset += HandleGlobalCooldownReset;
        battle.onAbortAbility += HandleAbortAbility;
        battle.onAbilityHit += HandleAbilityHit;
    }

    void Unsubscribe(ICombatInfoProvider battle)
    {
        battle.onCombatReady -= HandleOnBattleReady;
        battle.onArmyStatusChange -= HandleOnHeroStatusChanged;
        battle.onGlobalCooldownReset -= HandleGlobalCooldownReset;
        battle.onAbortAbility -= HandleAbortAbility;
        battle.onAbilityHit -= HandleAbilityHit;
    }

    void CreateHeroes()
    {
        m_itemDict.Clear();
        if (m_infoProvider is not { isReplay: false } battle || battle.GetArmies(isPlayer) is not { } armies) return;
        var heroes = armies.Where(IsFiredByHand).ToList();
        battle.GetEnergy(isPlayer, out var energy, out _);
        // With 5 slots and 3 heroes, the slots at index 3 and 4 get null and are hidden. Heroes
        // beyond the number of slots are not shown.
        for (var i = 0; i < itemList.Count; i++) UpdateHeroItem(heroes.ElementAtOrDefault(i), itemList[i], energy);
        m_grid.Reposition();
        HideAbilityHitInfo();
        skillHitRoot.Show(false);
    }

    void UpdateHeroItem(UICombatArmyInfo? info, UICombatCommanderBarItem item, float energy)
    {
        // The order matters. Initialize makes the state machine that ClearInfo resets, ClearInfo
        // removes the button names that are given anew at the end, isPlayer must be set before
        // SetInfo applies a status, and UpdateEnergy needs the cost that SetInfo stores.
        item.Initialize();
        item.ClearInfo();
        item.Show(info is not null);
        item.id = info?.id ?? -1;
        item.isPlayer = isPlayer && info is not null;
        if (info is null) return;
        item.isReplay = isReplay;
        item.SetInfo(info);
        item.UpdateEnergy(energy);
        m_itemDict[info.id] = item;
        GameButton.ScriptSetup(item.Node, "CombatHero_" + info.heroId);
        if (item.mask is not null) GameButton.ScriptSetup(item.mask, "CombatHeroMask_" + info.heroId);
    }

    void HandleOnHeroStatusChanged(int id, UICombatArmyStatus status) => GetCommanderItem(id)?.UpdateStatus(status);

    void HandleAbortAbility(int id) => GetCommanderItem(id)?.AbortAbility();

    void HandleGlobalCooldownReset()
    {
        foreach (var item in m_itemDict.Values) item.ResetCooldown();
    }

    void HandleAbilityHit(int armyId, int count)
    {
        skillHitRoot.Show(true);
        CancelCalls(nameof(HideAbilityHitInfo));
        // Hits of 3 and 2 from army 7 show 5; a hit of 4 from army 9 then starts over and shows 4.
        if (armyId != m_armyId)
        {
            m_armyId = armyId;
            m_count = 0;
            UIUtility.RestartTweens(skillHitBack);
        }
        m_count += count;
        skillHitValues.Write(m_count.ToString());
        UIUtility.RestartTweens(skillHitFront);
        UIUtility.RestartTweens(skillHitRoot.Node);
        // Each hit cancels the pending call and sets it again, so only a pause of the full delay
        // ends the sum.
        Call(nameof(HideAbilityHitInfo), SKILL_HIT_DELAY);
    }

    /// <summary>
    /// Only ends the sum, so that the next hit counts from 0; the root is not hidden here.
    /// </summary>
    void HideAbilityHitInfo()
    {
        m_armyId = 0;
        m_count = 0;
    }
}
