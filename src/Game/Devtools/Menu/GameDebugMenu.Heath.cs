/*
 * Lays the heath's map open from the manor with random team powers, and takes it away again on the
 * next call. m_heath remembers the open map between the two calls. ShowPlaces runs at once when
 * the places are there already, otherwise when OnReady reports them.
 */
namespace Quarnel;

/// <summary>The Heath without a war, for whoever works on it.</summary>
public sealed partial class GameDebugMenu
{
    AllianceWarHeath? m_heath;

    /// <summary>Chance decides who holds what. The next touch leads home.</summary>
    public void OnButtonHeath()
    {
        if (m_heath.OrNone() is { } shown)
        {
            m_heath = null;
            // Removing a handler that was never added does nothing, so both ways of opening end
            // here alike.
            shown.OnReady -= ShowPlaces;
            AllianceWarVisualMgr.Instance.Exit();
            AllianceWarVisualMgr.Reset();
            shown.Close();
            return;
        }
        if (GameUI.CurrentScreen != "Manor" || AllianceWarHeath.Open() is not { } heath) return;
        m_heath = heath;
        AllianceWarVisualMgr.Instance.Init();
        if (heath.Places.Length > 0) ShowPlaces();
        else heath.OnReady += ShowPlaces;
    }

    static void ShowPlaces()
    {
        var places = AllianceWarMgr.GetAllNodeInfo(AllianceWarHeath.MAP);
        foreach (var place in places)
        {
            place.playerIcon = PlayerMgr.GetLocalPlayer()?.portrait ?? "";
            place.teamPower = Whim.Int(5_000, 500_000);
        }
        AllianceWarVisualMgr.Instance.Show(places);
    }
}
