namespace Quarnel;

/// <summary>A hero on his stage beside what a level has brought him. Whoever opens it fills its parts.</summary>
public sealed class GameDialogHeroLevelUp : Component
{
    public UIHeroStatEvolved panelStats = null!;
    public StarRating starRating = null!;
    public Picture iconUnitType = null!, spriteHeroPortrait = null!;
    public Button buttonClose = null!;
    public ModelViewerHostHelper viewerHost = null!;
}
