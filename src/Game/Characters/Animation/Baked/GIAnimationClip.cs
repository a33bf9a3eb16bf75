/*
 * Describes one stretch of a baked timeline and the events that fall within it. GIAnimation plays
 * a clip by its begin and end and fires each event when the playing time passes it. An event
 * reaches its listener as a typed call chosen by name, or as a message to a node.
 */
namespace Quarnel;

/// <summary>A moment of a clip that its figure hears of.</summary>
public sealed class GIAnimationEvent
{
    public string name = "";
    public float time;      // from the clip's start

    public void FireEvent(ISoldierAnimationEvent e) => Fire(name, e);

    /// <summary>As a message, which nobody has to hear.</summary>
    public void FireEvent(Node? receiver) => receiver.OrNone()?.Send(name);

    /// <summary>
    /// Names must match exactly, case included, and an unknown one is passed over in silence.
    /// GIAnimatorControllerCombat calls this directly for the last three, which its states bring
    /// about.
    /// </summary>
    internal static void Fire(string name, ISoldierAnimationEvent e)
    {
        switch (name)
        {
            case "DEF_CastEvent": e.DEF_CastEvent(null); break;
            case "DEF_SwipeStartEvent": e.DEF_SwipeStartEvent(); break;
            case "DEF_SwipeEndEvent": e.DEF_SwipeEndEvent(); break;
            case "DEF_ExecuteEvent": e.DEF_ExecuteEvent(); break;
            case "ACT_CastEvent": e.ACT_CastEvent(); break;
            case "ACT_SwipeStartEvent": e.ACT_SwipeStartEvent(); break;
            case "ACT_SwipeEndEvent": e.ACT_SwipeEndEvent(); break;
            case "ACT_ExecuteEvent": e.ACT_ExecuteEvent(); break;
            case "SND_Footstep": e.SND_Footstep(); break;
            case GIAnimatorControllerCombat.MSG_ENTER_LOCOMOTION: e.ANM_LocomotionEnter(); break;
            case GIAnimatorControllerCombat.MSG_EXIT_DEFAULT_ABILITY: e.ANM_DefaultAbilityExit(); break;
            case GIAnimatorControllerCombat.MSG_EXIT_ACTIVE_ABILITY: e.ANM_ActiveAbilityExit(); break;
        }
    }
}

/// <summary>A movement's part of a baked timeline, in seconds.</summary>
public sealed class GIAnimationClip
{
    public string name = "";
    public float begin, end;
    public bool isLoop;
    public GIAnimationEvent[] events = [];

    public GIAnimationClip() { }

    public GIAnimationClip(BakedClip baked)
    {
        name = baked.Name;
        begin = baked.Begin;
        end = baked.End;
        isLoop = baked.Loops;
        events = From(baked.Events);
    }

    /// <summary>
    /// A clip from 2.5 to 4 on the timeline is 1.5 seconds long. Event times count from 0 within
    /// it, not from 2.5.
    /// </summary>
    public float length => end - begin;
    /// <summary>
    /// An end at or before the begin makes the clip invalid, and a controller's Play then refuses
    /// it.
    /// </summary>
    public bool IsValid => length > 0;

    /// <summary>With a list of its own of the same events.</summary>
    public GIAnimationClip Clone()
    {
        // The array is new but the event objects are shared: replacing an entry touches one clip,
        // changing an event's time touches both.
        var copy = new GIAnimationClip { events = [.. events] };
        copy.CopyWithoutEventsFrom(this);
        return copy;
    }

    /// <summary>
    /// Overwrites name, range and loop flag, while this clip keeps the events it has.
    /// </summary>
    public void CopyWithoutEventsFrom(GIAnimationClip clip)
    {
        name = clip.name;
        begin = clip.begin;
        end = clip.end;
        isLoop = clip.isLoop;
    }

    public void CopyEventsFrom(AnimationClip? source)
    {
        // A null source leaves the present events; a source without events empties them.
        if (source != null) events = From(source.Events);
    }

    static GIAnimationEvent[] From(ClipEvent[] events) => [.. events.Select(e => new GIAnimationEvent { name = e.Name, time = e.Time })];
}
