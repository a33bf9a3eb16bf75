using System.Runtime.CompilerServices;

namespace Quarnel.Desktop;

/// <summary>What the graphics card holds for assets. It is freed once its asset is destroyed, or forgotten by all.</summary>
abstract class GpuStore<TAsset, THeld> where TAsset : EngineObject where THeld : class
{
    const int LOOKED_AT_A_FRAME = 8;

    readonly ConditionalWeakTable<TAsset, THeld> m_held = [];
    readonly List<(WeakReference<TAsset> Asset, THeld Held)> m_all = [];
    int m_next;

    public bool Has(TAsset asset) => m_held.TryGetValue(asset, out _);

    public THeld Get(TAsset asset)
    {
        if (m_held.TryGetValue(asset, out var held)) return held;
        held = Make(asset);
        m_held.Add(asset, held);
        m_all.Add((new(asset), held));
        return held;
    }

    /// <summary>Frees what is no longer needed, looking at a few each frame.</summary>
    public void Sweep()
    {
        for (var i = Math.Min(LOOKED_AT_A_FRAME, m_all.Count); i > 0; i--)
        {
            m_next = m_next > 0 ? m_next - 1 : m_all.Count - 1;
            var (reference, held) = m_all[m_next];
            var isThere = reference.TryGetTarget(out var asset);
            if (isThere && asset != null) continue;
            Free(held);
            if (isThere) m_held.Remove(asset!);
            m_all[m_next] = m_all[^1];
            m_all.RemoveAt(m_all.Count - 1);
            if (m_all.Count == 0) return;
        }
    }

    protected abstract THeld Make(TAsset asset);
    protected abstract void Free(THeld held);
}
