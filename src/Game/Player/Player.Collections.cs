/*
 * Keeps the player's friends, frames, liked discussions and fired campaign triggers. The Set
 * methods take over what the server lists, while TriggerCampaignFinish records a single trigger
 * and raises the event.
 */
namespace Quarnel;

public sealed partial class Player
{
    readonly Dictionary<int, long> m_campaignFinishTriggers = [];
    /// <summary>
    /// Null means that no list has come yet, which differs from an empty one; SetUnlockedFrames
    /// relies on it.
    /// </summary>
    HashSet<int>? m_unlockedFrames;
    HashSet<long>? m_likedDiscussId;

    /// <summary>A trigger's id, and when it fired.</summary>
    public event Action<int, long>? OnCampaignTrigger;

    public List<string> FriendList { get; set; } = [];
    public IReadOnlyDictionary<int, long> CampaignFinishTriggers => m_campaignFinishTriggers;
    public IReadOnlySet<int>? unlockedFrames => m_unlockedFrames;
    public IReadOnlySet<long>? likedDiscussId => m_likedDiscussId;

    /// <summary>Adds frames. All but the first list are news to the player.</summary>
    public void SetUnlockedFrames(List<int> frameIds)
    {
        // Must be read before the next line creates the set, or the first list would be announced
        // frame by frame.
        var isFirst = m_unlockedFrames is null;
        m_unlockedFrames ??= [];
        foreach (var id in frameIds)
        {
            // Add comes first because it does the storing; the other checks only decide about the
            // message. A frame that is known already, or has no icon, passes silently.
            if (!m_unlockedFrames.Add(id) || isFirst || PlayerMgr.GetFrameIcon(id) is not { Length: > 0 } icon) continue;
            GameUI.CenterMessage(UIUtility.GetLocal("FRAME_UNLOCKED_MESSAGE"), UIUtility.GetLocal("FRAME_UNLOCKED_TITLE"), icon, 3, useLoc: false);
        }
    }

    /// <summary>
    /// Replaces the whole set, whereas the overload for one id adds to it. Ids of 0 or less are
    /// left out by both.
    /// </summary>
    public void SetLikedDiscussId(List<long> ids) => m_likedDiscussId = [.. ids.Where(id => id > 0)];

    public void SetLikedDiscussId(long id)
    {
        m_likedDiscussId ??= [];
        if (id > 0) m_likedDiscussId.Add(id);
    }

    public void UpdateFriendList(List<string> info) => FriendList = [.. info];

    /// <summary>
    /// Replaces all records without raising OnCampaignTrigger.
    /// </summary>
    public void SetCampaignFinishTriggers(List<CampaignTriggerRecord> records)
    {
        m_campaignFinishTriggers.Clear();
        foreach (var record in records) m_campaignFinishTriggers[record.id] = record.time;
    }

    public void TriggerCampaignFinish(MsgCampaignTrigger rsp)
    {
        var record = rsp.record!;
        // Stored before the event, so that listeners already find it in CampaignFinishTriggers.
        m_campaignFinishTriggers[record.id] = record.time;
        OnCampaignTrigger?.Invoke(record.id, record.time);
    }
}
