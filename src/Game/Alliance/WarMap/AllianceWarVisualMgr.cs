/*
 * Places a node for each war place on the heath found in the scene and keeps it up to date. Init
 * finds the AllianceWarConfig, subscribes to the manager's events and starts the loading steps;
 * Exit unsubscribes. A change of the whole war goes through Show, which rebuilds or refreshes the
 * nodes, while a change of one place refreshes that node alone. Nodes are looked up by slot name
 * in m_nodes.
 */
namespace Quarnel;

/// <summary>Sets the places of the war up on a Heath that stands in the scene, without the war's screen.</summary>
public sealed class AllianceWarVisualMgr
{
    sealed class Shared { public AllianceWarVisualMgr? s_instance; }

    AllianceWarConfig? m_config;
    Dictionary<string, UIAllianceWarNode>? m_nodes;

    public static AllianceWarVisualMgr Instance => World.State<Shared>().s_instance ??= new();

    public bool IsInited { get; private set; }

    /// <summary>
    /// Only drops the instance. Call Exit before it, since the event handlers are not removed here.
    /// </summary>
    public static void Reset() => World.State<Shared>().s_instance = null;

    public void Init()
    {
        m_config = World.Current.Root.GetDown<AllianceWarConfig>();
        if (m_config is null)
        {
            Log.Warn("could not find the scene config of siege.");
            return;
        }
        // Not reached without a config, so IsInited then stays false. Each Init needs its Exit
        // before the next one, or the handlers would run twice for each event.
        AllianceWarMgr.Instance.OnWarInfoUpdate += OnUpdateAllianceWar;
        AllianceWarMgr.Instance.OnNodeUpdated += UpdateAllianWarNodeState;
        OnLoadedCompleted();
        IsInited = true;
    }

    public void Exit()
    {
        IsInited = false;
        AllianceWarMgr.Instance.OnWarInfoUpdate -= OnUpdateAllianceWar;
        AllianceWarMgr.Instance.OnNodeUpdated -= UpdateAllianWarNodeState;
    }

    public void OnLoadedCompleted()
    {
        ContextNodeAllianceWar.OnLoadedBegin();
        m_config.OrNone()?.OnMudLoaded();
    }

    public void OnUpdateAllianceWar() => Show(AllianceWarMgr.Instance.GetAllNodeInfo());

    public void Show(List<UIAllianceWarNodeBaseInfo> places)
    {
        if (m_config.OrNone() is not { } config) return;
        // Rebuilds on first use or when the number of places differs; otherwise the nodes stay
        // where they are and only their content is set.
        if (!config.inited || m_nodes?.Count != places.Count) SetUp(config, places);
        else foreach (var place in places) m_nodes.GetValueOrDefault(place.nodeSlot)?.SetContent(place);
    }

    public void UpdateAllianWarNodeState(string slot)
    {
        if (AllianceWarMgr.Instance.GetNodeInfo(slot) is { } info) m_nodes?.GetValueOrDefault(slot)?.SetContent(info);
    }

    void SetUp(AllianceWarConfig config, List<UIAllianceWarNodeBaseInfo> places)
    {
        config.Init();
        m_nodes = [];
        // Leaves m_nodes empty, so the next Show with any places tries the set-up again.
        if (config.AllianceWarNodePrefab is not { } template || config.nodeRoot is not { } root) return;
        QUtility.ClearChildren(root);
        var numbers = new Dictionary<int, int>();
        foreach (var place in places)
        {
            var copy = template.Copy(root);
            if (copy.Get<UIAllianceWarNode>() is not { } node)
            {
                Node.Destroy(copy);
                continue;
            }
            // Numbers run from 1 within each level: levels 1, 1, 2, 1 get 1, 2, 1, 3. With the
            // level they pick the point, so the order of the list must match the order in which
            // the slots were numbered.
            var number = numbers[place.nodeLevel] = numbers.GetValueOrDefault(place.nodeLevel) + 1;
            var point = config.GetPointPosition(place.nodeLevel, number);
            copy.Position = point.Position;
            copy.Rotation = point.Rotation;
            copy.Name = place.nodeSlot;
            copy.Active = true;
            node.slotType = place.nodeSlot;
            node.SetContent(place);
            m_nodes[place.nodeSlot] = node;
        }
    }
}
