namespace Quarnel;

/// <summary>Tells lessons when a stop of the road has been fought for and the server knows it.</summary>
public sealed class EventProviderMgr : IGameEventHandler
{
    sealed class Shared { public EventProviderMgr? s_instance; }

    EventProviderMgr() => EventTriggerMgr.Instance.AddTriggerHandler(GameEventType.GAME_EVENT_TYPE_ALL, this);

    public static EventProviderMgr Instance => World.State<Shared>().s_instance ??= new();

    /// <summary>The stop's name and its score, 0 for a defeat.</summary>
    public event Action<string, int>? onCampaignFinish;

    public void HandleGameEvent(GameEventType type, Deed deed)
    {
        if (type == GameEventType.GAME_EVENT_TYPE_CAMPAIGN) Guard.Call(() => onCampaignFinish?.Invoke(deed.Id, deed.Level));
    }
}
