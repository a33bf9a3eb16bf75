/*
 * Keeps the fairground building in step with the event that the server last sent.
 * HandleOnUpdateSpecialEventRsp stores the event and starts the invoker that repeats CheckEvent.
 * CheckEvent may leave the place to a sale promotion or the mini boss; otherwise it sets the
 * building by the server's state, compares that with the clock and asks the server again if they
 * differ. Become passes a changed state on to the building and to OnEventAreaChanged.
 */
namespace Quarnel;

/// <summary>How the fairground stands; the first four are its looks, by their number.</summary>
public enum EventAreaBuildingState { Start, Lock, Prepare, NoEvent, InMiniEvent, NeedUpdate }

/// <summary>What goes on at the fairground. It keeps the building in step with the clock and answers a tap on it.</summary>
public sealed partial class SpecialEventMgr
{
    sealed class Shared { public SpecialEventMgr? s_instance; }

    const float EVENT_CHECK_INTEVAL = 1;
    const string ENDING = "Ending_";

    /// <summary>
    /// Starting and cancelling must name the same entry, so it is made once and kept.
    /// </summary>
    readonly InvokerEntry m_invokerEntry;
    SpecialEvent? m_specialEvent;
    EventAreaBuildingState m_buildingState = EventAreaBuildingState.Lock;
    bool m_needNotice;

    SpecialEventMgr() => m_invokerEntry = new(CheckEvent, EVENT_CHECK_INTEVAL);

    public event Action? OnEventAreaChanged;

    public static SpecialEventMgr Instance => World.State<Shared>().s_instance ??= new();

    public SpecialEvent? CurrentEvent => m_specialEvent;

    /// <summary>The player has not looked at it yet.</summary>
    public bool IsEventNotice => m_needNotice;

    /// <summary>Which of its looks the building has.</summary>
    public int CurrentBuildingIndex => m_buildingState <= EventAreaBuildingState.NoEvent ? (int)m_buildingState : (int)EventAreaBuildingState.Start;

    /// <summary>An event that is over is none, and neither is one that has not begun.</summary>
    public bool IsEnd => m_specialEvent is not { } current || QUtility.NowMilliSec < current.startTime || QUtility.NowMilliSec >= current.endTime;

    /// <summary>
    /// An event of type NOEVENT counts as none, whatever state came with it.
    /// </summary>
    public SpecialEventState CurrentEventState =>
        m_specialEvent is null || HasNoEvent ? SpecialEventState.NO_EVENT : m_specialEvent.eventState;

    bool HasNoEvent => m_specialEvent is { eventTypeSpecified: true, eventType: SpecialEventType.NOEVENT };

    /// <summary>
    /// The url carries the ending's id behind the prefix: "Ending_7" stands for ending "7".
    /// </summary>
    bool IsEnding => m_specialEvent?.url?.StartsWith(ENDING, StringComparison.Ordinal) == true;

    public void Set(SpecialEvent? se)
    {
        // Null keeps the former event; only an answer without an event clears it, in
        // HandleOnUpdateSpecialEventRsp.
        if (se is null) return;
        m_specialEvent = se;
        // Raises the notice but does not lower it: that happens when the player opens the event.
        if (se is { eventTypeSpecified: true, eventType: not SpecialEventType.NOEVENT, showNotice: true }) m_needNotice = true;
    }

    public void HandleOnUpdateSpecialEventRsp(MsgSpecialEventRsp? rsp)
    {
        if (rsp?.specialEvent is { } current)
        {
            Set(current);
            Invoker.Instance.Invoke(m_invokerEntry);
            return;
        }
        m_specialEvent = null;
        Invoker.Instance.CancelInvoke(m_invokerEntry);
    }

    public static void SendUpdateSpecialEventReq() => QNetworkClient.Ask(MessageId.MSG_SPECIAL_EVENT_REQ);

    /// <summary>
    /// NeedUpdate counts as working, so the building does not close while the server is asked.
    /// </summary>
    public bool IsEventBuildingWork() => m_buildingState is not (EventAreaBuildingState.Lock or EventAreaBuildingState.NoEvent);

    /// <summary>Looks again each second, until what the server has said no longer fits the clock: then it is asked anew.</summary>
    public void CheckEvent()
    {
        // An ending goes before a sale promotion and the mini boss, unless the configuration turns
        // that off.
        var keepsEnding = IsEnding && GameCore.Configuration.GetBool("UseEventEndingBuilding", true);
        // This branch and the next return before the cancel below, so a check that is already
        // repeating goes on and notices when the place is free again.
        if (!keepsEnding && SalePromotionMgr.ShowSalePromotionInEventArea)
        {
            CheckAndUpdateBuindlingForSalePromotion();
            return;
        }
        if (!keepsEnding && MiniBossMgr.Instance.ShowMiniBossStoreInEventArea)
        {
            CheckAndUpdateBuindlingForMiniBoss();
            return;
        }
        // Stopped first and started again only if the state fits. After a mismatch the server's
        // answer restarts it, so one request goes out instead of one each second.
        Invoker.Instance.CancelInvoke(m_invokerEntry);
        if (!CheckAndUpdateBuindling()) SendUpdateSpecialEventReq();
        else if (m_specialEvent is not null) Invoker.Instance.Invoke(m_invokerEntry);
    }

    public void CheckEventWhenCityLoaded()
    {
        // With neither event there is nothing to check, and CheckEvent could end in a request to
        // the server.
        if (m_specialEvent is not null || MiniBossMgr.Instance.MiniEventActived) CheckEvent();
    }

    /// <summary>Answers whether the server's word still fits the clock.</summary>
    public bool CheckAndUpdateBuindling()
    {
        if (m_specialEvent is not { } current) return false;
        if (HasNoEvent) Become(EventAreaBuildingState.NoEvent);
        else if (current.eventStateSpecified)
        {
            var target = ConvertToEventAreaState(current.eventState);
            // Stored without Become, so neither the building nor the listeners hear of it and the
            // former look stays.
            if (target == EventAreaBuildingState.NeedUpdate) m_buildingState = target;
            else Become(target);
        }
        var now = GetState();
        if (now == EventAreaBuildingState.NeedUpdate) return false;
        // If the server said PREPARE but startTime has passed, the clock gives Start and the
        // answer is false. The clock never gives NoEvent, so that case is accepted by itself.
        return now == m_buildingState || m_buildingState == EventAreaBuildingState.NoEvent && HasNoEvent;
    }

    public void CheckAndUpdateBuindlingForSalePromotion()
    {
        if (SalePromotionMgr.ShowSalePromotionInEventArea) Become(SalePromotionMgr.IsActive ? EventAreaBuildingState.Start : EventAreaBuildingState.NoEvent);
    }

    public void CheckAndUpdateBuindlingForMiniBoss()
    {
        if (!MiniBossMgr.Instance.ShowMiniBossStoreInEventArea) return;
        // Until the tutorial is complete or disabled, the building stays as it is.
        if (!TutorialMgr.Instance.IsLessonCompleted("TutorialComplete") && !TutorialMgr.Instance.IsTutorialDisableForGM()) return;
        Become(MiniBossMgr.Instance.MiniEventActived ? EventAreaBuildingState.InMiniEvent : EventAreaBuildingState.NoEvent);
    }

    /// <summary>What the clock says.</summary>
    public EventAreaBuildingState GetState()
    {
        if (m_specialEvent is not { } current) return EventAreaBuildingState.NeedUpdate;
        var now = QUtility.NowMilliSec;
        if (now < current.startTime) return EventAreaBuildingState.Prepare;
        // With a start of 1000 and an end of 2000, 999 gives Prepare, 1000 gives Start and 2000
        // gives NeedUpdate. An endTime of 0 means no end here.
        return current.endTime > 0 && now >= current.endTime ? EventAreaBuildingState.NeedUpdate : EventAreaBuildingState.Start;
    }

    public static EventAreaBuildingState ConvertToEventAreaState(SpecialEventState state) => state switch
    {
        SpecialEventState.PREPARE => EventAreaBuildingState.Prepare,
        SpecialEventState.START => EventAreaBuildingState.Start,
        _ => EventAreaBuildingState.NeedUpdate,
    };

    void Become(EventAreaBuildingState state)
    {
        // CheckEvent comes here again and again; without this the building and the listeners would
        // be told each time.
        if (m_buildingState == state) return;
        m_buildingState = state;
        BuildingBehavior.Instance.UpdateEventArea((int)state);
        OnEventAreaChanged?.Invoke();
    }
}
