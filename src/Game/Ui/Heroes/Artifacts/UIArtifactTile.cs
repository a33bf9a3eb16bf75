/*
 * Gives artifact tiles their common drawing: ShowArtifact keeps the record in curInfo for
 * subclasses and draws it.
 */
namespace Quarnel;

/// <summary>An artifact's picture with its frame and stars.</summary>
public abstract class UIArtifactTile : Component
{
    public Picture? icon;
    public Node? frame;
    public StarRating? stars;
    public Artifact? curInfo;

    protected void ShowArtifact(Artifact info)
    {
        curInfo = info;
        stars?.SetStars(info.star);
        // An unknown name skips only the picture and frame; curInfo and the stars are already set.
        if (ArtifactMgr.GetArtifactDef(info.name) is not { } def) return;
        UIUtility.SetImage(icon, def.icon);
        UIUtility.SetRarityFrame(frame, def.rarity, HeroRarityDef.FrameType.Square);
    }
}
