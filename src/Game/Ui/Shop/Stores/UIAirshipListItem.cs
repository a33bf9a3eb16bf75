/*
 * Shows one mooring with its merchant or the wait for the next, counts down the time and opens the
 * store at a click. SetContent picks the icon, colour and wording by whether the mooring is empty
 * and starts a timer; OnFrame has UpdateTime rewrite the label. At zero the item asks the emporium
 * to rebuild the list rather than change its own state.
 */
namespace Quarnel;

/// <summary>
/// An empty mooring may still carry a storeName: then that merchant is on his way and comingTime
/// counts. Without a name there is no countdown.
/// </summary>
public sealed class UIAirshipListItemInfo
{
    public string storeName = "", icon = "";
    public int leaveTime, comingTime;       // seconds
    public bool empty = true;
    public bool locked;
    public string lockedNotice = "";
    public bool notice;                     // the player has not looked at this visit yet
    public long refreshTime;
}

/// <summary>A merchant in the emporium's list, or his empty mooring.</summary>
public sealed class UIAirshipListItem : Component
{
    public string defaultIcon = "Icon_Airship_Dock";
    public Node? icon;
    public Label? labelName, labelTime;
    public Vector4 leaveTimeColor = new(0, 1, 0, 1), comingColor = Vector4.One;
    public string formatStr = "";
    public Button? btnTarget;
    public Node? lockedRoot;
    UIAirshipListItemInfo? m_itemInfo;
    GameTimer? m_timer;

    public void SetContent(UIAirshipListItemInfo? info)
    {
        if (info is null) return;
        m_itemInfo = info;
        UIUtility.SetImage(icon, info.empty ? defaultIcon : info.icon, UIUtility.ICON_UNKNOWN);
        var hasMerchant = !string.IsNullOrEmpty(info.storeName);
        UIUtility.SetLocal(labelName, hasMerchant ? "STORE/TITLE_" + info.storeName.ToUpperInvariant() : "");
        labelTime?.Color = info.empty ? comingColor : leaveTimeColor;
        labelTime.Write(info.empty ? UIUtility.GetLocal("STORE/AIRSHIP_EMPTY") : "");
        // Overwritten at each filling, so a value set from outside does not last.
        formatStr = UIUtility.GetLocal(info.empty ? "STORE/AIRSHIP_ARRIVE_IN" : "STORE/AIRSHIP_LEAVE_IN");
        var seconds = info.empty ? info.comingTime : info.leaveTime;
        // An empty mooring with a name and a comingTime of 90 counts from 90. With no timer, the
        // text written to labelTime above stays.
        m_timer = hasMerchant && seconds > 0 ? new(seconds, 1) : null;
        lockedRoot.Show(info.locked);
        UpdateTime();
    }

    public void UpdateTime()
    {
        if (labelTime is null || m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        var remaining = m_timer.Remaining;
        labelTime.Text = UIUtility.Format(formatStr, QUtility.GetFriendlyTimeString(remaining, singleNum: true));
        if (remaining > 0) return;
        // Cleared before the list is updated, since that may fill this item again with a new
        // timer, which must survive.
        m_timer = null;
        Node.GetUp<GameScreenEmporium>()?.UpdateAirshipList();
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(Visit);

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    void Visit()
    {
        if (m_itemInfo is not { } info) return;
        // Emptiness is tested before the lock, so a mooring that is both gives the empty notice.
        if (info.empty) GameUI.Warn("STORE/AIRSHIP_EMPTY_NOTICE");
        else if (info.locked) GameUI.Message(info.lockedNotice, GameUI.MessageType.Warning);
        else Node.GetUp<GameScreenEmporium>()?.OpenAirShip(info.storeName);
    }
}
