/*
 * Loads a hero's preview model into the anchor on the first frame and drops it when the node is
 * destroyed. An unknown hero leaves the anchor empty and the node's scale untouched.
 */
namespace Quarnel;

/// <summary>The figure of somebody who waits by the road.</summary>
public sealed class CampaignNodeTutorialHeroStatue : Component
{
    public Node? anchor;
    public string m_hero = "";

    StatueCtrl? m_statue;

    protected override void OnFirstFrame()
    {
        // The tutorial node's key wins over the value set in m_hero: "Tutorial_abc" gives "abc".
        if (Node.Get<CampaignTutorialHeroNode>() is { } spot) m_hero = spot.keyName.Replace("Tutorial_", "");
        if (HeroMgr.GetDef(m_hero) is not { } hero) return;
        var model = hero.GetModel(hero.defaultStarRating, skinSlot: 0, weaponNumber: 0);
        m_statue = new(model, null) { anchor = anchor, scale = StatueCtrl.FIGURE_SCALE, keepsPlaceholder = true };
        m_statue.Load(CharacterDef.LoadType.Preview);
        Node.LocalScale = new(GameCore.Configuration.GetFloat("TutorialNodeScaleParam", 1.5f));
    }

    protected override void OnDestroyed() => m_statue?.Drop();
}
