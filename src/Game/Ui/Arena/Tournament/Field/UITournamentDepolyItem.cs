/*
 * Shows the player's two defences with buttons to edit them and to declare himself ready.
 * SetContent compares both teams and the ready state with what was last drawn, and redraws
 * everything if one differs. The clicks go to the provider, and its next content brings the result
 * back.
 */
namespace Quarnel;

/// <summary>The player's two defences, before the battles begin.</summary>
public sealed class UITournamentDepolyItem : Component
{
    /// <summary>
    /// Five slots are drawn but four heroes make a team, so a complete one leaves the last slot
    /// empty.
    /// </summary>
    const int SLOTS = 5, TEAM = 4;

    public Label? labPower1, labPower2;
    public Grid? defenseGrid1, defenseGrid2;
    public Button? deploy1Btn, deploy2Btn, readyBtn, readyGreyBtn;
    public Template? heroItemTemplate;

    ITournamentInfoProvider? m_infoProvider;
    List<UIBattlePlayerHeroInfo> m_heroes1 = [], m_heroes2 = [];
    bool m_deployReady;

    public void SetContent(UITournamentDepolyInfo? info, ITournamentInfoProvider? infoProvider)
    {
        if (info is null || infoProvider is null) return;
        var isDrawn = m_heroes1.Count > 0 || m_heroes2.Count > 0;
        // The check for something drawn comes first because IsUnchanged accepts missing teams;
        // without it a first call with no heroes could return before texts, buttons and provider
        // are set.
        if (isDrawn && info.deployReady == m_deployReady && IsUnchanged(info.defense1, m_heroes1) && IsUnchanged(info.defense2, m_heroes2)) return;
        m_heroes1 = [.. info.defense1 ?? []];
        m_heroes2 = [.. info.defense2 ?? []];
        m_deployReady = info.deployReady;
        m_infoProvider = infoProvider;
        labPower1.Write(UIUtility.Format("{0} A", UIUtility.GetLocal("BATTLE_LABEL_TEAM")));
        labPower2.Write(UIUtility.Format("{0} B", UIUtility.GetLocal("BATTLE_LABEL_TEAM")));
        CreateSelected(info.defense1, defenseGrid1);
        CreateSelected(info.defense2, defenseGrid2);
        // Once ready, nothing can be edited any more. Before that, 4 and 4 heroes show the ready
        // button, while 4 and 3, or a missing team, show the grey one.
        if (m_deployReady) HideAllButton();
        else ChangeReadyState(info is { defense1.Count: TEAM, defense2.Count: TEAM });
    }

    public void CreateSelected(List<UIBattlePlayerHeroInfo>? heros, Grid? grid) => TournamentHeroSlots.Fill(grid, heroItemTemplate, heros, SLOTS);

    /// <summary>
    /// Both edit buttons stay in either state, so a complete team can still be changed.
    /// </summary>
    public void ChangeReadyState(bool isReady)
    {
        readyBtn.Show(isReady);
        readyGreyBtn.Show(!isReady);
        deploy1Btn.Show(true);
        deploy2Btn.Show(true);
    }

    public void HideAllButton()
    {
        foreach (var button in new[] { readyBtn, readyGreyBtn, deploy1Btn, deploy2Btn }) button.Show(false);
    }

    protected override void OnCreated()
    {
        // The provider is looked up at the click; before the first accepted content it is null and
        // the click does nothing.
        deploy1Btn?.OnClick.Add(() => m_infoProvider?.EditDefendTeam(1));
        deploy2Btn?.OnClick.Add(() => m_infoProvider?.EditDefendTeam(2));
        readyBtn?.OnClick.Add(() => m_infoProvider?.SendDeployReady());
        readyGreyBtn?.OnClick.Add(static () => GameUI.Warn("TOURNAMENT/TIP_DEPLOY_NOT_READY_OK"));
    }

    /// <summary>
    /// Clearing both teams makes the next SetContent draw in full.
    /// </summary>
    protected override void OnDisabled()
    {
        m_deployReady = false;
        m_heroes1 = [];
        m_heroes2 = [];
    }

    /// <summary>
    /// A missing or empty team does not by itself cause a redraw; otherwise ids and order must
    /// match.
    /// </summary>
    static bool IsUnchanged(List<UIBattlePlayerHeroInfo>? heroes, List<UIBattlePlayerHeroInfo> drawn) =>
        heroes is not { Count: > 0 } || TournamentHeroSlots.AreSame(heroes, drawn);
}
