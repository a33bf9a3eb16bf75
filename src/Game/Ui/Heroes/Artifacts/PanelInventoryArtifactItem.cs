/*
 * Draws an artifact through its base tile, adds the level and a selection mark, and sends clicks
 * to the PanelInventoryArtifact above, which keeps the choice.
 */
namespace Quarnel;

/// <summary>An artifact in the list of all that the player has.</summary>
public sealed class PanelInventoryArtifactItem : UIArtifactTile
{
    public Button? buttonSelect;
    public Node? selectedSpr;
    public Label? lvLabel;

    public void SetInfo(Artifact info)
    {
        ShowArtifact(info);
        lvLabel.Write(info.level.ToString());
        // Clears the mark, so SetSelected has to be called after SetInfo, as the inventory does.
        SetSelected(false);
    }

    public void SetSelected(bool isSelected) => selectedSpr.Show(isSelected);

    protected override void OnCreated() => buttonSelect?.OnClick.Add(() => Node.GetUp<PanelInventoryArtifact>()?.HandleOnItemClick(this));
}
