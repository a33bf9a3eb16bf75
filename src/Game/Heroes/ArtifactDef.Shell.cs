/*
 * Holds an artifact's design as plain fields; ownerDef asks HeroMgr again on every read.
 */
namespace Quarnel;

public sealed partial class ArtifactDef
{
    public string name = "", title = "", story = "", model = "", icon = "", heroId = "", ability = "";
    public int defaultStar;
    public Rarity rarity;

    public HeroDef? ownerDef => HeroMgr.GetDef(heroId);
    public string describe => "";
}
