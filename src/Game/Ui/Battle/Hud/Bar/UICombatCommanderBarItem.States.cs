/*
 * Runs the slot as a state machine: idle, ready, casting, cooldown, not available and dead.
 * UpdateStatus takes a report from the battle, stores health and cooldown times, and lets
 * NextState pick at most one step. The entry, update and exit handlers then switch the button,
 * highlight, icon and masks. InitStateMachine has to run before any of this, which Initialize sees
 * to.
 */
using static Quarnel.CombatAbilityStatus;

namespace Quarnel;

/// <summary>What the battle's reports make of the slot.</summary>
public sealed partial class UICombatCommanderBarItem
{
    public const string k_idleState = "IdleState", k_readyState = "ReadyState", k_castingState = "CastingState",
        k_cooldownState = "CooldownState", k_notAvailableState = "NotAvailableState", k_deathState = "DeathState";

    const float HERO_ICON_ALPHA_DEAD = 0.25f, SLOT_ALPHA_DEAD = 0.6f;

    SimpleStateMachine m_ssm = null!;

    public string? State => m_ssm.State;

    public void UpdateStatus(UICombatArmyStatus status)
    {
        // Reports cannot revive a slot; ClearInfo takes it back to idle for the next army.
        if (m_ssm.IsState(k_deathState)) return;
        hpBar?.SetHP(status.hpCurrent, status.hpTotal, status.hpExtend, playAnimation: true);
        // Both times are stored before any transition, since the cooldown state reads them. Both
        // are also raised to the minimum: at 0.5, a reported cooldown of 0 becomes 0.5 against 0.5
        // and is over at its first update.
        m_globalCooldown = MathF.Max(status.currentAbilityCooldown, m_minCooldown);
        m_cooldownElapsed = MathF.Max(status.currentAbilityCooldownElapsed, m_minCooldown);
        // Death shows for either side, the other steps only for the player. One report makes one
        // step: a slot that is not available and hears Casting goes to idle, and needs a second
        // report to reach casting.
        if (status.hpCurrent <= 0) m_ssm.Transition(k_deathState);
        else if (isPlayer && NextState(State, status.abilityStatus) is { } next) m_ssm.Transition(next);
    }

    public void ResetCooldown()
    {
        if (State is k_cooldownState) m_ssm.Transition(k_idleState);
    }

    public void AbortAbility()
    {
        // Unlike ResetCooldown, this also ends a cast that is still running.
        if (State is k_castingState or k_cooldownState) m_ssm.Transition(k_idleState);
    }

    /// <summary>None: it stays.</summary>
    static string? NextState(string? state, CombatAbilityStatus reported) => (state, reported) switch
    {
        (k_idleState, Ready) => k_readyState,
        (k_idleState, NotReady) => k_notAvailableState,
        (k_idleState or k_readyState or k_cooldownState, Casting) => k_castingState,
        (k_readyState, NotReady) => k_idleState,
        (k_castingState, Ready or NotReady) => k_cooldownState,
        (k_notAvailableState, Ready or Casting) => k_idleState,
        _ => null,
    };

    void InitStateMachine()
    {
        m_ssm = SimpleStateMachine.CreateSSM(Node, "UICombatCommanderBarItemSSM");
        m_ssm.AddState(new(k_idleState));
        m_ssm.AddState(new(k_readyState, OnEntryReady, exit: OnExitReady));
        m_ssm.AddState(new(k_castingState, OnEntryCasting, exit: OnExitCasting));
        m_ssm.AddState(new(k_cooldownState, OnEntryCooldown, OnUpdateCooldown, OnExitCooldown));
        m_ssm.AddState(new(k_notAvailableState, update: OnUpdateNotAvailable, exit: _ => notAvailableRoot.Show(false)));
        m_ssm.AddState(new(k_deathState, OnEntryDeath, exit: _ => iconHero?.Alpha = 1));
    }

    void OnEntryReady(string previous)
    {
        m_button?.Enabled = true;
        spriteHighlight.Show(true);
        UIUtility.RestartTweens(spriteFlash?.Node);
        // The bar is filled while the armies are still being placed, and nobody sees it.
        if (GameUI.IsVisible && IsLive) UIUtility.PlayUIFX("fx_ui_abilityready", "combat_ability_ready", Node);
    }

    void OnExitReady(string next)
    {
        m_button?.Enabled = false;
        spriteHighlight.Show(false);
        EndFlash();
    }

    void EndFlash()
    {
        if (spriteFlash is null) return;
        UIUtility.PlayTweener(spriteFlash.Node, false);
        // Set after the tweener call, so that the sprite ends invisible whatever alpha the flash
        // had reached.
        spriteFlash.Alpha = 0;
    }

    void OnEntryCasting(string previous)
    {
        m_3dIcon?.CrossfadeTo3D();
        castingRoot.Show(true);
        UIUtility.RestartTweens(iconAbility?.Node);
    }

    void OnExitCasting(string next)
    {
        castingRoot.Show(false);
        // On death the fade aims at the same alpha that OnEntryDeath sets, so the two agree on how
        // dim the icon ends.
        m_3dIcon?.CrossfadeTo2D(next == k_deathState ? HERO_ICON_ALPHA_DEAD : UI3DIcon.INVALID_ICON_2D_TARGET_ALPHA);
    }

    void OnEntryCooldown(string previous)
    {
        cooldownRoot.Show(true);
        // A hidden mask also makes UpdateEnergy skip the slot, so its fill stands still until the
        // first energy change after the cooldown.
        energyMask.Show(false);
    }

    void OnUpdateCooldown()
    {
        // The elapsed time is not advanced here; it grows only with the reports. With 4 of 10
        // elapsed the bar stands at 0.6.
        if (m_cooldownElapsed >= m_globalCooldown) m_ssm.Transition(k_idleState);
        else UpdateCooldown((m_globalCooldown - m_cooldownElapsed) / m_globalCooldown);
    }

    void OnExitCooldown(string next)
    {
        m_cooldownElapsed = 0;
        cooldownRoot.Show(false);
        energyMask.Show(true);
    }

    /// <summary>Only a hero who has the energy and still cannot act needs a sign.</summary>
    void OnUpdateNotAvailable() => notAvailableRoot.Show(energyMask is { FillAmount: 0 });

    void OnEntryDeath(string previous)
    {
        iconHero?.Alpha = HERO_ICON_ALPHA_DEAD;
        alpha?.Alpha = SLOT_ALPHA_DEAD;
        // The full mask stays, because UpdateEnergy skips a dead slot.
        energyMask?.FillAmount = 1;
    }
}
