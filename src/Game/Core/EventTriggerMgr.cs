/*
 * Passes game events on to handlers listed by event type. A notification goes first to those
 * listed for all types and then to those of its own type, in the order they were added. The
 * manager is made on first use, on a kept node.
 */
namespace Quarnel;

public interface IGameEventHandler
{
    void HandleGameEvent(GameEventType type, Deed deed);
}

/// <summary>Tells what happens in the game to whoever counts it: quests, season events, buildings.</summary>
public sealed class EventTriggerMgr : Component
{
    sealed class Shared { public EventTriggerMgr? s_instance; }

    readonly Dictionary<GameEventType, List<IGameEventHandler>> m_eventHandlers = [];

    public static EventTriggerMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("EventTriggerMgr").Add<EventTriggerMgr>());

    /// <summary>Those of <see cref="GameEventType.GAME_EVENT_TYPE_ALL"/> hear every event, before the others.</summary>
    public void AddTriggerHandler(GameEventType type, IGameEventHandler handler)
    {
        if (!m_eventHandlers.TryGetValue(type, out var handlers)) m_eventHandlers.Add(type, handlers = []);
        // Adding a handler twice to a type has no effect, so one removal is enough.
        if (!handlers.Contains(handler)) handlers.Add(handler);
    }

    public void RemoveTriggerHandler(GameEventType type, IGameEventHandler handler) => m_eventHandlers.GetValueOrDefault(type)?.Remove(handler);

    public void NotifyGameEventTrigger(GameEventType type, Deed deed)
    {
        Notify(GameEventType.GAME_EVENT_TYPE_ALL, type, deed);
        Notify(type, type, deed);
    }

    void Notify(GameEventType listed, GameEventType type, Deed deed)
    {
        if (!m_eventHandlers.TryGetValue(listed, out var handlers)) return;
        // Walks by index and reads Count each time, so a handler may add another to the list
        // during the call, where foreach would throw. The added one hears this event too.
        for (var i = 0; i < handlers.Count; i++) handlers[i].HandleGameEvent(type, deed);
    }
}
