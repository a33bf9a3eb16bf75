/*
 * Describes a unit or artifact as an entry in lists, which UIHeroSelectInfoCompare can sort. An
 * entry is filled field by field, copied from another, or made from a battle hero. defId and
 * initLevel are worked out on reading from id, isArtifact and starRating, so these must be set
 * first.
 */
namespace Quarnel;

/// <summary>A unit in a list to choose from.</summary>
public class UIHeroSelectInfo : UISelectItemBaseInfo
{
    public int level, totalExp, starRating;
    public string icon = "";
    public Rarity rarity;
    public Element element;
    public UnitClass unitClass;
    public HeroState heroState;
    public HeroItemStatus status;
    public int stoneCurrent;
    public bool CanBeSummoned, notice, canAwakening, awakenInProgress;
    public string awakeningType = "";
    public bool isPeek;      // another player's unit
    public int power;
    public bool isFree;      // lent for nothing
    public bool isArtifact, dotNotice, deployed, invalid, unlock, hasBetterArtifact, like;
    public string m_defId = "";

    public UIHeroSelectInfo() { }

    /// <summary>
    /// Copies field by field, so a field is carried over when it is listed here. m_defId starts
    /// empty and is looked up again on first use.
    /// </summary>
    public UIHeroSelectInfo(UIHeroSelectInfo info)
    {
        id = info.id;
        level = info.level;
        starRating = info.starRating;
        totalExp = info.totalExp;
        icon = info.icon;
        rarity = info.rarity;
        element = info.element;
        unitClass = info.unitClass;
        heroState = info.heroState;
        status = info.status;
        stoneCurrent = info.stoneCurrent;
        CanBeSummoned = info.CanBeSummoned;
        notice = info.notice;
        canAwakening = info.canAwakening;
        awakeningType = info.awakeningType;
        isPeek = info.isPeek;
        power = info.power;
        isFree = info.isFree;
        isArtifact = info.isArtifact;
        dotNotice = info.dotNotice;
        hasBetterArtifact = info.hasBetterArtifact;
        like = info.like;
    }

    public UIHeroSelectInfo(UIBattlePlayerHeroInfo info)
    {
        id = info.id;
        level = info.level;
        starRating = info.starRating;
        rarity = info.rarity;
        icon = info.Icon;
        status = info.status;
        power = info.power;
        // Both marks are derived from status once, so a later change of status does not reach
        // them.
        deployed = status == HeroItemStatus.Selected;
        invalid = status == HeroItemStatus.Invalid;
    }

    public string defId
    {
        get
        {
            // Looked up on first reading and then kept, so a later change of id or isArtifact goes
            // unnoticed.
            if (m_defId == "") m_defId = isArtifact ? ArtifactMgr.GetNameByNameId(id) : HeroMgr.GetDefIdFromHeroId(id);
            return m_defId;
        }
    }

    /// <summary>The first level of its star.</summary>
    public int initLevel
    {
        get
        {
            var firstStar = isArtifact ? ArtifactMgr.GetArtifactDef(id)?.defaultStar : HeroMgr.GetDef(id)?.defaultStarRating;
            // At the default star the answer is 1, and otherwise the level cap of the star below.
            // With a default of 3, star 3 gives 1 and star 4 gives the maxLevel of star 3.
            return starRating == firstStar ? 1 : HeroMgr.GetStarInfo(starRating - 1).maxLevel;
        }
    }
}
