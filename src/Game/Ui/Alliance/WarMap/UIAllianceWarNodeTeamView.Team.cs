/*
 * Shows the defenders twice, as figures in a 3D preview and as tiles in two grids, and opens the
 * tips for heroes, the bounty and the war token. SetContent calls ShowTeam after it has stored the
 * detail, because later selections are looked up in m_detailInfo: a figure by its stage index, a
 * tile by its hero id. Letting go ends in OnRelease, which hides the tip again.
 */
namespace Quarnel;

/// <summary>The defenders as figures and as rows, and all tips of the view.</summary>
public sealed partial class UIAllianceWarNodeTeamView
{
    const int DEFAULT_BOUNTY_LEVEL = 10;

    public Picture? teamView;
    public Node? heroTipPosition;
    public Template? heroItemPrefab, unitItemPrefab, troopItemPrefab;
    public Grid? teamUpGrid, teamDownGrid;

    UI3DHeroGroup? m_3dPreview;

    Vector3 TipPlace => heroTipPosition == null ? default : UIUtility.PlaceOnCanvas(heroTipPosition);

    void ShowTeam(UIAllianceWarNodeDetailInfo detail)
    {
        if (teamView is { } picture)
        {
            // The preview is built once, with the first team; later teams just replace its models.
            if (m_3dPreview == null)
            {
                m_3dPreview = Node.Add<UI3DHeroGroup>();
                m_3dPreview.Init(picture, OnHeroGroupStageSelect, isPlayer: false);
            }
            m_3dPreview.SetModel([.. detail.heroes.Select(static hero => hero.ToGroupViewerInfo())]);
        }
        // Cleared here and not while adding, since the upper grid is filled by two calls, heroes
        // first and then structures.
        QUtility.ClearChildren(teamUpGrid?.Node);
        QUtility.ClearChildren(teamDownGrid?.Node);
        UIPVPTeamView.AddUnits(detail.heroes, UnitClass.HERO, heroItemPrefab, teamUpGrid);
        UIPVPTeamView.AddUnits(detail.heroes, UnitClass.STRUCTURE, unitItemPrefab, teamUpGrid);
        UIPVPTeamView.AddUnits(detail.heroes, UnitClass.TROOP, troopItemPrefab, teamDownGrid);
    }

    void OnHeroGroupStageSelect(bool isSelected, HeroGroupViewerStage stage)
    {
        if (!IsLive) return;
        // The figures were made in the order of detail.heroes, so the stage index points into that
        // list; an index outside it gives null and no tip.
        if (!isSelected) OnRelease();
        else if (m_detailInfo?.heroes.ElementAtOrDefault(stage.Index) is { } hero) ShowTips(hero);
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem heroItem)
    {
        if (m_detailInfo?.heroes.Find(hero => hero.id == heroItem.heroID) is { } hero) ShowTips(hero);
    }

    public void OnHeroPressRelease() => OnRelease();

    void ShowTips(UIBattlePlayerHeroInfo hero) => GameUI.Common?.ShowHeroTips(TipPlace, SnapshotUtility.GetHeroTips(hero));

    void OnBountyPress()
    {
        var level = GameCore.Configuration.GetInt("AllianceWarBountyBuffLevel", DEFAULT_BOUNTY_LEVEL);
        // The text is already translated and formatted, hence needLoc is false.
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(bountyIcon!), new() { desc = UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/BOUNTY_INFO"), level), needLoc = false });
    }

    void OnWarTokenPress() => GameUI.Common?.ShowItemTips(UIUtility.PlaceOnCanvas(btnResWarToken!.Node), new()
    {
        itemType = UIItemType.Common, icon = UIUtility.GetResourceTypeIcon(ResourceType.ResWarToken), name = "GAMETHING/WARTOKEN",
        description = UIUtility.GetLocal("GAMETHING/WARTOKEN_DESC"), dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(LootMgr.CERTAIN), ownCount = m_ownWarToken,
    });

    static void OnRelease() => GameUI.Common?.HideToolTips(null);
}
