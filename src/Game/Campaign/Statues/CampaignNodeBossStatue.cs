/*
 * Looks up the boss when the stop starts to bob and on the refreshes that the base class passes
 * on, and loads a model only if the boss's name has changed. Subclasses say where the boss comes
 * from and may react to a new one.
 */
namespace Quarnel;

/// <summary>Shows the boss of a side event, whoever it is at present.</summary>
public abstract class CampaignNodeBossStatue : CampaignNodeAnimatorStatue
{
    public Node? anchor;

    UIBattlePveHeroInfo? m_hero;
    StatueCtrl? m_statue;

    protected abstract UIBattlePveHeroInfo? FindBoss();

    protected virtual void OnNewBoss() { }

    protected override void Subscribe() => node_owner.onBobStart += OnNodeStart;

    protected override void OnDestroyed() => m_statue?.Drop();

    protected override void OnNodeStart()
    {
        // With nobody found, the last model stays in place.
        if (FindBoss() is not { } boss || boss.name == m_hero?.name) return;
        m_hero = boss;
        // The old model goes first, even if still loading, so that two do not share the anchor.
        m_statue?.Drop();
        m_statue = new(boss.model, boss.awakeningType) { anchor = anchor, scale = StatueCtrl.FIGURE_SCALE };
        m_statue.Load(CharacterDef.LoadType.Preview);
        OnNewBoss();
    }
}
