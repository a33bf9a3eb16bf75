/*
 * Joins a stop's data, refreshes and taps. Init sets the chapter, measures the positions and adds
 * a guide arrow where one is listed. Refresh raises onRefresh, and onRefreshFinish follows at once
 * or when postRefreshHandler makes its call. A tap has to pass the checks in OnTap before
 * OnTapCallback opens the campaign or shows a hint. Subclasses replace single steps, while the
 * statue and other parts listen to the events.
 */
namespace Quarnel;

/// <summary>A stop on the board. It tells its statue, sign and effects of all that happens to it.</summary>
public partial class CampaignNode : CampaignGraphEntity, IComparable
{
    public short bobSequence;
    public Collider? col;
    public CampaignNodeActiver[] activersList = [];

    /// <summary>Called before the chapter rises.</summary>
    public Action? preloadHandler;

    /// <summary>Whoever sets this ends the refresh, by the call that he is handed.</summary>
    public Action<Action<object?>, object?>? postRefreshHandler;

    protected int m_chapter;
    /// <summary>
    /// Read once for each stop. When it is false, a tap passes only after SetNodeEnable(true).
    /// </summary>
    readonly bool m_allowEnterNode = GameCore.Configuration.GetBool("AllowEnter3*CampaignNodes", true);
    bool m_nodeEnable;

    public event Action? onNodeTaped, onInit, onRefresh, onRefreshFinish;

    public void Init(int chapter)
    {
        m_chapter = chapter;
        // Has to precede InitBaseObj, because CampaignStandaloneNode takes over the collider that
        // is found here.
        InitPositions();
        InitBaseObj();
        onInit?.Invoke();
    }

    /// <summary>
    /// Sorts by bobSequence, so 2 comes before 5; null or another type ranks below a stop.
    /// </summary>
    public virtual int CompareTo(object? obj) => obj is CampaignNode other ? bobSequence.CompareTo(other.bobSequence) : 1;

    public void Refresh()
    {
        var region = CampaignMgr.RegionNo;
        // Nothing is refreshed outside a chapter or for a stop of another chapter. A stop without
        // Info passes in whichever chapter is in view.
        if (region < 1 || (Info is { } info && info.chapter != region)) return;
        onRefresh?.Invoke();
        if (postRefreshHandler is null) onRefreshFinish?.Invoke();
        else postRefreshHandler(OnAsyncRefreshEnd, null);
        // Does not wait for a postRefreshHandler to finish.
        if (!IsStandalone && IgnoreDifficulty) Node.Active = true;
    }

    /// <summary>A stop is there whether it is open or not: its base tells only its stars.</summary>
    public virtual void Active(bool active)
    {
        // The star count is the enum's value: 2 stars give Silver.
        var type = (NodeMaterialType)Stars;
        foreach (var activer in activersList)
        {
            // A stop without difficulty keeps its mesh, but its activers are still told the type.
            if (!IgnoreDifficulty) activer.SetMesh(this, type);
            activer.Active(this, type);
        }
    }

    public virtual void SetNodeEnable(bool enable) => m_nodeEnable = enable;

    public void TriggerTap() => OnTap(null);

    public virtual void OnTap(Gesture? gesture)
    {
        // Checked before the sound, so a locked tap stays silent and shows no message.
        if (!CampaignMapSnapshot.Instance.CanTapCampaignNode)
        {
            Log.Info("in campaign map snapshot tap locked progress!");
            return;
        }
        if (!m_allowEnterNode && !m_nodeEnable)
        {
            GameUI.Message(UIUtility.GetLocal("CAMPAIGN/NORMAL_NODE_WITH_3_STAR_TAP"), GameUI.MessageType.Normal);
            return;
        }
        SoundMgr.PlayUISound("campaign_node_click");
        OnTapCallback();
        onNodeTaped?.Invoke();
    }

    protected virtual void OnTapCallback()
    {
        var id = UniqueId;
        if (CanDoCampaign && Info is { } stop)
        {
            CampaignMgr.Instance.debugCampaignId = id;
            Log.Info($"campaign tester selected: {id}");
            // Setup has to come first: it receives the tier, while OpenCampaign is handed just the
            // key.
            CampaignMgr.SetupCampaign(stop, CampaignMgr.SelectedTier);
            CampaignMgr.OpenCampaign(keyName);
        }
        else if (!IsFinished && CampaignLootEvent.GetCampaignEvent(id) is { enable: true } hint)
        {
            // Reached by an unfinished stop that cannot be opened and has an enabled event;
            // otherwise the tap shows no hint.
            GameUI.Message(UIUtility.GetLocal(hint.desc), GameUI.MessageType.Normal);
        }
    }

    protected virtual void InitBaseObj()
    {
        if (Info is not { } info) Log.Error($"Error when load base obj. node id = {keyName}");
        else if (CampaignGuideMgr.IsContains(info.name)) Node.GetOrAdd<CampaignGuideMap>();
    }

    void OnAsyncRefreshEnd(object? param) => onRefreshFinish?.Invoke();
}
