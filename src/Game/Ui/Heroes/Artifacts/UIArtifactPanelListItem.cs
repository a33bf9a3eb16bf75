/*
 * Shows one artifact as a selectable row and reports taps to the list's owner. A tap climbs the
 * node tree to an IArtifactChoice, which receives the row and can move the highlight with
 * HandleSelect and HandleUnSelect. The row then clears the artifact's notification and refreshes
 * the marks that depend on it.
 */
namespace Quarnel;

/// <summary>Lists the artifacts that a hero could take.</summary>
public interface IArtifactChoice
{
    void HandleArtifactItemSelected(UIArtifactPanelListItem item);
}

/// <summary>An artifact that a hero could take. The panel above decides what a tap does.</summary>
public sealed class UIArtifactPanelListItem : UIArtifactTile
{
    public Label? labelLevel;
    public Button? btnSelect;
    public Node? goFxSelected, unSelectedMask, notifTrans;

    public void SetInfo(Artifact info, bool isSelected)
    {
        ShowArtifact(info);
        labelLevel.Write(info.level.ToString());
        Mark(isSelected);
        Node.Name = "ArtifactList_" + info.name;
        if (btnSelect != null) GameButton.ScriptSetup(btnSelect.Node, Node.Name);
        SetNotif();
    }

    public void HandleSelect() => Mark(true);
    public void HandleUnSelect() => Mark(false);
    public void SetNotif() => notifTrans.Show(curInfo is not null && ArtifactMgr.ShowNotification(curInfo));

    public void HandleBtnSelectClick()
    {
        // Kept in a local, so the notification removed below is that of the tapped artifact even
        // if the callback puts another one in this row.
        if (curInfo is not { } artifact) return;
        Node.GetUp<IArtifactChoice>()?.HandleArtifactItemSelected(this);
        // Has to precede both refreshes, or they would still find the notification.
        ArtifactMgr.RemoveNotification(artifact.id);
        Node.GetUp<GameScreenHero>()?.RefreshNotif();
        SetNotif();
    }

    protected override void OnCreated() => btnSelect?.OnClick.Add(HandleBtnSelectClick);

    /// <summary>
    /// The highlight and the mask are opposites, so exactly one of them is switched on.
    /// </summary>
    void Mark(bool isSelected)
    {
        goFxSelected.Show(isSelected);
        unSelectedMask.Show(!isSelected);
    }
}
