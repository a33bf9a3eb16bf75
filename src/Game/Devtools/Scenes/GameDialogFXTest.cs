/*
 * A dialog whose button plays the effect named in effectName over itself. m_levelUpFx holds the
 * running effect, so that the next click stops it before another starts. Only an effect with an
 * FXAnimCtrl on its node is kept; any other is stopped at once with a warning.
 */
namespace Quarnel;

/// <summary>Plays an effect over a button, to see what it covers.</summary>
public sealed class GameDialogFXTest : Component, IGameDialog
{
    const int PARTICLES_ORDER = 5;

    public Button? buttonClose, buttonFX;
    public string effectName = "fx_ui_report_hero_levelup";

    IFXInstance? m_levelUpFx;

    public bool OnOpen(object? passby) => false;

    public void CreateFX()
    {
        if (buttonFX == null) return;
        if (m_levelUpFx is not null) FXMgr.StopFX(m_levelUpFx);
        m_levelUpFx = null;
        if (FXMgr.PlayFX(effectName, buttonFX.Node, default, default) is not { } effect) return;
        // Puts the effect on the layer of this dialog's node.
        effect.Node.SetLayer(Node.Layer);
        // Logs the draw list as it stands at this moment, in order; a run without a material is
        // listed as the interface's shader.
        foreach (var (i, run) in DrawList.Current.Runs.ToArray().Index()) Log.Info($"{run.Material?.Shader.Label ?? Shader.INTERFACE}:{i}");
        foreach (var particles in effect.Node.GetAllDown<BillboardRenderer>(inactiveToo: true)) particles.Order = PARTICLES_ORDER;
        if (effect.Node.Get<FXAnimCtrl>() is not null)
        {
            m_levelUpFx = effect;
            return;
        }
        Log.Warn($"No anim ctrl component found on {effect.Node.Name}.  Stopping FX.");
        FXMgr.StopFX(effect);
    }

    protected override void OnFirstFrame()
    {
        buttonFX.OrNone()?.OnClick.Add(HandleOnButtonFXClick);
        buttonClose.OrNone()?.OnClick.Add(HandleOnButtonCloseClick);
    }

    void HandleOnButtonFXClick() => CreateFX();

    void HandleOnButtonCloseClick() => GameUI.CloseDialog("FXTest");
}
