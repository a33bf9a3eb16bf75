/*
 * Ties the places of the Heath to the slots of the war. OpenHeath listens for OnReady, and
 * TakePlaces then numbers the places and fills them from m_infoProvider. GetWarNode puts a
 * UIAllianceWarNode on a place the first time a slot needs one.
 */
namespace Quarnel;

/// <summary>The places on the Heath below the screen.</summary>
public sealed partial class GameScreenAllianceWar
{
    AllianceWarHeath? m_heath;

    /// <summary>By their numbers; empty until the land has come.</summary>
    Dictionary<string, Node> m_warNodePosDic = [];

    void OpenHeath()
    {
        m_heath = AllianceWarHeath.Open();
        if (m_heath is null) return;
        m_heath.OnReady += TakePlaces;
        // Called at once as well as on OnReady, so places that are already there need not wait for
        // the event.
        TakePlaces();
    }

    void CloseHeath()
    {
        if (m_heath.OrNone() is not { } heath) return;
        heath.OnReady -= TakePlaces;
        heath.Close();
        ManorMgr.Instance.PlayCityMusic();
    }

    void TakePlaces()
    {
        // The keys count from 1, so the first place is "1" and the third "3".
        m_warNodePosDic = m_heath!.Places.Index().ToDictionary(static place => $"{place.Index + 1}", static place => place.Item);
        OnUpdateAllianceWar();
    }

    /// <summary>None for a place that this land does not have.</summary>
    UIAllianceWarNode? GetWarNode(string slotType)
    {
        if (!m_warNodePosDic.TryGetValue(AllianceWarMgr.GetWarNodeDefId(slotType), out var place)) return null;
        var node = place.GetDown<UIAllianceWarNode>();
        // A copy is made only if the place has none yet; later updates reuse it.
        if (node is null)
        {
            var copy = m_heath!.NodeTemplate.Copy(place);
            copy.Active = true;
            node = copy.Get<UIAllianceWarNode>()!;
        }
        node.slotType = slotType;
        node.Node.Name = slotType;
        return node;
    }

    void OnUpdateAllianceWar()
    {
        foreach (var info in m_infoProvider?.GetAllNodeInfo() ?? []) GetWarNode(info.nodeSlot)?.SetContent(info);
    }

    void UpdateAllianWarNodeState(string slot)
    {
        if (m_infoProvider?.GetNodeInfo(slot) is { } info) GetWarNode(info.nodeSlot)?.SetContent(info);
    }
}
