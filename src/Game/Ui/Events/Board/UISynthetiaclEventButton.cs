/*
 * Draws one tab of the events screen in an on and an off form, and reports a click with the
 * event's id. The click event is static, so one subscription covers all tabs, and its handlers are
 * kept in World.State. SetInfo has to come before a click can be reported, since the id is read
 * from m_info.
 */
namespace Quarnel;

/// <summary>What a tab of the events screen shows.</summary>
public sealed class SynthetiaclEventItemInfo
{
    public string eventName = "", id = "", icon = "";
    public bool showNotification;
    public SyntheticalType type;
}

/// <summary>A tab of the events screen.</summary>
public sealed class UISynthetiaclEventButton : Component
{
    sealed class Shared { public Action<string>? OnEventBtnClick; }

    public Button? btnOff, btnOn;
    public Label? labelTextOn, labelTextOff;
    public Picture? textureOn, textureOff;
    public Node? notification;
    public SynthetiaclEventItemInfo? m_info;
    public SyntheticalType btnType;

    public static event Action<string>? OnEventBtnClick
    {
        add => World.State<Shared>().OnEventBtnClick += value;
        remove => World.State<Shared>().OnEventBtnClick -= value;
    }

    public void SetInfo(SynthetiaclEventItemInfo? info)
    {
        m_info = info;
        if (info is null) return;
        btnType = info.type;
        // A ranking tab carries the player's grade; the other types start with an empty name and
        // so take eventName in the next step.
        var name = info.type == SyntheticalType.PowerRank ? UIUtility.GetTimeGradeLoc() : "";
        if (name == "") name = UIUtility.GetLocal(info.eventName);      // nobody has a grade before the first ranking
        labelTextOn.Write(name);
        labelTextOff.Write(name);
        notification.Show(info.showNotification);
        // A filled tab starts in its off form; the screen lights the chosen one afterwards.
        SetButtonState(false);
        UIUtility.SetImage(textureOn, info.icon, "missing_texture");
        UIUtility.SetImage(textureOff, info.icon, "missing_texture");
    }

    public void SetButtonState(bool selected)
    {
        btnOn.Show(selected);
        btnOff.Show(!selected);
    }

    /// <summary>
    /// btnOn gets no handler here, so clicking the tab that is already on reports nothing.
    /// </summary>
    protected override void OnCreated() => btnOff?.OnClick.Add(HandleOnBtnClick);

    void HandleOnBtnClick()
    {
        // Lights this tab before the event goes out; the screen then puts out the former tab by
        // its old id.
        SetButtonState(true);
        if (m_info is not { eventName: not "" } info) return;
        notification.Show(false);
        World.State<Shared>().OnEventBtnClick?.Invoke(info.id);
    }
}
