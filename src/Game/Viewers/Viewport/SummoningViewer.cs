namespace Quarnel;

/// <summary>A viewer whose unit may stand as a statue, which bursts when it is summoned and leaves the living model in its place.</summary>
public abstract class SummoningViewer : ModelViewer
{
    /// <summary>Where the stage stands on screens up to a certain shape.</summary>
    public sealed class Settings
    {
        public string name = "";
        public float WHRatio;
        public Vector3 stageOffset;
    }

    const string EXPLODER = "HeroViewerExploder";

    public float emoteSummonedDelay = 1;
    public Settings[] settings = [];

    protected readonly HeroViewerLoadHelper m_modelLoader = new(), m_summonedModelLoader = new();
    protected float m_triggerEmoteSummonedTime;
    protected bool m_isStatue;

    [Authored] string m_explodeEffect = "fx_ui_hero_statue_burst";
    [Authored] float m_explodeDelay = 0.9f;
    Shatterer? m_exploder;
    Node? m_explodeObject;
    PlayedFX m_animCtrl;
    bool m_summonPending, m_lockSetHero;

    public float ExplodeDelay => m_explodeDelay;

    /// <summary>From the start of a summon until the last splinter is gone.</summary>
    public bool IsExploding { get; private set; }

    protected virtual bool IsReadyToSummon => m_modelLoader.IsLoaded && m_summonedModelLoader.IsLoaded;
    protected virtual int EffectLayer => Node.Layer;
    protected virtual ViewerConfiguration CurrentViewerConfig => defaultViewerConfig;

    public static string GetHeroAssetBundleName(string heroName) => "char_" + heroName.ToLowerInvariant();

    /// <summary>The next call for a living model is swallowed: a host's refresh must not replace the statue that is about to burst.</summary>
    public void DisableSetHero() => m_lockSetHero = true;

    public virtual bool IsInLoadingHero() => m_modelLoader.IsLoading;

    public void ViewRotate(float angle) => ViewerKit.Spin(stageTrans, angle);

    public void ReapplyViewerConfiguration()
    {
        ResetRotation();
        ResetLeftRotation();
        ResetRightRotation();
        ApplyViewerConfiguration(CurrentViewerConfig);
    }

    public virtual void ScheduleEmote()
    {
        if (Model is null || m_isStatue) return;
        ViewerKit.ResetTrigger(Model, ViewerKit.EMOTE_TRIGGER);
        m_triggerEmoteSummonedTime = Clock.Now + emoteSummonedDelay;
    }

    public virtual void TriggerEmote()
    {
        if (!m_isStatue) ViewerKit.SetTrigger(Model, ViewerKit.EMOTE_TRIGGER);
    }

    public virtual void TriggerVictory() => ViewerKit.SetTrigger(Model, ViewerKit.VICTORY_TRIGGER);

    /// <param name="duration">Below 0 it plays until it is stopped.</param>
    public void PlayEffect(string? effectName, float duration)
    {
        StopEffect();
        if (!string.IsNullOrEmpty(effectName)) m_animCtrl = ViewerKit.Adopt(FXMgr.PlayFX(effectName, stageTrans.Position, default), EffectLayer);
        if (duration >= 0) Call(nameof(StopEffect), duration);
    }

    public void StopEffect()
    {
        CancelCalls(nameof(StopEffect));
        m_animCtrl.End();
        m_animCtrl = default;
    }

    /// <summary>Begins now, or as soon as the statue and its living model are there.</summary>
    public void Summon()
    {
        m_summonPending = !IsReadyToSummon;
        if (!m_summonPending) StartSummon();
    }

    public void CancelExplosion()
    {
        CancelCalls(nameof(Explode));
        if (IsExploding && m_exploder != null)
        {
            m_exploder.Enabled = false;     // drops its splinters, and tells nobody
            m_exploder.Enabled = true;
        }
        Node.DestroyNow(m_explodeObject);
        m_explodeObject = null;
        IsExploding = false;
        m_animCtrl.Stop();
        m_animCtrl = default;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GetProperSettings() is { } proper) stageTrans.LocalPosition += proper.stageOffset;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (m_triggerEmoteSummonedTime > 0 && m_triggerEmoteSummonedTime <= Clock.Now)
        {
            m_triggerEmoteSummonedTime = 0;
            TriggerEmote();
        }
        if (m_summonPending && IsReadyToSummon) Summon();
    }

    protected override void OnDisabled()
    {
        m_triggerEmoteSummonedTime = 0;
        m_summonPending = false;
        m_lockSetHero = false;
        if (GameCore.IsQuiting) return;
        CancelExplosion();
        StopEffect();
    }

    /// <summary>The first steps of showing a unit. False when <see cref="DisableSetHero"/> swallows the call.</summary>
    protected bool Admit(CharacterDef.LoadType loadType)
    {
        var isStatue = loadType == CharacterDef.LoadType.Statue;
        var wasLocked = m_lockSetHero;
        m_lockSetHero = false;
        if (wasLocked && !isStatue) return false;
        m_isStatue = isStatue;
        if (isStatue && m_exploder == null) CreateExploder();
        m_triggerEmoteSummonedTime = 0;
        return true;
    }

    /// <summary>Has the living model wait behind a statue that may be summoned; one that waited for another goes back.</summary>
    protected void LoadSummonedHero(HeroViewerLoadHelper loader, string? name, bool canExplode)
    {
        if (!m_isStatue || !canExplode || string.IsNullOrEmpty(name)) loader.UnloadModel();
        else if (!loader.IsAlreadyLoaded(name, CharacterDef.LoadType.Viewer)) loader.LoadModel(name, CharacterDef.LoadType.Viewer);
    }

    /// <summary>Whether the main model is that one. A statue that is about to burst no longer counts.</summary>
    protected bool Shows(string name, CharacterDef.LoadType loadType, string? awakeningType = null) =>
        m_modelLoader.IsAlreadyLoaded(name, loadType, awakeningType) && !IsExploding;

    /// <summary>Makes room for another unit.</summary>
    protected void ClearForNextHero()
    {
        Clear();
        CancelExplosion();
        m_summonPending = false;
    }

    protected void AttachToStage(Node model, Node? stage = null)
    {
        model.SetLayer(Node.Layer);
        model.SetParent(stage ?? stageTrans, keepWorld: false);
        model.LocalPosition = default;
        model.Active = true;
        CharacterDef.SetupBillboards(model, stageCamera);
    }

    /// <summary>The statue has burst and the stage is empty: the living model takes its place.</summary>
    protected abstract void SwapModel(Node living);

    Settings? GetProperSettings()
    {
        var ratio = (float)Screen.Width / Screen.Height;
        return settings.FirstOrDefault(entry => ratio <= entry.WHRatio) ?? settings.LastOrDefault();
    }

    void CreateExploder()
    {
        if (BuiltIn.Load<Node>(EXPLODER) is not { } template)
        {
            Log.Warn($"{Node.Name} could not load its exploder template \"{EXPLODER}\".");
            return;
        }
        var exploder = template.Copy(Node);
        exploder.Name = template.Name;
        exploder.Position = stageTrans.Position;
        m_exploder = exploder.Get<Shatterer>();
    }

    void StartSummon()
    {
        m_lockSetHero = false;
        if (!m_isStatue) return;
        m_isStatue = false;
        IsExploding = true;
        PlayEffect(m_explodeEffect, -1);
        m_explodeObject = m_model;
        m_explodeObject.OrNone()?.SetParent(Node, keepWorld: true);
        Call(nameof(Explode), m_explodeDelay);
    }

    void Explode()
    {
        if (m_exploder != null && m_explodeObject != null) m_exploder.Shatter(m_explodeObject, OnExplosionStarted, OnExplosionFinished);
    }

    void OnExplosionStarted()
    {
        m_modelLoader.ReleaseModel();
        m_model = null;
        if (!m_summonedModelLoader.IsLoaded)
        {
            Log.Error("Attempt to swap summoned model that is not loaded yet.");
            return;
        }
        Clear();
        SwapModel(m_summonedModelLoader.ReleaseModel()!);
    }

    void OnExplosionFinished()
    {
        m_explodeObject = null;
        IsExploding = false;
    }

    [Template(EXPLODER)]
    static void BuildExploder(Node node) => node.Add<Shatterer>().Splinters = 36;
}
