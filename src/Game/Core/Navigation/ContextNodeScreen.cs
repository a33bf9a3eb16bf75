/*
 * Switches to a named screen, with the snapshot from the params or else the default that ContextUI
 * finds, and traces a share of the switches that carry a BI context.
 */
namespace Quarnel;

/// <summary>A screen that is shown in whatever mode the client is.</summary>
public class ContextNodeScreen : IClientContextNode
{
    const int ALL_EVENTS = 1000;

    string m_screen = "";

    public static ContextNodeScreen Builder => new();

    protected string ScreenName => m_screen;

    public ContextNodeScreen SetScreen(string screen)
    {
        m_screen = screen;
        return this;
    }

    public virtual void SwitchIn(ContextParams param)
    {
        // HasSnapshot tells a snapshot set to null from one never set; only the latter gets the
        // default.
        if (param.HasSnapshot) ContextUI.SwitchScreenWithSnapshot(m_screen, param.Snapshot, param.DoTrans);
        else ContextUI.SwicthScreenWithDefaultSnapshot(m_screen, param.DoTrans, param.ForceToTab);
        if (param.BI is { } context) TraceSwitch(context);
    }

    public virtual void Update() { }

    void TraceSwitch(string context)
    {
        // The setting is per thousand: at 50, draws from 0 to 49 are traced, about one in twenty;
        // at 0 none is.
        if (QNetworkClient.Instance is null || Whim.Int(0, ALL_EVENTS) >= GameCore.Configuration.GetInt("PercenForUIBIEvent", 0)) return;
        Guard.Call(() =>
        {
            var biEvent = QBi.CreatBIEvent();
            biEvent.AddValue("d_c1", "ui_name", m_screen);
            biEvent.AddValue("d_c3", "context", context);
            QBi.TraceEvent("switch_ui", biEvent);
        });
    }
}
