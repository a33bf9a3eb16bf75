/*
 * Waits for a request, then fires one ability and strikes after a delay. StartAbility merely marks
 * the wish. OnFrame initializes the bot once the game is ready, and later calls Fire when the
 * battle's clock can be had. WaitForBlow counts to m_executeDelay, executes the ability and resets
 * everything for the next request.
 */
namespace Quarnel;

/// <summary>
/// A prop on the field that fires one ability when a lesson says so, as soon as no other ability has the stage.
/// </summary>
public sealed class AbilityBot : BaseAbilityBot, ITutorialProp
{
    public string m_abilityName = "";
    public int m_abilityLevel = 1;
    public Element m_element;
    /// <summary>Between the start and the blow, in the battle's time.</summary>
    public float m_executeDelay;

    Ability? m_ability;
    bool m_initialized, m_active, m_firePending;
    float m_runningTime;

    public Team Team { get => m_team; set => m_team = value; }

    public override Element ICO_Element => m_element;

    public string ITP_Name() => Node.Name;

    public void ITP_Execute() => StartAbility();

    public void StartAbility() => m_firePending = true;

    public void Initialize()
    {
        if (m_initialized) return;
        m_initialized = true;
        InitialCombatObj();
        // The id must come before the registration, which does nothing without one.
        m_id = CommandRunner.Instance.CreateHeroId(m_team);
        RegisterAsAttacker();
        if (m_abilityName == "") Log.Error("No ability specified in AbilityBot.  Unable to initialize.");
        else m_ability = new(m_abilityName, m_abilityLevel, this);
    }

    public void Fire()
    {
        RegisterAsAttacker();
        // No ability was named, so the request is dropped and the clock given back.
        if (m_ability is null)
        {
            Reset();
            return;
        }
        m_active = true;
        m_ability.Start(this, this);
        m_ability.PlayCastFX();
    }

    public void Reset()
    {
        m_active = false;
        m_runningTime = 0;
        // Clears the wish as well, so a request made while a firing is under way goes with it.
        m_firePending = false;
        CallOff(m_ability);
    }

    protected override void OnEnabled()
    {
        TutorialPropMgr.Instance.AddTutorialProp(this);
        // Brings back the entry that OnDisabled removed. Before Initialize there is no id, and
        // this does nothing.
        RegisterAsAttacker();
        Reset();
    }

    protected override void OnDisabled()
    {
        Reset();
        if (TutorialPropMgr.InstanceValid) TutorialPropMgr.Instance.RemoveTutorialProp(this);
        if (CombatObjMgr.InstanceValid) CombatObjMgr.Instance.Remove(m_id);
    }

    protected override void OnFrame()
    {
        if (!m_initialized)
        {
            if (GameCore.Instance is { IsReady: true } && !GameCore.IsQuiting) Initialize();
            return;
        }
        m_ability?.Update();
        // Runs before Fire, so even a delay of 0 strikes on the frame after the start.
        if (m_active) WaitForBlow(m_ability!);
        if (!m_firePending || m_active) return;
        var clock = CombatTimebase.Instance;
        // The clock is asked for last, so it is not claimed while combat is paused or other
        // abilities are queued.
        if (!clock.CombatPaused && CombatMgr.Instance.IsAbilityQueueEmpty() && clock.RequestOwn(this)) Fire();
    }

    void WaitForBlow(Ability ability)
    {
        m_runningTime += WaitingStep(ability);
        if (m_runningTime < m_executeDelay) return;
        ability.Execute();
        Reset();
    }
}
