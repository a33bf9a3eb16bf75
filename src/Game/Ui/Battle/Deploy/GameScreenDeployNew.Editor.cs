/*
 * Swaps the deploy view for a team editor and back. The editor is made on first need, opened with
 * the provider's team and then shown by ShowEditor, which hides the deploy view, back button and
 * power. HideEditTeamView reverses this and, when asked, also tells the provider and the team that
 * editing is over.
 */
namespace Quarnel;

/// <summary>The team editor, which takes the deploy's place while a defence is changed.</summary>
public partial class GameScreenDeployNew
{
    const string EDIT_TEAM_GATE = "DefendDeployEditTeam";

    public Button? buttonEditTeam;

    /// <summary>The buttons' group makes way for an army's card.</summary>
    public Grid? leftbottomRoot;
    public Node? editTeamPosTop, editTeamPosBottom;
    public Node? editTeamRoot;
    public Template? viewPrefab;

    GameScreenBasicEditTeam? editTeamView;

    void InitEditTeamView()
    {
        // Later calls return here, so one editor serves the screen; without a root or template,
        // none is made.
        if (editTeamView != null || editTeamRoot is null || viewPrefab is null) return;
        QUtility.ClearChildren(editTeamRoot);
        editTeamView = viewPrefab.Make<GameScreenBasicEditTeam>(editTeamRoot);
        editTeamView.Show(false);
    }

    protected void HandleOnButtonEditTeamClick()
    {
        if (!ButtonMgr.Instance.NotifyButtonActivate(EDIT_TEAM_GATE)) return;
        InitEditTeamView();     // a tournament opens the editor before the screen has ever been shown
        if (m_deployInfoProvoider?.editTeamInfoProvider is { } team) editTeamView?.OnOpen(team);
        ShowEditor(true);
        ShowBuffDesc(buffdescEditTeam, instead: buffdesc);
    }

    /// <summary>
    /// With closeEditTeam false only the views change, and neither the selection nor the team is
    /// told.
    /// </summary>
    public void HideEditTeamView(bool closeEditTeam)
    {
        ShowEditor(false);
        playerHeroInfo.Show(false);
        OpponentHeroInfo.Show(false);
        UpdateEditTeamButtonPosition(top: false);
        if (closeEditTeam && m_deployInfoProvoider is { editTeamInfoProvider: { } team } provider)
        {
            provider.SelectArmy(0);
            team.TurnBackToDeploy();
        }
        ShowBuffDesc(buffdesc, instead: buffdescEditTeam);
    }

    void ShowEditor(bool isShown)
    {
        editTeamView.Show(isShown);
        deployView.Show(!isShown);
        buttonBack.Show(!isShown);
        powerRoot.Show(!isShown);
    }

    /// <summary>
    /// Moves the whole button group, not just the edit button, between two anchors. Without both
    /// anchors it is laid out but stays where it is.
    /// </summary>
    void UpdateEditTeamButtonPosition(bool top)
    {
        buttonEditTeam.Show(m_deployInfoProvoider is { enableShowEditTeam: true });
        if (leftbottomRoot is null) return;
        leftbottomRoot.Reposition();
        if (editTeamPosTop is null || editTeamPosBottom is null) return;
        leftbottomRoot.Node.SetParent(top ? editTeamPosTop : editTeamPosBottom, keepWorld: false);
        // Together with keepWorld false, this sets the group exactly on its new anchor.
        leftbottomRoot.Node.LocalPosition = Vector3.Zero;
    }
}
