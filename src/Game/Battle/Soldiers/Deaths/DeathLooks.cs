namespace Quarnel;

/// <summary>What becomes of a figure when it has fallen.</summary>
public enum DeathLook { Grey, Crumble, Sink, Burst }

/// <summary>Fits a model for battle with the effects of its death and of its vanishing.</summary>
static class DeathLooks
{
    const string SEAT = "MSH_Seat", ANCHOR = "DeathFX";
    /// <summary>Seconds until a body has come to rest.</summary>
    const float FALL = 1.2f;
    const float SINK_DELAY = 2.5f, SINK_TIME = 3;
    const float BURST_DELAY = 0.45f;

    public static void Fit(Node model, DeathLook look)
    {
        var anchor = model.Child(ANCHOR) ?? model;
        model.Child(SEAT)?.Add<DeathHideObject>();
        switch (look)
        {
            case DeathLook.Crumble:
                model.Add<DeathDecay>().SetDelayTime(FALL);
                Play(anchor, new("fx_death_sawdust", "fx_crumble", FALL));
                break;
            case DeathLook.Sink:
                var sink = model.Add<DeathDecaySink>();
                sink.SetDelayTime(SINK_DELAY);
                sink.m_defaultDecayTime = false;
                sink.m_decayTime = SINK_TIME;
                Play(anchor, new("fx_death_lamp", "", FALL));
                break;
            case DeathLook.Burst:
                Play(anchor, new("fx_death_burst", "fx_burst_wood", BURST_DELAY)).hideCharacterBeforePlayFX = true;
                break;
            default:
                model.Add<DeathDecayDesatura>().SetDelayTime(DeathDecayDesatura.DefaultDelayTime);
                break;
        }
        // Only the return shows: dust where a trap hides would give it away.
        anchor.Add<HideFXs>().m_appearFX = "fx_appear";
    }

    static DeathPlayFx Play(Node anchor, DeathPlayFx.FxInfo effect)
    {
        var player = anchor.Add<DeathPlayFx>();
        player.m_fxList = [effect];
        return player;
    }
}
