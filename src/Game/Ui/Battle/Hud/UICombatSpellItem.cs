/*
 * Runs a spell's card from cooldown to cast. SetContent binds the card to a bot and a provider and
 * starts the cooldown, which OnFrame counts down. A tap or the start of a drag then goes through
 * TakeUp, which checks and creates the spell's object, and Spend, which marks the card used; a
 * drag goes on through the provider until its release. After a cast the button is hidden once
 * neither the drag nor the fading picture needs it.
 */
namespace Quarnel;

/// <summary>A spell's card. A tap casts it where it lies, a drag carries it over the field; either works once in a battle.</summary>
public sealed class UICombatSpellItem : Component
{
    public Button? spellTrigger;
    public Slider? spellCDBar;
    public Node? spellFrame, spellTexture;

    /// <summary>The picture that flares up and fades when the spell is cast.</summary>
    public Node? spellAbility;
    public Label? nameLabel;

    ICombatSpellStateMachineProvider? m_provider;
    SpellAbilityBot? m_spellBot;
    float m_spellCoolDown, m_spellCoolDownStartTime;
    /// <summary>
    /// m_used falls back to false only in SetContent. m_isDragged is set only for a drag that
    /// TakeUp accepted, so the end of a refused drag does nothing.
    /// </summary>
    bool m_spellTweenTriggered, m_spellInCD, m_enable, m_used, m_isDragged;

    LongPress Press => Node.GetOrAdd<LongPress>();

    public bool Used => m_used;
    public SpellAbilityBot? SpellBot => m_spellBot;

    public float SpellCdLeftTime() => m_spellCoolDown - (Clock.Now - m_spellCoolDownStartTime);

    /// <summary>When such a spell is cast; null for what is none.</summary>
    public static ResUnitInfo? KindOf(SpellAbilityBot? bot) =>
        bot != null && bot.SpellBook is { Length: > 0 } book && HeroMgr.GetDef(book) is { } def ? MgrResUnitsInfo.GetInfo(def.type) : null;

    public void SetContent(HeroDef? heroDef, SpellAbilityBot? bot, ICombatSpellStateMachineProvider? provider, bool enable)
    {
        // If one of the three is missing the button is hidden, and the state of any earlier
        // content stays as it was.
        if (heroDef is null || bot == null || provider is null)
        {
            spellTrigger.Show(false);
            return;
        }
        m_enable = enable;
        m_provider = provider;
        m_spellBot = bot;
        m_spellInCD = false;
        m_used = false;
        m_spellTweenTriggered = false;

        spellTrigger.Show(true);
        UIUtility.SetRarityFrame(spellFrame, heroDef.rarity, HeroRarityDef.FrameType.Square);
        UIUtility.SetLocal(nameLabel, heroDef.DisplayName);
        var portrait = heroDef.GetPortrait(0);
        UIUtility.SetImage(spellTexture, portrait, placeholderAutoReplacement: true);
        UIUtility.SetUnitIconGray(spellTexture, 0, heroDef.unitClass);
        UIUtility.SetImage(spellAbility, portrait, placeholderAutoReplacement: true);
        spellAbility.Show(false);
        // Comes after m_spellInCD was cleared: with a bar it sets the flag again, without one the
        // spell is ready at once.
        ResetSpellCD();
    }

    public void SetSpellActive(bool active)
    {
        m_enable = active;
        spellTrigger.Show(active);
    }

    public void ResetSpellCD()
    {
        if (spellCDBar is null) return;
        m_spellCoolDownStartTime = Clock.Now;
        m_spellCoolDown = GameCore.Configuration.GetInt("SpellAbilityCD", 3);
        m_spellInCD = true;
        spellCDBar.Value = 1;
    }

    protected override void OnCreated() => InitPress();

    /// <summary>A card that goes while it is dragged hears no end of the drag.</summary>
    protected override void OnDisabled() => EndDrag();

    protected override void OnFrame()
    {
        // m_spellInCD is set only where the bar exists, so the bar needs no check below. Time runs
        // on while the card is disabled, but the flag that blocks casting is cleared only after it
        // is enabled again.
        if (!m_spellInCD || !m_enable) return;
        var left = SpellCdLeftTime();
        // With a cooldown of 3, one second in, left is 2 and the bar stands at 2/3. A cooldown of
        // 0 never reaches the division, since left is then not above 0.
        spellCDBar!.Value = left > 0 ? left / m_spellCoolDown : 0;
        if (left > 0) return;
        m_spellInCD = false;
        UIUtility.PlayUIFX("fx_ui_abilityready", "combat_ability_ready", spellTrigger?.Node);
    }

    static void SetGameStopState(bool stop)
    {
        if (!GameCore.Configuration.GetBool("SpellPauseEnable", false)) return;
        if (stop)
        {
            Log.Info("----------------------------Game Pause(From Spell)----------------------------");
            GameCore.Pause();
        }
        else
        {
            Log.Info("----------------------------Game Resume(From Spell)----------------------------");
            GameCore.Resume();
        }
    }

    void InitPress()
    {
        if (spellTrigger?.Node.GetOrAdd<Trigger>() is not { } trigger) return;
        trigger.OnClick.Add(onClick);
        trigger.OnDragStart.Add(onDragStart);
        trigger.OnDrag.Add(onDrag);
        trigger.OnDragEnd.Add(onDragEnd);
        trigger.WhileHeld(() => Press.Begin(ShowAbility), () => HeldAbility.Hide(Press));
    }

    void ShowAbility()
    {
        if (m_spellBot != null && HeroMgr.GetDef(m_spellBot.SpellBook)?.GetAbility((int)AbilitySlot.AS_Active) is { Length: > 0 } ability)
            HeldAbility.Show(Node, AbilityData.GetAbilityData(ability), m_spellBot.SpellLevel, m_spellBot.ICO_Stats);
    }

    /// <summary>Puts the spell on the field and into the player's hand, if it may be cast now.</summary>
    bool TakeUp()
    {
        if (m_used || m_provider is null || !m_provider.CanPressedSpell() || m_spellBot == null) return false;
        // Comes before the check of the cooldown, so a try that the cooldown refuses clears the
        // bot's object too.
        m_spellBot.ClearObject();
        if (m_spellInCD || !m_spellBot.CreateObject()) return false;
        m_spellBot.IsHighlighted = true;
        m_provider.SetCurOccupier(m_spellBot);
        return true;
    }

    void Spend()
    {
        // Needs a TakeUp that returned true, which vouches for the provider.
        m_provider!.TriggerSpellPressed();
        SpellDone();
        m_used = true;
        ButtonMgr.Instance.NotifyButtonActivate("CombatSpell");
    }

    void onClick()
    {
        // A press that is being held to read about the ability must not cast as well.
        if (Press.InPress || !TakeUp()) return;
        m_spellBot!.StartTrigger();
        m_spellBot.Cancel();
        Spend();
        Node.GetUp<GameScreenCombatNew>()?.UpdateSpellsCD();
    }

    void onDragStart()
    {
        HeldAbility.Hide(Press);
        if (!TakeUp()) return;
        // Set before Spend: without a fade, SpellDone calls HideWhenDone at once, which would hide
        // the button in the middle of the drag.
        m_isDragged = true;
        Spend();
        SetGameStopState(true);
    }

    void onDrag(Vector2 movement)
    {
        if (m_isDragged && m_provider!.CanDragSpell()) m_provider.TriggerSpellDragged();
    }

    void onDragEnd()
    {
        if (!m_isDragged) return;
        // The spell was spent when the drag began, so a release that the provider refuses does not
        // give it back.
        if (m_provider!.CanReleasedSpell()) m_provider.TriggerSpellReleased();
        // Clears m_isDragged first, or HideWhenDone would keep the button.
        EndDrag();
        HideWhenDone();
        Node.GetUp<GameScreenCombatNew>()?.UpdateSpellsCD();
    }

    void EndDrag()
    {
        // Both onDragEnd and OnDisabled come here; the flag lets only the first of them resume the
        // game.
        if (!m_isDragged) return;
        m_isDragged = false;
        SetGameStopState(false);
    }

    void SpellDone()
    {
        if (spellAbility?.Get<TweenAlpha>() is not { } fade)
        {
            HideWhenDone();
            return;
        }
        fade.OnFinished.Add(HandleCastImageFaded);
        spellAbility.Active = true;
        UIUtility.RestartTweens(spellAbility);
        m_spellTweenTriggered = true;
    }

    void HandleCastImageFaded()
    {
        m_spellTweenTriggered = false;
        HideWhenDone();
    }

    /// <summary>The button stays for as long as the drag that began on it, whose end it has to hear.</summary>
    void HideWhenDone()
    {
        if (!m_isDragged && !m_spellTweenTriggered) spellTrigger.Show(false);
    }
}
