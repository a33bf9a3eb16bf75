namespace Quarnel;

/// <summary>Effects and sounds where the body lies, each at its time.</summary>
public sealed class DeathPlayFx : DeathFxBase
{
    /// <param name="m_delayTime">Seconds after the start delay.</param>
    public readonly record struct FxInfo(string m_fxName, string m_soundName, float m_delayTime);

    sealed class FxProcessInfo(FxInfo info)
    {
        public readonly FxInfo m_fxInfo = info;
        public float m_wait = info.m_delayTime;
        public bool m_active;
        public PlayedFX m_fxInstance;
        public FXAnimCtrl? m_fxAnimCtrl;

        public bool IsFinished => m_active && (m_fxAnimCtrl == null || !m_fxInstance.IsPlaying || m_fxAnimCtrl.Done);
    }

    public FxInfo[] m_fxList = [];
    /// <summary>The model goes out once all effects have started.</summary>
    public bool hideCharacterBeforePlayFX;

    readonly List<FxProcessInfo> m_fxProcessList = [];
    bool m_active;
    bool m_fxComplete;

    public override bool IsComplete => m_fxComplete;

    public override void StartDeathFx()
    {
        ResetDelayTimer();
        m_active = true;
        m_fxComplete = false;
        m_fxProcessList.Clear();
        foreach (var info in m_fxList) m_fxProcessList.Add(new(info));
    }

    public override void Restore()
    {
        // Once the model is out, its effects are all that is seen of the death; they end by themselves.
        foreach (var process in m_fxProcessList)
            if (!m_fxComplete) process.m_fxInstance.Stop();
        m_fxProcessList.Clear();
        m_active = false;
        m_fxComplete = false;
    }

    protected override void OnFrame()
    {
        if (!m_active) return;
        var dt = CombatTimebase.Instance.DeltaTime;
        if (UpdateDelayTimer(dt)) return;
        var haveAllStarted = StartDue(dt);
        var hides = haveAllStarted && hideCharacterBeforePlayFX;
        // Switched off with its model it would get no further frame, so it is complete now.
        m_fxComplete = hides || m_fxProcessList.TrueForAll(static process => process.IsFinished);
        m_active = !m_fxComplete;
        if (hides) Node.GetUp<CharacterDef>().Show(false);
    }

    /// <summary>Answers whether all had started before.</summary>
    bool StartDue(float dt)
    {
        var haveAllStarted = true;
        foreach (var process in m_fxProcessList)
        {
            if (process.m_active) continue;
            haveAllStarted = false;
            process.m_wait -= dt;
            if (process.m_wait <= 0) Start(process);
        }
        return haveAllStarted;
    }

    void Start(FxProcessInfo process)
    {
        process.m_active = true;
        if (TVMgr.Instance.TvIsSyncing) return;
        var info = process.m_fxInfo;
        process.m_fxInstance = new(FXMgr.PlayFX(info.m_fxName, Node.Position, Node.LocalRotation));
        process.m_fxInstance.Node?.SetLayer(Node.Layer);
        process.m_fxAnimCtrl = process.m_fxInstance.Node?.Get<FXAnimCtrl>();
        if (info.m_soundName != "") SoundMgr.PlayRandom(info.m_soundName, SoundMgr.GetAudioSource(SoundMgr.k_commonMagic), loop: false);
    }
}
