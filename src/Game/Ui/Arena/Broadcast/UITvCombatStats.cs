/*
 * Shows the two armies of a match side by side, with either damage or healing. SetContent stores
 * the report and LoadUnits draws it; the healing button flips m_showDamage and draws the same
 * report again, without asking for new data.
 */
namespace Quarnel;

/// <summary>What both sides of the match have dealt or healed.</summary>
public sealed class UITvCombatStats : Component
{
    public Button? buttonClose, buttonHealing;
    public UICombatReportStatsHeroPanel? playerArmy, opponentArmy;
    public Label? playerName, opponentName, changeButtonLabel;

    bool m_showDamage = true;
    UICombatReportStats? m_stats;

    public void Show(bool show) => Node.Active = show;

    public void SetContent(UICombatReportStats stats)
    {
        // Each new report starts with damage, whatever was chosen for the last one. It has to be
        // set before LoadUnits, which reads it.
        m_showDamage = true;
        m_stats = stats;
        playerName.Write(stats.playerName);
        opponentName.Write(stats.opponentName);
        LoadUnits();
    }

    protected override void OnCreated()
    {
        buttonHealing?.OnClick.Add(OnButtonHealingClick);
        buttonClose?.OnClick.Add(() => Show(false));
    }

    /// <summary>The button names what it would switch to.</summary>
    void LoadUnits()
    {
        changeButtonLabel.Write(UIUtility.GetLocal(m_showDamage ? "COMBAT/BTN_HEALING" : "COMBAT/BTN_DAMAGE"));
        // Before the first SetContent there is nothing to draw, so only the button's label
        // changes.
        if (m_stats is not { } stats) return;
        playerArmy?.CreateHeros(stats.playerHeroes, m_showDamage ? stats.playerDamageSummary : stats.playerHealingSummary, m_showDamage, isEnemy: false);
        opponentArmy?.CreateHeros(stats.opponentHeros, m_showDamage ? stats.opponentDamageSummary : stats.opponentHealingSummary, m_showDamage, isEnemy: true);
    }

    void OnButtonHealingClick()
    {
        m_showDamage = !m_showDamage;
        LoadUnits();
    }
}
