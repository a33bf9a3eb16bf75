namespace Quarnel;

/// <summary>Shows a line-up, and tells its host which unit is touched.</summary>
public sealed class UI3DHeroGroup : Component
{
    /// <summary>Twice as wide as high. Without one, the picture on its own node.</summary>
    public Picture? uiPreviewTexture;
    public bool isPlayer;

    HeroGroupViewer.SelectDelegate? m_selectCallback;
    HeroGroupViewer? m_heroGroupViewerInstance;
    /// <summary>The one that it holds a reference of and listens to, while it is shown.</summary>
    HeroGroupViewer? m_held;

    public HeroGroupViewer? Viewer => m_heroGroupViewerInstance.OrNone() ?? HeroGroupViewer.Instance;

    public void Init(Picture? previewTexture, HeroGroupViewer.SelectDelegate? selectCallback, bool isPlayer)
    {
        uiPreviewTexture = previewTexture;
        m_selectCallback = selectCallback;
        this.isPlayer = isPlayer;
        previewTexture.OrNone()?.Node.GetOrAdd<UI3DHeroGroupTouchPad>().group = this;
    }

    /// <param name="instance">A viewer of the host's own; as a rule there is none.</param>
    public void SetModel(IReadOnlyList<HeroGroupViewer.HeroInfo?>? models, HeroGroupViewer? instance = null)
    {
        m_heroGroupViewerInstance = instance;
        if (Viewer is not { } viewer) return;
        if (IsLive && viewer != m_held) RegisterEvents();
        viewer.SetHeroes(models, isPlayer, out var alreadyLoaded);
        uiPreviewTexture.OrNone()?.MainTexture = viewer.texture;
        StagePictures.ShowAtOnce(this, uiPreviewTexture, alreadyLoaded);
    }

    protected override void OnCreated() => uiPreviewTexture ??= Node.Get<Picture>();

    /// <summary>A screen hears whom it shows while the one before is still leaving: they may all have come by now.</summary>
    protected override void OnEnabled()
    {
        RegisterEvents();
        if (m_held is { IsReady: true }) HandleOnReady();
    }

    protected override void OnDisabled() => UnregisterEvents();

    void RegisterEvents()
    {
        UnregisterEvents();
        m_held = Viewer;
        if (m_held is null) return;
        m_held.AddReference();
        m_held.onReady += HandleOnReady;
        m_held.onSelect += HandleOnSelect;
    }

    void UnregisterEvents()
    {
        if (m_held == null) return;
        if (!GameCore.IsQuiting) m_held.DelReference();
        m_held.onReady -= HandleOnReady;
        m_held.onSelect -= HandleOnSelect;
        m_held = null;
    }

    void HandleOnReady() => StagePictures.FadeIn(this, uiPreviewTexture);

    void HandleOnSelect(bool isSelected, HeroGroupViewerStage stage) => m_selectCallback?.Invoke(isSelected, stage);
}
