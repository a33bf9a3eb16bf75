/*
 * Offers a hero's other awakenings for one battle. SetContent asks MayChooseAwakening whether to
 * show the button; a click turns the combat record's awakenings into choices and opens the pop-up.
 * The chosen type comes back through AwakeningMgr.OnTrialAbilityChange, heard only while the panel
 * is enabled, and is lent to the hero before the deploy reloads.
 */
namespace Quarnel;

/// <summary>A hero who has awakened more than once may take another awakening into this one battle.</summary>
public sealed partial class UIDeployHeroInfoPanel
{
    public Button? btnOption;
    public UIHeroAwakeningAbilitySelect? awakeningAbility;

    static bool IsTournament => CombatMgr.Instance.IsTournament;

    MemHero? Record => CombatMgr.Instance.GetOwnRecord(m_heroId);

    /// <summary>A defence is not reloaded, and would not show the change.</summary>
    bool MayChooseAwakening()
    {
        // A missing record, no awakening or a list of just one gives false here; a provider that
        // is null does not.
        if (m_infoProvider is { enableShowEditTeam: true } || Record?.awakening is not { awakenings.Count: > 1 }) return false;
        return !IsTournament || GameCore.Configuration.GetBool("EnableChangeAwakeningAbilityInDeploy", true);
    }

    void HandleSelectedAwakeningAbility()
    {
        if (Record is not { awakening: { } awakening } record) return;
        var choices = new List<AwakeningTrialAbility>();
        foreach (var type in awakening.awakenings)
        {
            // One type without ability data calls off the whole pop-up, so the player never sees a
            // partial list.
            if (AbilityData.GetAbilityData(MgrResAwakening.GetAwakeningAbilityFromType(type, m_heroId)) is not { } ability) return;
            choices.Add(ChoiceOf(type, ability));
        }
        if (choices.Count < 2 || awakeningAbility is null) return;
        var sorted = choices.OrderByDescending(static choice => MgrResAwakeningInfo.GetPriority(choice.awakeningType));
        awakeningAbility.Show(true);
        awakeningAbility.SetContent([.. sorted], m_heroId, IsTournament ? new Hero(record) : null);
    }

    AwakeningTrialAbility ChoiceOf(string type, AbilityData ability)
    {
        var stats = HeroMgr.GetUnit(m_heroId, true) is { } unit ? new ArmyStats(unit, 0) : null;
        return AwakeningTrialAbility.Of(type, ability, PlayerMgr.GetLocalPlayer()?.level ?? 1, stats);
    }

    void OnAwakeningAbilitySelect(string type)
    {
        CombatMgr.Instance.Loans.LendAwakening(m_heroId, type);
        // Switching the node off runs OnDisabled, which unhooks this handler and hides the pop-up.
        Node.Active = false;
        m_armyAbilityInfo?.awakeningType = type;
        DeployReload.Run();
    }
}
