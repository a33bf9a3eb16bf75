/*
 * Plays the main model's emote after a delay, and repeats it while IsLoopEmote is set.
 * ScheduleEmote sets a due time, the base's OnFrame calls TriggerEmote once that has passed, and
 * TriggerEmote arms the next repeat, which OnFrame here turns into a new schedule.
 */
namespace Quarnel;

public sealed partial class HeroViewer
{
    const float LOOP_EMOTE_COOLDOWN = 10;

    sealed class Shared { public bool s_loopEmote; }

    readonly EmotePresentation m_emotePresentation = new();
    string? m_emoteName;
    float m_loopEmoteRetriggerTime;

    /// <summary>For those who work on emotes: they repeat.</summary>
    public static bool IsLoopEmote
    {
        get => World.State<Shared>().s_loopEmote;
        set
        {
            if (value == IsLoopEmote) return;
            World.State<Shared>().s_loopEmote = value;
            if (value && InstanceValid) Instance!.m_loopEmoteRetriggerTime = Clock.Now + LOOP_EMOTE_COOLDOWN;
        }
    }

    public void InitEmotPresentation()
    {
        if (Model is { } model) m_emotePresentation.Init(model);
    }

    /// <summary>Troops do not greet.</summary>
    public override void TriggerEmote()
    {
        if (IsLoopEmote) m_loopEmoteRetriggerTime = Clock.Now + LOOP_EMOTE_COOLDOWN;
        if (Model is not null && !m_isStatue && m_left.Model == null && m_right.Model == null) m_emotePresentation.Play(m_emoteName);
    }

    public override void ScheduleEmote()
    {
        if (Model is null || m_isStatue) return;
        m_emotePresentation.Prepare();
        m_triggerEmoteSummonedTime = Clock.Now + emoteSummonedDelay;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var isDue = m_loopEmoteRetriggerTime > 0 && m_loopEmoteRetriggerTime <= Clock.Now;
        if (isDue && m_triggerEmoteSummonedTime == 0 && IsLoopEmote)
        {
            // Zeroed so that the following frames do not schedule again; TriggerEmote arms it
            // anew. With the default delay, an emote played at 0 s is rescheduled at 10 s and
            // plays at 11 s.
            m_loopEmoteRetriggerTime = 0;
            InitEmotPresentation();
            ScheduleEmote();
        }
        m_emotePresentation.Update();
    }
}
