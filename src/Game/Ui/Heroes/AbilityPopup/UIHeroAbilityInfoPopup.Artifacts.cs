/*
 * Adds the choice of artifact to the popup. OfferArtifacts runs at each SetInfo: it notes the
 * hero, fills the list and decides whether the change button appears. That button gives way to the
 * list, a picked row previews its ability and may bring up the confirm button, and confirming
 * lends the artifact and reloads the deploy screen. m_curHeroId and curSelectItem carry the state
 * between these steps.
 */
namespace Quarnel;

/// <summary>Before a battle the hero may take another of his artifacts, for that battle alone.</summary>
public sealed partial class UIHeroAbilityInfoPopup
{
    /// <summary>False on the battlefield.</summary>
    public bool IsHeroBuilding = true;
    public Button? btnChange, btnConfirm;
    public ScrollView? scrollViewArtifactList;
    public Grid? gridArtifactList;
    public Template? artifactListItem;

    UIArtifactPanelListItem? curSelectItem;
    string m_curHeroId = "";

    /// <summary>
    /// Looked up afresh at each use, so it reflects the hero's present artifact; null when the
    /// ability names no hero.
    /// </summary>
    Hero? CurrentHero => m_curHeroId == "" ? null : HeroMgr.GetUnit(m_curHeroId, false);

    public void HandleArtifactItemSelected(UIArtifactPanelListItem item)
    {
        Select(item);
        if (CurrentHero is not { } hero || item.curInfo is not { } artifact) return;
        btnConfirm.Show(artifact.id != hero.info.artifact?.id);
        // DoSetInfo changes the texts but not curInfo, so the preview does not replace the ability
        // that the popup was opened for.
        if (SnapshotUtility.CreatArtifactAbilityInfo(artifact, hero) is { } ability) DoSetInfo(ability);
    }

    /// <summary>
    /// Equal power is settled by rarity, then level, then name. An artifact without a definition
    /// has a null rarity, which comes last in descending order. The ordinal comparison keeps the
    /// order of names the same in every culture.
    /// </summary>
    static List<Artifact> BestFirst(IEnumerable<Artifact> artifacts) =>
    [
        .. artifacts.OrderByDescending(ArtifactMgr.EvaluateArtifactPower)
            .ThenByDescending(static artifact => ArtifactMgr.GetArtifactDef(artifact.name)?.rarity)
            .ThenByDescending(static artifact => artifact.level)
            .ThenBy(static artifact => artifact.name, StringComparer.Ordinal),
    ];

    void OfferArtifacts(UIHeroAbilityInfo info)
    {
        m_curHeroId = info.heroId;
        var mayChange = info.slot == SLOT_ARTIFACT && m_curHeroId != "" && !CombatMgr.Instance.IsTournament;       // mirrors have their own
        // Where no change is allowed the list is empty, so the count test below hides the change
        // button as well.
        var candidates = mayChange ? ArtifactMgr.GetArtifactListByHero(m_curHeroId) : [];
        if (!IsHeroBuilding) SetArtifactList(candidates);
        btnChange.Show(candidates.Count >= 2);
        btnConfirm.Show(false);
        scrollViewArtifactList.Show(false);
    }

    void SetArtifactList(List<Artifact> candidates)
    {
        if (gridArtifactList == null || artifactListItem is null || CurrentHero?.info.artifact is not { } equipped) return;
        // Forgotten before the grid is updated, or Select would unmark a row that may by now show
        // another artifact.
        curSelectItem = null;
        UIUtility.UpdateGrid(gridArtifactList, artifactListItem, BestFirst(candidates), (node, artifact) =>
        {
            var row = node.Get<UIArtifactPanelListItem>()!;
            row.SetInfo(artifact, isSelected: artifact.id == equipped.id);
            if (artifact.id == equipped.id) Select(row);
        });
    }

    void Select(UIArtifactPanelListItem item)
    {
        // The old mark goes before the new one is set, so picking the same row twice leaves it
        // marked.
        curSelectItem.OrNone()?.HandleUnSelect();
        curSelectItem = item;
        item.HandleSelect();
    }

    void HandleOnButtonChangeArtifact()
    {
        btnChange.Show(false);
        scrollViewArtifactList.Show(true);
        // The list was filled and then hidden by OfferArtifacts, so it is laid out and scrolled
        // back once it is visible.
        gridArtifactList?.Reposition();
        scrollViewArtifactList?.ResetPosition();
    }

    void HandleOnButtonConfirmArtifact()
    {
        if (CurrentHero is not { info.artifact: { } worn }) return;
        // Nothing chosen, or the worn artifact chosen again, ends here without a loan or a reload.
        if (curSelectItem.OrNone()?.curInfo is not { } chosen || chosen.id == worn.id) return;
        btnConfirm.Show(false);
        CombatMgr.Instance.Loans.LendArtifact(m_curHeroId, chosen);
        Node.GetUp<GameScreenDeployNew>()?.ReloadDeploy();
    }
}
