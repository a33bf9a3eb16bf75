namespace Quarnel;

/// <summary>Prepares what a developer's scene needs when it is started on its own.</summary>
public sealed class SandboxHelper : Component
{
    [Authored] Node? m_testObj;
    [Authored] AnimatorAsset? m_aoc;

    protected override void OnFirstFrame()
    {
        ResourceMgr.StandAloneInitialize();
        SoundMgr.Initialize();
        if (m_testObj == null || m_aoc == null || m_testObj!.GetDown<Animator>() is not { } animator) return;
        animator.Controller = m_aoc;
    }
}
