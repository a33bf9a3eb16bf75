/*
 * Holds one callback for each user id until PlayerMgr reports that name, then removes it and calls
 * it.
 */
namespace Quarnel;

/// <summary>Calls back once, when a player's name becomes known.</summary>
public sealed class IdNameMappingDelegater
{
    public delegate void MappingCallBack(IdNameMapping mapping);

    sealed class Shared { public IdNameMappingDelegater? s_instance; }

    readonly Dictionary<string, MappingCallBack?> m_MapDict = [];

    IdNameMappingDelegater() => PlayerMgr.Instance.onNameCacheUpdated += HandleOnNameCachedUpdated;

    public static IdNameMappingDelegater Instance => World.State<Shared>().s_instance ??= new();

    /// <summary>
    /// An id that already waits makes Add throw.
    /// </summary>
    public void Regist(string userId, MappingCallBack? callback) => m_MapDict.Add(userId, callback);

    public void HandleOnNameCachedUpdated(ICollection<IdNameMapping> mapping)
    {
        // Removed before the call, so the callback may register the same id again.
        foreach (var known in mapping)
            if (m_MapDict.Remove(known.userId, out var callback)) callback?.Invoke(known);
    }
}
