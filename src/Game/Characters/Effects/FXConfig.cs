/*
 * Describes an effect and queues its stopped instances, the oldest handed out first.
 */
namespace Quarnel;

/// <summary>An effect as it is known by name.</summary>
public sealed class FXConfig : DataAsset
{
    public Node? template;
    public bool loop, fxMaker;
    /// <summary>Stopped instances are kept for the next time.</summary>
    public bool reusable;

    readonly Queue<IFXInstance> m_reusableInstances = [];

    public int ReusableInstanceCount => m_reusableInstances.Count;

    /// <summary>
    /// Null when none is waiting. An instance may have been destroyed while queued, so the caller
    /// has to check it.
    /// </summary>
    public IFXInstance? GetReusableInstance() => m_reusableInstances.TryDequeue(out var instance) ? instance : null;

    /// <summary>
    /// Neither reusable nor duplicates are checked here; an instance added twice would be handed
    /// out twice.
    /// </summary>
    public void AddReusableInstance(IFXInstance instance) => m_reusableInstances.Enqueue(instance);

    public void ClearReusableInstance()
    {
        while (GetReusableInstance() is { } instance) if (Live.Exists(instance)) instance.Dispose();
    }

    public override string ToString() => $"[FXConfig: {Name} template={template.OrNone()?.Name ?? "null"}, loop={loop}, reusable={reusable}]";
}
