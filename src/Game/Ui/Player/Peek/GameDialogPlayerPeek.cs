/*
 * Runs the stage on which another player's heroes are looked at. OnEnabled takes over the scene:
 * it shows the viewer, darkens the ambient light, hides the town and bars the chat; OnDisabled
 * gives all that back. OnOpen writes only name and level, while the heroes come from
 * PeekMgr.PeekContent, which OnFrame checks until it belongs to a player not yet listed. The same
 * frame step hands waiting models to the viewer and keeps hidden stats hidden.
 */
namespace Quarnel;

/// <summary>Another player's heroes on a stage, one at a time.</summary>
public sealed partial class GameDialogPlayerPeek : Component, IGameDialog<PeekPlayerContext>, IModelViewerHost, IAbilityHost
{
    public Label? labelUserName, labelUserLvl;
    public ModelViewerHostHelper viewerHost = null!;
    public Button? buttonReturn, btnLeftRotate, btnRightRotate, statsButton, statsCloseButton, storyButton, storyCloseButton;
    /// <summary>The second stands in for the first when his stats are nobody's business.</summary>
    public TabManager? tabMgr, hideStatesTabMgr;
    public Node? tabPanelAbility, normalStats, storyPanel;
    public UISelectItemListView? selectItemListView;

    /// <summary>Whose heroes the list shows.</summary>
    string m_userId = "";
    /// <summary>
    /// The light as it was before the stage, kept from OnEnabled to OnDisabled.
    /// </summary>
    Vector3 m_ambientLightColor;

    public void OnOpen(PeekPlayerContext player)
    {
        labelUserName.Write(player.UserName);
        labelUserLvl.Write(player.UserInfo);
    }

    public bool OnClose()
    {
        m_userId = "";
        return false;
    }

    public void SetupViewport(Viewport viewport, out bool fullscreen) => viewerHost.SetupViewport(viewport, out fullscreen);

    protected override void OnCreated()
    {
        buttonReturn?.OnClick.Add(Leave);
        selectItemListView?.ItemSelectCallBack += HandleHeroItemSelected;
        abilityPanel.ShowAddButtons(false);
        abilityPanel.abilityWindow?.onAbilityFinished += HandleOnAbilityWindowAbilityFinished;
        storyButton?.OnClick.Add(() => storyPanel.Show(true));
        storyCloseButton?.OnClick.Add(() => storyPanel.Show(false));
        statsButton?.OnClick.Add(() => statsMore.Show(true));
        statsCloseButton?.OnClick.Add(() => statsMore.Show(false));
        btnLeftRotate?.OnClick.Add(() => selectItemListView?.HandleHeroDragSelect(false));
        btnRightRotate?.OnClick.Add(() => selectItemListView?.HandleHeroDragSelect(true));
    }

    protected override void OnEnabled()
    {
        // No player counts as listed now, so OnFrame fills the list again even if the same one is
        // looked at twice.
        m_userId = "";
        HeroViewer.Instance?.Show(this, 1);
        // Has to be read before the next line sets it to zero, or OnDisabled would restore
        // darkness.
        m_ambientLightColor = Lighting.Current.AmbientColour;
        Lighting.Current.AmbientColour = Vector3.Zero;
        ShowTown(false);
        GameUI.Common.OrNone()?.SetChatPanel(false);
        GameUI.Common.OrNone()?.ForbidShowChatPanel(true);
        SetHeroFlowList([]);
        // SetHeroFlowList does not switch when it gets an empty list, so the panels are cleared by
        // an id that no hero bears.
        SwitchToHero("");
        storyPanel.Show(false);
        ShowStats();
    }

    protected override void OnDisabled()
    {
        // When the game quits or the UI is not visible, the scene is left as it is and nothing is
        // restored.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        if (HeroViewer.InstanceValid) HeroViewer.Instance?.Hide();
        Lighting.Current.AmbientColour = m_ambientLightColor;
        ShowTown(true);
        GameUI.Common.OrNone()?.ForbidShowChatPanel(false);
    }

    protected override void OnFrame()
    {
        // Stands before the check for content, so a waiting model does not depend on it.
        LoadWaitingModel();
        if (PeekMgr.PeekContent is not { } content) return;
        // The list is rebuilt only when the player changes; doing it each frame would throw the
        // choice back to the first hero.
        if (content.PlayerCtx.UserId != m_userId)
        {
            m_userId = content.PlayerCtx.UserId;
            SetHeroFlowList(content.Heroes);
        }
        var isHidden = PeekMgr.HideHeroStatsFromPublic;
        tabMgr.Show(!isHidden);
        hideStatesTabMgr.Show(isHidden);
        // With hidden stats the lines below run each frame, so a stats panel opened in between is
        // closed again and the ability tab stays up.
        if (!isHidden) return;
        statsMore.Show(false);
        tabPanelAbility.Show(true);
    }

    static void ShowTown(bool isShown)
    {
        // The city camera may not exist while the stage is shown, the combat root is switched
        // either way.
        if (Live.Exists(GameCore.CityCamera)) GameCore.CityCamera.IsCameraEnabled = isShown;
        CombatHudRoot.go.Show(isShown);
    }

    /// <summary>Friends see the short form and can open the long one.</summary>
    void ShowStats()
    {
        // With this set the long form is closed and neither the short form nor its button is
        // touched.
        if (PeekMgr.showAllPlayerRune)
        {
            statsMore.Show(false);
            return;
        }
        // Friend means a member of the same alliance. Others get the long form at once, without
        // the button that would close it, since the short form behind it is hidden.
        var isFriend = PeekMgr.GetInSameAlliance;
        normalStats.Show(isFriend);
        statsCloseButton.Show(isFriend);
        statsMore.Show(!isFriend);
    }

    void Leave()
    {
        // Leaving goes through PeekMgr, and only if ButtonMgr lets the press count.
        if (ButtonMgr.Instance.NotifyButtonActivate("ExitPlayerPeek")) PeekMgr.Close();
    }
}
