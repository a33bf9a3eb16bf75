/*
 * Puts a hero on the shared HeroSummonedViewer for as long as a dialog is open. A subclass calls
 * Present when it opens, which readies the stage, directs it to this dialog's viewport and
 * schedules DelaySetView to bring on the hero. OnDisabled undoes this, and a subclass only decides
 * what the close button does.
 */
namespace Quarnel;

/// <summary>A dialog on whose stage a hero appears in an awakening's look.</summary>
public abstract class AwakeningStageDialog : Component, IModelViewerHost
{
    public Button buttonClose = null!;
    public ModelViewerHostHelper viewerHost = null!;
    public string dialogOpenSoundStr = "new_hero_summoned", stageFxStr = "fx_ui_hero_chest_summon";
    public float delayHeroView = 1;

    /// <summary>
    /// An empty m_model means that Present has not run since the last cleanup, so OnDisabled leaves
    /// the shared stage alone.
    /// </summary>
    string m_model = "", m_awakeningType = "";

    public void SetupViewport(Viewport viewport, out bool fullscreen) => viewerHost.SetupViewport(viewport, out fullscreen);

    protected override void OnCreated() => buttonClose.OnClick.Add(HandleCloseClick);

    protected override void OnDisabled()
    {
        // Cancelled before the checks, so a dialog closed during the delay cannot put its hero on
        // the stage afterwards.
        CancelCalls(nameof(DelaySetView));
        if (GameCore.IsQuiting || m_model == "" || !HeroSummonedViewer.InstanceValid) return;
        m_model = "";
        HeroSummonedViewer.Instance!.ResetHeroViewer();
        HeroSummonedViewer.Instance.Clear();
    }

    protected abstract void HandleCloseClick();

    protected void Present(string model, string awakeningType, float scale)
    {
        // Both are stored because DelaySetView runs later, by name and without arguments.
        m_model = model;
        m_awakeningType = awakeningType;
        SoundMgr.PlayUISound(dialogOpenSoundStr);
        if (HeroSummonedViewer.Instance is not { } stage) return;
        if (scale != 1) stage.ModifyHeroViewer(scale);
        stage.Node.Active = true;
        stage.SetViewport(this);
        stage.PlayStageFxSc(stageFxStr);
        // The effect starts at once and the hero follows after delayHeroView, so he appears while
        // the stage is already set.
        Call(nameof(DelaySetView), delayHeroView);
    }

    void DelaySetView() => HeroSummonedViewer.Instance?.SetHero(m_model, m_awakeningType, CharacterDef.LoadType.Summoned, out _);
}
