/*
 * Shows the army's condition to the player and passes on its sounds and hit flashes. Each frame
 * UpdateHud feeds health to the bar, and UpdateUICombatArmyInfo refreshes the status within a
 * record that is built when first asked for. Both read the army's live values and do nothing while
 * their bar or record is missing. Sounds leave as events, so the army needs no knowledge of who
 * plays them.
 */
namespace Quarnel;

/// <summary>Its bar, its record for the battle screen, the flashes of hits, and what is heard of it.</summary>
public sealed partial class Army
{
    CombatArmyHUD? m_armyHud;
    ArmyTexts? m_texts;
    UICombatArmyInfo? m_uiCombatArmyInfo;
    float m_hitFXSize = 1.5f;

    public event Action? onVictory, onGetHit, onStunBegin, onStunEnd, onKnockDown, onThrowEnd;
    public event Action<string>? onDeath, onThrowBegin, onMagicSound, onArmySound, onMovementSound, onArmyTypeSoundTag;

    public string SpecialTakeHitFx { get; set; } = "";
    public string SpecialTakeHitSound { get; set; } = "";

    public CombatArmyHUD? ArmyHud => m_armyHud;

    public UnitType ArmySoundType => ArmyHeroType;
    /// <summary>
    /// Judged by the soldiers still standing, so it can change as they fall.
    /// </summary>
    public string ArmySoundSizeName => CombatMgr.GetArmySoundSize(m_soldiers.Count);
    public bool ArmySoundIsRanged => IsRanged;

    public bool IsArmyMoving() => IsMoving;

    public int GetNumTroops() => m_soldiers.Count;

    public int GetNumMovingTroops()
    {
        var count = 0;
        foreach (var soldier in m_soldiers)
            if (soldier.IsMoving) count++;
        return count;
    }

    /// <summary>
    /// The commander's own default attack counts as one: with him and four soldiers striking the
    /// result is 5. An army that is no troop reports 0 even while its commander attacks.
    /// </summary>
    public int GetAttackingTroops()
    {
        if (!IsTroop) return 0;
        var count = IsDefaultAttacking ? 1 : 0;
        foreach (var soldier in m_soldiers)
            if (soldier.IsAttacking) count++;
        return count;
    }

    /// <summary>
    /// Null and empty names are dropped here, so callers may pass an unset sound, as
    /// PlaySpecialTakeHitFXs does.
    /// </summary>
    public void PlayMovementSound(string? soundName)
    {
        if (!string.IsNullOrEmpty(soundName)) onMovementSound?.Invoke(soundName);
    }

    public void PlayThrowSound(string sizeName) => onThrowBegin?.Invoke(sizeName);

    /// <param name="enemySoliderPos">Where the blow came from; zero for one that the commander takes.</param>
    public void PlayHitFlashFX(AbilityDataPayload? payloadData, Vector3 enemySoliderPos, Element element)
    {
        // The dead do not flash, and a payload whose type is neither of the two below has no
        // effect.
        if (payloadData is null || !IsAlive) return;
        if (payloadData.HitFXType == AbilityHitFXType.AHF_FlashAll)
        {
            foreach (var soldier in m_soldiers) Flash(soldier, element);
            Flash(MyCommander, element);
        }
        else if (payloadData.HitFXType == AbilityHitFXType.AHF_FlashSingle) FlashNearest(enemySoliderPos, element);
    }

    public void PlaySpecialTakeHitFXs()
    {
        FXMgr.PlayFX(SpecialTakeHitFx, Position, default);
        PlayMovementSound(SpecialTakeHitSound);
    }

    public void AddUnitHud(string? unitId) => m_texts?.NameUnit(unitId);

    public void HideRoleIcon() => m_armyHud?.ShowRoleIcon(false);

    /// <summary>
    /// May be called again: death, removal and destruction all come here. Clearing the field also
    /// turns later HUD updates and texts into no-ops.
    /// </summary>
    public void DisposeArmyHud()
    {
        m_armyHud?.Dispose();
        m_armyHud = null;
        m_texts = null;
    }

    /// <summary>Always the same record; its status is kept current.</summary>
    public UICombatArmyInfo GetUICombatArmyInfo()
    {
        if (m_uiCombatArmyInfo is not null) return m_uiCombatArmyInfo;
        // An army may have no active ability; its name and icon are then empty and its cost 0.
        var active = ActiveAbility?.AbilityData;
        m_uiCombatArmyInfo = new()
        {
            id = ArmyId,
            name = Name,
            commanderIcon = Icon,
            iconModel = MyHero.Def?.GetTorsoModel(MyHero.SkinSlot) ?? "",
            awakeningType = MyHero.AwakeningDisplay ?? "",
            type = ArmyHeroType,
            hasAbility = active is not null,
            heroId = MyHero.info.id,
            activeAbilityOff = ActiveAbilityOff,
            abilityName = active?.DisplayName ?? "",
            abilityIcon = active?.Icon ?? "",
            abilityCost = active?.EnergyCost ?? 0,
            status = new(),
        };
        // Must follow the assignment above, because it fills the record through the field.
        UpdateUICombatArmyInfo();
        return m_uiCombatArmyInfo;
    }

    public UICombatArmyStatus GetCombatStatus() => GetUICombatArmyInfo().status!;

    /// <summary>
    /// Does nothing until someone has asked for the record. OnFrame calls it each frame, and death
    /// calls it once more.
    /// </summary>
    public void UpdateUICombatArmyInfo()
    {
        if (m_uiCombatArmyInfo?.status is not { } status) return;
        status.hpCurrent = Health;
        status.hpTotal = MaxHp;
        status.hpExtend = ExtendHp;
        // Stands for an army without an active ability, which returns on the next line; otherwise
        // StatusOf replaces it.
        status.abilityStatus = CombatAbilityStatus.NotReady;
        if (ActiveAbility is not { } ability) return;
        status.currentAbilityCooldown = ability.GetCooldown();
        status.currentAbilityCooldownElapsed = ability.GetCooldownElapsed();
        status.abilityStatus = StatusOf(ability);
        m_uiCombatArmyInfo.abilityCooldown = status.currentAbilityCooldown;
    }

    /// <summary>
    /// The order of the tests matters. A running or queued ability shows as casting even under a
    /// stun; after that cooldown or stun makes it not ready, and last comes the lack of a needed
    /// target.
    /// </summary>
    CombatAbilityStatus StatusOf(Ability ability)
    {
        if (!ability.IsDone() || IsActiveAbilityQueued) return CombatAbilityStatus.Casting;
        if (!ability.IsReady() || IsCombatStunned) return CombatAbilityStatus.NotReady;
        return ability.AbilityData.RequiresTarget && !ability.AiHasTarget ? CombatAbilityStatus.NotReady : CombatAbilityStatus.Ready;
    }

    void UpdateHud()
    {
        if (m_armyHud is null) return;
        // The flag is raised once, when the army is first found on the battlefield.
        if (!m_armyHud.IsFlagActive && IsOnBattleField) m_armyHud.SetFlagActive(true);
        if (IsBoss && IsBossBattle) ShowSharedHp(m_armyHud);
        else m_armyHud.ModifyHP(Health, MaxHp, ExtendHp);
        m_armyHud.Update();
    }

    /// <summary>The mean of a boss and his partners.</summary>
    void ShowSharedHp(CombatArmyHUD hud)
    {
        // Sums are kept in long, since a few large int values could overflow: 1.5 billion twice
        // exceeds the int limit, though their mean fits again.
        long health = Health;
        long max = MaxHp;
        long shield = ExtendHp;
        // Starts at 1 for the boss himself. With 900 of 1000 and one partner at 300 of 500 the bar
        // shows 600 of 750. A dead partner still listed adds 0 health but his full maximum, so the
        // bar sinks.
        var count = 1;
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army.IsPlayerArmy || !army.IsBossPartner) continue;
            health += army.Health;
            max += army.MaxHp;
            shield += army.ExtendHp;
            count++;
        }
        hud.ModifyHP((int)(health / count), (int)(max / count), (int)(shield / count));
    }

    void FlashNearest(Vector3 position, Element element)
    {
        if (position == Vector3.Zero)
        {
            Flash(MyCommander, element);
            return;
        }
        Soldier? nearest = null;
        var least = float.MaxValue;
        foreach (var soldier in m_soldiers)
        {
            // Squared distances give the same order without a root. On a tie the soldier earlier
            // in the list stays.
            var distance = Vector3.DistanceSquared(soldier.Node.Position, position);
            if (distance >= least) continue;
            least = distance;
            nearest = soldier;
        }
        if (MyCommander != null && Vector3.DistanceSquared(MyCommander.Node.Position, position) < least) Flash(MyCommander, element);
        Flash(nearest, element);
    }

    /// <summary>
    /// Accepts null, which FlashNearest passes when no soldier is left.
    /// </summary>
    void Flash(BattleFigure? figure, Element element)
    {
        if (figure != null) ElementFXMgr.Play(figure.TargetPosition, element, m_hitFXSize);
    }
}
