/*
 * Uses the inherited fade-in to drain colour from the renderers and leaves the decay step empty.
 * As m_duration is 0, Decay is not reached, so the body keeps its last shade and IsComplete stays
 * false.
 */
namespace Quarnel;

/// <summary>The body loses its colour and stays on the field.</summary>
public sealed class DeathDecayDesatura : DeathDecay
{
    const float DELAY_TIME_DEFAULT = 1.5f, FADEIM_TIME_DEFAULT = 1, TARGET_DESATURA_DEFAULT = 0.75f;

    float m_targetDesatura = TARGET_DESATURA_DEFAULT;

    public static float DefaultDelayTime => GameCore.Configuration.GetFloat("DeathDecayDesaturaDelayTime", DELAY_TIME_DEFAULT);

    protected override void StartDecay()
    {
        base.StartDecay();
        m_duration = 0;
        m_fadein = GameCore.Configuration.GetFloat("DeathDecayDesaturaFadeinTime", FADEIM_TIME_DEFAULT);
        m_targetDesatura = GameCore.Configuration.GetFloat("DeathDecayDesaturaTarget", TARGET_DESATURA_DEFAULT);
    }

    /// <summary>
    /// The inherited version would call UpdateDecay, which does nothing here, and the colour would
    /// not return.
    /// </summary>
    protected override void EndDecay() => UpdateFadein(0);

    protected override void UpdateFadein(float fadein)
    {
        foreach (var renderer in m_rendererInfos) CharacterDef.SetDesatura(renderer, m_targetDesatura * fadein);
    }

    protected override void UpdateDecay(float decay) { }
}
