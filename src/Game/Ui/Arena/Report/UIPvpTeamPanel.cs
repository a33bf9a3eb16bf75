/*
 * Fills one team's side of an arena view: names and figures, hero slots, troop, 3D group and, for
 * a UIPVPReportTeamInfo, what the battle changed. SetContent draws it all from the player it
 * stores in m_player, which the press and selection handlers read to find the hero for a tip. The
 * owner sets towerInfo and troopInfo before SetContent, and again once the panel has been hidden,
 * because OnDisabled clears them. After a battle the rating and defense points first stand still
 * at their old values, and DoRatingAnimation later moves them to the new ones.
 */
namespace Quarnel;

/// <summary>A team of the arena: whose it is, its figures and its heroes. After a battle it counts what has changed.</summary>
public sealed class UIPvpTeamPanel : UIReportLootBaseView, IUnitTipHost
{
    const int NONE = -1;

    public Label? powerValue, nameValue, levelValue, allianceName;
    public UIReportLabelControl? ratingValue, defensePoint;
    public Picture? Icon, frameIcon;
    public UIBattlePlayerHeroItem[] playerTeam = [];
    public Label? defensePointDesc, denfenseAddPoint, addRatingValue;
    public Picture? teamView;
    public Grid? playerTeamRoot, infoGrid;
    public Node? heroTipPosition, troopItem, noRatingChange, rewardLabel;
    public float RatingAnimationTime = 2, RatingAniamtionDelay = 2, SummonTowerAniamtionDelay = 4;

    /// <summary>Of the team to be shown; its owner sets them before the content.</summary>
    public UIHeroItemDetailInfo? towerInfo, troopInfo;

    UIPVPTeamBaseInfo? m_player;
    UI3DHeroGroup? m_3dPreview;
    /// <summary>
    /// Index of the first hero in the report's rewards, or NONE; ShowSummonTowerInfo picks the
    /// reward by it.
    /// </summary>
    int m_summonTowerIndex = NONE;
    /// <summary>
    /// The grid's line length as first found. FitLines overwrites MaxPerLine, so later calls must
    /// reckon from this value.
    /// </summary>
    int? m_lineLength;

    Vector3 TipPlace => heroTipPosition == null ? default : UIUtility.PlaceOnCanvas(heroTipPosition);

    public void SetContent(UIPVPTeamBaseInfo? player)
    {
        if (player is null) return;
        m_summonTowerIndex = NONE;
        m_player = player;
        allianceName.Write(player.guildShortName);
        allianceName.Show(player.guildShortName != "");
        nameValue.Write(player.name);
        powerValue.Write(UIUtility.NumFormat(player.power));
        levelValue.Write(player.level.ToString());
        UIUtility.SetImage(Icon, player.playerIcon, "missing_texture");
        if (player.playerFrameIcon != "") UIUtility.SetImage(frameIcon, player.playerFrameIcon, "missing_texture");
        infoGrid?.Reposition();
        ratingValue?.SetPlayInfo(player.rating, player.rating, time: 0);
        if (player is UIPVPReportTeamInfo report) ShowChanges(report);
        SetTroopDeployItem(troopInfo);
        SetPlayerTeam();
        Set3DPreview();
    }

    public void DoRatingAnimation()
    {
        // Called by name after a delay, by which time the panel may be closed and m_player null;
        // then nothing moves. A rating of 1200 with a change of -15 runs to 1185.
        if (m_player is not UIPVPReportTeamInfo report) return;
        ratingValue?.SetPlayInfo(report.rating, report.rating + report.addRating, RatingAnimationTime);
        defensePoint?.SetPlayInfo(report.denfensePoint, report.denfensePoint + report.addDefensePoint, RatingAnimationTime);
    }

    public void ShowSummonTowerInfo()
    {
        if (m_summonTowerIndex >= 0 && m_player is UIPVPReportTeamInfo { rewards: { } rewards })
            ItemMgr.ChestGetNewTower(rewards[m_summonTowerIndex], m_summonTowerIndex);
    }

    protected override void OnEnabled()
    {
        if (m_summonTowerIndex >= 0) Call(nameof(ShowSummonTowerInfo), SummonTowerAniamtionDelay);
    }

    protected override void OnDisabled()
    {
        m_player = null;
        towerInfo = null;
        troopInfo = null;
        m_summonTowerIndex = NONE;
    }

    /// <summary>
    /// A minus comes with the number itself, so only the plus is added: 12 gives +12, 0 gives +0
    /// and -7 gives -7.
    /// </summary>
    static string Signed(int change) => change >= 0 ? $"+{change}" : change.ToString();

    void ShowChanges(UIPVPReportTeamInfo report)
    {
        Log.Info($"pvp report player addRating:{report.addRating}");
        addRatingValue.Write(Signed(report.addRating));
        addRatingValue.Show(report.addRating != 0);
        noRatingChange.Show(report.addRating == 0);
        ratingValue.Show(report.addRating != 0);
        defensePoint?.SetPlayInfo(report.denfensePoint, report.denfensePoint, time: 0);
        Call(nameof(DoRatingAnimation), RatingAniamtionDelay);
        if (rewardItemRoot != null)
        {
            // FindIndex itself gives -1 when no hero is among the rewards, the same as NONE, so
            // only a missing list needs the fallback.
            m_summonTowerIndex = report.rewards?.FindIndex(static reward => reward.itemType == UIItemType.Hero) ?? NONE;
            CreateRewards(report.rewards, rewardItemRoot, clickable: false, pressable: true, Node.Layer, clearChildren: true, quantityActive: true, boxColider: true,
                showIndex: false, merge: true);
        }
        rewardLabel.Show(report.rewards is { Count: > 0 });
        defensePointDesc.Write(UIUtility.GetLocal("PVP/DEFENSE_POINT") + ":");
        defensePointDesc.Show(report.addDefensePoint != 0);
        defensePoint.Show(report.addDefensePoint != 0);
        denfenseAddPoint.Write(Signed(report.addDefensePoint));
        denfenseAddPoint.Show(report.addDefensePoint != 0);
    }

    void SetPlayerTeam()
    {
        for (var i = 0; i < playerTeam.Length; i++)
        {
            var item = playerTeam[i];
            // With 4 slots and 3 heroes the last slot gets null: it is hidden and SetInfo still
            // receives the null, but no press is set up.
            var hero = m_player!.heroes.ElementAtOrDefault(i);
            item.Node.Active = hero is not null;
            item.SetInfo(hero);
            if (hero is null) continue;
            item.SetPressable(true);
            item.SetClickable(false);
            item.InitPress();
        }
        if (playerTeamRoot is not null) FitLines(playerTeamRoot, m_player!.heroes.Count);
    }

    /// <summary>A company that is too large for two lines comes smaller.</summary>
    void FitLines(Grid grid, int count)
    {
        m_lineLength ??= grid.MaxPerLine;
        if (m_lineLength is > 0 and var usual)
        {
            // Half the company, rounded up, goes on a line if that is more than usual, and the
            // scale shrinks by the same ratio so that the line keeps its width. With 5 as usual,
            // 10 heroes give 5 and a scale of 1, while 12 give 6 and a scale of 5/6.
            grid.MaxPerLine = Math.Max(usual, (count + 1) / 2);
            grid.Node.LocalScale = new(usual / (float)grid.MaxPerLine);
        }
        grid.Reposition();
    }

    /// <summary>None if there is no troop to show.</summary>
    public UITroopDeployItem? SetTroopDeployItem(UIHeroItemDetailInfo? info)
    {
        // Without info, or without the component on the node, this is null and the node is hidden.
        var item = info is null ? null : troopItem.OrNone()?.Get<UITroopDeployItem>();
        troopItem.Show(item != null);
        if (item == null) return null;
        item.SetContent(info);
        item.InitPress();
        return item;
    }

    void Set3DPreview()
    {
        if (teamView == null) return;
        // The group is made once and kept; later teams only replace its models.
        if (m_3dPreview == null)
        {
            m_3dPreview = Node.Add<UI3DHeroGroup>();
            m_3dPreview.Init(teamView, OnHeroGroupStageSelect, isPlayer: false);
        }
        // The models go in the order of the heroes, since OnHeroGroupStageSelect finds the hero by
        // the stage's index.
        m_3dPreview.SetModel([.. m_player!.heroes.Select(static hero => hero.ToGroupViewerInfo())]);
    }

    void OnHeroGroupStageSelect(bool isSelected, HeroGroupViewerStage stage)
    {
        if (!IsLive) return;
        if (!isSelected) GameUI.Common?.HideToolTips(null);
        else if (m_player?.heroes.ElementAtOrDefault(stage.Index) is { } hero) ShowTips(hero);
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item)
    {
        if (m_player?.heroes.Find(hero => hero.id == item.heroID) is { } hero) ShowTips(hero);
    }

    public void OnHeroPressRelease() => GameUI.Common?.HideToolTips(null);

    public void OnTroopPressSelected(UITroopDeployItem item) => GameUI.Common?.ShowAuxiliaryTips(TipPlace, troopInfo);

    public void OnTroopPressRelease() => GameUI.Common?.HideToolTips(null);

    void ShowTips(UIBattlePlayerHeroInfo hero)
    {
        // For a structure the details come from towerInfo and not from the hero; other heroes show
        // a tip only if their snapshot has an ability.
        if (hero.unitClass == UnitClass.STRUCTURE) GameUI.Common?.ShowAuxiliaryTips(TipPlace, towerInfo);
        else if (SnapshotUtility.GetHeroTips(hero) is { ability: not null } tips) GameUI.Common?.ShowHeroTips(TipPlace, tips);
    }
}
