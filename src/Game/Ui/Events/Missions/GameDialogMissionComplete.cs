/*
 * Adds the heroes' experience rows to the gains dialog. OnOpen may run before the node is active
 * in the scene: the list then waits in m_heroes until OnEnabled plays it, and otherwise it is
 * played at once.
 */
namespace Quarnel;

/// <summary>What a mission has brought home, and what those who went have learned.</summary>
public sealed class GameDialogMissionComplete : DialogGameThingGainsNew
{
    public Grid heroItemRoot = null!;
    public Template heroItemPrefab = null!;

    List<UICombatReportHeroInfo>? m_heroes;     // those who wait for the dialog to appear

    public override void OnOpen(UIGameThingGainsSnapshot gains)
    {
        base.OnOpen(gains);
        // Hidden until PlayHeroXp has a list, so a null list leaves no empty block.
        heroItemRoot.Show(false);
        QUtility.ClearChildren(heroItemRoot.Node);
        m_heroes = null;
        if (Node.ActiveInScene) PlayHeroXp(gains.displayHeroXpUpList);
        else m_heroes = gains.displayHeroXpUpList;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (m_heroes is not null) PlayHeroXp(m_heroes);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Forgotten here, so enabling the dialog again without OnOpen does not replay old gains.
        m_heroes = null;
    }

    void PlayHeroXp(List<UICombatReportHeroInfo>? heroes)
    {
        if (heroes is null) return;
        heroItemRoot.Show(true);
        RowList.Fill(heroItemRoot, heroItemPrefab, heroes, static (UIReportHeroItem item, UICombatReportHeroInfo hero) =>
        {
            // These settings come before SetInfo so that they already hold when the hero is handed
            // over.
            item.play3DAnimation = false;
            item.iconIs3D = false;
            item.playAnimation = true;
            item.autoChangeTo3D = false;
            item.displayDelay = 0;
            item.SetInfo(hero);
        });
    }
}
