/*
 * Puts the unit's model on the stage and times the page around it. SetHeroView starts ShowModel,
 * which normally waits, reveals the page, asks for the model and tells the tutorial. For a chest
 * relic it asks at once and keeps the page hidden; the model then shrinks away, and
 * OnScScaleActionEnd reveals the page with the stones.
 */
namespace Quarnel;

public partial class UIHeroSummoned
{
    const float RETRY_SECONDS = 1, TRAP_SCALE = 0.5f;

    /// <summary>
    /// Seconds for which a relic's model stands at full size before it begins to shrink.
    /// </summary>
    public float stageBeginShinkWaitSec = 0.5f;

    void SetHeroView()
    {
        if (HeroSummonedViewer.Instance is not { } viewer) return;
        viewer.SetViewport(this);
        // Ends the waits and retries of the unit before, which would otherwise act on this one.
        StopTasks();
        if (GetFxStrCfg() is { } cfg) Run(ShowModel(viewer, m_info!, m_skip ? cfg.delaySkipHeroView : cfg.delayHeroView));
    }

    IEnumerator<Wait> ShowModel(HeroSummonedViewer viewer, UIHeroSummonedInfo info, float delay)
    {
        if (!info.chestRelic) yield return Wait.Seconds(delay);
        baseAllView.Active = !info.chestRelic;
        // An empty model name leaves out the model only; the tutorial is told all the same.
        if (info.model != "") AskForModel(viewer, info);
        TellTutorial(info);
        if (!info.chestRelic) yield break;

        yield return Wait.Seconds(stageBeginShinkWaitSec);
        // A troop also has figures at its sides. They shrink in a task of their own, since each
        // may have to be retried until its model is ready.
        if (info.IsTroop) Run(Retry(() => viewer.ScaleOtherHero(0, OnScScaleActionEnd)));
        Run(Retry(() => viewer.ScaleHero(0, OnScScaleActionEnd, info.IsTroop)));
    }

    /// <summary>A model that is still loading cannot shrink yet.</summary>
    static IEnumerator<Wait> Retry(Func<bool> shrink)
    {
        while (!shrink()) yield return Wait.Seconds(RETRY_SECONDS);
    }

    static void AskForModel(HeroSummonedViewer viewer, UIHeroSummonedInfo info)
    {
        var loadType = info.statue ? CharacterDef.LoadType.Statue : CharacterDef.LoadType.Summoned;
        viewer.SetHero(info.model, info.awakeningType, loadType, out _, info.IsTroop, info.unitType == UnitType.UNIT_TOWER, info.element);
        if (info.IsTroop)
        {
            // A side without a model of its own repeats the middle one, so a troop with neither
            // stands as three alike.
            viewer.SetLeftHero(info.leftModel != "" ? info.leftModel : info.model, loadType);
            viewer.SetRightHero(info.rightModel != "" ? info.rightModel : info.model, loadType);
        }
        if (!info.IsTrap) return;
        viewer.ModifyHeroViewer(TRAP_SCALE);
        if (info.modelFx != "") viewer.PlayModelFx(info.modelFx);
    }

    static void TellTutorial(UIHeroSummonedInfo info)
    {
        if (info.IsTrap) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.TrapGot);
        if (info.IsTower) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.TowerGot);
        if (info.IsSpell) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.SpellGot);
    }

    void OnScScaleActionEnd()
    {
        // The shrinking may end after the page was closed, when m_info is null, or when a unit
        // that is no relic has taken its place; the page is then left alone.
        if (m_info is not { chestRelic: true }) return;
        baseAllView.Active = true;
        itemStone.Show(true);
        UIUtility.PlayTweener(itemStone.Node, true);
    }
}
