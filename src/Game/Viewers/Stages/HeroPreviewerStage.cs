namespace Quarnel;

/// <summary>Films a whole unit, which greets a moment after it is shown.</summary>
public sealed class HeroPreviewerStage : StandaloneHeroViewerStage
{
    public ViewerConfiguration? defaultViewerConfig = new();
    public float defaultEmoteSummonedDelay = 1.4f;
    public bool disableEmote;

    InvokerEntry? m_emote;

    public void SetViewerConfiguration(ViewerConfiguration? config)
    {
        defaultViewerConfig = config;
        ApplyViewerConfiguration(config);
    }

    public void PlayEmote()
    {
        if (!disableEmote) ViewerKit.SetTrigger(Model, ViewerKit.EMOTE_TRIGGER);
    }

    protected override void OnHeroReady(bool alreadyLoaded)
    {
        base.OnHeroReady(alreadyLoaded);
        if (Model is null) return;
        ApplyViewerConfiguration(defaultViewerConfig);
        Invoker.Instance.CancelInvoke(m_emote);     // or whoever is shown last would greet once for each before him
        m_emote = Invoker.Instance.Invoke(PlayEmote, defaultEmoteSummonedDelay);
    }

    [Template(nameof(HeroPreviewerStage))]
    static void Build(Node set) => Furnish<HeroPreviewerStage>(set, CharacterDef.LoadType.Preview).root!.LocalAngles = new(0, -14, 0);
}
