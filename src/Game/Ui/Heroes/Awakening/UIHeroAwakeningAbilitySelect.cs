/*
 * Fills a grid with a toggle for each awakening and reports a new choice through AwakeningMgr.
 * SetContent keeps the current selection in m_abilitySelectCache, which decides the toggle that
 * starts switched on and later filters out repeated choices. The close button hides the dialog and
 * then raises Closed.
 */
namespace Quarnel;

/// <summary>Lets the player choose among a hero's awakenings. Whoever shows it hears of the choice from <see cref="AwakeningMgr"/>.</summary>
public sealed class UIHeroAwakeningAbilitySelect : Component
{
    public Button? btnClose;
    public Grid grid = null!;
    public Template choiceTemplate = null!;

    string? m_abilitySelectCache;

    /// <summary>
    /// Raised by the close button, not when another component hides the dialog.
    /// </summary>
    public event Action? Closed;

    public void SetContent(List<AwakeningTrialAbility>? abilitys, string? heroId, Hero? heroInfo)
    {
        if (abilitys is null || heroId is null) return;
        m_abilitySelectCache = (heroInfo ?? HeroMgr.GetUnit(heroId, false))?.AwakeningSelected;
        RowList.Fill(grid, choiceTemplate, abilitys, (UIHeroAwakeningIconSelectHelper choice, AwakeningTrialAbility ability) =>
        {
            choice.Node.Name = ability.awakeningType;
            choice.SetInfo(ability);
            choice.btnTarget.Value = ability.awakeningType == m_abilitySelectCache;
            // Added after the starting value is set, so that setting it does not reach this
            // handler.
            choice.btnTarget.OnChange.Add(() => AwakeningAbilitySelect(choice));
        });
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(HandleCloseDialog);

    void AwakeningAbilitySelect(UIHeroAwakeningIconSelectHelper choice)
    {
        // A toggle going off is ignored, as is the choice already made. With "A" cached, switching
        // on "B" caches "B" and notifies once.
        if (!choice.btnTarget.Value || choice.type == "" || choice.type == m_abilitySelectCache) return;
        m_abilitySelectCache = choice.type;
        AwakeningMgr.NotifyTrialAbilityChange(choice.type);
    }

    void HandleCloseDialog()
    {
        Node.Active = false;
        Closed?.Invoke();
    }
}
